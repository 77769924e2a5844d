import { observable, runInAction, toJS } from 'mobx'
import { approvalService } from '~/data/approvals/approval-service'
import { findEventReader } from '~/data/reservations/bookings/event-client'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { EventDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { attendanceClient } from '~/data/reservations/people/attendance-client'
import { confirmReservation } from '~/parts/reservations/event-steps'
import { onComingBack } from '~/platform/browser/coming-back'
import { modalService, type WayOut } from '~/platform/dialogs'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { DTOType } from '~/platform/enums/dto-type'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { changeAtOnce } from '~/platform/optimistic'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isGone } from '~/platform/requests/request-service'
import { latest } from '~/platform/requests/task'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { findAwaitedPlaces } from './event-controls'

const { EventStatus, RecurrenceUpdate } = ReservationEnums
const { EventRemoveAttendance, ReservationUpdate } = ConsoleEventEnums.Reservations

/** What people answer to an invitation, and how they stand in the list afterwards. */
export const answers = { accept: 'Accepted', tentative: 'Tentative', decline: 'Declined' } as const
export type Answer = keyof typeof answers

/** One booking, as the server has it now, and what somebody does with it. */
export function createEventStore(opened: { id: string }, options: EventDrawerOptions, leave: (way: WayOut) => unknown) {
  const state = observable({
    /** At first as the opener knew it. */
    event: isWholeEvent(opened) ? opened : undefined,
    /** Why it couldn't be read. */
    failure: undefined as 'gone' | 'failed' | undefined,
    /** Whether it waits for this person's approval. */
    isApprover: false,
    /** What is on its way to the server. */
    busyWith: undefined as string | undefined,
  })
  const set = (changes: Partial<typeof state>) => runInAction(() => Object.assign(state, changes))
  const read = latest(() => findEventReader(options)(opened.id))

  /** Whoever only catches up keeps what is on show when no answer comes. */
  async function load({ isCatchingUp = false } = {}): Promise<void> {
    set({ failure: undefined })
    try {
      const event = await read()
      set(event ? { event } : { failure: 'gone' })
      if (event) set({ isApprover: await findWhetherApprover(event, options) })
    } catch (failure) {
      if (isGone(failure)) set({ failure: 'gone' })
      else if (!isCatchingUp || !state.event) set({ failure: 'failed' })
    }
  }

  /** A second tap waits for the first. */
  async function run(name: string, work: (event: ReservationEvent) => PromiseLike<unknown>): Promise<void> {
    if (!state.event || state.busyWith) return
    set({ busyWith: name })
    try {
      await work(toJS(state.event))
    } catch {
      // Whoever has sent it has said so.
    }
    set({ busyWith: undefined })
  }

  const decide = (name: 'approveEvent' | 'declineEvent') => (reason?: string) =>
    run(name, async (event) => {
      if (await browseReservationUIService[name](event, reason)) leave('closeAll')
    })

  return {
    state,
    options,
    load,

    /** Reads it, now and whenever it may have changed. Answers how to stop. */
    start(): () => void {
      void load()
      const unsubscribe = browseReservationUIService.subscribe(({ type, state: progress }) => {
        if (type === ReservationUpdate && progress === 'success') void load()
      })
      // The phone was in a pocket until it was time to check in.
      const stopReturning = onComingBack(() => void load({ isCatchingUp: true }))
      return () => {
        unsubscribe()
        stopReturning()
        read.cancel()
      }
    },

    /** Of a series, it asks first how much is meant; nothing changes for people who then think better of it. */
    answer: (answer: Answer) =>
      run('answer', async (event) => {
        const scope = event.recurrence ? await askForScope(event) : RecurrenceUpdate.ThisEventOnly
        const me = state.event?.attendees.find(({ userId }) => userId === permissionHelper.getCurrentUserId())
        if (!me) return
        const isSent = await changeAtOnce(
          me,
          { status: answers[answer] },
          () =>
            scope === RecurrenceUpdate.AllEvents
              ? attendanceClient.updateReservationAttendance(event.reservation?.id ?? event.reservationId ?? '', answer)
              : attendanceClient.updateEventAttendance(event.id, answer),
          {
            failure: t(
              'EMPLOYEEAPP.RESERVATIONS.LABELS.ANSWER_NOT_SENT',
              'Your answer didn’t go through. Please try again.',
            ),
          },
        )
        if (isSent) browseReservationUIService.fireEvent({ type: ReservationUpdate, state: 'success', item: event })
      }),

    /** At one of its places, or wherever it is possible from here. */
    checkIn: (placeId?: string) =>
      run(placeId ? `checkIn at ${placeId}` : 'checkIn', async (event) => {
        const awaited = findAwaitedPlaces(event, options)
        const open = awaited.filter(({ hindrance }) => !hindrance).map(({ id }) => id)
        const { getResourcePayload } = browseReservationUIService
        const resourceIds = placeId ? [placeId] : open
        const isAll = !placeId && open.length === awaited.length
        const payload = isAll
          ? getResourcePayload(event.resource?.id)
          : { resourceIds, ...resourceIds.map(getResourcePayload).find(Boolean) }
        await browseReservationUIService.checkinEvent(event, payload)
        leave('closeAll')
      }),

    /** What has to be read, answered or agreed to. */
    confirm: () =>
      run('confirm', async (event) => {
        const { reservation } = event
        if (!reservation) return
        await confirmReservation(reservation)
        leave('closeAll')
      }),

    /** The drawer shows that it has ended. */
    end: () =>
      run('end', (event) =>
        browseReservationUIService.endEvent(event, browseReservationUIService.getResourcePayload(event.resource?.id), {
          isQuiet: true,
        }),
      ),

    cancel: () =>
      run('cancel', async (event) => {
        await browseReservationUIService.openDeleteEventModal(event)
        leave('cancel')
      }),

    /** Takes the person off the list of those who come. */
    leaveEvent: () =>
      run('leave', async (event) => {
        await askToLeave(event)
        try {
          await attendanceClient.updateEventAttendance(event.id, 'remove')
        } catch {
          notificationHelper.showError(
            t('EMPLOYEEAPP.RESERVATIONS.LABELS.REMOVE_ATTENDANCE_ERROR', 'Failed to remove attendance'),
          )
          return
        }
        browseReservationUIService.fireEvent({ type: EventRemoveAttendance, state: 'success', item: event })
        leave('cancel')
      }),

    edit(): void {
      if (!state.event) return
      const { allowOrganizerChange, isConcierge, isManager, skipQrCodeCheck, grantAdminsOrganizerPermission } = options
      reservationSidebarHelper.openReservationSidebar(toJS(state.event), {
        allowOrganizerChange,
        isConcierge,
        isManager,
        skipQrCodeCheck,
        grantAdminsOrganizerPermission,
        isBuildingPass: isBuildingPass(state.event),
      })
    },

    closeAll: () => void leave('closeAll'),
    approve: decide('approveEvent'),
    decline: decide('declineEvent'),
  }
}

