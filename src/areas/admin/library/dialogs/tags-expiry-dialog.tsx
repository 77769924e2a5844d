import type { CalendarDate } from '@internationalized/date'
import { useEffect, useState } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { Chip } from '~/kit/fields/chip'
import { InlineList } from '~/kit/lists/items/inline-list'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { DateField } from '~/kit/pickers/date-field'
import { daysOf, instantsOf } from '~/kit/pickers/day-instants'
import { wideStack } from '~/kit/styles/arranging.css'
import { BrowseContentTagsAutocomplete } from '~/parts/library/tags/content-tags-autocomplete'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { SaveFooter } from '~/parts/editing/save-footer'
import * as styles from './tags-expiry-dialog.css'

/** Tags and the last day of one content, or of several at once. What nobody touches here stays as each content has it. */
export default function ClmContentTagsExpiryModal({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'clmContentTagsExpiryModal'>) {
  const { contents } = resolve.model
  const [present] = useState(() => readPresent(contents))
  const [tags, setTags] = useState<readonly string[]>(present.shared)
  const [partial, setPartial] = useState<readonly string[]>(present.partial)
  /** Undefined as long as nobody has chosen one. */
  const [lastDay, setLastDay] = useState<CalendarDate | null>()

  const edits = {
    addedTags: tags.filter((tag) => !present.shared.includes(tag)),
    removedTags: [...present.shared, ...present.partial].filter((tag) => !tags.includes(tag) && !partial.includes(tag)),
    ...(lastDay !== undefined && {
      expiryDate: instantsOf({ start: null, end: lastDay }).endDate?.toISOString() ?? null,
    }),
  }
  const isChanged = edits.addedTags.length > 0 || edits.removedTags.length > 0 || lastDay !== undefined
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  return (
    <>
      <ModalHeader subtitle={contents.length === 1 ? contents[0]?.name : countOf(contents)}>
        {t('LIBRARY.ACTIONS.TAGS_EXPIRY', 'Tags and expiry')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <div className={styles.tags}>
          <BrowseContentTagsAutocomplete
            label={
              contents.length === 1 ? t('LIBRARY.LABELS.TAGS', 'Tags') : t('LIBRARY.LABELS.TAGS_OF_ALL', 'Tags of all')
            }
            tags={tags}
            onChange={(chosen) => {
              setTags(chosen)
              setPartial(partial.filter((tag) => !chosen.includes(tag)))
            }}
          />
          {partial.length > 0 && (
            <>
              <p className={styles.note}>{t('LIBRARY.LABELS.TAGS_OF_SOME', 'Some of them also have:')}</p>
              <InlineList>
                {partial.map((tag) => (
                  <li key={tag}>
                    <Chip
                      deleteButtonA11yLabel={t('LIBRARY.ACTIONS.REMOVE_TAG', 'Remove {{tag}}', { tag })}
                      onDelete={() => setPartial(partial.filter((one) => one !== tag))}
                    >
                      {tag}
                    </Chip>
                  </li>
                ))}
              </InlineList>
            </>
          )}
        </div>
        <DateField
          label={t('LIBRARY.LABELS.LAST_DAY', 'Last day')}
          hint={
            present.hasSeveralDays && lastDay === undefined
              ? t('LIBRARY.LABELS.SEVERAL_DAYS', 'They expire on different days. A day chosen here counts for all.')
              : t('LIBRARY.LABELS.LAST_DAY_HINT', 'Displays show it until the end of this day.')
          }
          clearable
          value={lastDay === undefined ? present.lastDay : lastDay}
          onChange={setLastDay}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged}
        save={() => clmLibraryService.updateContents(contents, edits)}
        onSaved={close}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

const countOf = (contents: readonly Content[]) =>
  t('LIBRARY.LABELS.CONTENT_COUNT', '{{number}} items', { number: contents.length })

/** Tags that all contents have, tags of only some, and the day on which all of them expire. */
function readPresent(contents: readonly Content[]) {
  const tags = [...new Set(contents.flatMap((content) => content.tags))]
  const isOfAll = (tag: string) => contents.every((content) => content.tags.includes(tag))
  const days = contents.map(({ expiryDate }) => daysOf({ endDate: expiryDate }).end)
  const [lastDay = null] = days
  const hasSeveralDays = days.some((day) => day?.toString() !== lastDay?.toString())
  return {
    shared: tags.filter(isOfAll),
    partial: tags.filter((tag) => !isOfAll(tag)),
    lastDay: hasSeveralDays ? null : lastDay,
    hasSeveralDays,
  }
}
