import { observer } from 'mobx-react-lite'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { useBookingLink } from '../booking-link'
import { BookingsList } from './bookings-list'

const options = { isApproval: true }

/** Bookings that wait for this person's yes or no. */
const EaMyApprovals = observer(function EaMyApprovals() {
  const { openEventSidebar } = useBookingLink({
    state: 'browse.reservations.myapprovals',
    readEvent: eventClient.getApprovalEvent,
    options,
  })
  return (
    <BookingsList
      name={t('EMPLOYEEAPP.RESERVATIONS.LABELS.APPROVALS', 'Waiting for your approval')}
      getEvents={(criteria) =>
        eventClient.getMyApprovalEvents(criteriaHelper.withFilters(criteria, { includesourceobject: 'true' }))
      }
      isForApprover
      onOpen={openEventSidebar}
      emptyState={
        <EmptyState
          imageSrc="images/smcta/no-reservations.svg"
          title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_APPROVALS', 'Nothing is waiting for you')}
          text={t(
            'EMPLOYEEAPP.RESERVATIONS.LABELS.NO_APPROVALS_HINT',
            'When somebody books a place that you look after, you decide here.',
          )}
        />
      }
    />
  )
})
export default EaMyApprovals
