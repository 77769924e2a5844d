import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import { themeService } from '~/data/theme/theme-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { cssColorOf, storedColorOf } from '~/kit/styles/color'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import type { OfferedIcon } from './icon-choice'
import { IconDialog } from './icon-dialog'

/** The sign and the colour by which people know a topic, a community or a channel. */
export default function FeedIconPickerModal({ resolve, close, dismiss }: DialogProps<'feedIconPickerModal'>) {
  const { spaceType, iconId, color, defaultColor = usualColor, customIcons = [] } = resolve.options ?? {}
  const { result: theme } = useLoaded(themeService.getAccountTheme)
  const ownIcons = customIcons.filter(({ type }) => type !== 'upload')
  const allowUpload = ownIcons.length < customIcons.length
  const ownPicture = allowUpload ? ownIcons.find(({ id }) => id === iconId) : undefined
  const icons: OfferedIcon[] = [
    ...ownIcons
      .filter((icon) => icon !== ownPicture)
      .map(({ id, thumbnail, tooltip }) => ({ id, thumbnail, name: tooltip })),
    ...feedIconHelper
      .getChannelSingleToneIcons()
      .map(({ id, thumbnail }) => ({ id, thumbnail: `console/${thumbnail}` })),
  ]
  const before: OfferedIcon | undefined = ownPicture
    ? { id: ownPicture.id, thumbnail: ownPicture.thumbnail, isUploaded: true }
    : icons.find(({ id }) => id === iconId)
  return (
    <IconDialog
      title={
        spaceType === 'Channel'
          ? t('CHANNELS.LABELS.EDIT_ICON', 'Picture of the channel')
          : t('SPACES.LABELS.EDIT_ICON', 'Picture of the space')
      }
      label={t('CHANNELS.LABELS.ICON', 'Picture')}
      icons={icons}
      allowUpload={allowUpload}
      look={{ color: color && storedColorOf(color), icon: before ?? {} }}
      defaultColor={defaultColor}
      brandColor={theme?.portal.accentColor ?? usualColor}
      onSave={async ({ color: stored, icon }) =>
        close({
          color: stored ? cssColorOf(stored) : null,
          ...(icon.id !== before?.id && { iconId: icon.id, iconThumbnail: icon.thumbnail }),
        })
      }
      dismiss={() => dismiss('cancel')}
    />
  )
}

const usualColor = '#0A5BEB'
