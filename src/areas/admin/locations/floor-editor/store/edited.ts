import { action, computed, observable, runInAction } from 'mobx'
import type { Change } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { isWithoutAnswer } from '~/platform/requests/lost-answers'

/** Where something is stored. */
export interface EditedSource<Value> {
  read(): PromiseLike<Value>
  write(change: Change<Value>): PromiseLike<unknown>
}

/** Something as it is stored, and as somebody has changed it since. Neither record changes in place. */
export interface Edited<Value> {
  readonly stored: Value
  readonly now: Value
  readonly isDirty: boolean
  edit(now: Value): void
  /** Answers whether some of it may be stored all the same, so that it should be read again. */
  discard(): boolean
  /** Begins anew, with something else. */
  reset(stored: Value): void
  /**
   * Takes what was read just now. One's own changes stay on top of it. Where those lie on another picture than what is stored,
   * `carry` brings that there.
   */
  takeOver(stored: Value, carry?: Carry<Value>): void
  /** Everything lies on another picture now, what is stored and what somebody has changed. */
  follow(carry: Carry<Value>): void
  /** Reads again what others may have changed, then stores one's own changes. `settle` hears in between. */
  save(source: EditedSource<Value>, settle?: () => void | Promise<void>): Promise<void>
}

type Carry<Value> = (value: Value) => Value

/**
 * Puts one's own change on what was read just now, and answers both. What was sent before comes along if nobody knows
 * whether it has arrived.
 */
export type Merge<Value> = (read: Value, change: Change<Value>, unsure: Value | undefined) => Change<Value>

export function createEdited<Value>(
  empty: Value,
  merge: Merge<Value>,
  isChanged: (before: Value, after: Value) => boolean,
): Edited<Value> {
  const state = observable({ stored: empty, now: empty, isUnread: false }, {}, { deep: false })
  const isDirty = computed(() => state.isUnread || isChanged(state.stored, state.now))
  let unsure: Value | undefined

  /** What was written has to be read, since the server gives ids and addresses. */
  const set = (stored: Value, now: Value, isUnread = false) =>
    runInAction(() => void Object.assign(state, { stored, now, isUnread }))
  /** At once for whoever watches: what has other ids now may be chosen somewhere. */
  const takeOver = action((read: Value, carry?: Carry<Value>) => {
    const [theirs, earlier] = carry ? [carry(read), carry(state.stored)] : [read, state.stored]
    const { before, after } = merge(theirs, { before: earlier, after: state.now }, unsure)
    unsure = undefined
    set(carry ? read : before, after)
  })
  function reset(stored: Value): void {
    unsure = undefined
    set(stored, stored)
  }

  return {
    get stored() {
      return state.stored
    },
    get now() {
      return state.now
    },
    get isDirty() {
      return isDirty.get()
    },
    edit: (now) => set(state.stored, now, state.isUnread),
    discard() {
      const wasUnsure = unsure !== undefined
      reset(state.stored)
      return wasUnsure
    },
    reset,
    takeOver,
    follow(carry) {
      unsure = unsure && carry(unsure)
      set(carry(state.stored), carry(state.now), state.isUnread)
    },
    async save(source, settle) {
      takeOver(await source.read())
      await settle?.()
      if (!isDirty.get()) return
      const { stored: before, now: after } = state
      unsure = after
      try {
        await source.write({ before, after })
      } catch (failure) {
        if (!isWithoutAnswer(failure)) unsure = undefined
        throw failure
      }
      set(after, state.now, true)
      takeOver(await source.read())
    },
  }
}

/** Whether a record says something else. What is missing is the same as null. */
export const isRecordChanged = <Model extends object>(before: Model, after: Model): boolean =>
  before !== after &&
  (Object.keys(after) as (keyof Model)[]).some((name) => !isDeepEqual(before[name] ?? null, after[name] ?? null))