export type EventStore = ReturnType<typeof createEventStore>

export const isBuildingPass = ({ resource }: ReservationEvent): boolean =>
  resource?.type === ReservationEnums.ResourceType.Building

/** Openers may know no more than the id. */
const isWholeEvent = (item: { id: string; _dtoType?: string }): item is ReservationEvent =>
  item._dtoType === DTOType.Reservation.Event

async function findWhetherApprover(event: ReservationEvent, { isApproval }: EventDrawerOptions): Promise<boolean> {
  const isWaiting = browseReservationUIService.getEventStatus(event) === EventStatus.PendingApproval
  if (!event.reservation || !isWaiting || !browseReservationUIService.isApprovalEnabled()) return false
  if (isApproval) return true
  try {
    const { ResourceReservationManagement } = ApprovalEnums.ReferenceType
    return (await approvalService.getApprovalRequests(ResourceReservationManagement, event.reservation.id)).size > 0
  } catch (error) {
    console.error('Nobody knows who approves the reservation', error)
    return false
  }
}

const askForScope = ({ isRecurrenceChanged }: ReservationEvent) =>
  browseReservationUIService.openEditRecurringEventConfirmation({
    hideThisEventOnly: isRecurrenceChanged,
    hideThisAndFutureEvents: true,
  })

const askToLeave = ({ title }: ReservationEvent) =>
  modalService.openConfirmation({
    title: t('EMPLOYEEAPP.RESERVATIONS.LABELS.REMOVE_ATTENDANCE_HEADER', 'Remove attendance'),
    content: t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.REMOVE_ATTENDANCE_TEXT',
      'You will no longer be invited to <b>{{title}}</b>.',
      { title: escapeHtml(title) },
    ),
    confirmLabel: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.REMOVE_ATTENDANCE', 'Remove me'),
    isDestructive: true,
  })
