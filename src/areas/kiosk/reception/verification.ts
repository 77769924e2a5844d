import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import { visitClient } from '~/data/visitors/visit-client'
import type { Visitor } from '~/data/visitors/visitor'
import { visitorClient } from '~/data/visitors/visitor-client'
import { isVisitCancelled, isVisitOver } from '~/data/visitors/visitor-standing'
import { watchlistReservationHelper } from '~/data/visitors/watchlist'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { findTabletLocation } from './building'
import { isAskedNow } from './checkpoints'
import { isThere, need, stop, tell } from './flow'
import { visitorKioskHelper } from './kiosk-session'
import { problems, type Problem, refuseGuest } from './problems'
import { findRegistrationStep } from './registration'

const { getSession, updateSession, goNext, leave } = visitorKioskHelper
const { CheckedIn, CheckedOut } = VisitorsEnums.VisitorStatus

/** Finds out who stands there and which visit they mean, and lets them in or out. It may come back here in between. */
export async function verifyVisitor(): Promise<void> {
  const { code, visitorId, eventId, email } = getSession().verification ?? {}
  if (code) await verifyCode(code)
  else if (visitorId && eventId) await openInvitation(visitorId, eventId)
  else if (visitorId) await verifyVisitorId(visitorId)
  else if (email) await verifyEmail(email)
  else leave()
}

const startAgain = () => void verifyVisitor()

async function verifyCode(code: string): Promise<void> {
  tell('Verifying code...')
  const found = await need(() => visitClient.verifyRegistrationCode(code).then(isThere), problems.invalidAccessCode)
  await openInvitation(found.visitorId, found.eventId)
}

async function openInvitation(visitorId: string, eventId: string): Promise<void> {
  tell('Retrieving your invitation...')
  const [visitor, event] = await need(
    () => Promise.all([visitorClient.getVisitor(visitorId).then(isThere), visitClient.getEvent(eventId).then(isThere)]),
    problems.noInvitation,
  )
  await chooseDirection(visitor, event)
}

async function verifyVisitorId(visitorId: string): Promise<void> {
  tell('Verifying...')
  await findTodaysVisit(await need(() => visitorClient.getVisitor(visitorId).then(isThere), problems.invalidCode))
}

async function verifyEmail(email: string): Promise<void> {
  tell('Verifying email...')
  const { items } = await need(() => visitorClient.searchVisitors({ emails: [email] }), problems.invalidEmail)
  // Servers also answer with addresses that are like it.
  const visitor = items.find((one) => one.email?.toLowerCase() === email.toLowerCase())
  if (!visitor) {
    updateSession({ visitor: { email, customFields: [] } })
    return goOnWithoutVisit()
  }
  const { isCheckout } = getSession()
  const person = watchlistReservationHelper.getMappedVisitorToWatchlist(visitor)
  const matches = await need(
    () => watchlistReservationHelper.getWatchlistMatches([person]),
    // Nobody passes unseen.
    { ...refuseGuest(isCheckout), hideTryAgain: false },
  )
  if (matches.length > 0) stop(refuseGuest(isCheckout), startAgain)
  else await findTodaysVisit(visitor)
}

async function findTodaysVisit(visitor: Visitor): Promise<void> {
  tell('Retrieving your invitation...')
  const { isCheckout } = getSession()
  const { items } = await need(() => readTodaysVisits(visitor, isCheckout), problems.noInvitation)
  const event = chooseVisit(items, visitor, isCheckout)
  if (event) return chooseDirection(visitor, event)
  // Somebody has said no, and isn't asked again and again.
  if (!isCheckout && items.some((visit) => isVisitCancelled(visit) && findEntry(visit, visitor))) {
    return stop(problems.cancelled, startAgain)
  }
  updateSession({ visitor })
  goOnWithoutVisit()
}

/** Somebody may leave long after their visit was to end. */
function readTodaysVisits({ id }: Visitor, isCheckout: boolean | undefined) {
  const [from, to] = [new Date(), new Date()]
  if (isCheckout === false) from.setHours(from.getHours() - 1)
  else from.setHours(0, 0, 0, 0)
  to.setHours(23, 59, 59, 999)
  return visitClient.getEvents(
    criteriaHelper.withFilters(
      { limit: 20, sortBy: 'startat' },
      { visitorid: id, startAt: from.toISOString(), endAt: to.toISOString() },
    ),
  )
}

