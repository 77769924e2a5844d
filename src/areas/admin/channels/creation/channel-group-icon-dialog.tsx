import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { getChannelGroupIcons } from '~/parts/feeds/icons/icon-choice'
import { IconDialog } from '~/parts/feeds/icons/icon-dialog'

/** The picture and the colour behind a group's name. */
export default function EditChannelGroupIconModal({
  resolve,
  close,
  dismiss,
}: DialogProps<'editChannelGroupIconModal'>) {
  const { channelGroup } = resolve
  const { backgroundColor, customBackgroundResourceId: id, backgroundURL } = channelGroup
  const own = id && { id, thumbnail: imagePreview(id, RAZEnums.ImageProfile.Low), isUploaded: true }
  return (
    <IconDialog
      title={t('CHANNELS.LABELS.EDIT_BACKGROUND', 'Background of the group')}
      label={t('CHANNELS.LABELS.BACKGROUND', 'Background')}
      icons={getChannelGroupIcons()}
      areWide
      look={{ color: backgroundColor, icon: own || { thumbnail: backgroundURL } }}
      dismiss={() => dismiss('cancel')}
      onSave={async ({ color, icon }) => {
        change(channelGroup, {
          backgroundColor: color,
          // What is missing stays as it is, so an empty text takes the earlier picture away.
          customBackgroundResourceId: icon.id ?? '',
          backgroundURL: icon.thumbnail ?? '',
        })
        close()
      }}
    />
  )
}
