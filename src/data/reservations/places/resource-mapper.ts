import { DTOType } from '~/platform/enums/dto-type'
import { isEmpty } from '~/platform/guids'
import { unescapeHtml } from '~/platform/texts/markup'
import type { ReservationRule } from '../rules/reservation-rule'
import type { Facility, ReservableType, Resource, ServerResource } from './resource'

/** Places and what is asked of those who book them. */
export const resourceMapper = {
  mapResource: (sent: ServerResource): Resource => ({
    ...mapPlace(sent),
    _dtoType: DTOType.Reservation.Resource,
  }),

  /** One without a name goes by its type. */
  mapResourceFacility: ({ metadata, type = '', name }: Partial<Facility>): Facility => ({
    metadata,
    type,
    name: name || type,
  }),

  mapReservableType: (sent: Partial<ReservableType>): ReservableType => ({
    type: sent.type ?? '',
    subTypes: sent.subTypes ?? [],
  }),

  mapReservationRule: (sent: ReservationRule): ReservationRule => ({ ...sent }),
}

export function mapPlace(place: ServerResource): Omit<Resource, '_dtoType'> {
  // Where nobody has chosen, servers write nothing, "Undefined" or "Inherit".
  const chosen = (setting: string | undefined) => (setting === 'Undefined' ? 'Inherit' : setting)
  const { calendarId, ...calendar } = place.providerCalendar ?? {}
  return {
    ...place,
    networkId: known(place.networkId),
    floorId: known(place.floorId),
    zoneId: known(place.zoneId),
    providerCalendar: calendarId ? { ...calendar, calendarId } : undefined,
    defaultSensitivity: chosen(place.defaultSensitivity),
    // Places had codes before anybody could choose.
    qrCodeSettings: place.qrCodeSettings === 'Undefined' ? undefined : place.qrCodeSettings,
    qrCodeResourcesSettings: chosen(place.qrCodeResourcesSettings),
    name: unescapeHtml(place.name ?? ''),
    ...(place.reservationRules?.some(({ id }) => !id) && { reservationRules: place.reservationRules.map(withId) }),
    facilities: (place.facilities ?? []).map(resourceMapper.mapResourceFacility),
  }
}

/** Some old rules have none. What a rule says makes one, so that whoever reads it again finds the same. */
const withId = (rule: ReservationRule): ReservationRule => ({ ...rule, id: rule.id || makeId(JSON.stringify(rule)) })

function makeId(text: string): string {
  const hash = (seed: number) => {
    let sum = seed
    for (const letter of text) sum = Math.imul(sum ^ (letter.codePointAt(0) ?? 0), 16_777_619)
    return (sum >>> 0).toString(16).padStart(8, '0')
  }
  const digits = [1, 2, 3, 4].map(hash).join('')
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}

/** The empty id stands for none. */
const known = (id: string | undefined) => (isEmpty(id) ? undefined : id)
