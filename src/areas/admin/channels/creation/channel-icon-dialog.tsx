import { channelService } from '~/data/channels/channel-service'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { getChannelIcons } from '~/parts/feeds/icons/icon-choice'
import { IconDialog } from '~/parts/feeds/icons/icon-dialog'

/** The picture and the colour of a channel. */
export default function EditChannelIconModal({ resolve, close, dismiss }: DialogProps<'editChannelIconModal'>) {
  const { channel } = resolve
  const { iconColor, customThumbnailResourceId: id, thumbnailURL, updatedAt } = channel
  const own = id && { id, thumbnail: imagePreview(id, RAZEnums.ImageProfile.Low, updatedAt), isUploaded: true }
  return (
    <IconDialog
      title={t('CHANNELS.LABELS.EDIT_ICON', 'Picture of the channel')}
      label={t('CHANNELS.LABELS.ICON', 'Picture')}
      icons={getChannelIcons()}
      look={{ color: iconColor, icon: own || { thumbnail: thumbnailURL } }}
      dismiss={() => dismiss('cancel')}
      onSave={async ({ color, icon }) => {
        // What is missing stays as it is, so an empty text takes the earlier picture away.
        const { id: resourceId = '', thumbnail = '' } = icon
        const look = { iconColor: color, customThumbnailResourceId: resourceId, thumbnailURL: thumbnail }
        if (channel.id) await channelService.updateChannelLook({ ...channel, id: channel.id }, look)
        change(channel, look)
        close()
      }}
    />
  )
}
