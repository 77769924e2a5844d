import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { SearchField } from '~/kit/fields/search-field'
import { useTypedKeywords } from '~/kit/lists/bar/typed-keywords'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { WorkspaceCardSkeleton } from '~/parts/reservations/workspace-card/reservation-card-workspace'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { PlaceEntry } from '../places/place-entry'
import { paneViews } from '../shell/pane-views'
import * as styles from './calendar-plugin-search.css'
import type { FoundKind } from './recent-places'
import { createResourceSearch, type FoundPlaces } from './resource-search'

/** Finds a place for the meeting: by name, or among those where the person has booked lately. */
export default observer(function CalendarPluginSearch() {
  const { meeting } = calendarPluginService.getMeeting()
  const [{ state, ...search }] = useState(createResourceSearch)
  const { follow } = search
  useEffect(() => follow(() => meeting.filters), [follow, meeting])
  const typed = useTypedKeywords(state.keyword, (keyword) => void search.doSearch(keyword))
  const { rooms, spaces, buildings } = state.places
  const isEmpty = [rooms, spaces, buildings].every(({ items, hasFailed }) => items.length === 0 && !hasFailed)
  const placeholder = t('PLUGIN.CALENDAR.LABELS.SEARCH_PLACES', 'Room, desk or building')

  const showList = (kind: FoundKind, title: string, found: FoundPlaces) => (
    <PlaceList title={title} found={found} onShowMore={() => void search.showMore(kind)} />
  )
  return (
    <div className={styles.search}>
      <SearchField
        placeholder={placeholder}
        value={typed.text}
        onChange={typed.type}
        onSubmit={typed.report}
        onBlur={() => typed.report(typed.text)}
      />
      <div aria-busy={state.isLoading} className={wideStack}>
        {state.isLoading && isEmpty ? (
          <div className={styles.places}>
            {[1, 2, 3, 4].map((number) => (
              <WorkspaceCardSkeleton key={number} />
            ))}
          </div>
        ) : state.hasFailed ? (
          <LoadFailure
            text={t('PLUGIN.CALENDAR.MESSAGES.PLACES_FAILED', 'We can’t look for places right now.')}
            onTryAgain={() => void search.doSearch(state.keyword)}
          />
        ) : isEmpty ? (
          <NothingFound keyword={state.keyword} />
        ) : (
          <>
            {showList('rooms', t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.ROOMS', 'Rooms'), rooms)}
            {showList('spaces', t('PLUGIN.CALENDAR.LABELS.DESKS', 'Desks'), spaces)}
            {showList('buildings', t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.BUILDINGS', 'Buildings'), buildings)}
          </>
        )}
      </div>
    </div>
  )
})

interface ListProps {
  title: string
  found: FoundPlaces
  onShowMore: () => void
}

/** Places of one kind. Nothing when there are none. */
const PlaceList = observer(function PlaceList({ title, found, onShowMore }: ListProps) {
  const { items, hasFailed, isEndOfPage, isSearchLoading } = found
  if (items.length === 0 && !hasFailed) return null
  return (
    <section aria-label={title} className={stack}>
      <h2 className={text.heading6}>{title}</h2>
      <ul className={styles.places}>
        {items.map((place) => (
          <li key={place.id}>
            <Pressable className={styles.place} onClick={() => paneViews.onResourceView(place)}>
              <PlaceEntry item={place} />
            </Pressable>
          </li>
        ))}
      </ul>
      {hasFailed && <LoadFailure onTryAgain={onShowMore} />}
      {!hasFailed && !isEndOfPage && (
        <Button category="blind" fullWidth loading={isSearchLoading} onClick={onShowMore}>
          {t('COMMON.ACTIONS.SHOW_MORE', 'Show more')}
        </Button>
      )}
    </section>
  )
})

const NothingFound = ({ keyword }: { keyword: string }) =>
  keyword.trim() ? (
    <EmptyState
      role="status"
      imageSrc="images/smcta/no-search-results.svg"
      title={t('PLUGIN.CALENDAR.LABELS.NO_PLACES', 'No place is called “{{keyword}}”', { keyword: keyword.trim() })}
      text={t('EMPLOYEEAPP.PLACES.LABELS.NO_RESULTS_HINT', 'Try a part of the name.')}
    />
  ) : (
    <EmptyState
      title={t('PLUGIN.CALENDAR.LABELS.WHERE', 'Where will you meet?')}
      text={t('PLUGIN.CALENDAR.MESSAGES.WHERE', 'Type the name of a place, or a part of it.')}
    />
  )
