import { useCurrentStateAndParams } from '@uirouter/react'
import { useState } from 'react'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'
import {
  getBroadcasts,
  getDropdownFilters,
  getRuns,
  getBroadcastOrders,
  getTotalBroadcastsCount,
} from './broadcast-criteria'
import { BroadcastTable, RunTable } from './broadcast-table'
import { BroadcastsDirectory } from './broadcasts-directory'
import * as styles from './broadcasts-directory.css'
import { findListType, isHistory, usualType } from './list-types'
import { RunDaysFilter } from './run-days-filter'

/** The broadcasts of a location and all below it, or their runs. The address says which of them. */
export default function BroadcastsList() {
  const { type } = useCurrentStateAndParams().params
  const shown = typeof type === 'string' && type ? type.toLowerCase() : usualType
  const { networkId, location, locationFilter } = useLocationFilter({ clears: narrowing })
  const key = `${shown} ${networkId}`
  const [counted, setCounted] = useState<{ key: string; count: number }>()
  return (
    <BroadcastsDirectory entry={shown} count={counted?.key === key ? counted.count : undefined} location={location}>
      <List
        key={key}
        type={shown}
        locationId={networkId}
        locationFilter={locationFilter}
        onCount={(count) => setCounted({ key, count })}
      />
    </BroadcastsDirectory>
  )
}

/** What somebody looked for in one location says nothing about the next. */
const narrowing = ['search', 'targettype', 'status'] as const

interface ListProps {
  type: string
  locationId: string
  locationFilter: ReturnType<typeof useLocationFilter>['locationFilter']
  onCount(count: number): void
}

function List({ type, locationId, locationFilter, onCount }: ListProps) {
  const part = { type, locationId }
  const { title, info, none } = findListType(type)
  const [found, setFound] = useState<number>()
  const { result: total, reload: countAgain } = useLoaded(() => getTotalBroadcastsCount(part))
  const { bar, list } = useListQuery('broadcasts.directory.list', getDropdownFilters(type), getBroadcastOrders(type))
  const showCount = (count: number) => {
    setFound(count)
    onCount(count)
  }
  const shared = { name: title, list, onCount: showCount, onRead: countAgain }
  return (
    <>
      <ListBar
        {...bar}
        aria-label={title}
        searchPlaceholder={t('BROADCASTS.LABELS.SEARCH', 'Search broadcasts')}
        locationFilter={locationFilter}
        totalItems={total}
        totalFilteredItems={found}
      >
        {isHistory(type) && <RunDaysFilter {...bar} />}
      </ListBar>
      {info && found !== 0 && <p className={styles.info}>{info}</p>}
      {isHistory(type) ? (
        <RunTable
          {...shared}
          read={(criteria) => getRuns(criteria, part)}
          emptyState={<EmptyState imageSrc="images/smcta/no-search-results.svg" title={none} />}
        />
      ) : (
        <BroadcastTable
          {...shared}
          read={(criteria) => getBroadcasts(criteria, part)}
          emptyState={
            <EmptyState
              imageSrc="images/smcta/no-search-results.svg"
              title={none}
              text={
                type === usualType &&
                t('BROADCASTS.EMPTY.HINT', 'One can go out at once, when its time comes, or when somebody starts it.')
              }
            />
          }
        />
      )}
    </>
  )
}
