import { Copy } from 'lucide-react'
import type { ConnectorAuthentication } from '~/data/broadcasts/broadcast-connector'
import { broadcastConnectorClient } from '~/data/broadcasts/broadcast-connector-client'
import { Input, InputActionButton } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { FieldPair } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { copyText } from '~/platform/browser/copy-link'
import { isWebAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { type ConnectorDraft, isPushed } from './connector-draft'

interface Props {
  connector: ConnectorDraft
  /** As it is stored. */
  before: ConnectorDraft
  onChange(changed: Partial<ConnectorDraft>): void
}

/** Where alerts come from, and how much of them people read. */
export function ConnectorFields({ connector, before, onChange }: Props) {
  const { name, description, template } = connector
  return (
    <div className={widerStack}>
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired
        autoFocus
        value={name}
        onChange={({ target }) => onChange({ name: target.value })}
      />
      <Input
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        value={description ?? ''}
        onChange={({ target }) => onChange({ description: target.value })}
      />
      {isPushed(connector) ? <PushAddress id={connector.id} /> : <PullAddress {...{ connector, onChange }} />}
      <LoginFields connector={connector} before={before} onChange={onChange} />
      <RadioGroup
        label={t('BROADCASTS.CONNECTORS.TEMPLATE', 'What people read of an alert')}
        options={getTemplates()}
        value={template ?? null}
        onChange={(chosen) => onChange({ template: chosen })}
      />
    </div>
  )
}

const getTemplates = () => [
  { value: 'Headline', label: t('BROADCASTS.CONNECTORS.HEADLINE', 'Headline') },
  {
    value: 'Summary',
    label: t('BROADCASTS.CONNECTORS.SUMMARY', 'Summary'),
    hint: t('BROADCASTS.CONNECTORS.SUMMARY_HINT', 'Headline, and what has happened'),
  },
  {
    value: 'Full',
    label: t('BROADCASTS.CONNECTORS.FULL', 'Full'),
    hint: t('BROADCASTS.CONNECTORS.FULL_HINT', 'Everything that the service says'),
  },
]

function PushAddress({ id }: { id: string | undefined }) {
  const label = t('BROADCASTS.CONNECTORS.PUSH_ADDRESS', 'Where the service sends its alerts')
  if (!id)
    return <p>{t('BROADCASTS.CONNECTORS.ADDRESS_LATER', 'You get the address for the service once you have saved.')}</p>
  const url = broadcastConnectorClient.getPushAddress(id)
  return (
    <Input label={label} value={url} readOnly dir="ltr">
      <InputActionButton
        icon={Copy}
        aria-label={t('BROADCASTS.CONNECTORS.COPY_ADDRESS', 'Copy the address')}
        onClick={() => void copyText(url)}
      />
    </Input>
  )
}

function PullAddress({ connector: { url }, onChange }: Omit<Props, 'before'>) {
  const isWrong = Boolean(url?.trim()) && !isWebAddress(url ?? '')
  return (
    <Input
      type="url"
      label={t('BROADCASTS.CONNECTORS.PULL_ADDRESS', 'Where we find its alerts')}
      labelRequired
      placeholder="https://"
      hint={t('BROADCASTS.CONNECTORS.PULL_ADDRESS_HINT', 'We look every two minutes.')}
      error={isWrong && t('BROADCASTS.CONNECTORS.WRONG_ADDRESS', 'Take an address that begins with http or https.')}
      value={url ?? ''}
      onChange={({ target }) => onChange({ url: target.value })}
    />
  )
}

/** A stored password never comes back. */
function LoginFields({ connector, before, onChange }: Props) {
  const { userName = '', password = '' }: Partial<ConnectorAuthentication> = connector.authentication ?? {}
  const isNeeded = isPushed(connector)
  const isKept = Boolean(before.authentication) && !password
  // A login without a name can't be emptied: it was never on show.
  const emptied = before.authentication?.userName ? null : before.authentication
  const set = (changed: Partial<ConnectorAuthentication>) => {
    const login = { userName, password, ...changed }
    onChange({
      authentication:
        login.userName || login.password
          ? { type: 'Basic', userName: login.userName, ...(login.password && { password: login.password }) }
          : emptied,
    })
  }
  return (
    <FieldPair>
      <Input
        label={t('BROADCASTS.CONNECTORS.USER_NAME', 'User name')}
        labelRequired={isNeeded}
        hint={
          isNeeded
            ? t('BROADCASTS.CONNECTORS.LOGIN_NEEDED', 'Without it, whoever knows the address could warn everybody.')
            : t('BROADCASTS.CONNECTORS.LOGIN_OPTIONAL', 'If the service asks for one')
        }
        autoComplete="off"
        value={userName}
        onChange={({ target }) => set({ userName: target.value })}
      />
      <Input
        type="password"
        label={t('COMMON.LABELS.PASSWORD', 'Password')}
        labelRequired={isNeeded}
        placeholder={isKept ? t('BROADCASTS.CONNECTORS.PASSWORD_STAYS', 'Stays as it is') : undefined}
        autoComplete="new-password"
        value={password}
        onChange={({ target }) => set({ password: target.value })}
      />
    </FieldPair>
  )
}
