import { useCurrentStateAndParams } from '@uirouter/react'
import { Armchair, CalendarDays, House } from 'lucide-react'
import { useEffect, useMemo, useState } from 'react'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { useLoaded } from '~/kit/layout/use-loaded'
import type { NetworkNode, TreeEntry } from '~/parts/locations/arrange-networks'
import { type ChosenNetwork, chooseNode } from '~/parts/locations/chosen-network'
import { locationIcon } from '~/parts/locations/location-icon'
import type { NetworkTreeStore } from '~/parts/locations/network-tree-store'
import { useNetworkTree } from '~/parts/locations/use-network-tree'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { nameByAccount } from '../calendars/accounts'
import { toProviderEntry } from './provider-menu'
import { allPlacesId, findChosen, keptHereId, readShownPlaces, type ShownPlaces, showPlaces } from './shown-places'

/** What the sidebar offers, and what of it the address says. The component is an `observer`. */
export function useShownPlaces() {
  const { location, floor, zone, provider } = useCurrentStateAndParams().params
  const shown: ShownPlaces = { location, floor, zone, provider }
  const { id, type } = findChosen(shown)
  // Known as it was chosen, a floor needn't be looked up for its name.
  const [lastChoice, setLastChoice] = useState<ChosenNetwork>()
  const network = useMemo(() => (lastChoice?.id === id ? lastChoice : { id, type }), [lastChoice, id, type])

  const providers = useLoaded(readProviders)
  const known = providers.result ?? []
  const select = (chosen: ChosenNetwork) => {
    setLastChoice(chosen)
    showPlaces(readShownPlaces(chosen, known))
  }
  const store = useNetworkTree({
    network,
    options: {
      rootNetwork: String(sessionService.getUserSession().currentNetworkId),
      includeFloors: true,
      includeZones: true,
      entries: listEntries(known),
    },
    onChange: ({ network }) => select(network),
  })
  const { arranged, isReading, selection } = store.tree
  const node = arranged?.lookup.get(id) ?? findInBuildings(id, store)
  const isGone = Boolean(arranged && !isReading && providers.result && location && !node)
  useEffect(() => {
    if (isGone) showPlaces({}, 'replace')
  }, [isGone])
  // The tree may not have come to a floor yet.
  const chosen = node ? chooseNode(node) : selection
  return {
    shown,
    /** Only one in which a place can lie. */
    location: chosen?.type ? chosen : undefined,
    name: chosen?.name,
    icon: node?.icon ?? locationIcon(node?.type ?? type),
    /** As far as anybody knows. */
    noBuilding: arranged && ![...arranged.lookup.values()].some(isBuilding),
    providers,
    store,
    select,
  }
}

const isBuilding = ({ type }: NetworkNode) => type === RAZEnums.NetworkType.Building

/** A floor or a zone, if its building has been opened. */
const findInBuildings = (id: string, { tree }: NetworkTreeStore): NetworkNode | undefined =>
  [...tree.floors.values()]
    .flat()
    .flatMap((floor) => [floor, ...floor.subNetworks])
    .find((node) => node.id === id)

/** Those that nobody has set up yet bring nothing. */
async function readProviders(): Promise<readonly ReservationProvider[]> {
  const { items } = await providerClient.getProviders(
    criteriaHelper.createCriteria({ start: 0, limit: 300, sortBy: 'name', filters: { isSetupRequired: false } }),
  )
  return nameByAccount(items)
}

/** Stand above the locations. Without any provider, all places are kept here. */
function listEntries(providers: readonly ReservationProvider[]): TreeEntry[] {
  const all = { id: allPlacesId, name: t('RESERVATIONS.RESOURCES.ALL', 'All resources'), icon: Armchair }
  if (providers.length === 0) return [all]
  const keptHere = { id: keptHereId, name: t('RESERVATIONS.RESOURCES.KEPT_HERE', 'Kept here'), icon: House }
  return [
    all,
    {
      id: 'calendars',
      name: t('RESERVATIONS.PROVIDERS.CALENDARS', 'Calendars'),
      icon: CalendarDays,
      entries: [keptHere, ...providers.map(toProviderEntry)],
    },
  ]
}
