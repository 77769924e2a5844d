/*
 * Pairs events with the labels shown for them. The list is built on each call, so the texts are
 * looked up then and not once at import. Its order carries meaning: `getProviderEvents` takes the
 * first three, Created, Changed and Cancelled, so an event put in before them would end up among
 * those for outside calendars.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { Created, Changed, Cancelled, Reminder, CheckIn, ApprovalRequest, ApprovalAnswer, Checkpoint } =
  ReservationEnums.NotificationEvent

/** What people are told about, in the order in which it happens. */
export const getNotificationEvents = () => [
  { value: Created, label: t('RESERVATIONS.EVENTS.CREATED', 'New reservation') },
  { value: Changed, label: t('RESERVATIONS.EVENTS.CHANGED', 'Changed reservation') },
  { value: Cancelled, label: t('RESERVATIONS.EVENTS.CANCELLED', 'Canceled reservation') },
  { value: Reminder, label: t('RESERVATIONS.EVENTS.REMINDER', 'Reminder') },
  { value: CheckIn, label: t('RESERVATIONS.EVENTS.CHECK_IN', 'Time to check in') },
  { value: ApprovalRequest, label: t('RESERVATIONS.EVENTS.APPROVAL_REQUEST', 'Somebody asks for approval') },
  { value: ApprovalAnswer, label: t('RESERVATIONS.EVENTS.APPROVAL_ANSWER', 'Approved or refused') },
  { value: Checkpoint, label: t('RESERVATIONS.EVENTS.CHECKPOINT', 'Something to do before the visit') },
]

/** Those of which outside calendars can tell people too. */
export const getProviderEvents = () => getNotificationEvents().slice(0, 3)
