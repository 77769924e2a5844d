import { useState } from 'react'
import type { Page } from '~/data/pages/page'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { readLanguages } from '~/parts/translations/read-languages'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** Asks in which language each of the pages is, and which of them the others follow. Whoever asks merges them. */
export default function MergeDialog({ resolve: { pages }, close, dismiss }: DialogProps<'pagesMergeModal'>) {
  const { result: languages, hasFailed, reload } = useLoaded(readLanguages)
  const [keys, setKeys] = useState<Readonly<Record<string, string>>>(() => guessLanguages(pages))
  const [primaryPageId, setPrimaryPageId] = useState(pages[0]?.id ?? '')

  const isTaken = (id: string) => pages.some((page) => page.id !== id && keys[page.id] && keys[page.id] === keys[id])
  const isReady = languages !== undefined && pages.every(({ id }) => keys[id] && !isTaken(id))
  return (
    <>
      <ModalHeader>
        {t('PAGES.MERGE.TITLE', 'Make one page of {{count | one: # page | other: # pages}}', { count: pages.length })}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <p>
          {t(
            'PAGES.MERGE.TEXT',
            'For pages that say the same in different languages: everybody then reads the page in their own.',
          )}
        </p>
        {hasFailed && !languages && <LoadFailure onTryAgain={reload} />}
        {pages.map((page) =>
          languages ? (
            <Select
              key={page.id}
              label={titleOf(page)}
              placeholder={t('PAGES.MERGE.CHOOSE_LANGUAGE', 'Choose its language')}
              options={languages}
              value={keys[page.id] ?? null}
              onChange={(key) => setKeys({ ...keys, [page.id]: key })}
              error={isTaken(page.id) ? t('PAGES.MERGE.SAME_LANGUAGE', 'Another page has this language.') : undefined}
            />
          ) : (
            !hasFailed && <Skeleton key={page.id} height={72} borderRadius={12} />
          ),
        )}
        <RadioGroup
          label={t('PAGES.MERGE.PRIMARY', 'Which one do the others follow?')}
          options={pages.map((page) => ({ value: page.id, label: titleOf(page) }))}
          value={primaryPageId}
          onChange={setPrimaryPageId}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          disabled={!isReady}
          onClick={() => close({ primaryPageId, pages: pages.map(({ id }) => ({ id, languageKey: keys[id] ?? '' })) })}
        >
          {t('PAGES.MERGE.MERGE', 'Merge')}
        </Button>
      </ModalFooter>
    </>
  )
}

const titleOf = ({ title, name }: Page) => title || name || t('POSTS.LABELS.UNTITLED_PAGE', 'Untitled page')

/** As the pages say themselves. Many were written under the organisation's first language, whatever they are in. */
function guessLanguages(pages: readonly Page[]): Record<string, string> {
  const guesses = pages.map(({ id, variations }): [string, string] => {
    const { languageKey = '' } = variations?.primaryVariation ?? variations?.items[0] ?? {}
    return [id, languageKey.toLowerCase()]
  })
  // Two of the same language can't both be right.
  return Object.fromEntries(guesses.filter(([, key], index) => guesses.findIndex(([, one]) => one === key) === index))
}
