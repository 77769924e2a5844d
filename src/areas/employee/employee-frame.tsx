import { useEffect, useRef, useState } from 'react'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { ownProfile } from '~/data/users/own-profile'
import { usePageMark } from '~/kit/layout/page-mark'
import { ScreenView } from '~/kit/layout/screen-view'
import { SkipLink } from '~/kit/layout/skip-link'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { classicHome } from '~/parts/home-page/classic-home'
import { whenCalm } from '~/platform/console-state'
import { waitForLine } from '~/platform/session/ask-again'
import * as styles from './employee-frame.css'
import { BrowseNavbar } from './navigation/navbar'
import { BrowseNavbarUserProfile } from './profile-menu/navbar-user-profile'

classicHome.load = () => import('./classic-home/classic-home-page')

/** What stands around every screen of the employee app. */
export default function EmployeeFrame() {
  // The search looks for rooms and desks from the moment on at which it is known that people may book them.
  useEffect(() => void reservationSettings.refreshReservationConfiguration(), [])
  // Here and not in the bar, which leaves out the person's own menu on some pages.
  useEffect(() => void ownProfile.registerOnPhone(), [])
  useEffect(() => tellNews(), [])
  usePageMark('data-employee-app')
  const content = useRef<HTMLDivElement>(null)
  const [isScrolled, setIsScrolled] = useState(false)
  useEffect(() => followScrolling(setIsScrolled), [])
  return (
    <div className={styles.frame} data-scrolled={isScrolled || undefined}>
      <SkipLink findContent={() => content.current} />
      <ErrorBoundary>
        <BrowseNavbar person={<BrowseNavbarUserProfile />} />
      </ErrorBoundary>
      <div ref={content} className={styles.content}>
        <ScreenView />
      </div>
    </div>
  )
}

/** What the organisation has to say reaches people on every screen, once the first one is complete. */
function tellNews(): () => void {
  let stop: (() => void) | undefined
  let isOver = false
  whenCalm()
    .then(() => waitForLine(() => import('./notices/notice-toasts')))
    .then(
      ({ followNotices }) => {
        if (!isOver) stop = followNotices()
      },
      () => {},
    )
  return () => {
    isOver = true
    stop?.()
  }
}

/** A page begins at its top, and a browser that is asked there has to lay out at once what isn't complete yet. */
function followScrolling(onChange: (isScrolled: boolean) => void): () => void {
  const follow = () => onChange(window.scrollY > 0)
  window.addEventListener('scroll', follow, { passive: true })
  return () => window.removeEventListener('scroll', follow)
}
