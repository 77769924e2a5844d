/*
 * Shows the channel chosen for a broadcast and lets people choose, change or remove it. The
 * component holds no choice of its own: the channel comes in through the props, and a new one, or
 * null for none, goes out through `onChange`. Choosing happens in a dialog that leaves its result
 * in an object passed to it.
 */
import { X } from 'lucide-react'
import { translateChannelType } from '~/data/channels/labels'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Thumbnail } from '~/kit/media/thumbnail'
import { grow, wideRow } from '~/kit/styles/arranging.css'
import { bold, soft } from '~/kit/styles/text.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import type { BroadcastChannel } from '../broadcast-session'

interface Props {
  /**
   * Null while none is chosen; then just the button for choosing is drawn.
   */
  channel: BroadcastChannel | null
  /** Whose channels come first. */
  networkId: string
  onChange(change: { value: BroadcastChannel | null }): void
}

const { Live, Playlist } = RAZEnums.ChannelType

/** The channel that a broadcast shows. */
export function EditBroadcastSelectChannel({ channel, networkId, onChange }: Props) {
  const openChannelPicker = async () => {
    // The dialog's answer is read from this very object, so it has to be kept and passed as it is,
    // not as a copy. It starts with the present channel's id.
    const choice: Parameters<typeof modalHelper.openAssignChannelModal>[0]['channel'] = { id: channel?.id }
    try {
      await modalHelper.openAssignChannelModal({
        channel: choice,
        singleChannel: true,
        networkId,
        options: { excludeNoChannel: true, channelTypes: [Playlist, Live] },
      })
    } catch {
      // A rejected dialog ends here, and the channel stays as it was.
      return
    }
    // Read after the dialog is done, because before that it holds no more than the old id.
    const { id, name = '', type, thumbnail, sourceItem } = choice
    // Without an id nothing was chosen, and null is not sent: that would remove the channel. The
    // name from `sourceItem` goes before the choice's own.
    if (id) onChange({ value: { id: String(id), name: sourceItem?.name ?? name, type, thumbnailURL: thumbnail } })
  }
  const label = t('BROADCASTS.CONTENT.CHANNEL_LABEL', 'Channel')
  // An id whose channel has no name still gets a row, with words in place of the name, so people
  // can replace or remove it.
  return (
    <FieldFrame label={label} labelRequired isGroup>
      {(names) => (
        <div {...names} role="group" className={wideRow}>
          {channel && (
            <>
              <Thumbnail size={48} kind="channel" imageSrc={channel.thumbnailURL} />
              <span className={grow}>
                <bdi className={bold}>
                  {channel.name || t('BROADCASTS.CONTENT.UNKNOWN_CHANNEL', 'A channel that is gone')}
                </bdi>
                {channel.type && <div className={soft}>{translateChannelType(channel.type)}</div>}
              </span>
            </>
          )}
          <Button category="blind" size="small" onClick={() => void openChannelPicker()}>
            {channel ? t('PUBLISHING.ONLY_CHANNEL.CHANGE', 'Change') : t('CHANNELS.ACTIONS.CHOOSE', 'Choose channel')}
          </Button>
          {channel && (
            <IconButton
              icon={X}
              category="iconNeutral"
              size="small"
              iconA11yMessage={t('BROADCASTS.CONTENT.REMOVE_CHANNEL', 'Remove the channel')}
              onClick={() => onChange({ value: null })}
            />
          )}
        </div>
      )}
    </FieldFrame>
  )
}