/** The first that fits what they want. When none does, the first says why. */
export function chooseVisit(
  visits: readonly VisitorsEvent[],
  visitor: Pick<Visitor, 'id'>,
  isCheckout: boolean | undefined,
): VisitorsEvent | undefined {
  const open = visits.filter((visit) => !isVisitCancelled(visit) && (isCheckout || !isVisitOver(visit)))
  return (
    open.find((visit) => {
      const entry = findEntry(visit, visitor)
      if (!entry) return false
      const canCome = !isIn(entry) && (!isOut(entry) || visit.isVisitorMultiCheckInEnabled)
      return isCheckout === undefined ? isIn(entry) || canCome : isCheckout ? isIn(entry) : canCome
    }) ?? open[0]
  )
}

function goOnWithoutVisit(): void {
  const { noreservation, dropinsAllowed, isCheckout } = getSession()
  const canAskHost = noreservation && dropinsAllowed && !isCheckout && findTabletLocation()
  goNext(canAskHost ? 'selecthost' : 'noreservation')
}

const findEntry = ({ visitors }: VisitorsEvent, { id }: Pick<Visitor, 'id'>): InvitationVisitor | undefined =>
  visitors.findLast(({ visitorId }) => visitorId === id)

const isIn = ({ visitorStatus, checkedInTime, checkedOutTime }: InvitationVisitor): boolean =>
  visitorStatus === CheckedIn ||
  (Boolean(checkedInTime) && (!checkedOutTime || Date.parse(checkedOutTime) < Date.parse(checkedInTime ?? '')))

const isOut = (entry: InvitationVisitor): boolean =>
  entry.visitorStatus === CheckedOut || (Boolean(entry.checkedOutTime) && !isIn(entry))

async function chooseDirection(visitor: Visitor, event: VisitorsEvent): Promise<void> {
  const entry = findEntry(event, visitor)
  if (!entry) return stop(problems.visitorNotFound, startAgain)
  updateSession({ visitor, event, entry })
  const isLeaving = getSession().isCheckout ?? isIn(entry)
  const problem = isLeaving ? findCheckoutProblem(event, entry) : findCheckinProblem(event, entry)
  if (problem) stop(problem, startAgain)
  else if (isLeaving) await checkOut(visitor, event)
  else await prepareCheckIn(visitor, event, entry)
}

function findCheckinProblem(event: VisitorsEvent, entry: InvitationVisitor): Problem | undefined {
  if (isVisitOver(event)) return problems.expired
  if (isVisitCancelled(event)) return problems.cancelled
  if (event.status === 'NotConfirmed') return problems.notConfirmed
  if (isOut(entry) && !event.isVisitorMultiCheckInEnabled) return problems.alreadyOut
  return isIn(entry) ? problems.alreadyIn : undefined
}

function findCheckoutProblem(event: VisitorsEvent, entry: InvitationVisitor): Problem | undefined {
  if (isVisitCancelled(event)) return problems.cancelled
  if (isOut(entry)) return problems.alreadyOut
  return entry.checkedInTime ? undefined : problems.notIn
}

/** First who they are, then what they have to read or agree to. */
async function prepareCheckIn(visitor: Visitor, event: VisitorsEvent, entry: InvitationVisitor): Promise<void> {
  if (entry.visitorStatus === VisitorsEnums.VisitorStatus.PendingRegistration) {
    const next = await findRegistrationStep()
    if (next === 'preregistration') return goNext(next)
    if (next) return stop(next, startAgain)
  }
  const isOwed = eaVisitorsService.getVisitorFailedOrOutstandingRequiredCheckpoints(entry).length > 0
  const isOffered = !getSession().doneOptionalCheckpoints && entry.checkpoints?.some(isAskedNow)
  if (!isOwed && !isOffered) return checkIn(visitor, event)
  if (!isOwed) updateSession({ doneOptionalCheckpoints: true })
  goNext('checkpoints')
}

async function checkIn(visitor: Visitor, event: VisitorsEvent): Promise<void> {
  tell('Checking-in...')
  if (event.invitationStatus === VisitorsEnums.InviteStatus.NotConfirmed) return goNext('hostpending')
  if (Date.parse(event.startAt) - Date.now() > earliest) return goNext('checkinearly')
  await need(
    () => eaVisitorsService.postVisitorAction({ visitorId: visitor.id }, event, 'checkin', findTabletLocation()),
    problems.checkinFailed,
  )
  goNext('checkinsuccess')
}

/** Milliseconds before a visit. */
export const earliest = 3_600_000

async function checkOut(visitor: Visitor, event: VisitorsEvent): Promise<void> {
  tell('Checking-out...')
  await need(
    () => eaVisitorsService.postVisitorAction({ visitorId: visitor.id }, event, 'checkout'),
    problems.checkoutFailed,
  )
  goNext('checkoutsuccess')
}
