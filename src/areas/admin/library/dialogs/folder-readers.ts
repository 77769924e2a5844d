import type { FolderPermission } from '~/data/library/library'
import type { PickedUser } from '~/parts/targets/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'

/** Somebody with whom a folder is shared, or a group of people. */
export interface Reader {
  id: string
  name: string
  isGroup: boolean
  permission: 'r' | 'rw'
}

const { User, UserGroup } = RAZEnums.ResourceType

export const readerOf = ({ targetId, targetType, permission, user, userGroup }: FolderPermission): Reader => ({
  id: targetId,
  name: user?.name ?? userGroup?.name ?? '',
  isGroup: targetType === groupType,
  permission: permission.includes('w') ? 'rw' : 'r',
})

/** As the picker for people and groups knows them. */
export const pickedOf = ({ id, name, isGroup }: Reader): PickedUser => {
  const type = isGroup ? UserGroup : User
  return { id, name, type, resourceType: type }
}

/** Those who were there before keep their rights; the others can view. */
export const readersOf = (picked: readonly PickedUser[], before: readonly Reader[]): Reader[] =>
  picked.map(
    ({ id, name, resourceType }) =>
      before.find((reader) => reader.id === id) ?? { id, name, isGroup: resourceType === UserGroup, permission: 'r' },
  )

/** What the server has to hear. */
export function findReaderChanges(
  before: readonly FolderPermission[],
  after: readonly Reader[],
): { action: 'remove' | 'edit'; target: FolderPermission }[] {
  const removed = before.filter(({ targetId }) => !after.some(({ id }) => id === targetId))
  const edited = after.filter(({ id, permission }) => {
    const present = before.find(({ targetId }) => targetId === id)
    return !present || readerOf(present).permission !== permission
  })
  return [
    ...removed.map((target) => ({ action: 'remove' as const, target })),
    ...edited.map(({ id, isGroup, permission }) => ({
      action: 'edit' as const,
      target: { targetId: id, targetType: isGroup ? groupType : 'User', permission },
    })),
  ]
}

const groupType = 'UserGroup'
