import type {
  BroadcastConnector,
  BroadcastConnectorOutput,
  ConnectorAuthentication,
} from '~/data/broadcasts/broadcast-connector'
import { isDeepEqual } from '~/platform/equality'
import { isWebAddress } from '~/platform/texts/addresses'

/** What people make of a connector until it is saved. */
export type ConnectorDraft = Omit<BroadcastConnector, 'id'> & { id?: string }

/** "Pull" fetches alerts, "Push" waits for them. Changing one begins with the output for all addresses without their own. */
export const toConnectorDraft = (
  connector: BroadcastConnector | Pick<BroadcastConnector, 'connectionType'>,
): ConnectorDraft => {
  const { outputs = [], ...rest }: Partial<BroadcastConnector> = connector
  return {
    name: '',
    template: 'Full',
    ...rest,
    connectionType: connector.connectionType,
    outputs: outputs.toSorted((one, two) => addressOf(one).localeCompare(addressOf(two))),
  }
}

export const addressOf = ({ address }: BroadcastConnectorOutput): string => address ?? ''

export const isPushed = ({ connectionType }: Pick<ConnectorDraft, 'connectionType'>): boolean =>
  connectionType !== 'Api'

/** Whether everything is there that alerts need to arrive and to reach somebody. `before` is the stored one. */
export function isConnectorComplete(connector: ConnectorDraft, before: ConnectorDraft): boolean {
  const { name, template, outputs, url, authentication } = connector
  const isLoginComplete = !authentication || hasLogin(authentication, before.authentication)
  return (
    Boolean(name.trim() && template) &&
    outputs.some(({ status }) => status === 'Enabled') &&
    isLoginComplete &&
    // The server opens the one. Whoever knew the other could warn everybody.
    (isPushed(connector) ? Boolean(authentication) : isWebAddress(url ?? ''))
  )
}

/** A stored password never comes back, and stays unless somebody types another. Some stored logins have no name. */
const hasLogin = (login: ConnectorAuthentication, stored: ConnectorDraft['authentication']) =>
  isDeepEqual(login, stored) || Boolean(login.userName?.trim() && (login.password ?? stored))
