import { resourceTagType } from '~/data/publishing/labels'
import { keyOfTarget, type PublishTarget } from '~/data/publishing/publish-to'
import type { Permission, ServerPermission } from '~/data/users/permission'
import { permissionMapper } from '~/data/users/permission-mapper'
import { byItem, type Change, repeatChange } from '~/platform/changes'
import type { Address } from '~/platform/requests/address'
import { largestPage, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'

/** All of them, since whoever changes one sends the whole list. */
export const readTargets = (list: Address): Task<ListPage<PublishTarget>> =>
  serviceUtils.getAllItemsPaged((criteria: Criteria) => readPage<PublishTarget>(list, criteria), {
    limit: largestPage,
  })

/** All of them, for the same reason. */
export const readPermissions = (list: Address, chosen?: Criteria): Task<ListPage<Permission>> =>
  serviceUtils.getAllItemsPaged(
    (criteria: Criteria) => readPage<ServerPermission, Permission>(list, criteria, permissionMapper.mapPermission),
    { limit: largestPage, ...chosen },
  )

/** The targets as they are now, with what somebody has changed. It takes the place of the whole list. */
export function repeatTargetChange({ items, size }: ListPage<PublishTarget>, change: Change<readonly PublishTarget[]>) {
  if (size > items.length) throw new Error('Saving a part of the list would drop the others.')
  return repeatChange(items, change, byItem(keyOfTarget)).map(writeTarget)
}

/** Servers take the id under both names. Where a target was inherited from, they find out themselves. */
const writeTarget = ({ targetId, targetType, name }: PublishTarget) => ({ id: targetId, targetId, targetType, name })

/**
 * The record's own permissions as they are now, with what somebody has changed. Inherited ones aren't saved here.
 * Somebody can have several, such as one to look and one to edit: each comes and goes by itself.
 */
export function repeatPermissionChange(
  current: readonly Permission[],
  { before, after }: Change<readonly Permission[]>,
): readonly Permission[] {
  const own = (permissions: readonly Permission[]) =>
    permissions
      .filter(({ readOnly }) => !readOnly)
      .map(({ entitledTo, entitledToId, name, action }) => ({ entitledTo, entitledToId, name, action }))
  return repeatChange(
    own(current),
    { before: own(before), after: own(after) },
    byItem(({ entitledTo, entitledToId, action }) => `${resourceTagType(entitledTo)} ${entitledToId} ${action}`),
  )
}
