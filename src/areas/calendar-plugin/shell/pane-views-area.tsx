import { observer } from 'mobx-react-lite'
import { Activity, type ReactNode, Suspense, useEffect, useRef } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { LoadFailure } from '~/parts/screens/load-failure'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { CalendarPluginGetStarted } from './calendar-plugin-get-started'
import * as styles from './pane-views-area.css'
import { type PaneView, viewOfPlace, paneViews } from './pane-views'
import { UnknownPlace } from './unknown-place'

const CalendarPluginSearch = lazyPart(() => import('../search/calendar-plugin-search'))
const CalendarPluginBuildingPanel = lazyPart(() => import('../places/calendar-plugin-building-panel'))
const CalendarPluginResourceSidebar = lazyPart(() => import('../places/calendar-plugin-resource-sidebar'))
const CalendarPluginReservationSummary = lazyPart(() => import('../people/calendar-plugin-reservation-summary'))

/** The view on show. Those before it keep what people have typed, and how far they had scrolled. */
export const PaneViews = observer(function PaneViews() {
  const visits = paneViews.getVisits()
  const shown = visits.at(-1)
  if (!shown) return <ViewSkeleton />
  return visits.map(({ key, view }) => (
    <Activity key={key} mode={key === shown.key ? 'visible' : 'hidden'}>
      <View>
        <ErrorBoundary Fallback={LoadFailure}>
          <Suspense fallback={<ViewSkeleton />}>{draw(view)}</Suspense>
        </ErrorBoundary>
      </View>
    </Activity>
  ))
})

function draw(view: PaneView): ReactNode {
  switch (view.name) {
    case 'getStarted':
      return <CalendarPluginGetStarted onGetStartedClick={paneViews.goBack} />
    case 'search':
      return <CalendarPluginSearch />
    case 'building':
      return <CalendarPluginBuildingPanel id={view.id} />
    case 'resource':
      return <CalendarPluginResourceSidebar id={view.id} />
    case 'meetingPlace':
      return <MeetingPlace />
    case 'summary':
      return <CalendarPluginReservationSummary />
  }
}

const MeetingPlace = observer(function MeetingPlace() {
  const { place } = calendarPluginService.getMeeting().meeting
  return place?.resource ? draw(viewOfPlace(place.resource)) : <UnknownPlace />
})

/** Takes the focus along when people go to it. The first view appears by itself, so it leaves the focus where it is. */
function View({ children }: { children: ReactNode }) {
  const view = useRef<HTMLDivElement>(null)
  useEffect(() => {
    // Whoever writes in the calendar isn't disturbed.
    if (document.hasFocus() && paneViews.hasMoved()) view.current?.focus({ preventScroll: true })
  }, [])
  return (
    <div ref={view} tabIndex={-1} className={styles.view}>
      {children}
    </div>
  )
}

export const ViewSkeleton = () => (
  <div aria-busy className={styles.skeleton}>
    <Skeleton height={56} borderRadius={28} />
    <Skeleton height={96} borderRadius={20} />
    <Skeleton height={96} borderRadius={20} />
  </div>
)
