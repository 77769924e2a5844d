import type { Stored } from './table'

/** The ids of a record and of all above it, up to the top one. */
export function withAllAbove(
  id: string | undefined,
  table: { find(id: string | undefined): (Pick<Stored, 'id'> & { parentId?: string | null }) | undefined },
): string[] {
  const record = table.find(id)
  return record ? [record.id, ...withAllAbove(record.parentId ?? undefined, table)] : []
}
