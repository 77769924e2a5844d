import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { permissionsAt, sendsBroadcasts } from '../broadcasts/rights'
import { isOfSameAccount } from '../core/accounts'
import { Refusal } from '../core/refusal'
import { wholePortal, hasRight } from '../core/rights'
import type { Call } from '../core/service'
import { asInLibrary } from '../library/access'
import { administers } from '../locations/location-tree'
import { type Happening, fieldOf } from './happening'

const { BroadcastEvent, ReservationEvent, VisitorEvent } = AnalyticsEnum

/** What happens at a place, and so concerns those who look after it. */
const atPlaces = new Set<string>([ReservationEvent, VisitorEvent].flatMap((events) => Object.values(events)))

interface Asked {
  /** Without names, everything. */
  eventNames?: readonly string[]
  /** The one content that the question is about. */
  contentId?: string
}

/**
 * Which of those happenings somebody may count: owners all, administrators what lies in their locations, whoever sends
 * broadcasts those, and whoever may change a content what became of it. Refuses everybody else.
 */
export function mayCount({ eventNames = [], contentId }: Asked, call: Call): (one: Happening) => boolean {
  const { me, data } = call
  if (me.rights.includes(wholePortal)) return () => true
  if (hasRight(me, '#')) return (one) => isOfSameAccount(one, me)

  const areAll = (isMeant: (name: string) => boolean) => eventNames.length > 0 && eventNames.every(isMeant)
  const isHere = (test: (locationId: string) => boolean) => {
    const known = new Map<string, boolean>()
    return ({ locationId = '' }: Happening) => {
      const isAllowed = known.get(locationId) ?? (locationId !== '' && test(locationId))
      known.set(locationId, isAllowed)
      return isAllowed
    }
  }
  if (areAll((name) => name === BroadcastEvent.BroadcastCreate) && sendsBroadcasts(me, data))
    return isHere((locationId) => permissionsAt(locationId, call).length > 0)
  if (areAll((name) => atPlaces.has(name)) && administersAny(call))
    return isHere((locationId) => administers(me, locationId, data))
  const content = data.contents.find(contentId)
  if (content && asInLibrary.mayChange(content, call)) return (one) => fieldOf(one, 'contentId') === content.id
  throw new Refusal(403, 'These figures aren’t for you.')
}

const administersAny = ({ me, data }: Call) => data.locations.all().some(({ id }) => administers(me, id, data))

/** Which of the account's people, or displays, somebody may count: those who belong to a location that they administer. */
export function isInCareOf(call: Call): (locationId: string) => boolean {
  if (!administersAny(call)) throw new Refusal(403, 'These figures aren’t for you.')
  return (locationId) => administers(call.me, locationId, call.data)
}
