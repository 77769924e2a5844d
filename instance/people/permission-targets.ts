import type { SentPermissionTarget } from '~/data/users/permission-target'
import type { Call } from '../core/service'
import { showUserGroup } from '../user-groups/user-groups'
import { showUser } from './users'

/** Who has been given a right, with their records. Whoever has left has none. */
export const showPermissionTargets = (
  targets: readonly Pick<SentPermissionTarget, 'id' | 'type'>[],
  call: Call,
): SentPermissionTarget[] =>
  targets.map((target) => {
    const [person, group] = [call.data.people.find(target.id), call.data.userGroups.find(target.id)]
    return {
      ...target,
      ...(person && { user: showUser(person, call) }),
      ...(group && { userGroup: showUserGroup(group, call) }),
    }
  })
