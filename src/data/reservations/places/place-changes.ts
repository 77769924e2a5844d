import { emptyGuid } from '~/platform/guids'
import { byField, byItem, findChangedFields, type Join, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import type { CheckpointTrigger, ReservationRule, RuleValue } from '../rules/reservation-rule'
import type { Facility, PlacePermission, Resource } from './resource'
import type { ResourceChange } from './resource-administration-client'

/** A place as an editor has read it, and as somebody wants it. */
export interface PlaceEdit {
  before: Resource
  after: Resource
}

/**
 * What has to be sent to make of a place, as it is now, what somebody wants of it: only their own changes, and nothing that is
 * so already. Rules, people and facilities stay apart, so two can change different ones at the same time.
 */
export function findPlaceChanges(current: Resource, { before, after }: PlaceEdit): ResourceChange {
  const [now, read, wanted] = [current, before, after].map(pickSettable) as [Settable, Settable, Settable]
  const changed = findChangedFields(now, repeatChange(now, { before: read, after: wanted }, joinPlace))
  return Object.fromEntries(Object.entries(changed).map(([name, value]) => [name, write(name, value)]))
}

type Settable = Partial<Pick<Resource, (typeof settable)[number]>>

/** Everything else is worked out by the server, or belongs to the maps. */
const settable = [
  'name',
  'description',
  'type',
  'subType',
  'status',
  'capacity',
  'isReservable',
  'networkId',
  'floorId',
  'facilities',
  'reservationRules',
  'officeHourConfiguration',
  'defaultSensitivity',
  'qrCodeSettings',
  'qrCodeResourcesSettings',
  'accessControlPermissionSetting',
  'accessControlPermissions',
  'managementPermissionSetting',
  'managementPermissions',
  'provider',
  'providerCalendar',
] as const

const pickSettable = (place: Resource): Settable => {
  const people = (permissions: readonly PlacePermission[] | undefined) => permissions?.map(writePermission)
  return {
    ...Object.fromEntries(settable.map((name) => [name, place[name]])),
    accessControlPermissions: people(place.accessControlPermissions),
    managementPermissions: people(place.managementPermissions),
  }
}

const writePermission = ({ name, targetId, targetType }: PlacePermission): PlacePermission => ({
  name,
  targetId,
  targetType,
})

/** What is emptied has to be said: what is missing stays as it is. */
function write(name: string, value: unknown): unknown {
  if (value !== undefined) return value
  return name === 'floorId' || name === 'networkId' ? emptyGuid() : null
}

const byId = ({ id }: { id: string }) => id

const asAWhole = <Value>({ theirs, before, mine }: Parameters<Join<Value>>[0]): Value | undefined =>
  isDeepEqual(before, mine) ? theirs : mine

/** Approvers are people. What else a rule says belongs together. */
const joinValue: Join<RuleValue> = (sides, onClash) =>
  sides.mine?.approvers ? byField<RuleValue>({ approvers: byItem(byId) })(sides, onClash) : asAWhole(sides)

const joinFieldsOfRule = byField<ReservationRule>({
  value: joinValue,
  targets: byItem(byId),
  triggers: byItem<CheckpointTrigger>(byId),
})

/** Half of one type and half of another is none. */
const joinRule: Join<ReservationRule> = (sides, onClash) =>
  sides.theirs?.type === sides.mine?.type ? joinFieldsOfRule(sides, onClash) : asAWhole(sides)

const joinPermissions = byItem<PlacePermission>(({ targetId, targetType = '' }) => `${targetType} ${targetId}`)

const joinPlace = byField<Settable>({
  reservationRules: byItem(byId, joinRule),
  facilities: byItem<Facility>(({ type }) => type.toLowerCase()),
  accessControlPermissions: joinPermissions,
  managementPermissions: joinPermissions,
})
