/*
 * Lets people edit the playout of one item or of a whole channel as a draft. The form shows the
 * draft, or the given properties until there is one, and each change replaces the draft. The
 * footer receives the draft to answer with, so the given properties stay as they are.
 */
import { useState } from 'react'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { DraftFooter } from './draft-footer'
import { PlayoutPropertiesForm } from './playout-properties-form'

/** How one item of a playlist plays, or a whole channel. Whoever opens it saves what it answers. */
export default function PlayoutPropertiesDialog({ resolve, ...dialog }: DialogProps<'playoutPropertiesModal'>) {
  const { item, channel, zone, context, showAudio, showScheduling = true } = resolve
  // Undefined until the first change, which tells the footer that there is nothing to save yet.
  const [changed, setChanged] = useState<PlayoutProperty>()

  // A whole channel has no scheduling here, and the form gets its id but not the channel itself.
  const isWholeChannel = context?.value === 'channel'
  return (
    <>
      <ModalHeader
        subtitle={
          isWholeChannel
            ? t('PLAYOUT.LABELS.CHANNEL_SETTINGS_HINT', 'For everything that says nothing else itself.')
            : item?.name
        }
      >
        {isWholeChannel
          ? t('PLAYOUT.LABELS.CHANNEL_SETTINGS', '{{name}} Channel Settings', { name: channel?.name ?? '' })
          : t('PLAYOUT.LABELS.PROPERTIES', 'Playout Properties')}
      </ModalHeader>
      <ModalBody>
        <PlayoutPropertiesForm
          value={changed ?? resolve.playoutProperties}
          inherited={resolve.inheritedPlayoutProperties}
          item={item}
          channelId={channel?.id}
          zone={zone}
          channel={isWholeChannel ? undefined : channel}
          showAudio={showAudio}
          showScheduling={showScheduling && !isWholeChannel}
          onChange={setChanged}
        />
      </ModalBody>
      <DraftFooter {...dialog} draft={changed} />
    </>
  )
}
