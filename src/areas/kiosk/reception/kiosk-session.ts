import { observable, runInAction } from 'mobx'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import type { Visitor, VisitorsHost } from '~/data/visitors/visitor'
import type { FormField } from '~/parts/forms/form-field'
import type { CheckpointStore } from '~/parts/checkpoints/checkpoint-store'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import type { Problem } from './problems'

/** What the tablet knows of whoever stands before it. */
export interface KioskSession {
  /** These two are the tablet's own, and stay. */
  companyLogo?: string
  /** Whether people may come here without an invitation. */
  dropinsAllowed?: boolean

  /** How they say who they are. */
  verification?: Verification
  /** What they have chosen. Without a choice, whoever is in leaves, and anybody else comes. */
  isCheckout?: boolean
  /** They say themselves that nobody has invited them. */
  noreservation?: boolean
  visitor?: Visitor | UnknownVisitor
  event?: VisitorsEvent
  /** Their part in the visit. It has an id of its own. */
  entry?: InvitationVisitor
  /** What they have to read or agree to before they come in. */
  checkpoints?: CheckpointStore
  /** What needn't be done is offered once. */
  doneOptionalCheckpoints?: boolean
  /** They have answered here. What is missing all the same, they can't answer. */
  isRegistered?: boolean
  /** The visit of somebody without an invitation. */
  newEvent?: { location: string; visitorType: string; host: VisitorsHost }
  /** What they are asked about themselves. */
  questions?: readonly FormField[]

  /** What the tablet is doing for them just now. */
  progressMsg?: string
  error?: Problem & { tryAgain?: () => void }
  /** A code that can't be used, for the welcome to say so. */
  hint?: string
}

export interface Verification {
  /** Of an invitation. */
  code?: string
  visitorId?: string
  eventId?: string
  /** Anybody can type one, so it opens nothing that only its owner should see. */
  email?: string
}

/** Somebody of whom only the address is known. */
export interface UnknownVisitor extends Pick<Visitor, 'email' | 'customFields'> {
  id?: undefined
  firstName?: undefined
  lastName?: undefined
}

export type KioskStep =
  | 'welcome'
  | 'visitoremail'
  | 'verification'
  | 'checkpoints'
  | 'preregistration'
  | 'noreservation'
  | 'selecthost'
  | 'newregistration'
  | 'hostnotified'
  | 'hostpending'
  | 'checkinearly'
  | 'checkinsuccess'
  | 'checkoutsuccess'

const session = observable<KioskSession>({}, undefined, { deep: false })
const position = observable({ step: 'welcome' as KioskStep })

/** The steps on which people type or choose. "Back" leads from one to the one before. */
const choices: readonly KioskStep[] = ['visitoremail', 'noreservation', 'selecthost', 'newregistration']
/** What these say is done, and they go by themselves. */
const lastSteps: readonly KioskStep[] = [
  'hostnotified',
  'hostpending',
  'checkinearly',
  'checkinsuccess',
  'checkoutsuccess',
]
let way: KioskStep[] = []
/** Grows with each step. */
let moves = 0

/** The one store of the guest at the tablet, and their way from step to step. The steps only draw it. */
export const visitorKioskHelper = {
  getSession: (): KioskSession => session,
  updateSession(fields: KioskSession): KioskSession {
    change(session, fields)
    return session
  },

  /** Nothing of a guest stays: neither what is known of them nor a message, or a dialog, about it. */
  clearSession(): void {
    const { companyLogo, dropinsAllowed } = session
    moves++
    way = []
    runInAction(() => {
      for (const name of Object.keys(session)) Reflect.deleteProperty(session, name)
      Object.assign(session, { companyLogo, dropinsAllowed })
      toasts.clear()
    })
    void modalService.dismissAll()
  },

  getStep: (): KioskStep => position.step,
  /** Without a step it opens the one that follows. A second tap on the same button changes nothing. */
  goNext(step: KioskStep = following[position.step] ?? position.step): void {
    if (step === position.step) return
    if (choices.includes(position.step)) way.push(position.step)
    open(step)
  },
  goBack(): void {
    const step = way.pop()
    if (step) open(step)
    else visitorKioskHelper.leave()
  },
  /** Ready for the next guest. */
  leave(): void {
    visitorKioskHelper.clearSession()
    open('welcome')
  },
  hasBack: (): boolean => choices.includes(position.step),
  hasCancel: (): boolean => position.step !== 'welcome' && !visitorKioskHelper.isServed(),
  /** Whether the guest has come to an end. The next one may begin at once. */
  isServed: (): boolean => lastSteps.includes(position.step),
}

const following: Partial<Record<KioskStep, KioskStep>> = {
  visitoremail: 'verification',
  preregistration: 'verification',
  newregistration: 'hostnotified',
}

/** Each takes the place of the last in the browser's history: nobody gets back to an earlier guest. */
function open(step: KioskStep): void {
  moves++
  change(position, { step })
  change(session, { progressMsg: undefined, error: undefined, hint: undefined })
  const state = `guests.visitors.kiosk.${step}` as const
  // The next guest may begin at the step at which the last has left. And another may follow before this one is there.
  routerService.goTo({ state }, { location: 'replace', reload: state }).catch(() => {})
}

/** Answers whether the guest is still at the step at which this was called. What comes later belongs to nobody. */
export function watchPresence(): () => boolean {
  const move = moves
  return () => move === moves
}
