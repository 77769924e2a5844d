import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { searchBuildings, type FoundBuilding } from '~/data/reservations/availability/building-search'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { wideStack } from '~/kit/styles/arranging.css'
import {
  type ChosenBuilding,
  ReservationBuildingTypeahead,
} from '~/parts/reservations/buildings/reservation-building-typeahead'
import { TimeButton } from '~/parts/reservations/date-range/time-button'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { notificationHelper } from '~/platform/toasts'
import { useHandOver } from '../bookable-kinds'
import { BuildingCard, BuildingCardSkeleton, cardWidth } from '../place-cards'
import * as styles from './building-pass-page.css'
import { openBuilding, openLinkedBuilding } from './open-building'
import { type PassFilters, isPassOver, listPassLengths, readFilters, startOn, writeAddress } from './pass-filters'

/** Passes for whole buildings: for a day, a week or a month. */
const EaPlacesBuildingPass = observer(function EaPlacesBuildingPass() {
  useHandOver('buildingpass')
  const grid = useRef<GridApi<FoundBuilding>>(null)
  const [filters, setFilters] = useState(readFilters)
  const [selectedLocation, setSelectedLocation] = useState<ChosenBuilding | null>(null)

  const startAgain = useEffectEvent(() => void grid.current?.reloadData(1))
  useEffect(() => startAgain(), [filters])
  const catchUp = useEffectEvent(() => {
    // The page may have lain open since yesterday.
    if (isPassOver(filters)) onFiltersChange({ startDate: startOn(toWallClock(Date.now())) })
    else void grid.current?.reloadData()
  })
  useEffect(() => onReservationChange(() => catchUp()), [])
  const openFromLink = useEffectEvent(() => void openLinkedBuilding(filters))
  useEffect(() => openFromLink(), [])

  const onFiltersChange = (changes: Partial<PassFilters>) => {
    const changed = { ...filters, ...changes }
    setFilters(changed)
    writeAddress(changed)
  }
  const onLocationChange = (value: ChosenBuilding | null) => {
    setSelectedLocation(value)
    if (value && 'resource' in value) {
      openBuilding(value.resource, filters)
      if (filters.keywords) onFiltersChange({ keywords: '' })
    } else onFiltersChange({ keywords: value?.name ?? value?.value ?? '' })
  }
  const { startDate, duration } = filters
  return (
    <div className={wideStack}>
      <div className={styles.tools}>
        <TimeButton
          dateOnly
          startDate={startDate}
          minDate={toWallClock(Date.now())}
          duration={duration}
          durationItems={listPassLengths()}
          onChange={(chosen) =>
            onFiltersChange({
              ...(chosen.startDate && { startDate: startOn(chosen.startDate) }),
              ...(chosen.duration && { duration: String(chosen.duration) }),
            })
          }
        />
        <div className={styles.search}>
          <ReservationBuildingTypeahead
            aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEARCH_BUILDINGS', 'Search buildings')}
            model={selectedLocation}
            onChange={onLocationChange}
            options={{
              getReservableBuildings: true,
              addFromAutocompleteOnly: false,
              allowCustomValues: true,
              placeholder: t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEARCH_BUILDINGS', 'Search buildings'),
            }}
          />
        </div>
      </div>
      <ItemGrid<FoundBuilding>
        ref={grid}
        aria-label={t('COMMON.RESOURCES.BUILDINGS', 'Buildings')}
        itemTemplate={PassCard}
        itemSkeleton={<BuildingCardSkeleton />}
        itemWidth={cardWidth}
        paging={{ type: 'virtual', itemsPerPage: 12 }}
        retrieveItemsAsyncOnload={false}
        retrieveItemsAsync={({ cursor, limit }) => searchBuildings(filters, { page: cursor, limit })}
        onDataFailure={() =>
          notificationHelper.showError(t('EMPLOYEEAPP.PLACES.ERRORS.BUILDINGS_NOT_LOADED', 'Error getting buildings'))
        }
        onItemClick={(building) => openBuilding(building, filters)}
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-search-results.svg"
            title={t('EMPLOYEEAPP.PLACES.LABELS.NO_BUILDINGS', 'No building to book')}
            text={t('EMPLOYEEAPP.PLACES.LABELS.NO_BUILDINGS_HINT', 'Try another day, or another name.')}
            buttonText={t('COMMON.ACTIONS.SHOW_ALL', 'Show all')}
            onButtonClick={filters.keywords ? () => onLocationChange(null) : undefined}
          />
        }
      />
    </div>
  )
})
export default EaPlacesBuildingPass

const PassCard = ({ item }: { item: FoundBuilding }) => (
  <BuildingCard building={item}>
    <ReservationCardWorkspaceStatus model={item} showReason />
  </BuildingCard>
)
