import { UIView } from '@uirouter/react'
import { useEffect } from 'react'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { ownProfile } from '~/data/users/own-profile'
import { classicHome } from '~/parts/home-page/classic-home'
import * as styles from './employee-frame.css'
import { BrowseNavbar } from './navigation/navbar'
import { BrowseNavbarUserProfile } from './profile-menu/navbar-user-profile'

classicHome.load = () => import('./classic-home/classic-home-page')

/** What stands around every screen of the employee app. */
export default function EmployeeFrame() {
  // The search looks for rooms and desks from the moment on at which it is known that people may book them.
  useEffect(() => void browseReservationUIService.refreshReservationConfiguration(), [])
  // Here and not in the bar, which leaves out the person's own menu on some pages.
  useEffect(() => void ownProfile.registerOnPhone(), [])
  return (
    <div className={styles.frame}>
      <BrowseNavbar person={<BrowseNavbarUserProfile />} />
      <UIView />
    </div>
  )
}
