import { observer } from 'mobx-react-lite'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { t } from '~/platform/texts/texts'
import type { CiscoConfig } from './player-settings'

interface Props {
  config: CiscoConfig
  onChange(config: CiscoConfig): void
}

/** How the macro gets into the endpoint that it runs on. */
export const CiscoMacro = observer(function CiscoMacro({ config, onChange }: Props) {
  const { version, username, password, confirmPassword } = config
  const edit = (changes: Partial<CiscoConfig>) => onChange({ ...config, ...changes })
  const isDifferent = Boolean(confirmPassword) && password !== confirmPassword
  return (
    <>
      <Select
        label={t('DEVICES.CISCO.VERSION', 'Version of the endpoint')}
        options={[
          { value: '9.9', label: t('DEVICES.CISCO.NEWER', '9.9 or newer') },
          { value: '9.8', label: '9.8' },
        ]}
        value={version}
        onChange={(next) => edit({ version: next })}
      />
      {version === '9.8' && (
        <>
          <Input
            label={t('DEVICES.CISCO.USER', 'User name on the endpoint')}
            labelRequired
            value={username ?? ''}
            autoComplete="off"
            onChange={(event) => edit({ username: event.target.value })}
          />
          <FieldPair>
            <Input
              type="password"
              label={t('COMMON.LABELS.PASSWORD', 'Password')}
              labelRequired
              placeholder=""
              value={password ?? ''}
              autoComplete="new-password"
              onChange={(event) => edit({ password: event.target.value })}
            />
            <Input
              type="password"
              label={t('DEVICES.CISCO.CONFIRM', 'The password again')}
              labelRequired
              placeholder=""
              value={confirmPassword ?? ''}
              autoComplete="new-password"
              error={isDifferent ? t('DEVICES.CISCO.DIFFERENT', 'The passwords differ.') : undefined}
              onChange={(event) => edit({ confirmPassword: event.target.value })}
            />
          </FieldPair>
        </>
      )}
    </>
  )
})
