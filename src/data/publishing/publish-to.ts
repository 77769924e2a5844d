import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { isEmpty, isGuid } from '~/platform/guids'
import { deepCopy } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'

/** Whom or what a channel is published to. */
export interface PublishTarget {
  targetId?: string | number | null
  /** The publishing directory has names for these numbers. Two targets are the same when both kind and id are. */
  targetType: ResourceType
  name?: string
}

/** Copies of a channel's targets, with names for those that stand for everybody, and the most general ones first. */
export const publishTo = ({ publishTo: targets }: { publishTo?: readonly PublishTarget[] | null }) =>
  (targets ?? [])
    .map((target) => ({ ...deepCopy(target), ...describe(target) }))
    .toSorted((one, other) => one.publishOrder - other.publishOrder)

function describe({ targetType, targetId }: PublishTarget): { publishOrder: number; name?: string } {
  const { Portal, Account, User, Device, Network, UserGroup, DeviceGroup } = RAZEnums.ResourceType
  const me = authorizationService.getCurrentUser()
  const is = (id: string | number | undefined) => id !== undefined && String(id) === String(targetId)

  if (targetType === Portal) return { publishOrder: 0, name: 'Public' }
  if (targetType === Account && is(me?.accountId)) return { publishOrder: 1, name: 'My Organization' }
  if (targetType === User && is(me?.id)) return { publishOrder: 2 }
  if (targetType === User && isTargetIdForAll(targetId)) return { publishOrder: 3, name: 'All Users' }
  if (targetType === Device && isTargetIdForAll(targetId)) return { publishOrder: 4, name: 'All displays' }
  const place = [Network, UserGroup, DeviceGroup, User].findIndex((type) => type === targetType)
  return { publishOrder: place < 0 ? 9 : 5 + place }
}

export const isAllUsers = ({ targetType, targetId }: PublishTarget): boolean =>
  targetType === RAZEnums.ResourceType.User && isTargetIdForAll(targetId)

/** The same for two entries that stand for the same: in kind, too, since the people of a place and its displays share one id. */
export const keyOfTarget = ({ targetType, targetId }: PublishTarget): string =>
  `${targetType} ${isTargetIdForAll(targetId) ? allId : targetId}`

export const allId = -1

/** Servers write "everybody" as no id, as an empty one, or as a number that is no id. */
export function isTargetIdForAll(id: PublishTarget['targetId']): boolean {
  if (isEmpty(id)) return true
  return !isGuid(String(id)) && /^[+-]?\d+$/.test(String(id)) && Number(id) <= 0
}
