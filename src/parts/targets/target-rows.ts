import { describeTarget } from '~/data/targets/labels'
import type { TargetSource } from '~/data/targets/target'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import type { DeviceRow, UserRow } from '../records/record-columns'
import type { PickedDevice, PickedUser } from './dialogs'

const { ResourceType: kinds } = RAZEnums

export type PickedDeviceRow = DeviceRow & PickedDevice
export type PickedUserRow = UserRow & PickedUser

interface Named {
  id: string
  name: string
}

/** A display, a group of them or a location in a list, made of its record. */
export const deviceRow = (type: ResourceType | undefined, source: Named & TargetSource): PickedDeviceRow => ({
  id: source.id,
  name: source.name,
  type,
  resourceType: type,
  targetType: type === kinds.Network ? 'Network' : undefined,
  icon: { type: source.deviceType ?? 'devicegroup' },
  descLabel: describeTarget(source),
  source,
})

/** Somebody in a list, or a user group. */
export const userRow = (
  type: ResourceType,
  { id, name, email, thumbnail }: Named & { email?: string; thumbnail?: string | null },
  sourceItem: TargetSource | null | undefined,
): PickedUserRow => ({
  id,
  name,
  email,
  type,
  resourceType: type,
  icon: type === kinds.User ? { name, thumbnail } : null,
  descLabel: describeTarget(sourceItem) ?? email,
  sourceItem,
})
