import { reaction } from 'mobx'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { getMyHomeBuilding } from '~/data/reservations/availability/home-building'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { visitorClient } from '~/data/visitors/visitor-client'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { checkAvailability } from './invite-availability'
import { hourFromNow } from './invite-details'
import type { InviteForm } from './invite-form'

/**
 * As long as an invitation is filled in: says whether its place is free, and fills in what is known of the person and
 * the organisation. Answers how to stop.
 */
export function watchInvite(invite: InviteForm): () => void {
  const { form, event, fillIn } = invite
  const clock = setInterval(() => change(form, { now: Date.now() }), 30_000)
  const stops = [checkAvailability(invite), leaveClosedHome(invite)]

  void checkGatekeeperPermissions(invite)
  void eaVisitorsService.refreshVisitorUserConfiguration().then(() => {
    if (!event) fillIn({ purpose: eaVisitorsTypesHelper.getVisitPurposes()[0]?.value ?? '' })
  })
  if (!event) void startAtHome(invite)
  return () => {
    clearInterval(clock)
    stops.forEach((stop) => stop())
  }
}

/** What the signed-in person may switch off. Nothing when nobody can say. */
async function checkGatekeeperPermissions({ form }: InviteForm): Promise<void> {
  const me = userPreferenceHelper.getCurrentUser()
  const permissions = await visitorClient.getGatekeeperPermissions(me?.id).catch(() => [])
  change(form, { permissions })
}

/** Most visitors come to where their host works. Whoever was quicker has chosen another building. */
async function startAtHome({ form, fillIn }: InviteForm): Promise<void> {
  const home = await getMyHomeBuilding().catch(() => undefined)
  if (!home?.isBuilding || form.location) return
  const { id, name } = home.location
  const timeZone = home.building?.currentTimeZone ?? home.building?.timeZone ?? form.timeZone
  fillIn({ location: { id, name }, timeZone, ...hourFromNow(timeZone) })
}

const { AllowVisitorReservations } = ReservationEnums.ConstraintRule

/** A building that takes no visitors isn't suggested. Where people have chosen it, they hear why it can't be. */
const leaveClosedHome = ({ event, form, fillIn }: InviteForm): (() => void) =>
  reaction(
    () => form.availability,
    (availability) => {
      const takesNobody = availability?.constraintErrors.some(
        ({ reservationRule }) => reservationRule?.type === AllowVisitorReservations,
      )
      const isSuggested = !event && !form.resource && form.location === form.saved.details.location
      if (takesNobody && isSuggested) fillIn({ location: null })
    },
  )
