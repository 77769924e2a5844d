import type { FolderPermission } from '~/data/library/library'
import { type Reader, readerOf } from '~/parts/users/readers'

/** What the server has to hear of those with whom a folder is shared. */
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
    ...edited.map(({ id, type, permission }) => ({
      action: 'edit' as const,
      target: { targetId: id, targetType: type, permission },
    })),
  ]
}
