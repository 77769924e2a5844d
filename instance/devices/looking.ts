import { sendsBroadcasts } from '../broadcasts/rights'
import { isOfSameAccount } from '../core/accounts'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { reachesLocation } from '../locations/location-tree'
import type { Device } from './device'

export const administersAny = ({ rights }: Pick<Person, 'rights'>): boolean =>
  rights.some((right) => right === '#' || right.startsWith('networks.'))

/** Administrators look after displays. Whoever works on what people see finds them, to publish there. */
const mayLook = ({ me, data }: Pick<Call, 'data' | 'me'>): boolean =>
  administersAny(me) ||
  me.rights.some((right) => /(^|\.)(channels|libraries)\./.test(right)) ||
  sendsBroadcasts(me, data)

/** A device that somebody finds, to look at what it plays. */
export const findsDevice = (device: Device, { data, me }: Pick<Call, 'data' | 'me'>): boolean =>
  isOfSameAccount(device, me) && mayLook({ data, me }) && reachesLocation(me, device.networkId, data)

/** For everybody else it isn't there. */
export function findShownDevice(id: string | undefined, call: Pick<Call, 'data' | 'me'>): Device {
  const device = call.data.devices.get(id)
  if (!findsDevice(device, call)) throw new Refusal(404)
  return device
}

/** A collection that refuses everybody whom displays don't concern. */
export const forThoseWhoLook = ({ operations }: { operations: Operations }): { operations: Operations } => ({
  operations: Object.fromEntries(
    Object.entries(operations).map(([route, answer]) => [
      route,
      (call: Call) => {
        if (!mayLook(call)) throw new Refusal(403)
        return answer(call)
      },
    ]),
  ),
})
