import { observer } from 'mobx-react-lite'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { TextArea } from '~/kit/fields/text-area'
import { FieldPair } from '~/kit/layout/page-parts'
import { TimeZoneDropdown } from '~/kit/overlays/time-zone-dropdown'
import { t } from '~/platform/texts/texts'
import { timeZoneService } from '~/platform/time/time-zone-service'
import { type BrightSignConfig, type FixedAddress, inZone } from './player-settings'

interface Props {
  model: BrightSignConfig
  /** Gets all of it after each change. */
  onChange(config: BrightSignConfig): void
}

/** How these players find the time and the server. */
export const DvcRegisterBrightsignConfig = observer(function DvcRegisterBrightsignConfig({ model, onChange }: Props) {
  const { dhcpSettings } = model
  const edit = (changes: Partial<BrightSignConfig>) => onChange({ ...model, ...changes })
  const text = (name: 'ntpServer' | 'proxyServer', label: string, placeholder: string) => (
    <Input
      label={label}
      placeholder={placeholder}
      value={model[name] ?? ''}
      spellCheck={false}
      onChange={(event) => edit({ [name]: event.target.value || null })}
    />
  )
  return (
    <>
      <FieldFrame label={t('COMMON.LABELS.TIMEZONE', 'Time zone')}>
        {(names) => (
          <TimeZoneDropdown
            {...names}
            value={model.timezoneid}
            timeZones={timeZoneService.retrieveAllTimeZones()}
            onTimeZoneChange={(id) => {
              const zone = timeZoneService.retrieveAllTimeZones().find((one) => one.id === id)
              if (zone) edit(inZone(zone))
            }}
          />
        )}
      </FieldFrame>
      <FieldPair>
        {text('ntpServer', t('DEVICES.BRIGHTSIGN.NTP', 'Time server'), 'time.example.com')}
        {text('proxyServer', t('DEVICES.BRIGHTSIGN.PROXY', 'Proxy server'), 'proxy.example.com:8080')}
      </FieldPair>
      <RadioGroup
        label={t('DEVICES.BRIGHTSIGN.DHCP', 'Does the network give players their addresses (DHCP)?')}
        options={[
          { value: 'yes', label: t('COMMON.LABELS.YES', 'Yes') },
          { value: 'no', label: t('COMMON.LABELS.NO', 'No') },
        ]}
        value={dhcpSettings ? 'no' : 'yes'}
        onChange={(answer) => edit({ dhcpSettings: answer === 'no' ? {} : null })}
      />
      {dhcpSettings && (
        <FixedAddressFields address={dhcpSettings} onChange={(address) => edit({ dhcpSettings: address })} />
      )}
      <TextArea
        label={t('DEVICES.BRIGHTSIGN.SCRIPT', 'Custom script')}
        value={model.customScript ?? ''}
        spellCheck={false}
        onChange={(event) => edit({ customScript: event.target.value || null })}
      />
    </>
  )
})

function FixedAddressFields({ address, onChange }: { address: FixedAddress; onChange(address: FixedAddress): void }) {
  const fields: [keyof FixedAddress, string, string][] = [
    ['ipAddress', t('DEVICES.BRIGHTSIGN.IP', 'IP address'), '192.168.1.20'],
    ['subnetMask', t('DEVICES.BRIGHTSIGN.SUBNET', 'Subnet mask'), '255.255.255.0'],
    ['gateway', t('DEVICES.BRIGHTSIGN.GATEWAY', 'Gateway'), '192.168.1.1'],
    ['primaryDns', t('DEVICES.BRIGHTSIGN.DNS', 'Primary DNS'), '192.168.1.1'],
    ['secondaryDns', t('DEVICES.BRIGHTSIGN.SECOND_DNS', 'Secondary DNS'), '192.168.1.2'],
  ]
  return (
    <FieldPair>
      {fields.map(([name, label, example]) => (
        <Input
          key={name}
          label={label}
          placeholder={example}
          value={address[name] ?? ''}
          inputMode="decimal"
          onChange={(event) => onChange({ ...address, [name]: event.target.value || null })}
        />
      ))}
    </FieldPair>
  )
}
