import { observable, runInAction } from 'mobx'
import { channelEvents } from '~/data/channels/channel-events'
import { latest } from '~/platform/requests/task'

/** Asks for the number beside a tab's name, or whether what it is about is on. */
export type ReadCount = () => PromiseLike<number | boolean>

interface Count {
  /** Nothing before it is known. It stays while it is read again. */
  value?: number | boolean
  hasFailed?: boolean
}

export interface TabCounts {
  get(tab: string): Count
  hasFailed(tabs: readonly string[]): boolean
  /** Asks again for those that didn't come. */
  retry(): void
  /** Reads them, and again whenever a channel or a group changes. Answers how to stop. */
  follow(): () => void
}

/** Each comes by itself, and fails alone. */
export function createTabCounts(readers: Readonly<Record<string, ReadCount>>): TabCounts {
  const counts = observable.map<string, Count>({}, { deep: false })
  const newest = Object.entries(readers).map(([tab, read]) => ({ tab, read: latest(read) }))
  const keep = (tab: string, count: Count) => runInAction(() => counts.set(tab, count))
  const readThose = (isWanted: (tab: string) => boolean) =>
    newest
      .filter(({ tab }) => isWanted(tab))
      .forEach(({ tab, read }) =>
        read().then(
          (value) => keep(tab, { value }),
          // An old number would pass for the new one.
          () => keep(tab, { hasFailed: true }),
        ),
      )

  return {
    get: (tab) => counts.get(tab) ?? {},
    hasFailed: (tabs) => tabs.some((tab) => counts.get(tab)?.hasFailed === true),
    retry: () => readThose((tab) => counts.get(tab)?.hasFailed === true),
    follow() {
      readThose(() => true)
      return channelEvents.subscribe(({ state }) => {
        if (state === 'success') readThose(() => true)
      })
    },
  }
}
