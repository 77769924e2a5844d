import { useEffect, useState } from 'react'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { explain } from './failures'

const longestName = 60

/** A text that runs along a part of the screen. */
export default function PlaylistTickerDialog({ resolve, close, dismiss, guard }: DialogProps<'playlistTickerModal'>) {
  const { channel, zoneId, item } = resolve
  const [text, setText] = useState(item?.contentDescription ?? '')
  // A name that was made of the text goes on following it.
  const [typedName, setTypedName] = useState(
    item?.name === firstWords(item?.contentDescription ?? '') ? undefined : item?.name,
  )
  const [isSaving, setIsSaving] = useState(false)
  const name = typedName ?? firstWords(text)
  const isChanged = text !== (item?.contentDescription ?? '') || name !== (item?.name ?? '')
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const send = (): PromiseLike<unknown> => {
    const written = { name: name.trim() || firstWords(text), text: text.trim() }
    return item
      ? playlistService.updatePlaylistItems(channel.id, [
          { id: item.id, name: written.name, contentDescription: written.text },
        ])
      : playlistHelper.addContentToPlaylist(
          channel.id,
          [{ isLocal: true, name: written.name, description: written.text, type: RAZEnums.ContentType.HTML_Text }],
          zoneId,
        )
  }
  const save = async () => {
    setIsSaving(true)
    try {
      await send()
      close(true)
    } catch (failure) {
      notificationHelper.showError(explain(failure))
      setIsSaving(false)
    }
  }

  return (
    <>
      <ModalHeader>
        {item ? t('PLAYLISTS.TICKER.EDIT', 'Change the text') : t('PLAYLISTS.TICKER.ADD', 'Add a text')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <TextArea
          autoFocus
          label={t('PLAYLISTS.TICKER.TEXT', 'What runs along the screen')}
          value={text}
          onChange={(event) => setText(event.target.value)}
        />
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          hint={t('PLAYLISTS.TICKER.NAME_HINT', 'Only for this list.')}
          maxLength={longestName}
          value={name}
          onChange={(event) => setTypedName(event.target.value)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!text.trim() || !isChanged} loading={isSaving} onClick={() => void save()}>
          {item ? t('COMMON.ACTIONS.SAVE', 'Save') : t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** As many whole words as a list has room for. */
function firstWords(text: string): string {
  const line = text.trim().replaceAll(/\s+/g, ' ')
  const [words] = /^.{1,30}(?= |$)/.exec(line) ?? []
  return words ?? line.slice(0, 30)
}
