import { Plus, Search } from 'lucide-react'
import { type Dispatch, type SetStateAction, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import type { PublishedSource } from '~/data/publishing/editor-source'
import type { PublishTarget } from '~/data/publishing/publish-to'
import { publishingHelper } from '~/data/publishing/publishing-helper'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { Button } from '~/kit/buttons/button'
import { Checkbox } from '~/kit/fields/checkbox'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import type { PickedItem } from '~/parts/targets/dialogs'
import { modalService } from '~/platform/dialogs'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './add-targets.css'
import { PublishCount } from './publish-count'
import { asCounted, type Everything, type Side } from './side'

interface Props {
  side: Side
  source: PublishedSource
  /** What it is published to so far. */
  targets: readonly PublishTarget[]
  /** Whether it is published to all there are. */
  isPublishedToAll: boolean
  all: Everything['all']
  onSaved: (targets: PublishTarget[]) => void
}

/** Publishes to more displays or people, or to all at once. */
export function AddTargets({ side, source, targets, isPublishedToAll, all, onSaved }: Props) {
  const [tags, setTags] = useState<TargetTag[]>([])
  const [isSaving, setIsSaving] = useState(false)
  const waits = useEffectEvent(() => tags.length > 0)
  useEffect(() => guardChanges(() => waits()), [])

  async function save(send: () => Promise<PublishTarget[] | undefined>) {
    setIsSaving(true)
    try {
      const targets = await send()
      if (!targets) return
      onSaved(targets)
      setTags([])
      notificationHelper.showSuccess()
    } catch {
      notificationHelper.showError(notSaved(source))
    } finally {
      setIsSaving(false)
    }
  }

  async function add(): Promise<PublishTarget[] | undefined> {
    const added = tags.map(side.toTarget)
    const place = await side.describePlaces?.(added)
    const isWanted =
      !place || (await askWhetherToAll(source, place, { confirmLabel: t('COMMON.ACTIONS.PUBLISH', 'Publish') }))
    return isWanted ? side.save(source, added) : undefined
  }

  return (
    <div className={styles.adding}>
      {all && <AllBox {...{ side, source, targets, isPublishedToAll, isSaving, all, save }} />}
      {!isPublishedToAll && <ChosenTargets {...{ side, tags, setTags, isSaving }} onAdd={() => void save(add)} />}
    </div>
  )
}

export const notSaved = ({ type }: PublishedSource): string =>
  type === 'channel'
    ? t('PUBLISHING.ERRORS.CHANNEL_NOT_SAVED', 'Error updating channel publishing.')
    : t('PUBLISHING.ERRORS.GROUP_NOT_SAVED', 'Error updating channel group publishing.')

interface AllBoxProps extends Pick<Props, 'side' | 'source' | 'targets' | 'isPublishedToAll'> {
  all: NonNullable<Everything['all']>
  isSaving: boolean
  save: (send: () => Promise<PublishTarget[] | undefined>) => Promise<void>
}

/** It stays as the server has it until that has agreed to a change. */
function AllBox({ side, source, targets, isPublishedToAll, isSaving, all, save }: AllBoxProps) {
  const change = async () => {
    if (isPublishedToAll) return save(() => side.takeBackAll(source, all.target))
    const isLosing = side.replacesAll && publishingHelper.getPublishedUsers(targets).length > 0
    const warning =
      isLosing &&
      t(
        'PUBLISHING.TARGETS.REPLACED',
        'They take the place of the people, groups and locations that were chosen before.',
      )
    if (await askWhetherToAll(source, all.inWords, { warning }))
      await save(() => side.save(source, [all.target], side.replacesAll))
  }
  return (
    <Checkbox
      label={all.label}
      hint={isPublishedToAll ? undefined : all.reasonAgainst}
      checked={isPublishedToAll}
      disabled={!isPublishedToAll && all.reasonAgainst !== undefined}
      onChange={() => void (isSaving || change())}
    />
  )
}

const askWhetherToAll = (
  { type }: PublishedSource,
  all: string,
  { warning, confirmLabel }: { warning?: string | false; confirmLabel?: string } = {},
): Promise<boolean> => {
  const question =
    type === 'channel'
      ? t(
          'PUBLISHING.TARGETS.QUESTION_ALL',
          'You are about to publish this channel to {{all}}. Do you wish to proceed?',
          { all: escapeHtml(all) },
        )
      : t(
          'PUBLISHING.TARGETS.QUESTION_GROUP_ALL',
          'You are about to publish this channel group to {{all}}. Do you wish to proceed?',
          { all: escapeHtml(all) },
        )
  return modalService.confirm({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content: warning ? `${question}<br><br>${warning}` : question,
    confirmLabel: confirmLabel ?? t('PUBLISHING.ACTIONS.TO_ALL', 'Publish to All'),
  })
}

interface ChosenProps {
  side: Side
  tags: TargetTag[]
  setTags: Dispatch<SetStateAction<TargetTag[]>>
  isSaving: boolean
  onAdd: () => void
}

function ChosenTargets({ side, tags, setTags, isSaving, onAdd }: ChosenProps) {
  const { Field, openPicker, toTarget, kind } = side
  const { title, hint, fieldPlaceholder, unknown } = side.texts()
  const findButton = useRef<HTMLElement>(null)
  const addButton = useRef<HTMLElement>(null)
  const { onceSettled } = useUnsettledFields()
  const isEmpty = tags.length === 0
  useLayoutEffect(() => {
    // Once all are added there is nothing to press there, and the keyboard goes on beside it.
    if (isEmpty && document.activeElement === addButton.current) findButton.current?.focus()
  }, [isEmpty])

  const find = async () => {
    const found: PickedItem[] = []
    await openPicker(found)
    // A name that was typed before may be known only since.
    setTags((tags) => [...tags, ...found.filter(({ id }) => !tags.some((tag) => tag.id === id)).map(tagOf)])
  }
  const counted = tags.map((tag) => asCounted(toTarget(tag)))
  return (
    <>
      <Field
        label={title}
        hint={hint}
        placeholder={fieldPlaceholder}
        invalidText={unknown}
        model={tags}
        onChange={setTags}
        disabled={isSaving}
      />
      {!isEmpty && <PublishCount layout={kind} devices={counted} users={counted} />}
      <div className={styles.buttons}>
        <Button
          ref={findButton}
          category="blind"
          icon={Search}
          disabled={isSaving}
          onClick={() => void find().catch(() => {})}
        >
          {t('PUBLISHING.ACTIONS.FIND', 'Find')}
        </Button>
        <Button ref={addButton} icon={Plus} {...onceSettled({ loading: isSaving, disabled: isEmpty, onClick: onAdd })}>
          {t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </div>
    </>
  )
}

export const tagOf = ({ id, name, type, resourceType = type }: PickedItem): TargetTag =>
  targetTag({ id, name, type: resourceType })
