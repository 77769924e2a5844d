import { onceForEvent } from '~/data/reservations/bookings/once-for-event'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { reservationEvents } from '~/data/reservations/bookings/reservation-events'
import type { EventDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { eventQuestions } from '~/data/reservations/dialogs/event-questions'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { forEachFew } from '~/platform/promises'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { shortDate } from '~/platform/time/format'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { findEventDays } from '~/data/reservations/bookings/event-days'
import type { EventAction } from './reservation-reservations-helper'

/** Whoever looks after bookings counts as the organizer of each, and needn't stand at the place. */
export const administratorRights = { grantAdminsOrganizerPermission: true, skipQrCodeCheck: true } as const

/** Its drawer. The organizer of what comes from another calendar is settled there. */
export function openEvent(event: ReservationEvent): void {
  const options: EventDrawerOptions = {
    ...administratorRights,
    allowOrganizerChange: !event.isExternal && !event.provider,
  }
  reservationSidebarHelper.openEventSidebar(event, options)
}

/** Does with reservations what somebody has chosen in their menu, and answers those that are ended by it. */
export async function actOnEvents(
  action: string,
  events: readonly ReservationEvent[],
): Promise<readonly ReservationEvent[]> {
  const [first, another] = events
  if (!first) return []
  if (!isEnding(action)) {
    openEvent(first)
    return []
  }
  if (another) return (await askAboutAll(action, events)) ? endAll(action, events) : []
  const isDone = await eventQuestions
    .openDeleteEventModal(first, action === 'delete', action === 'deleteOrvanti')
    .catch(() => false)
  return isDone ? events : []
}

type Ending = Exclude<EventAction, 'view'>

const isEnding = (action: string): action is Ending => action in ending

function askAboutAll(action: Ending, events: readonly ReservationEvent[]): Promise<boolean> {
  const texts = ending[action]
  const hasSeries = events.some(({ recurrence }) => recurrence)
  const content = [
    texts.hint(),
    hasSeries && t('RESERVATIONS.BATCH.ONLY_THESE_DAYS', 'Of those that repeat, only the chosen days go.'),
  ]
  return modalService.confirm({
    title: texts.question(events.length),
    content: content.filter(Boolean).join(' '),
    confirmLabel: texts.confirm(),
    cancelLabel: t('RESERVATIONS.BATCH.KEEP', 'Keep them'),
    isDestructive: true,
  })
}

const failure = createFailureMessage()

async function endAll(action: Ending, events: readonly ReservationEvent[]): Promise<readonly ReservationEvent[]> {
  const { end, waiting, done, refusal } = ending[action]
  failure.clear()
  const refused: { event: ReservationEvent; reason?: string }[] = []
  const notice = notificationHelper.showInfo(waiting(events.length), 0)
  await forEachFew(events, (event) =>
    end(event.id).then(
      () => {},
      (error: unknown) => void refused.push({ event, reason: readFailure(error) }),
    ),
  )
  notice.api.close()
  const ended = events.filter((event) => !refused.some((one) => one.event === event))
  if (ended.length > 0) {
    // Once for all, or lists would be read again for each.
    reservationEvents.fireEvent({ type: ConsoleEventEnums.Reservations.EventCancel, state: 'success' })
  }
  if (refused.length === 0) notificationHelper.showSuccess(done(events.length))
  else failure.show(`<b>${refusal(refused.length, events.length)}</b><br>${listRefused(refused)}`)
  return ended
}

/** More would fill a phone. They stay ticked all the same. */
const mostNames = 5

function listRefused(refused: readonly { event: ReservationEvent; reason?: string }[]): string {
  const lines = refused.slice(0, mostNames).map(({ event, reason }) => {
    const day = shortDate(findEventDays(event).first.toString())
    return escapeHtml(`${event.title} (${day})${reason ? `: ${reason}` : ''}`)
  })
  const rest = refused.length - lines.length
  return [...lines, ...(rest > 0 ? [t('RESERVATIONS.BATCH.AND_MORE', 'and {{rest}} more', { rest })] : [])].join('<br>')
}

const { ThisEventOnly } = ReservationEnums.RecurrenceUpdate

const deleting = {
  question: (count: number) =>
    t('RESERVATIONS.BATCH.DELETE', 'Delete {{count | one: # reservation | other: # reservations}}?', { count }),
  confirm: () => t('COMMON.ACTIONS.DELETE', 'Delete'),
  waiting: (count: number) => t('RESERVATIONS.BATCH.DELETING', 'Deleting {{count}} reservations …', { count }),
  done: (count: number) => t('RESERVATIONS.BATCH.DELETED', '{{count}} reservations are deleted.', { count }),
  refusal: (count: number, total: number) =>
    t('RESERVATIONS.BATCH.NOT_DELETED', '{{count}} of {{total}} weren’t deleted', { count, total }),
}

/** Of a series only the chosen day: whoever ticks days means those. */
const ending = {
  cancel: {
    end: (id: string) => onceForEvent.cancelEvent(id, ThisEventOnly),
    question: (count: number) =>
      t('RESERVATIONS.BATCH.CANCEL', 'Cancel {{count | one: # reservation | other: # reservations}}?', { count }),
    hint: () => t('RESERVATIONS.BATCH.CANCEL_HINT', 'Others can book the places then.'),
    confirm: () => t('RESERVATIONS.BATCH.CANCEL_ALL', 'Cancel reservations'),
    waiting: (count: number) => t('RESERVATIONS.BATCH.CANCELLING', 'Canceling {{count}} reservations …', { count }),
    done: (count: number) => t('RESERVATIONS.BATCH.CANCELLED', '{{count}} reservations are canceled.', { count }),
    refusal: (count: number, total: number) =>
      t('RESERVATIONS.BATCH.NOT_CANCELLED', '{{count}} of {{total}} weren’t canceled', { count, total }),
  },
  delete: {
    ...deleting,
    end: (id: string) => onceForEvent.deleteEvent(id, ThisEventOnly),
    hint: () => t('RESERVATIONS.BATCH.DELETE_HINT', 'Nothing stays of them. This can’t be undone.'),
  },
  deleteOrvanti: {
    ...deleting,
    end: (id: string) => onceForEvent.deleteEvent(id, ThisEventOnly, true),
    hint: () => t('RESERVATIONS.BATCH.DELETE_HERE_HINT', 'They stay in the outside calendar.'),
  },
} satisfies Record<Ending, unknown>
