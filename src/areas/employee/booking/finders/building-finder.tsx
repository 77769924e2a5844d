import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import { searchBuildings } from '~/data/reservations/availability/building-search'
import { startOfSearch } from '~/data/reservations/availability/workspace-filters'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'
import type { FinderProps } from '../drawer-props'
import { Finder, FinderRowWithLocation } from './finder'
import { beginFilters, writeWhen } from './finder-filters'
import { createFinderPicks } from './finder-picks'

/** The building that a pass is for. The one where the signed-in person works comes first. */
export default observer(function BuildingFinder({ item: resources, options, close }: FinderProps) {
  const filters = useMemo(() => beginFilters(options), [options])
  const [keywords, setKeywords] = useState('')
  const [finder] = useState(() =>
    createFinderPicks({ startAt: startOfSearch(filters), resources, maxSelectable: options.maxAllowedResources }),
  )
  return (
    <Finder
      title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ADD_RESOURCE', 'Choose a building')}
      subtitle={writeWhen(filters)}
      finder={finder}
      filters={filters}
      keywords={keywords}
      onSearch={setKeywords}
      onClearSearch={() => setKeywords('')}
      searchPlaceholder={t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEARCH_BUILDINGS', 'Search buildings')}
      itemsPerPage={20}
      itemTemplate={FinderRowWithLocation}
      retrieveItemsAsync={({ keywords: typed, cursor, limit }) =>
        searchBuildings({ ...options, keywords: typed }, { page: cursor, limit }).map((page) => ({
          ...page,
          items: page.items.map(finder.toEntry),
        }))
      }
      failure={t('EMPLOYEEAPP.PLACES.ERRORS.BUILDINGS_NOT_LOADED', 'Error getting buildings')}
      emptyState={
        <EmptyState
          imageSrc="images/smcta/no-search-results.svg"
          title={t('EMPLOYEEAPP.PLACES.LABELS.NO_BUILDINGS', 'No building to book')}
          text={t('EMPLOYEEAPP.PLACES.LABELS.NO_BUILDINGS_HINT', 'Try another day, or another name.')}
        />
      }
      onAddItems={close}
    />
  )
})
