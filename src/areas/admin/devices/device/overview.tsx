import { observer } from 'mobx-react-lite'
import type { Device } from '~/data/devices/device'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import type { ReachedSource } from '~/data/publishing/editor-source'
import { PageSection } from '~/kit/layout/page-parts'
import { LoadingForm } from '~/parts/editing/editor-states'
import { RazPublishingEditor } from '~/parts/publishing/publishing-editor'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { DvcEditDeviceMetadataComponent } from './details'
import { useOpenDevice } from './open-device'

/** What a display plays, and where it is. */
export const DvcEditDeviceOverview = observer(function DvcEditDeviceOverview() {
  const { shown: device, config } = useOpenDevice()
  return (
    <>
      {config.item ? (
        <Published device={device} config={config.item} />
      ) : config.failure === undefined ? (
        <LoadingForm fields={2} />
      ) : (
        <LoadFailure
          text={t('DEVICES.EDITOR.CHANNELS_FAILED', 'What it plays didn’t load.')}
          onTryAgain={() => void config.read()}
        />
      )}
      <DvcEditDeviceMetadataComponent />
    </>
  )
})

const Published = observer(function Published({ device, config }: { device: Device; config: DeviceConfig }) {
  const source = getPublishingSource(device, config)
  return (
    <PageSection title={t('DEVICES.REGISTRATION.PLAYS', 'What it plays')}>
      {source.singleChannel && (
        <p>{t('DEVICES.EDITOR.ONLY_CHANNEL', 'The following channel and content is published to this display:')}</p>
      )}
      <RazPublishingEditor
        // It has other tabs, and counts anew, when the display goes over to another way to play.
        key={`${source.singleChannel} ${source.channelId}`}
        source={source}
        isReadOnly={device.readOnly}
        options={{ disableNonPlaylist: config.channelConfiguration?.playbackMode === 'Autoplay' }}
      />
    </PageSection>
  )
})

/** A display of which nothing is settled shows one channel, too, once somebody assigns it. */
export function getPublishingSource(device: Device, { channelConfiguration: channels }: DeviceConfig): ReachedSource {
  const { id, name, networkId } = device
  if (channels && channels.publishMode !== 'Single') return { id, type: 'device', name }
  return {
    id,
    type: 'device',
    name,
    singleChannel: true,
    channelId: channels?.channelId ?? undefined,
    networkId,
    selectChannelOptions: { title: t('COMMON.INTEGRATIONS.SELECT_CHANNEL', 'Select Channel for {{name}}', { name }) },
  }
}
