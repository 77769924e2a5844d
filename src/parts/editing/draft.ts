import { observable, runInAction, toJS } from 'mobx'
import { byField, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { deepCopy } from '~/platform/records'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { isGone } from '~/platform/requests/request-service'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** What somebody makes of a record, until it is saved. Whoever watches it has to be an `observer`. */
export interface Draft<Model extends object> {
  /** For the fields: change(draft.model, { name }). */
  readonly model: Model
  /** As it was read, or saved last. */
  readonly saved: Model
  /** How many fields differ. In a field that holds a list, each item counts. */
  readonly changes: number
  readonly isSaving: boolean
  undo(): void
  /** Takes over how the record is now, after somebody has read it again. What people have changed stays. */
  renew(current: Model): void
  /** What people type meanwhile stays, and so does everything when it fails. */
  save(): Promise<void>
}

interface Options<Model, Answer> {
  /** What people are told in place of the usual. */
  getSuccess?: (answer: Answer) => string
  /** The same, unless the server says why it refused. */
  failure?: string
  /** How the record is now, if the server says so: others may have changed some of it. */
  readAnswer?: (answer: Answer) => Model
}

export function createDraft<Model extends object, Answer = unknown>(
  start: Model,
  send: (change: Change<Model>) => PromiseLike<Answer>,
  { getSuccess, failure, readAnswer }: Options<Model, Answer> = {},
): Draft<Model> {
  const draft = observable({ saved: start, model: observable(deepCopy(start)), isSaving: false }, {}, { deep: false })
  const renew = (current: Model) =>
    runInAction(() => {
      const change = { before: draft.saved, after: toJS(draft.model) }
      draft.saved = current
      draft.model = observable(deepCopy<Model>(repeatChange(current, change, byField())))
    })
  return {
    get model() {
      return draft.model
    },
    get saved() {
      return draft.saved
    },
    get changes() {
      return countChanges(draft.saved, toJS(draft.model))
    },
    get isSaving() {
      return draft.isSaving
    },
    undo: () => runInAction(() => void (draft.model = observable(deepCopy(draft.saved)))),
    renew,
    async save() {
      if (draft.isSaving) return
      runInAction(() => void (draft.isSaving = true))
      const after = toJS(draft.model)
      try {
        const answer = await send({ before: draft.saved, after })
        runInAction(() => void (draft.saved = after))
        if (readAnswer) renew(readAnswer(answer))
        notificationHelper.showSuccess(getSuccess?.(answer))
      } catch (reason) {
        const gone = t('EMPLOYEEAPP.PAGES.ERRORS.NOT_YOURS', 'It is gone, or you may not change it.')
        tellFailure(reason, isGone(reason) ? gone : failure, readSaveFailure)
      }
      runInAction(() => void (draft.isSaving = false))
    },
  }
}

/** How many fields differ, and in those that hold a list how many items. */
export function countChanges<Model extends object>(before: Model, after: Model): number {
  const fields = Object.keys(findChangedFields(before, after)) as (keyof Model)[]
  return fields.reduce((sum, field) => sum + countItems(before[field], after[field]), 0)
}

function countItems(before: unknown, after: unknown): number {
  if (!Array.isArray(before) || !Array.isArray(after)) return 1
  const countMissing = (list: unknown[], other: unknown[]) =>
    list.filter((item) => !other.some((one) => isDeepEqual(one, item))).length
  // One that has changed is missing on both sides, and one that has only moved on none.
  return Math.max(countMissing(before, after), countMissing(after, before), 1)
}
