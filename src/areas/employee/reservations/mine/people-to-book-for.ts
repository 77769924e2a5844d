import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { delegateClient } from '~/data/reservations/people/delegate-client'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { useLoaded } from '~/kit/layout/use-loaded'
import { permissionHelper } from '~/platform/permissions/permission-helper'

export interface PeopleToBookFor {
  myTeamEnabled: boolean
  hasDelegators: boolean
}

/** Whether somebody looks after the bookings of a team, or of people who have asked them to. */
export function usePeopleToBookFor(): PeopleToBookFor {
  const team = useLoaded(countTeam, undefined, lastTeamSize.read())
  const delegators = useLoaded(countDelegators)
  return { myTeamEnabled: !team.hasFailed && Boolean(team.result), hasDelegators: Boolean(delegators.result) }
}

export async function countTeam(): Promise<number> {
  const { getReservationConfiguration, refreshReservationConfiguration } = reservationSettings
  const configuration = getReservationConfiguration() ?? (await refreshReservationConfiguration())
  if (!configuration?.managerViewConfiguration?.isEnabled) return 0
  const { size } = await conciergeClient.getManagerUsers({ limit: 0 })
  lastTeamSize.write(size)
  return size
}

const countDelegators = () =>
  delegateClient.getDelegates({ limit: 0, delegateeId: permissionHelper.getCurrentUserId() }).map(({ size }) => size)

const key = 'browseReservationsLastManagerUserCount'

/** Kept for this browser tab, so that the tab with the team is there at once on the next visit. */
const lastTeamSize = {
  read: () => Number(sessionStorage.getItem(key)),
  write: (size: number) => sessionStorage.setItem(key, String(size)),
}
