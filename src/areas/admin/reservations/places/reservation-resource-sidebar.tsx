import { observer } from 'mobx-react-lite'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import type { NetworkNode } from '~/parts/locations/arrange-networks'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkTreeView } from '~/parts/locations/network-tree'
import type { NetworkTreeStore } from '~/parts/locations/network-tree-store'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { getLocationMenu } from './location-actions'
import { getProviderMenu } from './provider-menu'

interface Props {
  store: NetworkTreeStore
  providers: { result: readonly ReservationProvider[] | undefined; hasFailed: boolean; reload(): void }
  onNodeSelected(node: ChosenNetwork): void
  onProviderMenuClick(action: string, provider: ReservationProvider): void
  onLocationMenuClick(action: string, node: NetworkNode): void
}

/** The calendars that places come from, and all locations, floors and zones: what the list can be narrowed to. */
export const ReservationResourceSidebar = observer(function ReservationResourceSidebar({
  store,
  providers: { result, hasFailed, reload },
  onNodeSelected,
  onProviderMenuClick,
  onLocationMenuClick,
}: Props) {
  const findProvider = ({ id }: NetworkNode) => result?.find((provider) => provider.id === id)
  return (
    <nav aria-label={t('RESERVATIONS.RESOURCES.WHERE', 'Locations and calendars')}>
      {hasFailed && (
        <LoadFailure text={t('RESERVATIONS.PROVIDERS.FAILED', 'Error loading your providers.')} onTryAgain={reload} />
      )}
      <NetworkTreeView
        store={store}
        isWaiting={!result && !hasFailed}
        onChange={({ network }) => onNodeSelected(network)}
        menuOf={(node) => {
          const provider = findProvider(node)
          if (provider) return getProviderMenu(provider)
          return node.type ? getLocationMenu(node) : null
        }}
        onMenuAction={(node, action) => {
          const provider = findProvider(node)
          if (provider) onProviderMenuClick(action, provider)
          else onLocationMenuClick(action, node)
        }}
      />
    </nav>
  )
})
