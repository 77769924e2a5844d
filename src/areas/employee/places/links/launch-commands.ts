import { attendanceClient } from '~/data/reservations/people/attendance-client'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { onceForEvent } from '~/data/reservations/bookings/once-for-event'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { reservationEvents } from '~/data/reservations/bookings/reservation-events'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { getDesksState } from '~/data/reservations/settings/places-state'
import { supportedActions } from '~/data/reservations/bookings/supported-actions'
import { visitClient } from '~/data/visitors/visit-client'
import { type Confirmation, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { StateReference, States } from '~/platform/router/states'
import { waitForLine } from '~/platform/session/ask-again'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { awaitConfiguration } from '../bookable-kinds'

const { ReservationUpdate } = ConsoleEventEnums.Reservations

export type LaunchCommand = States['browse.reservationcrosslaunch']

/** Where a command leads, and what there is to say about it. */
export interface Outcome {
  /** Nothing when another page has taken over. */
  target?: StateReference
  success?: string
  warning?: string
  /** Goes on once the target is on show. Answers what has gone wrong. */
  afterwards?(): Promise<string | undefined>
}

/** Does what a link asks for. It never rejects: whatever fails leads to a page where people can go on. */
export async function runCommand(link: LaunchCommand): Promise<Outcome> {
  const command = link.command?.toLowerCase() ?? ''
  const run = Object.hasOwn(commands, command) ? commands[command] : openPlace
  try {
    return (await run?.(link)) ?? lost
  } catch {
    return lost
  }
}

const lost: Outcome = { target: { state: 'browse.places' } }
const noReservation = (): Outcome => ({
  ...lost,
  warning: t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_NOT_FOUND', 'Unable to find the reservation.'),
})

type Run = (link: LaunchCommand) => Promise<Outcome>

const commands: Readonly<Record<string, Run>> = {
  async viewcheckpoint({ eventid, eventtype, checkpointid }) {
    if (!eventid) return lost
    const id = isSeries(eventtype) ? (await findEvent({ eventid, eventtype }))?.id : eventid
    return id ? { target: { state: 'browse.concierge', params: { eventid: id, checkpointid } } } : noReservation()
  },
  manageevent: (link) => withEvent(link, showEvent),
  checkpoints: (link) => withEvent(link, showEvent),

  attendance: ({ status = '', ...link }) =>
    withEvent(link, (event) =>
      settle(
        event,
        () => attendanceClient.updateEventAttendance(event.id, status),
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.ATTENDANCE_NOT_UPDATED', 'Unable to update attendance.'),
      ),
    ),
  checkin: (link) =>
    withEvent(link, (event) =>
      settle(
        event,
        () => onceForEvent.checkinEvent(event),
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_CHECKED_IN', 'Unable to check-in to the reservation.'),
      ),
    ),

  approvalrequest: (link) => decide(link),
  approve: (link) =>
    decide(link, {
      ask: (eventName) => ({
        title: t('EMPLOYEEAPP.RESERVATIONS.LABELS.APPROVE_CONFIRM_HEADER', 'Approve “{{eventName}}”?', { eventName }),
        confirmLabel: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.APPROVE', 'Approve'),
      }),
      send: onceForEvent.approveEvent,
      say: (eventName) =>
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.REQUEST_APPROVED', '“{{eventName}}” is approved.', { eventName }),
    }),
  decline: (link) =>
    decide(link, {
      ask: (eventName) => ({
        title: t('EMPLOYEEAPP.RESERVATIONS.LABELS.DECLINE_CONFIRM_HEADER', 'Decline “{{eventName}}”?', { eventName }),
        confirmLabel: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.DECLINE', 'Decline'),
      }),
      send: onceForEvent.declineEvent,
      say: (eventName) =>
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.REQUEST_DECLINED', '“{{eventName}}” is declined.', { eventName }),
    }),

  async visitorinvite({ accesscode }) {
    if (!accesscode) return lost
    const visit = await waitForLine(() => visitClient.verifyRegistrationCode(accesscode)).catch(() => null)
    if (visit) {
      const { eventId: eventid, visitorId: visitorid } = visit
      return { target: { state: 'browse.visitors', params: { eventid, visitorid } } }
    }
    return {
      target: { state: 'browse.visitors' },
      warning: t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_NOT_FOUND', 'Unable to find the invitation.'),
    }
  },
}

const showEvent = ({ id: eventid }: ReservationEvent): Outcome => ({
  target: { state: 'browse.reservations', params: { eventid } },
})

async function withEvent(link: LaunchCommand, run: (event: ReservationEvent) => Outcome | Promise<Outcome>) {
  if (!link.eventid) return lost
  const event = await findEvent(link)
  return event ? run(event) : noReservation()
}

/** Of a series, the first time is meant. On a bad line the link waits, or people would hear that it is gone. */
async function findEvent({ eventid = '', eventtype }: LaunchCommand): Promise<ReservationEvent | null | undefined> {
  try {
    if (!isSeries(eventtype)) return await waitForLine(() => eventClient.getEvent(eventid))
    const criteria = criteriaHelper.withFilters({ start: 0, limit: 1, sortBy: 'startat' }, { parentEventIds: eventid })
    return (await waitForLine(() => eventClient.getEvents(criteria))).items[0]
  } catch {
    return undefined
  }
}

const isSeries = (eventType = '') => eventType.toLowerCase() === ReservationEnums.EventType.Parent.toLowerCase()

/** Shows the reservation, whether it works or not; at once while a calendar elsewhere is still being told of it. */
async function settle(event: ReservationEvent, send: () => PromiseLike<unknown>, warning: string): Promise<Outcome> {
  const trySending = async () => {
    try {
      await send()
      reservationEvents.fireEvent({ type: ReservationUpdate, state: 'success', item: event })
      return undefined
    } catch {
      return warning
    }
  }
  const isUnderWay = event.syncStatus === ReservationEnums.EventSyncStatus.InProgress
  return { ...showEvent(event), ...(isUnderWay ? { afterwards: trySending } : { warning: await trySending() }) }
}

interface Decision {
  ask(eventName: string): Confirmation
  send(eventId: string): PromiseLike<unknown>
  say(eventName: string): string
}

/** Without a decision, people take it on the page. */
async function decide({ eventid }: LaunchCommand, decision?: Decision): Promise<Outcome> {
  if (!eventid) return lost
  const target: StateReference = { state: 'browse.reservations.myapprovals', params: { eventid } }
  if (!decision) return { target }
  try {
    const event = await waitForLine(() => eventClient.getApprovalEvent(eventid))
    // What somebody has decided already is there to read.
    if (event?.status !== ReservationEnums.EventStatus.NotConfirmed) return { target }
    // Anybody can write such a link, above all whoever wants the place. Who says no here can still decide on the page.
    const isSure = await modalService.confirm({ ...decision.ask(event.title), content: sayWhoAsks(event) })
    if (!isSure) return { target }
    await decision.send(eventid)
    return { target, success: decision.say(escapeHtml(event.title)) }
  } catch {
    return {
      ...lost,
      warning: t('EMPLOYEEAPP.RESERVATIONS.LABELS.APPROVAL_NOT_FOUND', 'Unable to find the approval request.'),
    }
  }
}

const sayWhoAsks = ({ organizer }: ReservationEvent) =>
  organizer?.name &&
  t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHO_ASKS_FOR_APPROVAL', '{{name}} has asked for it.', {
    name: escapeHtml(organizer.name),
  })

/** What the code at a place leads to. */
async function openPlace({ resourceid, resourcelinkid }: LaunchCommand): Promise<Outcome> {
  if (!resourceid) return lost
  const place = await resourceClient.getResource(resourceid).catch(() => null)
  if (!place && guestAccessHelper.goToGuestState(RAZEnums.ErrorType.Forbidden)) return {}
  // Only whoever has scanned the code stands there.
  if (resourcelinkid) supportedActions.setQrResourceLink(resourceid, resourcelinkid)
  guestAccessHelper.clearDetails()
  if (place) return openReservableResource(place)
  // There, people hear that it is gone, or can try again.
  await awaitConfiguration().catch(() => {})
  return { target: { state: getDesksState(), params: { resourceid } } }
}

function openReservableResource({ id: resourceid, type = '' }: { id: string; type?: string }): Outcome {
  if (workspaces.includes(type)) return { target: { state: 'browse.places.workspaces', params: { resourceid } } }
  if (buildings.includes(type)) return { target: { state: 'browse.places.buildingpass', params: { resourceid } } }
  return lost
}

const { Building, Poi, Room, Space } = ReservationEnums.ResourceType
const workspaces: string[] = [Room, Space, Poi]
const buildings: string[] = [Building, 'Floor']
