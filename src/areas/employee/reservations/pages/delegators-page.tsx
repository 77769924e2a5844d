import { observer } from 'mobx-react-lite'
import { asPersonColumn } from '~/data/reservations/calendar/calendar-filters'
import { delegateClient } from '~/data/reservations/people/delegate-client'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { EaReservationsCalendar } from '../calendar/calendar-page'
import { useCalendarFilters } from '../calendar/use-calendar-filters'
import type { PeopleSearch } from '../calendar/calendar-search'
import { OwnBookingButton } from './own-booking-button'
import { PeopleToCome } from './people-to-come'

/** The bookings of those who have asked somebody to look after them. */
const EaMyDelegators = observer(function EaMyDelegators() {
  const filters = useCalendarFilters(ReservationEnums.CalendarSource.Manager)
  return (
    <EaReservationsCalendar
      filters={filters}
      searchPeople={searchDelegators}
      createButton={<OwnBookingButton />}
      beforeColumns={
        <PeopleToCome
          filters={filters}
          readPeople={readDelegators}
          emptyTitle={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_DELEGATORS', 'Nobody has asked you to book for them')}
        />
      }
    />
  )
})
export default EaMyDelegators

const readDelegators = () =>
  serviceUtils
    .getAllItemsPaged(delegateClient.getDelegates, { limit: largestPage, ...forMe() })
    .map(({ items }) => items.map(asPersonColumn))

const searchDelegators: PeopleSearch = (criteria) =>
  delegateClient.getDelegates({ ...criteria, ...forMe() }).map(({ items }) => items.map(asPersonColumn))

const forMe = () => ({ delegateeId: permissionHelper.getCurrentUserId() })
