/*
 * Frames the reservation screens with a title and tabs, and draws the chosen child route in
 * ScreenView. Whoever mayLookAfterReservations turns down sees nothing and is sent to the default
 * extension.
 */
import { useEffect } from 'react'
import { extensionService } from '~/data/extensions/extension-service'
import { ScreenView } from '~/kit/layout/screen-view'
import { EditingPage } from '~/parts/editing/editor-page'
import { StateTabs } from '~/parts/editing/state-tabs'
import { t } from '~/platform/texts/texts'
import { findReservationTabs, mayLookAfterReservations } from './tabs'

/** Everything about bookings for those who administer a location: the bookings, the places, and what holds for them. */
export default function ReservationsPage() {
  const isAllowed = mayLookAfterReservations()
  // Going elsewhere is a side effect, so it waits until after the render instead of happening
  // during it.
  useEffect(() => {
    if (isAllowed) return
    console.warn('You must be a location admin to access reservations for this network')
    extensionService.gotoDefaultExtension()
  }, [isAllowed])
  // Stands below the effect because hooks must run in the same order on each render. Nothing is
  // drawn while the effect leads away.
  if (!isAllowed) return null

  const title = t('RESERVATIONS.TITLE', 'Reservations')
  return (
    <EditingPage title={title}>
      <StateTabs aria-label={title} tabs={findReservationTabs()} />
      <ScreenView />
    </EditingPage>
  )
}
