import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitClient } from '~/data/visitors/visit-client'
import { createCheckpointStore, type CheckpointStore } from '~/parts/checkpoints/checkpoint-store'
import { findVisitSteps, isOrder } from '~/parts/checkpoints/find-steps'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { stop } from './flow'
import { visitorKioskHelper, watchPresence } from './kiosk-session'
import type { Problem } from './problems'

const { Failed, Pending } = ReservationEnums.CheckpointStatus

/** What a guest can do here and now. Orders need a login of one's own. */
export const isAskedNow = (checkpoint: ServerCheckpoint): boolean =>
  findVisitSteps([checkpoint]).length > 0 && !isOrder(checkpoint)

const { getSession, goNext, updateSession } = visitorKioskHelper

/** Begins with what the guest has to read, answer or agree to. */
export function startCheckpoints(): void {
  const checkpoints = getSession().entry?.checkpoints ?? []
  checkpoints.forEach(noteWhySkipped)
  const asked = checkpoints.filter(isAskedNow)
  const problem = findProblem()
  if (problem && (asked.length === 0 || problem.hideTryAgain)) return stop(problem, verifyAgain)
  if (asked.length === 0) {
    console.warn('Should not have routed to checkpoints if none are available')
    return verifyAgain()
  }
  updateSession({ checkpoints: createSteps(asked) })
}

const verifyAgain = () => goNext('verification')

function createSteps(asked: ServerCheckpoint[]): CheckpointStore {
  const isHere = watchPresence()
  /** Once the guest has gone, nobody hears how it went. */
  const updateCheckpointStatus = ({ id: checkpointId }: ServerCheckpoint, answer: CheckpointAnswer) =>
    new Promise((resolve, reject) => {
      visitClient.updateVisitorCheckpoint({ checkpointId, ...answer }).then(
        (saved) => isHere() && resolve(saved),
        (failure: unknown) => isHere() && reject(failure),
      )
    })
  return createCheckpointStore(
    {
      asked,
      isOrganizer: false,
      explainsFailure: false,
      question: {
        title: 'Decline anyway?',
        content: 'Without it, you can’t come in.',
        confirmLabel: 'Decline',
        cancelLabel: 'Go back',
      },
      cancel: async () => {},
      save: updateCheckpointStatus,
    },
    {
      close: () => void (isHere() && verifyAgain()),
      async dismiss() {
        const problem = findProblem()
        if (!isHere()) return true
        if (problem) stop(problem, verifyAgain)
        else verifyAgain()
        return true
      },
    },
  )
}

/** Why somebody can't come in, although there is nothing left that they could do here. */
function findProblem(): Problem | undefined {
  const { entry, event } = getSession()
  if (!entry) return undefined
  const owed = eaVisitorsService.getVisitorFailedOrOutstandingRequiredCheckpoints(entry)
  const declined = owed.find(({ status }) => status === Failed)
  if (declined) {
    const name = declined.reservationRule?.name ?? 'What everybody has to agree to'
    const host = event?.hosts[0]?.name ?? 'your host'
    return {
      error: 'You can’t come in without it',
      description: `You have declined “${name}”. Please speak to ${host} or the front desk.`,
      hideTryAgain: true,
    }
  }
  const later = owed.filter(({ validFrom }) => validFrom && new Date(validFrom) > new Date()).length
  if (later > 0) {
    return {
      error: 'Unable to Check-in',
      description: `You have ${later === 1 ? '1 checkpoint' : `${later} checkpoints`} that must be completed at a later time on the Visitor Portal or Kiosk. Please check your email for more information.`,
    }
  }
  return owed.length > 0
    ? {
        error: 'Unable to Check-in',
        description:
          'Something that had to be done before your visit can’t be done here. Please contact the front desk.',
      }
    : undefined
}

function noteWhySkipped({ id, status, validFrom, validTo }: ServerCheckpoint): void {
  const now = new Date()
  if (status !== Pending) return
  if (validFrom && now < new Date(validFrom)) console.log(`${id} checkpoint not valid yet.`)
  else if (validTo && now > new Date(validTo)) console.log(`${id} checkpoint no longer valid.`)
}
