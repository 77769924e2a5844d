import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type CSSProperties, useState } from 'react'
import { channelHelper } from '~/data/channels/channel-helper'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import type { Playlist } from '~/data/playlists/playlist'
import { IconButton } from '~/kit/buttons/icon-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useFullScreen } from '~/kit/layout/full-screen'
import { AppPreview } from '~/parts/devices/app-preview'
import { getDisplaySize } from '~/parts/devices/display-size'
import { ClmPreviewToolbarEditor, type PreviewSettings } from '~/parts/library/preview/preview-toolbar'
import { RazEmailPreview } from '~/parts/publishing/mail-preview'
import { LoadFailure } from '~/parts/screens/load-failure'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { useOpenChannel } from '../../editor/open-channel'
import { openItem } from '../open-item'
import { findZone } from '../zones'
import { RazPlaylistPreview } from './article-preview'
import { ChatPreview } from './chat-preview'
import * as styles from './playlist-preview.css'
import type { PreviewItem } from './preview-items'

const { AppPreviewType } = RAZEnums

/** A channel as it looks wherever people see it, before anybody else does. */
export const EditPlaylistPreview = observer(function EditPlaylistPreview() {
  const { shown, playlist } = useOpenChannel()
  const [settings, setSettings] = useState<PreviewSettings>()
  const { place, isFullScreen, enter, leave } = useFullScreen()
  const isSubscribed = shown.origin !== null
  if (!isSubscribed && !playlist.item) {
    return playlist.failure === undefined ? (
      <Skeleton height={420} borderRadius={28} />
    ) : (
      <LoadFailure
        title={t('PLAYLISTS.PREVIEW.NOT_LOADED', 'The preview didn’t load')}
        onTryAgain={() => void playlist.read()}
      />
    )
  }
  return (
    <>
      <ClmPreviewToolbarEditor
        options={{ isEndpointEnabled: true, isResolutionEnabled: false, excludeEndpoints: getMissingEndpoints() }}
        onChange={(changed) => {
          setSettings(changed)
          if (changed.fullscreen) enter()
        }}
      />
      <div {...place} className={`${isFullScreen ? styles.fullScreen : styles.place} ${place.className}`}>
        {isFullScreen && (
          <IconButton
            category="overlay"
            size="small"
            icon={X}
            iconA11yMessage={t('PLAYLISTS.PREVIEW.LEAVE_FULL_SCREEN', 'Leave full screen')}
            className={styles.leave}
            onClick={leave}
          />
        )}
        {settings?.endpoint && <Endpoint {...settings} />}
      </div>
    </>
  )
})
export default EditPlaylistPreview

/** Not every organisation sends mails about its channels. */
const getMissingEndpoints = (): string[] =>
  featureService.isFeatureSupported(PlatformEnums.Features.ChannelEmailNotification) ? [] : ['email']

const Endpoint = observer(function Endpoint({ endpoint, orientation }: PreviewSettings) {
  const { id, shown, playlist } = useOpenChannel()
  const channel = { channel: shown, playlist: shown.origin === null ? playlist.item : undefined }
  switch (endpoint?.name) {
    case AppPreviewType.DeviceApp:
      return <DisplayPreview channelId={id} playlist={channel.playlist} orientation={orientation} />
    case AppPreviewType.EmployeeApp:
      return <PhonePreview channelId={id} />
    case AppPreviewType.EmailSinglePost:
    case AppPreviewType.EmailNewsletter:
      return (
        <div className={styles.mail}>
          <RazEmailPreview
            channelId={id}
            limit={endpoint.limit ?? 1}
            settingsHref={
              channelHelper.mayPublish(shown)
                ? (routerService.getHref('channels.edit.playlist.publish', { id, view: 'email' }) ?? undefined)
                : undefined
            }
          />
        </div>
      )
    case AppPreviewType.EnterpriseMessaging:
      return <ChatPreview {...channel} />
    default:
      return <ArticleEndpoint />
  }
})

/** The player, from which each item can be opened by those who may change it. */
const ArticleEndpoint = observer(function ArticleEndpoint() {
  const { shown: channel, playlist } = useOpenChannel()
  if (channel.origin !== null) return <RazPlaylistPreview channel={channel} playlist={undefined} />

  const edit = async (item: PreviewItem) => {
    const zone = playlist.item && findZone(playlist.item, item.zoneId)
    await openItem(item, { channel, playlist: playlist.item, zone })
    await playlist.read()
  }
  return (
    <RazPlaylistPreview
      channel={channel}
      playlist={playlist.item}
      onEdit={channelHelper.mayEdit(channel) ? edit : undefined}
    />
  )
})

/** In a window of its own, since pages arrange themselves by how wide theirs is. */
const PhonePreview = ({ channelId }: { channelId: string }) => (
  // oxlint-disable-next-line react/iframe-missing-sandbox -- it is this client
  <iframe
    title={t('LIBRARY.ENDPOINTS.EMPLOYEE_APP', 'Employee app')}
    className={styles.phone}
    src={`?embed=true${routerService.getHref('browse.channelpage', { id: channelId }) ?? ''}`}
  />
)

interface DisplayProps {
  channelId: string
  playlist: Playlist | undefined
  orientation: PreviewSettings['orientation']
}

/** All zones at once, as large as the template is made for. */
function DisplayPreview({ channelId, playlist, orientation }: DisplayProps) {
  const layout = deviceTemplateHelper.getLayout(playlist?.deviceTemplate?.layouts)
  const target = deviceTemplateHelper.getLayoutTarget(layout)
  const options = { displayWidth: target?.width, displayHeight: target?.height }
  const { width, height } = getDisplaySize(options, orientation)
  return (
    <div className={styles.display} style={{ '--ratio': width / height } as CSSProperties}>
      <AppPreview appId={channelId} orientation={orientation} options={options} />
    </div>
  )
}
