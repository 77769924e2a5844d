import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { asPersonColumn, createCalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { conciergeClient } from '~/data/reservations/concierge-client'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationCreateButton } from '~/parts/reservations/workspace-card/reservation-create-button'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { EaReservationsCalendar } from '../calendar/calendar-page'
import { PeopleToCome } from './people-to-come'

/** What the people who report to somebody have booked, and where they are. */
const EaMyTeam = observer(function EaMyTeam() {
  const [filters] = useState(() => createCalendarFilters(ReservationEnums.CalendarSource.Manager))
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  return (
    <EaReservationsCalendar
      filters={filters}
      createButton={
        reservationSidebarHelper.hasSidebar() && <ReservationCreateButton onClick={create} isCompact={!isWide} />
      }
      nothingChosen={
        <PeopleToCome
          filters={filters}
          readPeople={getAllReports}
          emptyTitle={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_TEAM', 'Nobody reports to you')}
        />
      }
    />
  )
})
export default EaMyTeam

/** For themselves. For others they press a free time, or a name. */
const create = (kind: 'workspace' | 'buildingPass') =>
  void reservationSidebarHelper.openReservationSidebar(null, kind === 'workspace' ? {} : { isBuildingPass: true })

async function getAllReports() {
  try {
    const { items } = await serviceUtils.getAllItemsPaged(conciergeClient.getManagerUsers, { limit: largestPage })
    return items.map(asPersonColumn)
  } catch (failure) {
    notificationHelper.showError(
      t('EMPLOYEEAPP.RESERVATIONS.ERRORS.REPORTS_NOT_LOADED', 'Error getting manager reports.'),
    )
    throw failure
  }
}
