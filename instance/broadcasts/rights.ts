import type { BroadcastSettings } from '~/data/broadcasts/broadcast-permission'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { setting, type Data } from '../core/data'
import { groupIdsOf } from '../core/membership'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operation, Operations } from '../core/service'
import { administers, withLocationsAbove } from '../locations/location-tree'
import type { Broadcast } from './broadcast'
import './grant'
import { findDevicesReached, findPeopleReached } from './reached'
import { isCritical } from './running'

declare module '../core/data' {
  interface Settings {
    broadcastSettings: BroadcastSettings
  }
}

type Asked = Pick<Call, 'data' | 'me'>
type Permission = ValueOf<typeof BroadcastEnums.UserPermissionType>

const { CanTargetToDevice, CanTargetToUser, CanCreateCriticalBroadcast } = BroadcastEnums.UserPermissionType
const everything: readonly Permission[] = [CanTargetToUser, CanTargetToDevice, CanCreateCriticalBroadcast]

export const broadcastSettings = setting('broadcastSettings', { publisherPermission: 'NoAccess' })

/** What somebody may do with broadcasts at a location: as an administrator, as a publisher of channels, or by a grant. */
export function permissionsAt(networkId: string, { me, data }: Asked): readonly Permission[] {
  const known = knownPermissions.get(me) ?? new Map<string, readonly Permission[]>()
  knownPermissions.set(me, known)
  const permissions = known.get(networkId) ?? readPermissions(networkId, { me, data })
  known.set(networkId, permissions)
  return permissions
}

/** Each request has a record of its own for whoever asks. */
const knownPermissions = new WeakMap<Person, Map<string, readonly Permission[]>>()

function readPermissions(networkId: string, { me, data }: Asked): readonly Permission[] {
  if (hasRight(me, '#') || administers(me, networkId, data)) return everything
  const above = withLocationsAbove(networkId, data)
  const isPublisher = above.some((id) => hasRight(me, `network.${id}.channels.channel.any.rwd`))
  const granted = grantsOf(me, data)
    .filter(({ locationId }) => above.includes(locationId))
    .flatMap(({ permissions }) => permissions)
  const all = [...granted, ...(isPublisher ? byPublishing[broadcastSettings(data).publisherPermission] : [])]
  return everything.filter((one) => all.includes(one))
}

const byPublishing: Readonly<Record<BroadcastSettings['publisherPermission'], readonly Permission[]>> = {
  NoAccess: [],
  CanTargetDevices: [CanTargetToDevice],
  CanTargetUsers: [CanTargetToUser],
  FullAccess: [CanTargetToDevice, CanTargetToUser],
}

export function grantsOf(person: Person, data: Data) {
  const ids = [person.id, ...groupIdsOf(person, data)]
  return data.broadcastGrants.all().filter(({ targets }) => targets.some(({ id }) => ids.includes(id)))
}

/** Whether somebody has anything to do with broadcasts, wherever. */
export const sendsBroadcasts = (me: Person, data: Data): boolean =>
  data.locations.all().some(({ id }) => permissionsAt(id, { me, data }).length > 0)

/** Whoever may write to the people of a location finds them, and their groups. */
export const mayWriteTo = (networkId: string, call: Asked): boolean =>
  permissionsAt(networkId, call).includes(CanTargetToUser)

export function insistOnSender({ me, data }: Asked): void {
  if (!sendsBroadcasts(me, data)) throw new Refusal(403, 'You don’t look after broadcasts.')
}

/** Settings, grants and connectors: nobody else even reads them. */
export const onlyForOwners = (operations: Operations): Operations =>
  Object.fromEntries(
    Object.entries(operations).map(([route, operation]): [string, Operation] => [
      route,
      (call) => {
        if (!hasRight(call.me, '#')) throw new Refusal(403, 'Only owners decide this.')
        return operation(call)
      },
    ]),
  )

export const maySeeBroadcast = ({ networkId }: Pick<Broadcast, 'networkId'>, call: Asked): boolean =>
  permissionsAt(networkId, call).length > 0

/** What somebody may do with a broadcast. To stop it, one right at its place is enough: that harms nobody. */
export function operationsOn(broadcast: Broadcast, call: Asked): string[] {
  const { Activate, Deactivate, Enable, Disable, Update, Patch, Delete, Copy } = BroadcastEnums.Operations
  if (!maySeeBroadcast(broadcast, call)) return []
  return mayTarget(broadcast, call)
    ? [Activate, Deactivate, Enable, Disable, Update, Patch, Delete, Copy]
    : [Deactivate]
}

export function insistOnOperation(operation: string, broadcast: Broadcast, call: Asked): void {
  if (!operationsOn(broadcast, call).includes(operation))
    throw new Refusal(403, 'You can’t reach everybody for whom this is.')
}

/** Refuses what somebody has written and may not send. An urgent one stays so, whoever corrects it. */
export function insistOnWritten(written: Broadcast, before: Broadcast | undefined, call: Asked): void {
  const here = permissionsAt(written.networkId, call)
  if (here.length === 0) throw new Refusal(403, 'You can’t send broadcasts at this location.')
  if (!mayTarget(written, call)) throw new Refusal(403, 'You can’t send this to all whom you have chosen.')
  const isNewlyCritical = isCritical(written) && !(before && isCritical(before))
  if (isNewlyCritical && !here.includes(CanCreateCriticalBroadcast))
    throw new Refusal(403, 'You can’t send critical broadcasts at this location.')
}

/** Whether somebody has the right to all whom it reaches, wherever they are. */
function mayTarget(broadcast: Broadcast, call: Asked): boolean {
  const { networkId, deviceTargetConfiguration, userTargetConfiguration } = broadcast
  if (hasRight(call.me, '#')) return true
  const may = (permission: Permission, places: string[]) =>
    [...new Set([networkId, ...places])].every((id) => permissionsAt(id, call).includes(permission))
  const isForDevices = Boolean(deviceTargetConfiguration?.rules?.length)
  const isForPeople = Boolean(userTargetConfiguration?.rules?.length)
  return (
    (!isForDevices ||
      may(
        CanTargetToDevice,
        findDevicesReached(broadcast, call.data).map((device) => device.networkId),
      )) &&
    (!isForPeople ||
      may(
        CanTargetToUser,
        findPeopleReached(broadcast, call.data).map((person) => person.homeNetworkId),
      ))
  )
}
