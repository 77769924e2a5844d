import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Device } from '~/data/devices/device'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import { deviceService } from '~/data/devices/device-service'
import { deviceUIService } from '~/data/devices/device-ui-service'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadingForm } from '~/parts/editing/editor-states'
import { OnlyChannel } from '~/parts/publishing/only-channel'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { useOpenDevice } from '../open-device'
import { getPublishingSource } from '../overview'
import {
  type ConfigurationModel,
  findChangedGroups,
  isIncomplete,
  readConfiguration,
  type SectionProps,
} from './configuration-model'
import { OperatingHours } from './operating-hours'
import { TimeWindowFields } from './time-window-fields'
import { UpdateFields } from './update-fields'

/** How a display behaves. All changes are saved together. */
export const DvcEditDeviceConfig = observer(function DvcEditDeviceConfig() {
  const { shown: device, config } = useOpenDevice()
  if (config.item) return <ConfigurationForm device={device} config={config.item} />
  if (config.failure === undefined) return <LoadingForm />
  return (
    <LoadFailure
      text={t('DEVICES.CONFIGURATION.FAILED', 'How this display behaves didn’t load.')}
      onTryAgain={() => void config.read()}
    />
  )
})

const ConfigurationForm = observer(function ConfigurationForm({
  device,
  config,
}: {
  device: Device
  config: DeviceConfig
}) {
  const [draft] = useState(() =>
    createDraft(readConfiguration(config), ({ before, after }) =>
      deviceService.updateDeviceConfig(device.id, findChangedGroups(before, after)),
    ),
  )
  // Other tabs change some of it too.
  useEffect(() => draft.renew(readConfiguration(config)), [draft, config])
  const section = { device, draft }
  return (
    <>
      <Channels {...section} config={config} />
      <UpdateFields {...section} updates={config.softwareUpdatesConfiguration ?? {}} />
      <OperatingHours {...section} />
      <Network {...section} />
      <DraftSaveBar draft={draft} isDisabled={isIncomplete(draft.model, draft.saved)} />
    </>
  )
})

const { CiscoCE, CiscoWebexShare } = RAZEnums.DeviceType
const { ChannelBrowsing, SingleChannel } = RAZEnums.ChannelMode

const Channels = observer(function Channels({ device, draft, config }: SectionProps & { config: DeviceConfig }) {
  const { model } = draft
  const isOperated = ![CiscoCE, CiscoWebexShare].some((type) => type === device.deviceType.toLowerCase())
  const modes = Object.entries(deviceUIService.getDeviceChannelModes())
    .filter(([mode]) => isOperated || mode !== ChannelBrowsing)
    .map(([value, { label }]) => ({ value: value as ConfigurationModel['channelMode'], label }))
  return (
    <PageSection title={t('DEVICES.REGISTRATION.PLAYS', 'What it plays')}>
      <RadioGroup
        aria-label={t('DEVICES.REGISTRATION.PLAYS', 'What it plays')}
        options={modes}
        value={model.channelMode}
        disabled={device.readOnly}
        onChange={(channelMode) => change(model, { channelMode })}
      />
      {model.channelMode === SingleChannel && (
        <FieldFrame label={t('COMMON.RESOURCES.CHANNEL', 'Channel')} labelRequired isGroup>
          {(names) => (
            <div role="group" {...names}>
              <OnlyChannel
                source={{
                  ...getPublishingSource(device, { ...config, channelConfiguration: { publishMode: 'Single' } }),
                  channelId: model.channelId ?? undefined,
                }}
                isDisabled={device.readOnly}
                onChange={(channelId) => change(model, { channelId })}
              />
            </div>
          )}
        </FieldFrame>
      )}
    </PageSection>
  )
})

const Network = observer(function Network({ device: { readOnly }, draft: { model } }: SectionProps) {
  return (
    <>
      <PageSection title={t('DEVICES.CONFIGURATION.NETWORK', 'Network')}>
        <Switch
          label={t('DEVICES.CONFIGURATION.AUTO_IP', 'Finds its IP address itself')}
          checked={model.autoDetectIp}
          disabled={readOnly}
          onChange={(autoDetectIp) => change(model, { autoDetectIp })}
        />
        {!model.autoDetectIp && (
          <Input
            label={t('DEVICES.CONFIGURATION.IP', 'IP address')}
            labelRequired
            placeholder="192.168.1.20"
            value={model.ipAddress}
            disabled={readOnly}
            onChange={({ target }) => change(model, { ipAddress: target.value })}
          />
        )}
        <Switch
          label={t('DEVICES.CONFIGURATION.AUTO_SYNC', 'Fetches new contents at any time')}
          hint={t(
            'DEVICES.CONFIGURATION.AUTO_SYNC_HINT',
            'Otherwise only between two times, by the clock of the display.',
          )}
          checked={model.autoSync}
          disabled={readOnly}
          onChange={(autoSync) => change(model, { autoSync })}
        />
        {!model.autoSync && (
          <TimeWindowFields
            name={t('DEVICES.CONFIGURATION.SYNC_TIMES', 'When it fetches contents')}
            value={model.syncSchedule}
            disabled={readOnly}
            onChange={(syncSchedule) => change(model, { syncSchedule })}
          />
        )}
      </PageSection>
      <PageSection title={t('DEVICES.CONFIGURATION.ALERTS', 'Alerts')}>
        <Switch
          label={t('DEVICES.CONFIGURATION.TELL', 'Tell people when something is wrong with it')}
          hint={t('DEVICES.CONFIGURATION.TELL_HINT', 'Between two times, by the clock of the display.')}
          checked={model.deviceAlerts}
          disabled={readOnly}
          onChange={(deviceAlerts) => change(model, { deviceAlerts })}
        />
        {model.deviceAlerts && (
          <TimeWindowFields
            name={t('DEVICES.CONFIGURATION.ALERT_TIMES', 'When people are told')}
            value={model.deviceAlertsSchedule}
            disabled={readOnly}
            onChange={(deviceAlertsSchedule) => change(model, { deviceAlertsSchedule })}
          />
        )}
      </PageSection>
    </>
  )
})
