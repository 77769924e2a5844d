import type { FolderPermission } from '~/data/library/library'
import type { PickedUser } from '~/parts/targets/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'

/** Somebody who may use what lies in a folder or library, or a group of people. */
export interface Reader {
  id: string
  name: string
  /** "Account" stands for everybody in the organisation. */
  type: 'User' | 'UserGroup' | 'Account'
  permission: 'r' | 'rw'
}

const { User, UserGroup } = RAZEnums.ResourceType

export const readerOf = ({
  targetId,
  targetType,
  targetName = '',
  permission,
  user,
  userGroup,
}: FolderPermission & { targetName?: string }): Reader => ({
  id: targetId,
  name: user?.name ?? userGroup?.name ?? targetName,
  type: targetType === 'UserGroup' || targetType === 'Account' ? targetType : 'User',
  permission: permission.includes('w') ? 'rw' : 'r',
})

/** As the picker for people and groups knows them. It knows nothing of everybody. */
export const pickedOf = (readers: readonly Reader[]): PickedUser[] =>
  readers
    .filter((reader) => reader.type !== 'Account')
    .map(({ id, name, type }) => {
      const resourceType = type === 'UserGroup' ? UserGroup : User
      return { id, name, type: resourceType, resourceType }
    })

/** Those who were there before keep their rights; the others can view. */
export const readersOf = (picked: readonly PickedUser[], before: readonly Reader[]): Reader[] => [
  ...before.filter(({ type }) => type === 'Account'),
  ...picked.map(
    ({ id, name, resourceType }): Reader =>
      before.find((reader) => reader.id === id) ?? {
        id,
        name,
        type: resourceType === UserGroup ? 'UserGroup' : 'User',
        permission: 'r',
      },
  ),
]
