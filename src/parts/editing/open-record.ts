import { observable, runInAction } from 'mobx'
import { isGone } from '~/platform/requests/request-service'
import { latest, type Task } from '~/platform/requests/task'

/** A record that a page is about. */
export interface OpenRecord<Item> {
  /** As it was last read: a new one each time, so whoever edits it keeps a copy. */
  readonly item: Item | undefined
  /** Why it couldn't be read the last time. The one before stays. */
  readonly failure: unknown
  /** Settles once it is here, or has failed. */
  read(): Promise<void>
  /** Reads it, and again whenever somebody changes it in this client. Answers how to stop. */
  follow(): () => void
}

export function createOpenRecord<Item>(
  read: () => Task<Item | null>,
  /** Calls its callback whenever the record has changed. Answers how to stop. */
  watch: (onChange: () => void) => () => void,
): OpenRecord<Item> {
  const state = observable.object<{ item?: Item; failure?: unknown }>(
    { item: undefined, failure: undefined },
    {},
    { deep: false },
  )
  const readNewest = latest(read)
  const record: OpenRecord<Item> = {
    get item() {
      return state.item
    },
    get failure() {
      return state.failure
    },
    read: () =>
      readNewest().then(
        (item) =>
          runInAction(() => {
            state.item = item ?? state.item
            state.failure = item ? undefined : notThere
          }),
        (failure: unknown) => runInAction(() => void (state.failure = failure ?? notThere)),
      ),
    follow() {
      void record.read()
      return watch(() => void record.read())
    },
  }
  return record
}

/** Servers also answer so for what they don't have. */
const notThere = 'not there'

/** Whether a record isn't there for this person, or not any more. */
export const isMissing = (failure: unknown): boolean => failure === notThere || isGone(failure)
