import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import { deviceSettingsApiService } from '~/data/devices/device-settings-api-service'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { changeAtOnce } from '~/platform/optimistic'
import { t } from '~/platform/texts/texts'

/** How displays behave that say nothing themselves. */
export default function GeneralDeviceSettings() {
  const { result, hasFailed, reload } = useLoaded(readDefaults)
  if (result) return <Defaults defaults={result} />
  if (!hasFailed) return <LoadingForm fields={2} />
  return <LoadFailure text={t('DEVICES.SETTINGS.FAILED', 'These settings didn’t load.')} onTryAgain={reload} />
}

type DeviceDefaults = Pick<DeviceConfig, 'softwareUpdatesConfiguration' | 'streamingConfiguration'>

const readDefaults = () =>
  deviceSettingsApiService.getConfigurations().map((defaults: DeviceDefaults) => observable(defaults))

const Defaults = observer(function Defaults({ defaults }: { defaults: DeviceDefaults }) {
  const save = (change: DeviceDefaults) =>
    void changeAtOnce(defaults, change, () => deviceSettingsApiService.patchConfigurations(change))
  return (
    <PageSection title={t('DEVICES.SETTINGS.DEFAULTS', 'Unless a display says otherwise')}>
      <Switch
        label={t('DEVICES.SETTINGS.UPDATES', 'Automatic updates')}
        hint={t('DEVICES.SETTINGS.UPDATES_HINT', 'Players bring their own software up to date.')}
        checked={defaults.softwareUpdatesConfiguration?.isAutomaticUpdatesEnabled ?? false}
        onChange={(isAutomaticUpdatesEnabled) => save({ softwareUpdatesConfiguration: { isAutomaticUpdatesEnabled } })}
      />
      <Switch
        label={t('DEVICES.DELIVERY.LOW_BANDWIDTH', 'Low-bandwidth mode')}
        hint={t('DEVICES.DELIVERY.LOW_BANDWIDTH_HINT', 'Videos come smaller, for places with a slow line.')}
        checked={defaults.streamingConfiguration?.lowBandwidthMode ?? false}
        onChange={(lowBandwidthMode) => save({ streamingConfiguration: { lowBandwidthMode } })}
      />
    </PageSection>
  )
})
