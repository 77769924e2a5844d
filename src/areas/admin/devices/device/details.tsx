import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { OpenerBox } from '~/kit/fields/opener-box'
import { Select } from '~/kit/fields/select'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import {
  assignDeviceGroupClick,
  onNetworkChange,
  removeDeviceGroupClick,
  resetDevice,
  onLowBandwidthModeChange,
} from './device-changes'
import * as styles from './device-page.css'
import { useOpenDevice } from './open-device'

/** Where a display belongs and how contents reach it. Each change is saved at once. */
export const DvcEditDeviceMetadataComponent = observer(function DvcEditDeviceMetadataComponent() {
  const { shown: device, config } = useOpenDevice()
  const { readOnly = false, deviceGroupId, deviceGroupName } = device
  const isGrouped = !isEmpty(deviceGroupId)
  return (
    <>
      <PageSection title={t('DEVICES.EDITOR.PLACE', 'Where it belongs')}>
        <FieldPair>
          <NetworkPickerInput
            label={t('COMMON.LABELS.LOCATION', 'Location')}
            network={{ id: device.networkId, name: device.networkName, type: device.networkType }}
            options={{ networkAdminOnly: true }}
            isDisabled={readOnly}
            onChange={({ network }) => void onNetworkChange(device, network)}
          />
          <FieldFrame label={t('DEVICES.DIRECTORY.GROUP', 'Group')} isGroup disabled={readOnly}>
            {(names) => (
              <OpenerBox
                names={names}
                text={isGrouped ? (deviceGroupName ?? '') : ''}
                placeholder={t('DEVICES.REGISTRATION.NO_GROUP', 'In no group')}
                disabled={readOnly}
                onOpen={() => void assignDeviceGroupClick(device)}
                onClear={isGrouped && !readOnly ? () => void removeDeviceGroupClick(device) : undefined}
              />
            )}
          </FieldFrame>
        </FieldPair>
      </PageSection>
      {config.item && <Delivery config={config.item} />}
      {!readOnly && <Reset />}
    </>
  )
})

const Delivery = observer(function Delivery({ config }: { config: DeviceConfig }) {
  const { shown: device } = useOpenDevice()
  const { contentDeliveryConfiguration: delivery, streamingConfiguration: streaming = {} } = config
  const facts = [
    { label: t('DEVICES.DELIVERY.MODE', 'Contents come by'), value: delivery?.mode },
    { label: t('DEVICES.DELIVERY.PROXY', 'Proxy'), value: delivery?.cdnUrl },
  ].filter(({ value }) => value)
  if (facts.length === 0 && !streaming.isLowBandwidthModeSupported) return null

  const { lowBandwidthMode: mode = null, defaultLowBandwidthMode } = streaming
  return (
    <PageSection title={t('DEVICES.DELIVERY.TITLE', 'Delivery')}>
      {facts.length > 0 && (
        <dl className={styles.facts}>
          {facts.map(({ label, value }) => (
            <div key={label}>
              <dt className={styles.factName}>{label}</dt>
              <dd className={styles.fact}>{value}</dd>
            </div>
          ))}
        </dl>
      )}
      {streaming.isLowBandwidthModeSupported && (
        <Select
          label={t('DEVICES.DELIVERY.LOW_BANDWIDTH', 'Low-bandwidth mode')}
          hint={t('DEVICES.DELIVERY.LOW_BANDWIDTH_HINT', 'Videos come smaller, for places with a slow line.')}
          options={[
            { value: 'true', label: t('COMMON.LABELS.ENABLED', 'Enabled') },
            { value: 'false', label: t('COMMON.LABELS.DISABLED', 'Disabled') },
            {
              value: 'default',
              label:
                defaultLowBandwidthMode === false
                  ? t('DEVICES.DELIVERY.DEFAULT_OFF', 'Default (Disabled)')
                  : t('DEVICES.DELIVERY.DEFAULT_ON', 'Default (Enabled)'),
            },
          ]}
          value={mode === null ? 'default' : mode ? 'true' : 'false'}
          disabled={device.readOnly}
          onChange={(value) =>
            void onLowBandwidthModeChange(device.id, config, value === 'default' ? null : value === 'true')
          }
        />
      )}
    </PageSection>
  )
})

function Reset() {
  const { shown: device } = useOpenDevice()
  const [isProcessing, setIsProcessing] = useState(false)
  const reset = async () => {
    setIsProcessing(true)
    await resetDevice(device)
    setIsProcessing(false)
  }
  return (
    <PageSection title={t('DEVICES.RESET.HEADING', 'Start it again')}>
      <p>{t('DEVICES.RESET.HINT', 'This often helps a display that hangs. It plays on after a moment.')}</p>
      <Button category="secondary" className={styles.resetButton} loading={isProcessing} onClick={() => void reset()}>
        {t('DEVICES.ACTIONS.RESET', 'Reset')}
      </Button>
    </PageSection>
  )
}
