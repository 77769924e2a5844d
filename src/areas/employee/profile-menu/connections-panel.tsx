import type { FederatedConnection } from '~/data/search/federated-connection'
import { Button } from '~/kit/buttons/button'
import { CardRow, CardRowSkeleton } from '~/kit/layout/card'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { LoadFailure } from '~/parts/screens/load-failure'
import {
  isConnected,
  needsOwnAccount,
  useConnectFederatedSource,
  useDisconnectFederatedSource,
  useFederatedConnections,
} from '~/parts/search/connections/connections'
import { findProvider } from '~/parts/search/connections/providers'
import { FederatedUserStatus } from '~/platform/enums/federated-search-enums'
import { t } from '~/platform/texts/texts'

/** The outside services in which somebody can search, and the accounts with which they do. */
export function ConnectionsPanel() {
  const { data, isError, refetch } = useFederatedConnections()
  if (isError && !data) {
    return (
      <LoadFailure
        text={t('PROFILE.CONNECTIONS.NOT_LOADED', 'Your connections didn’t load.')}
        onTryAgain={() => void refetch()}
      />
    )
  }
  if (data?.items.length === 0) {
    return <EmptyState text={t('PROFILE.CONNECTIONS.NONE', 'There is no outside service to connect.')} />
  }
  return (
    <ul aria-busy={!data}>
      {data ? (
        data.items.map((connection) => <ConnectionRow key={connection.id} connection={connection} />)
      ) : (
        <CardRowSkeleton />
      )}
    </ul>
  )
}

function ConnectionRow({ connection }: { connection: FederatedConnection }) {
  const connect = useConnectFederatedSource()
  const disconnect = useDisconnectFederatedSource()
  const { name, provider } = connection
  const service = findProvider(provider.key)?.name
  return (
    <CardRow title={name} subtitle={[service, nameStatus(connection)].filter(Boolean).join(' · ')}>
      {needsOwnAccount(connection) &&
        (isConnected(connection) ? (
          <Button
            category="blind"
            size="small"
            loading={disconnect.isPending}
            aria-label={t('PROFILE.CONNECTIONS.DISCONNECT_ONE', 'Disconnect {{name}}', { name })}
            onClick={() => disconnect.mutate({ connection })}
          >
            {t('PROFILE.CONNECTIONS.DISCONNECT', 'Disconnect')}
          </Button>
        ) : (
          <Button
            size="small"
            loading={connect.isPending}
            aria-label={t('PROFILE.CONNECTIONS.CONNECT_ONE', 'Connect {{name}}', { name })}
            onClick={() => connect.mutate({ connection })}
          >
            {t('PROFILE.CONNECTIONS.CONNECT', 'Connect')}
          </Button>
        ))}
    </CardRow>
  )
}

function nameStatus(connection: FederatedConnection): string {
  if (!needsOwnAccount(connection)) {
    return t('PROFILE.CONNECTIONS.OF_ORGANISATION', 'Your organization has connected it for everybody')
  }
  const names: Partial<Record<string, string>> = {
    [FederatedUserStatus.Connected]: t('PROFILE.CONNECTIONS.CONNECTED', 'Connected'),
    [FederatedUserStatus.Connecting]: t('PROFILE.CONNECTIONS.CONNECTING', 'Being connected'),
    [FederatedUserStatus.ValidationError]: t('PROFILE.CONNECTIONS.INVALID', 'Your account doesn’t work anymore'),
  }
  return names[connection.userStatus ?? ''] ?? t('PROFILE.CONNECTIONS.NOT_CONNECTED', 'Not connected')
}
