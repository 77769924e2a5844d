import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Data } from '../core/data'
import type { Folder } from './content'

/** A folder with those around it, from the inside out. Empty at the top of a library. */
export function pathTo(id: string | null | undefined, data: Data): Folder[] {
  const folder = data.folders.find(id ?? undefined)
  return folder ? [folder, ...pathTo(folder.parentId, data)] : []
}

/** Clients write the top of a library in many ways. */
export const readFolderId = (id: string | number | null | undefined): string | null =>
  !id || id === '0' || id === RAZEnums.Guid.Empty ? null : String(id)

/** The ids of folders and of all that lie in them, at any depth. */
export function withFoldersBelow(ids: readonly string[], data: Data): Set<string> {
  const inside = data.folders.all().filter(({ id }) => pathTo(id, data).some((folder) => ids.includes(folder.id)))
  return new Set(inside.map(({ id }) => id))
}
