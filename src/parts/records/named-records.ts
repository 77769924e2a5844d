import { observable, runInAction } from 'mobx'
import { useEffect } from 'react'
import { waitForLine } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'

interface NamedRecord {
  id: string
  name: string
}

/**
 * Records that are kept by their ids alone, such as in an address. Each is read once, as soon as something shows its name:
 *
 *     const people = createNamedRecords(findPerson)
 *     const authors = people.useNamed(authorIds)
 */
export function createNamedRecords<Item extends NamedRecord>(read: (id: string) => PromiseLike<Item>) {
  const known = observable.map<string, Item | null>([], { deep: false })
  const asked = new Set<string>()

  const readOnce = (id: string): void => {
    if (asked.has(id)) return
    asked.add(id)
    waitForLine(() => read(id)).then(
      (item) => runInAction(() => known.set(id, item)),
      () => runInAction(() => known.set(id, null)),
    )
  }
  return {
    /** For observers. Until a name is known, dots stand for it. */
    useNamed(ids: readonly string[]): (Item | NamedRecord)[] {
      useEffect(() => ids.forEach(readOnce), [ids])
      return ids.map((id) => {
        const item = known.get(id)
        return item ?? { id, name: item === null ? t('COMMON.LABELS.UNKNOWN_NAME', 'Not there anymore') : '…' }
      })
    },

    /** People have just chosen these, so nobody has to read them. */
    keep: (items: readonly Item[]): void =>
      runInAction(() =>
        items.forEach((item) => {
          asked.add(item.id)
          known.set(item.id, item)
        }),
      ),
  }
}
