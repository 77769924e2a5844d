import { isGuid } from '~/platform/guids'
import { resourceClient } from '../places/resource-client'
import { reservationSettings } from '../settings/reservation-settings'
import { conferenceHelper } from './conferencing'

/** Somebody who can host a meeting, to choose. */
export interface MeetingHost {
  /** A class name. */
  icon: string
  label: string
  /** What requests name them by. */
  value: string
}

/**
 * Who can host a meeting online for those who meet in these places: whoever has an account with the organisation, then the
 * places' own. Nothing at all when one of them isn't a place that can be booked.
 */
export function getConferencingList(
  resources: readonly ({ id?: string | null } | null | undefined)[],
): Promise<MeetingHost[]> | undefined {
  const isPlace = (one: (typeof resources)[number]) => one && (!one.id || isGuid(one.id))
  return resources.every(isPlace) ? listHosts(resources.flatMap((one) => one?.id ?? [])) : undefined
}

async function listHosts(placeIds: string[]): Promise<MeetingHost[]> {
  const { isConferencingEnabled, conferencePassports = [] } = reservationSettings.getReservationConfiguration() ?? {}
  const places = await Promise.all(placeIds.map((id) => resourceClient.getResource(id)))
  const types = [
    ...(isConferencingEnabled ? conferencePassports : []).map(({ type }) =>
      conferenceHelper.getConferenceProviderTypeFromConferencePassportType(type),
    ),
    ...places.map((place) => conferenceHelper.getConferenceProviderTypeFromResourceProviderType(place?.provider?.type)),
  ]
  return [...new Set(types)].flatMap((type) => {
    const host = conferenceHelper.getConferenceProvider(type)
    return host ? { icon: host.icon, label: host.name, value: host.provider } : []
  })
}
