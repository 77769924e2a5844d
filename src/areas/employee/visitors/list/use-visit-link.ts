import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { visitClient } from '~/data/visitors/visit-client'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import { useRecordLink } from '~/parts/screens/use-record-link'

/** Opens visits in their drawer, also the one in the page's address, or one of its visitors. */
export const useVisitLink = () =>
  useRecordLink({
    state: 'browse.visitors',
    part: 'visitorid',
    read: readVisit,
    open: (visit, selectedVisitorId) => visitorsSidebarHelper.openEventSidebar(visit, { selectedVisitorId }),
  })

/** Where visitors are switched off, the page leads away, and nothing may open on it meanwhile. */
async function readVisit(id: string) {
  const { getReservationConfiguration, refreshReservationConfiguration } = reservationSettings
  const [visit] = await Promise.all([
    visitClient.getEvent(id),
    getReservationConfiguration() ?? refreshReservationConfiguration(),
  ])
  return bookingSwitches.canInviteVisitors() ? visit : undefined
}
