import { useQuery } from '@tanstack/react-query'
import type { FederatedConnection } from '~/data/search/federated-connection'
import { federatedSearchClient } from '~/data/search/federated-search-client'
import { hasFederatedSearch } from '~/data/search/federated-search-feature'
import { useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService } from '~/platform/dialogs'
import { FederatedPassportMode, FederatedUserStatus } from '~/platform/enums/federated-search-enums'
import { isRefusal } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const queryKey = ['federatedConnections']

/** The outside services that somebody may search, and whether they are connected. */
export const useFederatedConnections = ({ options }: { options?: { enabled?: boolean } } = {}) =>
  useQuery(
    {
      queryKey,
      queryFn: ({ signal }) => cancelledBy(signal, federatedSearchClient.getFederatedConnections()),
      staleTime: 60_000,
      enabled: (options?.enabled ?? true) && hasFederatedSearch(),
    },
    ovQueryClient,
  )

/** Whether people can search there. */
export const isConnected = (connection: FederatedConnection): boolean =>
  !needsOwnAccount(connection) || connection.userStatus === FederatedUserStatus.Connected

/** Others search with an account of the organisation. */
export const needsOwnAccount = ({ passportPreference }: FederatedConnection): boolean =>
  passportPreference === FederatedPassportMode.RequireUserPassport

/** Accounts in which somebody has signed in, by the connection that hasn't taken them yet: the next try needs no other. */
const waiting = new Map<string, string>()

/** Has people sign in with an account of their own. Answers whether they are connected now; a failure is told. */
export const useConnectFederatedSource = () =>
  useAction(async ({ connection }: { connection: FederatedConnection }): Promise<boolean> => {
    if (!needsOwnAccount(connection)) return true
    try {
      const passportId = waiting.get(connection.id) ?? (await signIn(connection))
      if (!passportId) return false
      waiting.set(connection.id, passportId)
      await federatedSearchClient.createFederatedConnection(connection.id, passportId)
      waiting.delete(connection.id)
    } catch (failure) {
      if (isRefusal(failure)) waiting.delete(connection.id)
      tell(t('EMPLOYEEAPP.SEARCH.CONNECTIONS.NOT_CONNECTED', 'Your account wasn’t connected. Please try again.'))
      return false
    }
    await ovQueryClient.invalidateQueries({ queryKey })
    return true
  })

/** Undefined when people change their mind. */
async function signIn({ provider }: FederatedConnection): Promise<string | undefined> {
  const answer = await modalService.ask({
    component: 'passportCreateModal',
    size: 'md',
    resolve: {
      model: { categories: [], application: provider.passportApplicationName, isHidden: true, isReadOnly: true },
    },
  })
  if (answer?.status === 'failed') throw new Error('Signing in has failed.')
  return answer?.passport.id
}

export const useDisconnectFederatedSource = () =>
  useAction(async ({ connection }: { connection: FederatedConnection }): Promise<void> => {
    try {
      await federatedSearchClient.deleteFederatedConnection(connection.id)
    } catch {
      tell(t('EMPLOYEEAPP.SEARCH.CONNECTIONS.NOT_DISCONNECTED', 'Your account is still connected. Please try again.'))
    }
    await ovQueryClient.invalidateQueries({ queryKey })
  })

const tell = (message: string) => void notificationHelper.showError(message)
