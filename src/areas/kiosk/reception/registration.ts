import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { Visitor, VisitorChange } from '~/data/visitors/visitor'
import { visitorClient } from '~/data/visitors/visitor-client'
import { takeVisitorChanges } from '~/data/visitors/visitor-form'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { findVisitLocation } from '~/data/visitors/visit-location'
import { watchlistReservationHelper } from '~/data/visitors/watchlist'
import type { FormField } from '~/parts/forms/form-field'
import { criteriaHelper } from '~/platform/requests/criteria'
import { inviteDropIn } from './drop-ins'
import { isThere, need, stop, tell } from './flow'
import { visitorKioskHelper } from './kiosk-session'
import { problems, type Problem, refuseGuest } from './problems'
import { isOpen, prepareQuestions, type Questionnaire } from './questions'

const { getSession, updateSession, goNext } = visitorKioskHelper

/**
 * Finds out what a guest who isn't registered has to answer, and keeps it for the next step. Answers why they can't, or
 * nothing when all is there: each is asked once, or the tablet would lead them round in circles.
 */
export async function findRegistrationStep(): Promise<'preregistration' | Problem | undefined> {
  const { isRegistered, event } = getSession()
  const { questions, owedElsewhere } = await readQuestions()
  const isAsked = questions.some(isOpen)
  if (!isRegistered && (isAsked || !owedElsewhere)) return 'preregistration'
  // The server may notice later, or ask nothing for this visit. It has the last word when they check in.
  if (!isAsked && !owedElsewhere) return undefined
  if (owedElsewhere === 'portal') {
    return {
      error: 'Something is missing',
      description: 'Open the link in your invitation on your phone and answer what it asks. Then come back here.',
    }
  }
  const host = event?.hosts[0]?.name ?? 'your host'
  return {
    error: 'Something is missing',
    description: `Only your host can fill it in. Please ask ${host}, or speak to the front desk.`,
  }
}

/** For both steps. Somebody who has answered everything at home passes without a touch. */
export async function startRegistration(): Promise<void> {
  tell('One moment...')
  const { questions } = await readQuestions()
  const [photo] = questions.filter(({ id, isRequired }) => id === 'photoContentUrl' && isRequired).filter(isOpen)
  if (photo && !(await hasCamera())) return stop(problems.noCamera, () => void startRegistration())
  if (getSession().newEvent || questions.some(isOpen)) tell(undefined)
  else await saveRegistration(questions)
}

async function readQuestions(): Promise<Questionnaire> {
  const { newEvent, event, visitor } = getSession()
  const locationid = newEvent?.location ?? (event && findVisitLocation(event))
  const visitortype = newEvent?.visitorType ?? (visitor?.id === undefined ? undefined : visitor.visitorType)
  const { visitorFields } = await need(
    () => visitorSettingsClient.getConfiguration(criteriaHelper.withFilters({}, { locationid, visitortype })),
    problems.noDetails,
  )
  const questionnaire = prepareQuestions(visitorFields, getSession())
  updateSession({ questions: questionnaire.questions })
  return questionnaire
}

async function hasCamera(): Promise<boolean> {
  const devices = (await navigator.mediaDevices?.enumerateDevices().catch(() => [])) ?? []
  return devices.some(({ kind }) => kind === 'videoinput')
}

/** The form has been checked. */
export async function saveRegistration(answers: readonly FormField[]): Promise<void> {
  const { questions = [], visitor, newEvent, isCheckout } = getSession()
  tell('Saving your details...')
  const matches = await need(() => watchlistReservationHelper.getWatchlistMatches([describeGuest(answers)]), {
    ...refuseGuest(isCheckout),
    hideTryAgain: false,
  })
  if (matches.length > 0) return stop(refuseGuest(isCheckout), () => {})

  const change = takeVisitorChanges(visitor?.id ? questions : [], answers)
  const saved = await need(
    () => saveVisitor(visitor?.id, newEvent ? { ...change, visitorType: newEvent.visitorType } : change).then(isThere),
    newEvent ? problems.newNotSaved : problems.notSaved,
  )
  updateSession({ visitor: saved, isRegistered: true })
  if (newEvent) await inviteDropIn(saved, newEvent)
  else goNext()
}

/** What others may have written down of them. */
function describeGuest(answers: readonly FormField[]) {
  const { visitor } = getSession()
  const textOf = (id: string) => {
    const value = answers.find((field) => field.id === id)?.model?.value
    return typeof value === 'string' ? value : undefined
  }
  const given = answers.map(({ type, model }) => ({ valueType: type, value: model?.value }))
  return watchlistReservationHelper.getMappedVisitorToWatchlist({
    firstName: textOf('firstName'),
    lastName: textOf('lastName'),
    email: textOf('email') ?? visitor?.email,
    customFields: [...given, ...(visitor?.customFields ?? [])].filter(({ value }) => value),
  })
}

async function saveVisitor(id: string | undefined, change: VisitorChange): Promise<Visitor | null> {
  // Of somebody who is known only what they have changed is sent: the rest stays.
  if (id) return eaVisitorsService.patchVisitor({ id, ...change })
  try {
    return await visitorClient.createVisitor(change)
  } catch (failure) {
    // An earlier try may have arrived, although nobody heard of it.
    const email = change.email?.toLowerCase() ?? ''
    const { items } = await visitorClient.searchVisitors({ emails: [email] }).catch(() => ({ items: [] as Visitor[] }))
    const known = items.find((one) => one.email?.toLowerCase() === email)
    if (!known) throw failure
    return eaVisitorsService.patchVisitor({ ...change, id: known.id })
  }
}
