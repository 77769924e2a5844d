import { observable } from 'mobx'
import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import type { ServerCheckpoint as Checkpoint } from '~/data/reservations/rules/checkpoint'
import { type Confirmation, type DialogProps, modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { isOrder, isPending, isRequired } from './find-steps'

const { Pass, Failed } = ReservationEnums.CheckpointStatus

export type CheckpointStore = ReturnType<typeof createCheckpointStore>

interface Occasion {
  /** The caller's own records: how each has gone is written into them. */
  asked: Checkpoint[]
  isOrganizer: boolean
  save(checkpoint: Checkpoint, answer: CheckpointAnswer): PromiseLike<unknown>
  /** Gives all of it up, since the organizer has refused something without which nobody comes. */
  cancel(): Promise<unknown>
  /** Stays, and says that it has failed. */
  explainsFailure: boolean
  /** What people are asked before they lose more than a reservation. */
  question?: Partial<Confirmation>
}

/** What somebody still has to do before they come, one after the other. Each answer is saved at once. */
export function createCheckpointStore(
  { asked, isOrganizer, save: send, cancel, explainsFailure, question }: Occasion,
  { close, dismiss }: Pick<DialogProps<'reservationCheckpointModal'>, 'close' | 'dismiss'>,
) {
  const progress = observable(
    {
      steps: asked,
      index: 0,
      isBusy: false,
      /** An answer that didn't reach the server. */
      unsaved: undefined as CheckpointAnswer | undefined,
      /** They have refused something without which nobody comes. */
      hasFailed: false,
      /** They have said from which menus they order. */
      hasChosenMenus: false,
      get current(): Checkpoint | undefined {
        return this.steps[this.index]
      },
    },
    undefined,
    { deep: false },
  )

  async function answer(given: CheckpointAnswer): Promise<void> {
    const { current, isBusy } = progress
    if (!current || isBusy) return
    change(progress, { isBusy: true, unsaved: undefined })
    try {
      await save(current, given)
    } catch {
      change(progress, { isBusy: false, unsaved: given })
      return
    }
    if (given.status === Failed && isRequired(current, isOrganizer)) await fail()
    else goOn()
  }

  /** Rejects, and says so, when it fails. */
  async function save(checkpoint: Checkpoint, given: CheckpointAnswer): Promise<void> {
    try {
      await send(checkpoint, given)
    } catch (error) {
      notificationHelper.showError(
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKPOINT_NOT_SAVED', 'Failed to save the checkpoint status'),
      )
      throw error
    }
    // Whoever has opened the dialog reads it there.
    checkpoint.status = given.status
  }

  async function fail(): Promise<void> {
    change(progress, { hasFailed: explainsFailure })
    if (isOrganizer) await cancel()
    change(progress, { isBusy: false })
    if (!explainsFailure) void dismiss('cancel')
  }

  function goOn(): void {
    if (progress.index + 1 >= progress.steps.length) {
      end()
      return
    }
    change(progress, { index: progress.index + 1 })
    // A second tap on the same spot was meant for the step before.
    setTimeout(() => change(progress, { isBusy: false }), 500)
  }

  /** Whoever has opened the dialog says that all is confirmed, unless it is dismissed. */
  function end(): void {
    const isMissing = (checkpoint: Checkpoint) => isPending(checkpoint) && isRequired(checkpoint, isOrganizer)
    if (progress.hasFailed || asked.some(isMissing)) void dismiss('cancel')
    else close()
  }

  const openMenus = () => asked.filter((step) => isOrder(step) && isPending(step))

  async function dontOrder(): Promise<void> {
    change(progress, { isBusy: true })
    const unwanted = openMenus().filter((menu) => !isRequired(menu, isOrganizer))
    const saved = await Promise.allSettled(unwanted.map((menu) => save(menu, { status: Failed })))
    change(progress, { isBusy: false })
    if (saved.every(({ status }) => status === 'fulfilled')) end()
  }

  return {
    progress,
    openMenus,
    /** Whether people can do without all that is offered. */
    canGoWithout: () => openMenus().every((menu) => !isRequired(menu, isOrganizer)),
    onOrderFoodModalChange(value: 'orderNow' | 'orderLater' | 'dontOrder', selectedMenus: Checkpoint[]): void {
      if (value === 'dontOrder') void dontOrder()
      else if (value === 'orderLater') end()
      else {
        const others = progress.steps.filter((step) => !isOrder(step))
        change(progress, { steps: [...others, ...selectedMenus], hasChosenMenus: true })
      }
    },
    /** The server has settled the checkpoint with the order. */
    onConfirmOrder(): void {
      const { current } = progress
      if (!current) return
      current.status = Pass
      change(progress, { isBusy: true })
      goOn()
    },
    isOrganizer,
    answer,
    end,
    pass: () => answer({ status: Pass }),
    /** Asks first where more is lost than this step. */
    async refuse(kind: 'consent' | 'form'): Promise<void> {
      const { current } = progress
      if (!current) return
      if (isRequired(current, isOrganizer)) {
        const isSure = await modalService.confirm({
          title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
          content: questions[kind][isOrganizer ? 'organizer' : 'attendee'](),
          ...question,
        })
        if (!isSure) return
      }
      await answer({ status: Failed })
    },
  }
}

const questions = {
  consent: {
    organizer: () =>
      t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.DECLINE_CONSENT',
        'By declining this consent form, your reservation will be canceled.',
      ),
    attendee: () =>
      t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.DECLINE_CONSENT_ATTENDEE',
        'By declining this consent form, your attendance will be remove from the reservation.',
      ),
  },
  form: {
    organizer: () =>
      t('EMPLOYEEAPP.RESERVATIONS.LABELS.CANCEL_FORM', 'By canceling this form, your reservation will be canceled.'),
    attendee: () =>
      t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.CANCEL_FORM_ATTENDEE',
        'By canceling this form, your attendance will be remove from the reservation.',
      ),
  },
}
