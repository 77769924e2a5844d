import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { PageColumns } from '~/kit/layout/page-parts'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { chooseNode } from '~/parts/locations/chosen-network'
import * as columns from '~/parts/locations/tree-beside-list.css'
import { onComingBack } from '~/platform/browser/coming-back'
import { t } from '~/platform/texts/texts'
import { actOnLocation } from './location-actions'
import { createPlace, NewResource } from './new-resource'
import { actOnProvider } from './provider-actions'
import { ReservationResourceList } from './reservation-resource-list'
import { ReservationResourceSidebar } from './reservation-resource-sidebar'
import * as styles from './reservation-resources.css'
import { exportShown, findChosen, showPlaces } from './shown-places'
import { useShownPlaces } from './use-shown-places'

/** All places that can be booked. People find them by where they are, or by the calendar that they come from. */
const ReservationResources = observer(function ReservationResources() {
  const { shown, location, name, icon, noBuilding, providers, store, select } = useShownPlaces()
  // They say whether events can be cleaned up.
  useEffect(() => {
    if (!reservationSettings.getReservationConfiguration()) void reservationSettings.refreshReservationConfiguration()
  }, [])
  const { params } = useCurrentStateAndParams()
  const exportListed = () => {
    const filters = ['types', 'subtypes', 'assignedToFloor'].map((key) => ({ key, value: params[key] }))
    const query = { keywords: params.search, filters: filters.filter(({ value }) => value) }
    void exportShown(name ?? t('RESERVATIONS.TABS.RESOURCES', 'Resources'), shown, query)
  }

  const [blockingMessage, onBlockingOperation] = useState<string>()
  const showProvider = ({ id }: Pick<ReservationProvider, 'id'>) => {
    providers.reload()
    // It may have brought buildings of its own.
    void store.load()
    showPlaces({ provider: id })
  }
  // A calendar makes its buildings a little later, while people are elsewhere.
  const catchUp = useEffectEvent(() => void store.load())
  useEffect(() => onComingBack(() => catchUp()), [])
  const onDelete = () => {
    providers.reload()
    showPlaces({})
  }
  const drawSidebar = (close?: () => void) => (
    <ReservationResourceSidebar
      store={store}
      providers={providers}
      onNodeSelected={(node) => {
        close?.()
        select(node)
      }}
      onProviderMenuClick={(action, provider) => {
        close?.()
        void actOnProvider(action, provider, { onChange: showProvider, onDelete, onBlockingOperation })
      }}
      onLocationMenuClick={(action, node) => {
        close?.()
        if (action === 'edit') select(chooseNode(node))
        void actOnLocation(action, node)
      }}
    />
  )
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const { id } = findChosen(shown)
  return (
    <>
      <EditorAction>
        <NewResource
          location={location}
          noBuilding={noBuilding}
          onProvider={showProvider}
          onImport={select}
          onExport={exportListed}
        />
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
            providers={providers.result ?? []}
            emptyAction={
              <Button category="secondary" icon={Plus} onClick={() => void createPlace({ location, noBuilding })}>
                {t('RESERVATIONS.RESOURCES.ADD', 'Add place')}
              </Button>
            }
          >
            {!hasRoom && (
              <PanelFilter
                icon={icon}
                name={name ?? t('COMMON.LABELS.LOCATION', 'Location')}
                isOn={Object.values(shown).some(Boolean)}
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
