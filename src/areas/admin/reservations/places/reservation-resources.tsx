import { useCurrentStateAndParams } from '@uirouter/react'
import { Armchair, CalendarDays, House, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useState } from 'react'
import { providerClient } from '~/data/reservations/provider-client'
import type { ReservationProvider } from '~/data/reservations/reservation-provider'
import { reservationSettings } from '~/data/reservations/reservation-settings'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { PageColumns } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import type { NetworkNode, TreeEntry } from '~/parts/locations/arrange-networks'
import { type ChosenNetwork, chooseNode } from '~/parts/locations/chosen-network'
import { locationIcon } from '~/parts/locations/location-icon'
import * as columns from '~/parts/locations/tree-beside-list.css'
import { useNetworkTree } from '~/parts/locations/use-network-tree'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { actOnLocation } from './location-actions'
import { createPlace, NewResource } from './new-resource'
import { actOnProvider } from './provider-actions'
import { toProviderEntry } from './provider-menu'
import { ReservationResourceList } from './reservation-resource-list'
import { ReservationResourceSidebar } from './reservation-resource-sidebar'
import * as styles from './reservation-resources.css'
import { allPlacesId, findChosen, keptHereId, readShownPlaces, showPlaces } from './shown-places'

/** All places that can be booked. People find them by where they are, or by the calendar that they come from. */
const ReservationResources = observer(function ReservationResources() {
  const { location, floor, zone, provider } = useCurrentStateAndParams().params
  const shown = { location, floor, zone, provider }
  const { id, type } = findChosen(shown)
  // Known as it was chosen, a floor needn't be looked up for its name.
  const [lastChoice, setLastChoice] = useState<ChosenNetwork>()
  const network = useMemo(() => (lastChoice?.id === id ? lastChoice : { id, type }), [lastChoice, id, type])

  // It says whether events can be cleaned up.
  useEffect(() => {
    if (!reservationSettings.getReservationConfiguration()) void reservationSettings.refreshReservationConfiguration()
  }, [])
  const providers = useLoaded(readProviders)
  const known = providers.result ?? []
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
  const select = (chosen: ChosenNetwork) => {
    setLastChoice(chosen)
    showPlaces(readShownPlaces(chosen, known))
  }
  const { arranged, selection } = store.tree
  const locations = [...(arranged?.lookup.values() ?? [])]
  const noBuilding = arranged && !locations.some(({ type }) => type === RAZEnums.NetworkType.Building)
  const node = arranged?.lookup.get(id)
  const name = node?.name ?? selection?.name
  const isPlace = (node?.type ?? type) !== undefined
  const creation = { location: isPlace ? { ...selection, id, name } : undefined, noBuilding }

  const [blockingMessage, onBlockingOperation] = useState<string>()
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const showProvider = ({ id }: Pick<ReservationProvider, 'id'>) => {
    providers.reload()
    // It may have brought buildings of its own.
    void store.load()
    showPlaces({ provider: id })
  }
  const drawSidebar = (close?: () => void) => (
    <ReservationResourceSidebar
      store={store}
      providers={providers}
      onNodeSelected={(chosen) => {
        close?.()
        select(chosen)
      }}
      onProviderMenuClick={(action, provider) => {
        close?.()
        const onDelete = () => {
          providers.reload()
          showPlaces({})
        }
        void actOnProvider(action, provider, { onChange: showProvider, onDelete, onBlockingOperation })
      }}
      onLocationMenuClick={(action, chosen: NetworkNode) => {
        close?.()
        if (action === 'edit') select(chooseNode(chosen))
        void actOnLocation(action, chosen)
      }}
    />
  )
  return (
    <>
      <EditorAction>
        <NewResource {...creation} onProvider={showProvider} onImport={select} />
      </EditorAction>
      {blockingMessage && (
        <p role="status" className={styles.blocking}>
          <Spinner /> {blockingMessage}
        </p>
      )}
      <div className={`${columns.columns} ${styles.page}`} inert={blockingMessage !== undefined}>
        <PageColumns sideAt="start" side={hasRoom && <div className={columns.sidebar}>{drawSidebar()}</div>}>
          <ReservationResourceList
            key={id}
            shown={shown}
            providers={known}
            emptyAction={
              <Button category="secondary" icon={Plus} onClick={() => void createPlace(creation)}>
                {t('RESERVATIONS.RESOURCES.ADD', 'Add place')}
              </Button>
            }
          >
            {!hasRoom && (
              <PanelFilter
                icon={node?.icon ?? locationIcon(node?.type ?? type)}
                name={name ?? t('COMMON.LABELS.LOCATION', 'Location')}
                isOn={id !== allPlacesId}
                title={t('RESERVATIONS.RESOURCES.WHERE', 'Locations and calendars')}
                picker={drawSidebar}
              />
            )}
          </ReservationResourceList>
        </PageColumns>
      </div>
    </>
  )
})
export default ReservationResources

/** Those that nobody has set up yet bring nothing. */
const readProviders = () =>
  providerClient
    .getProviders(
      criteriaHelper.createCriteria({ start: 0, limit: 300, sortBy: 'name', filters: { isSetupRequired: false } }),
    )
    .map(({ items }) => items)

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
