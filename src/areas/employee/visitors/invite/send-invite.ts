import { when } from 'mobx'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { InvitedVisitor, VisitorsEvent, VisitorsInvitation } from '~/data/visitors/visit'
import { visitClient } from '~/data/visitors/visit-client'
import { isMeant, watchlistReservationHelper } from '~/data/visitors/watchlist'
import { findVisitSteps, isRequired } from '~/parts/checkpoints/find-steps'
import { byItem, findChangedFields, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { isConflict, isForbidden } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import { generateInviteModel, readInvitees, readVisit } from './invite-details'
import type { InviteForm } from './invite-form'
import { emailOf, type Invitee, nameOfInvitee } from './invitee'
import { findInviteObstacle } from './obstacles'

type Form = InviteForm['form']

const { InviteDelete } = ConsoleEventEnums.Visitors

/** Invites everybody, or changes the visit. False when nothing stands: then the form says why. */
export async function sendInvite(invite: InviteForm): Promise<boolean> {
  const { event, form, checkAgain } = invite
  if (form.isSaving) return false
  change(form, { isSaving: true, notice: null })
  try {
    // A quick finger comes before the answer about the new time.
    await when(() => form.isAnswered || form.hasCheckFailed)
    if (form.hasCheckFailed || findInviteObstacle(invite) || !(await screen(form))) return false
    return await (event ? changeVisit(form, event) : inviteAll(form))
  } catch (failure) {
    // Somebody else may have been quicker. Then the form says by itself what people can do.
    checkAgain()
    if (isConflict(failure)) await when(() => form.isAnswered || form.hasCheckFailed)
    if (!isConflict(failure) || !findInviteObstacle(invite)) {
      const message =
        (isForbidden(failure) && describeRefusal(form)) ||
        t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_SENT_ERROR', 'That didn’t go through. Please try again.')
      change(form, { notice: { message, allowClose: true } })
    }
    return false
  } finally {
    change(form, { isSaving: false })
  }
}

/** Not everybody may book a room in a colleague’s name. */
function describeRefusal({ host, resource }: Form): string | undefined {
  if (!host || !resource || isMe(host.id)) return undefined
  return t(
    'EMPLOYEEAPP.VISITORS.LABELS.ROOM_REFUSED_FOR_HOST',
    'You can’t book {{place}} for {{name}}. Invite without a room, or ask {{name}} to do it.',
    { place: resource.name, name: host.name },
  )
}

const isMe = (userId: string | undefined) => userId === userPreferenceHelper.getCurrentUser()?.id

/** Whether all who are invited may come. */
async function screen(form: Form): Promise<boolean> {
  const people = form.guests.map((invitee) => ({ ...asPerson(invitee), customFields: invitee.user?.customFields }))
  try {
    const watchlistMatches = await watchlistReservationHelper.getWatchlistMatches(
      people.map(watchlistReservationHelper.getMappedVisitorToWatchlist),
    )
    const attendees = form.attendees.map((invitee) => {
      const isWatchlistMatch = watchlistMatches.some((match) => isMeant(asPerson(invitee), match))
      return isWatchlistMatch === Boolean(invitee.isWatchlistMatch) ? invitee : { ...invitee, isWatchlistMatch }
    })
    change(form, { watchlistMatches, attendees })
    return watchlistMatches.length === 0
  } catch {
    const message = t(
      'EMPLOYEEAPP.VISITORS.LABELS.SCREENING_FAILED',
      'Your visitors couldn’t be checked, so nobody is invited yet. Please try again.',
    )
    change(form, { notice: { message, allowClose: true } })
    return false
  }
}

const asPerson = (invitee: Invitee) => ({
  firstName: invitee.firstName ?? undefined,
  lastName: invitee.lastName ?? undefined,
  email: emailOf(invitee) || undefined,
})

async function inviteAll(form: Form): Promise<boolean> {
  const invitation = await eaVisitorsService.createInvite(generateInviteModel(form, form.attendees))
  const isSettled = invitation === null || (await askHost(invitation))
  if (!isSettled && invitation?.checkpoints.some(hasWithdrawn)) {
    eaVisitorsService.fireEvent({ type: InviteDelete, state: 'success', item: invitation })
    const message = t(
      'EMPLOYEEAPP.VISITORS.LABELS.INVITE_WITHDRAWN',
      'The invitation was withdrawn, since you didn’t agree to what this place asks of hosts.',
    )
    change(form, { notice: { message, allowClose: true } })
    return false
  }
  if (isSettled) notificationHelper.showSuccess(writeSuccess(form))
  else notificationHelper.showInfo(`${writeSuccess(form)}<br>${writeWhatIsOpen(form)}`)
  return true
}

/** Hosts who refuse what the place asks of them can't have visitors there. */
const hasWithdrawn = (checkpoint: ServerCheckpoint): boolean =>
  checkpoint.status === ReservationEnums.CheckpointStatus.Failed && isRequired(checkpoint, true)

/** What the host has to read or agree to, as far as it can be done now. False when some of it is left. */
async function askHost({ id, checkpoints, hosts: [host] }: VisitorsInvitation): Promise<boolean> {
  const steps = findVisitSteps(checkpoints)
  if (!host || steps.length === 0) return true
  // Nobody agrees in another’s name.
  if (!isMe(host.userId)) return false
  try {
    await eaVisitorsService.openCheckpointModal(steps, host, id)
    return true
  } catch {
    return false
  }
}

async function changeVisit(form: Form, { id }: VisitorsEvent): Promise<boolean> {
  const changes = findChangedFields(form.savedModel, generateInviteModel(form, form.attendees), [
    'startAt',
    'endAt',
    'startTimeZone',
    'endTimeZone',
    'isAllDay',
  ])
  if (Object.keys(changes).length === 0) return true
  const visitors = changes.visitors && (await joinVisitors(id, form.savedModel.visitors, changes.visitors))
  await eaVisitorsService.patchEvent({ ...changes, ...(visitors && { visitors }), id })
  notificationHelper.showSuccess(t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_CHANGED', 'The visit is changed.'))
  return true
}

/** The server replaces the whole list, so those whom others have invited to the visit meanwhile have to be on it. */
async function joinVisitors(id: string, before: InvitedVisitor[], after: InvitedVisitor[]): Promise<InvitedVisitor[]> {
  const visit = await visitClient.getEvent(id)
  if (!visit) return after
  const { visitors } = generateInviteModel(readVisit(visit), readInvitees(visit))
  const keyOf = ({ email, visitorId, firstName, lastName }: InvitedVisitor) =>
    (email || visitorId || `${firstName} ${lastName}`).toLowerCase()
  return [...repeatChange(visitors, { before, after }, byItem(keyOf))]
}

/** Who comes, and when, by the clocks by which it was chosen. */
function writeSuccess({ guests, startAt, isAllDay, timeZone }: Form): string {
  const [only, another] = guests
  const who = another
    ? t(
        'EMPLOYEEAPP.VISITORS.LABELS.VISITORS_INVITED',
        '{{number | one: # visitor is | other: # visitors are}} invited.',
        { number: guests.length },
      )
    : t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_INVITED', '<b>{{name}}</b> is invited.', {
        name: escapeHtml(only ? nameOfInvitee(only) : ''),
      })
  const start = datetime(startAt, isAllDay ? 'd' : undefined, timeZone)
  return `${who}<br>${start} ${browseReservationUIService.getTimeZoneLabel(timeZone)}`.trim()
}

const writeWhatIsOpen = ({ host }: Form): string =>
  !host || isMe(host.id)
    ? t(
        'EMPLOYEEAPP.VISITORS.LABELS.HOST_CHECKPOINTS_OPEN',
        'Before they come, there is still something for you to do.',
      )
    : t(
        'EMPLOYEEAPP.VISITORS.LABELS.HOST_CHECKPOINTS_OPEN_OTHER',
        'Before they come, there is still something for {{name}} to do.',
        { name: escapeHtml(host.name) },
      )
