import { observable, runInAction } from 'mobx'
import { bareId, isGuid } from '~/platform/guids'

/** The records that a workbook names by their ids. Each is read once. */
export function createKnownRecords<Item extends { id: string }>(
  read: (ids: readonly string[]) => PromiseLike<readonly Item[]>,
) {
  const records = observable.map<string, Item | null>([], { deep: false })
  return {
    /** Nothing as long as nobody has asked for it, and null for what isn't there. */
    find: (id: string | undefined): Item | null | undefined => (id ? records.get(bareId(id)) : undefined),

    /** Never rejects: what can't be read now stays unknown. Answers whether all are known. */
    async resolve(ids: readonly (string | undefined)[]): Promise<boolean> {
      const wanted = ids.flatMap((id) => (id && isGuid(id) && !records.has(bareId(id)) ? bareId(id) : []))
      if (wanted.length === 0) return true
      try {
        const found = await read([...new Set(wanted)])
        runInAction(() => {
          wanted.forEach((id) => records.set(id, null))
          found.forEach((record) => records.set(bareId(record.id), record))
        })
        return true
      } catch {
        return false
      }
    },
  }
}
