import { Download, EllipsisVertical, Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import type { CalendarViewType } from '~/data/reservations/calendar/calendar-days'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { conciergeUIService } from '~/data/reservations/calendar/concierge-ui-service'
import { listViewTypes, readViewType, saveViewType } from '~/data/reservations/calendar/view-types'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { Menu } from '~/kit/overlays/menu'
import { pushToEnd } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { CalendarFilterBar } from '../filters/calendar-filter-bar'
import { OnceChosen } from '../filters/once-chosen'
import { openCalendarEvent } from '../open-event'
import { EaReservationCalendarView, type TimelineApi } from '../timeline/timeline'
import { EaReservationListView } from './booking-list'
import { CalendarDates, isSameDay, WeekStrip } from './calendar-dates'
import * as styles from './calendar-page.css'
import type { Found, PeopleSearch } from './calendar-search'
import { EaReservationsCalendarSearchAutocomplete } from './calendar-search-field'

interface Props {
  filters: CalendarFilters
  /** Heads the page, unless something above does. */
  title?: string
  createButton?: ReactNode
  /** Of a calendar whose places or people nobody chooses: stands there as long as there are none. */
  beforeColumns?: ReactNode
  /** Finds people who can be added, where they aren't a manager's team. */
  searchPeople?: PeopleSearch
}

/**
 * A calendar of places or people with all that stands around it.
 *
 *     <EaReservationsCalendar filters={filters} title={sectionName} />
 */
export const EaReservationsCalendar = observer(function EaReservationsCalendar({
  filters,
  title,
  createButton,
  beforeColumns,
  searchPeople,
}: Props) {
  const { calendarSource, viewType } = filters
  const timeline = useRef<TimelineApi>(null)
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const [isSearching, setIsSearching] = useState(false)
  useLayoutEffect(
    () => change(filters, { viewType: readViewType(calendarSource, isWide) }),
    [filters, calendarSource, isWide],
  )
  // What is found or listed can be changed too, without a timeline that asks.
  useEffect(() => void conciergeUIService.init(), [])

  const onTodayClick = () => {
    const now = toWallClock(Date.now())
    const isShown = isSameDay(filters.date, now)
    change(filters, { date: now })
    if (isShown) timeline.current?.gotoNow()
  }
  const onSearchItemClick = ({ event, column }: Found) => {
    setIsSearching(false)
    if (event) return void openCalendarEvent(event)
    const isShown = filters.resources.some(({ id }) => id === column.id)
    if (!isShown) change(filters, { resources: [column, ...filters.resources] })
    timeline.current?.gotoResource(column.id)
  }

  const search = (
    <EaReservationsCalendarSearchAutocomplete
      filters={filters}
      onItemClick={onSearchItemClick}
      searchPeople={searchPeople}
      hasFocus={isSearching}
    />
  )
  const today = (
    <Button category="blind" size="small" onClick={onTodayClick}>
      {t('COMMON.LABELS.DATE_TODAY', 'Today')}
    </Button>
  )
  const calendar =
    viewType === 'list' ? (
      <EaReservationListView filters={filters} />
    ) : (
      <EaReservationCalendarView filters={filters} ref={timeline} />
    )
  const content =
    beforeColumns && filters.resources.length === 0 ? (
      beforeColumns
    ) : (
      <OnceChosen filters={filters}>{calendar}</OnceChosen>
    )
  const filterBar = !beforeColumns && <CalendarFilterBar filters={filters} />

  if (isWide) {
    return (
      <div className={styles.page}>
        <header className={styles.bar}>
          {title && <h1 className={styles.title}>{title}</h1>}
          <CalendarDates filters={filters} />
          {today}
          <ViewChoice filters={filters} isWide />
          {filterBar ? <span className={pushToEnd} /> : <div className={styles.search}>{search}</div>}
          <MoreActions filters={filters} />
          {createButton}
        </header>
        {filterBar && (
          <div className={styles.bar}>
            {filterBar}
            <div className={styles.search}>{search}</div>
          </div>
        )}
        {content}
      </div>
    )
  }
  return (
    <div className={styles.page}>
      {title && (
        <header className={styles.bar}>
          <h1 className={styles.title}>{title}</h1>
          {createButton}
        </header>
      )}
      <div className={styles.bar}>
        <CalendarDates filters={filters} />
        {today}
        {!title && <div className={pushToEnd}>{createButton}</div>}
      </div>
      {viewType !== 'week' && <WeekStrip filters={filters} />}
      <div className={styles.bar}>
        <ViewChoice filters={filters} isWide={false} />
        <IconButton
          size="small"
          category="raised"
          icon={Search}
          iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.SEARCH_CALENDAR', 'Search the calendar')}
          aria-expanded={isSearching}
          onClick={() => setIsSearching(!isSearching)}
        />
        {filterBar}
        <MoreActions filters={filters} />
      </div>
      {isSearching && search}
      {content}
    </div>
  )
})

const ViewChoice = observer(function ViewChoice({ filters, isWide }: { filters: CalendarFilters; isWide: boolean }) {
  const { calendarSource, viewType } = filters
  const viewTypes = listViewTypes(calendarSource, isWide)
  const handleViewTypeChange = (index: number) => {
    const chosen = viewTypes[index] ?? 'day'
    change(filters, { viewType: chosen })
    saveViewType(calendarSource, chosen)
  }
  return (
    <div className={styles.views}>
      <Tabs index={viewTypes.indexOf(viewType)} onChange={handleViewTypeChange}>
        <TabList aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEW', 'View')} fullWidth={!isWide}>
          {viewTypes.map((one) => (
            <Tab key={one}>{nameView(one)}</Tab>
          ))}
        </TabList>
      </Tabs>
    </div>
  )
})

function nameView(viewType: CalendarViewType): string {
  switch (viewType) {
    case 'week':
      return t('COMMON.DATETIME.WEEK', 'Week')
    case 'month':
      return t('COMMON.DATETIME.MONTH', 'Month')
    case 'list':
      return t('COMMON.LABELS.LIST', 'List')
    default:
      return t('COMMON.DATETIME.DAY', 'Day')
  }
}

const MoreActions = observer(function MoreActions({ filters }: { filters: CalendarFilters }) {
  const [isDownloading, setIsDownloading] = useState(false)
  if (featureService.getFeature(FeatureEnums.Feature.ModuleReservationsEventsExport) === false) return null
  const download = async () => {
    setIsDownloading(true)
    await eaReservationCalendarHelper.downloadEvents(filters)
    setIsDownloading(false)
  }
  const title = t('COMMON.LABELS.MORE_ACTIONS', 'More actions')
  return (
    <Menu
      title={title}
      align="end"
      items={[
        {
          value: 'download',
          label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.DOWNLOAD', 'Download as a spreadsheet'),
          icon: Download,
          isDisabled: isDownloading || filters.resources.length === 0,
        },
      ]}
      onAction={() => void download()}
    >
      <IconButton
        size="small"
        category="blind"
        icon={EllipsisVertical}
        iconA11yMessage={title}
        loading={isDownloading}
      />
    </Menu>
  )
})
