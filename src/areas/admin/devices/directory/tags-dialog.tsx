import { useEffect, useState } from 'react'
import type { Device } from '~/data/devices/device'
import { findDisplayTags } from '~/data/devices/display-tags'
import { Button } from '~/kit/buttons/button'
import { TagInput } from '~/kit/fields/tag-input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'

/** The tags of one display; or what several get and lose, which needn't have the same ones. */
export default function TagsDialog({ resolve: { devices }, close, dismiss, guard }: DialogProps<'dvcTagsModal'>) {
  const [one] = devices
  const isOne = devices.length === 1
  const before = isOne ? (one?.tags ?? []) : []
  const [tags, setTags] = useState<string[]>(before)
  const [removed, setRemoved] = useState<string[]>([])
  const addedTags = tags.filter((tag) => !before.includes(tag))
  const removedTags = isOne ? before.filter((tag) => !tags.includes(tag)) : removed
  const isChanged = addedTags.length + removedTags.length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader subtitle={isOne ? one?.name : itemCount(devices.length, 'display')}>
        {t('COMMON.LABELS.TAGS', 'Tags')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <TagInput
          label={isOne ? t('COMMON.LABELS.TAGS', 'Tags') : t('DEVICES.TAGS.ADD', 'Add to all')}
          tags={tags.map((value) => ({ value }))}
          onChange={(chosen) => setTags(chosen.flatMap(({ value }) => value ?? []))}
          retrieveItemsAsync={findDisplayTags}
          suggestsAtOnce
          allowCustomValues
        />
        {!isOne && (
          <TagInput
            label={t('DEVICES.TAGS.REMOVE', 'Take from all')}
            placeholder={t('DEVICES.TAGS.CHOOSE', 'Choose a tag')}
            tags={removed.map((value) => ({ value }))}
            onChange={(chosen) => setRemoved(chosen.flatMap(({ value }) => value ?? []))}
            retrieveItemsAsync={async (text) => findAmong(devices, text)}
            suggestsAtOnce
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={() => close({ addedTags, removedTags })}>{t('COMMON.ACTIONS.APPLY', 'Apply')}</Button>
      </ModalFooter>
    </>
  )
}

const findAmong = (devices: readonly Device[], text: string) =>
  [...new Set(devices.flatMap(({ tags = [] }) => tags))]
    .filter((tag) => tag.toLowerCase().includes(text.trim().toLowerCase()))
    .map((value) => ({ value }))
