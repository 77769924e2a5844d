import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { userPreferenceApiService } from '~/data/preferences/user-preference-api-service'
import type { FederatedConnection } from '~/data/search/federated-connection'
import type { IconShape } from '~/kit/icons/icon'
import { useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService } from '~/platform/dialogs'
import { isConnected, useConnectFederatedSource, useFederatedConnections } from './connections'
import { findProvider } from './providers'

const queryKey = ['integrationsPreferences']

/** Which invitations the person has dismissed, by the service. */
export const useIntegrationsPreferences = () =>
  useQuery(
    {
      queryKey,
      queryFn: async ({ signal }) => {
        const preference = await cancelledBy(signal, userPreferenceApiService.getMyUserPreference())
        return preference?.additionalProperties?.searchIntegrations ?? {}
      },
      staleTime: 60_000,
    },
    ovQueryClient,
  )

/** Read again once it is stored: before, the answer would still be the old one. */
export const useDismissSearchIntegration = () =>
  useAction(async (providerKey: string) => {
    await userPreferenceApiService.patchMyUserPreference({
      additionalProperties: { searchIntegrations: { [providerKey]: { dismissed: true } } },
    })
    await ovQueryClient.invalidateQueries({ queryKey })
  })

export interface SearchBanner {
  /** The key of the service. */
  id: string
  icon: IconShape
  label: string
  onClick(): void
  onDismiss(): void
}

/** Invites people to connect each service in which they can't search yet, until they dismiss that. */
export function useFederatedSearchBanners(): SearchBanner[] {
  const { data: connections } = useFederatedConnections()
  // Whoever can't be asked may have dismissed all of them.
  const { data: preferences } = useIntegrationsPreferences()
  const { mutate: dismiss } = useDismissSearchIntegration()
  const { mutate: connect } = useConnectFederatedSource()
  const [dismissed, setDismissed] = useState<readonly string[]>([])
  if (!connections || !preferences) return []

  return [...groupByProvider(connections.items)].flatMap(([id, ofProvider]) => {
    const provider = findProvider(id)
    const isOver = preferences[id]?.dismissed || dismissed.includes(id) || ofProvider.some(isConnected)
    const [connection, ...others] = ofProvider
    if (!provider || !connection || isOver) return []
    return {
      id,
      icon: provider.icon,
      label: provider.getLabel(),
      onClick: () => (others.length > 0 ? openConnections() : connect({ connection })),
      onDismiss() {
        setDismissed([...dismissed, id])
        dismiss(id, { onError: () => setDismissed((all) => all.filter((one) => one !== id)) })
      },
    }
  })
}

function groupByProvider(connections: readonly FederatedConnection[]): Map<string, FederatedConnection[]> {
  const groups = new Map<string, FederatedConnection[]>()
  for (const connection of connections) {
    const { key = '' } = connection.provider
    groups.set(key, [...(groups.get(key) ?? []), connection])
  }
  return groups
}

const openConnections = () =>
  void modalService.ask({ component: 'browseUserSettingsModal', resolve: { model: { initialTab: 'connections' } } })
