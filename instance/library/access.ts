import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import type { Stored, Table } from '../core/table'

interface InLibrary {
  libraryId: string
}

/** What somebody may do in a library: "rw", "r", or nothing at all. */
export const permissionOn = (libraryId: string, { me }: Pick<Call, 'me'>): string | undefined =>
  ['rw', 'r'].find((letters) => hasRight(me, `libraries.library.${libraryId}.${letters}`))

/** For collections whose records lie in libraries. */
export const asInLibrary = {
  maySee: ({ libraryId }: InLibrary, call: Call) => permissionOn(libraryId, call) !== undefined,
  mayChange: ({ libraryId }: InLibrary, call: Call) => permissionOn(libraryId, call) === 'rw',
}

/** The same record, if this person may change it. */
export function toChange<Item extends InLibrary>(item: Item, call: Call): Item {
  if (!asInLibrary.mayChange(item, call)) throw new Refusal(403)
  return item
}

/** All or none. */
export const removeAll = <Item extends InLibrary & Stored>(ids: string[], table: Table<Item>, call: Call): void =>
  ids.map((id) => toChange(table.get(id), call)).forEach(({ id }) => table.remove(id))
