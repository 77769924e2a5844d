import { Map } from 'lucide-react'
import { reaction } from 'mobx'
import { useEffect, useRef } from 'react'
import { getResourceTypeFilters } from '~/data/reservations/places/resource-types'
import { Button } from '~/kit/buttons/button'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { WorkspaceCardSkeleton } from '~/parts/reservations/workspace-card/reservation-card-workspace'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { paneViews } from '../shell/pane-views'
import { openBuildingMapView, openBuildingResourcesModal } from './building-overlays'
import { calendarPluginHelper } from './calendar-plugin-helper'
import { findPlaces, type FoundPlace } from './find-places'
import { PlaceEntry } from './place-entry'
import * as styles from './place-view.css'

/** A building's rooms and desks, with how they stand when the meeting is. */
export default function CalendarPluginBuildingModal({
  resolve: { building },
  close,
}: DialogProps<'calendarPluginBuildingModal'>) {
  const { meeting } = calendarPluginService.getMeeting()
  const list = useRef<GridApi<FoundPlace>>(null)
  useEffect(
    () =>
      reaction(
        () => meeting.filters,
        () => void list.current?.reloadData(1),
      ),
    [meeting],
  )
  const search = ({ cursor, limit }: ListCriteria) =>
    meeting.filters
      ? findPlaces(getResourceTypeFilters(), meeting.filters, { locationId: building.id, limit, page: cursor })
      : Promise.resolve(undefined)

  const openPlace = ({ id }: FoundPlace) => {
    close(undefined)
    paneViews.openResource(id, () => openBuildingResourcesModal(building))
  }
  const openPlan = () => {
    close(undefined)
    openBuildingMapView(building)
  }
  return (
    <>
      <ModalHeader subtitle={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.VIEW_WORKSPACES', 'Rooms and desks')}>
        <bdi>{building.name}</bdi>
      </ModalHeader>
      <ModalBody>
        {calendarPluginHelper.processBuilding(building).isMapViewSupported && (
          <Button category="blind" size="small" icon={Map} onClick={openPlan}>
            {t('RESERVATIONS.PLACE.FLOOR_PLAN', 'Floor plan')}
          </Button>
        )}
        <div className={styles.list}>
          <ItemGrid<FoundPlace>
            ref={list}
            aria-label={building.name}
            itemTemplate={PlaceEntry}
            itemSkeleton={<WorkspaceCardSkeleton />}
            itemWidth="full"
            hasLines
            retrieveItemsAsync={search}
            emptyState={<EmptyState title={t('PLUGIN.CALENDAR.LABELS.NOTHING_HERE', 'Nothing here can be booked')} />}
            onItemClick={openPlace}
          />
        </div>
      </ModalBody>
    </>
  )
}
