import { UIView } from '@uirouter/react'
import { use, useEffect } from 'react'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { MenuButtonContext } from '~/kit/layout/admin-page'
import { tinted } from '~/kit/styles/surfaces.css'
import { BrowseSearchAutocomplete } from '~/parts/search/search-autocomplete'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './employee-frame.css'

/** What stands around every screen of the employee app. */
export default function EmployeeFrame() {
  const person = use(MenuButtonContext)
  // The search looks for rooms and desks from the moment on at which it is known that people may book them.
  useEffect(() => void browseReservationUIService.refreshReservationConfiguration(), [])
  return (
    <div className={`${tinted} ${styles.frame}`}>
      <header className={styles.bar}>
        <div className={styles.search}>
          <BrowseSearchAutocomplete
            options={{
              placeholder: t('EMPLOYEEAPP.SEARCH.LABELS.PLACEHOLDER', 'Search news, rooms, bookings'),
              searchTypes: 'reservation, content, channel, channelgroup',
            }}
            onClear={showAllAgain}
          />
        </div>
        {person}
      </header>
      <UIView />
    </div>
  )
}

/** Enter in the emptied field takes back the search on show. Elsewhere there is nothing to take back. */
function showAllAgain(): void {
  if (router.globals.current.name !== 'browse.search') return
  void routerService.navigate('browse.search', { keyword: null, tag: null, types: null })
}
