import { observable, runInAction } from 'mobx'
import { deepCopy, isRecord } from '~/platform/records'
import { findFault } from './check-field'
import { type FieldAnswer, type FormField, listIn, pickedRecordIn } from './form-field'
import { isPeoplePicker, prepareFields, preparePicker } from './prepare-fields'

export interface FormReport {
  value: FormField[]
  /** True until people have left a field; `check` says how things really stand. */
  isValid: boolean
}

export type FormStore = ReturnType<typeof createFormStore>

/** A form while it is filled in. It works on copies: the host's fields stay as they are. */
export function createFormStore(fields: readonly FormField[], isReadOnly: boolean) {
  const form = observable({
    inputs: prepareFields(fields, isReadOnly),
    /** People have been in the form. */
    isDirty: false,
    /** The ids of fields that people have left. */
    seen: [] as string[],
    /** The host has asked for the errors, since people want to go on. */
    isChecked: false,
    /** What the server had against answers, by the ids of their fields. It holds until somebody changes them. */
    refusals: {} as Record<string, string>,

    /** The service whose menus a menu field offers. */
    get serviceId(): string | undefined {
      const service = form.inputs.find(({ id }) => id === 'service') ?? form.inputs.find(isServiceField)
      return pickedRecordIn(listIn(service?.model?.value)[0])?.id
    },

    /** Marks every field in error, and answers whether there is any. */
    check(): boolean {
      runInAction(() => {
        for (const input of form.inputs) input.errorMsg = findFault(input) ?? form.refusals[input.id]
      })
      return form.inputs.some(({ errorMsg }) => errorMsg)
    },
    checkForHost(): boolean {
      runInAction(() => {
        form.isChecked = true
        for (const input of form.inputs) input.showLockError = false
      })
      return form.check()
    },

    refuse(id: string, reason: string): void {
      runInAction(() => {
        form.refusals[id] = reason
      })
      form.checkForHost()
    },

    change(input: FormField, answer: Omit<FieldAnswer, 'id'>): void {
      runInAction(() => {
        const before = form.serviceId
        input.model = { ...input.model, id: input.id, ...answer }
        input.showLockError = false
        delete form.refusals[input.id]
        if (form.isDirty || input.errorMsg) input.errorMsg = findFault(input)
        if (isServiceField(input) && form.serviceId !== before) clearMenus()
      })
    },
    leave(input: FormField): void {
      runInAction(() => {
        form.isDirty = true
        if (!form.seen.includes(input.id)) form.seen.push(input.id)
      })
      form.check()
    },

    /** Answers whether the lock has changed: a question that needs an answer isn't locked without a right one. */
    toggleLock(input: FormField): boolean {
      form.check()
      const isRefused = Boolean(input.isRequired && input.errorMsg && !input.locked)
      runInAction(() => {
        input.showLockError = isRefused
        if (isRefused) return
        input.locked = !input.locked
        input.readOnly = input.locked
        form.inputs.filter(isPeoplePicker).forEach(preparePicker)
      })
      return !isRefused
    },

    report(): FormReport {
      const isValid = !form.isDirty || !form.check()
      return { value: form.inputs.map(copyForHost), isValid }
    },
  })

  /** The menus belonged to another service. */
  function clearMenus() {
    for (const { type, model } of form.inputs) if (type === 'ResourceMenu' && model) model.value = null
  }
  return form
}

const isServiceField = ({ type }: FormField) => type === 'ResourceService'

/** Hosts get the paths of uploaded files, without those that are still on their way. */
function copyForHost(input: FormField): FormField {
  const field = deepCopy(input)
  if (field.type !== 'FileUpload' || !field.model) return field
  const paths = listIn(field.model.value).map((file) => (isRecord(file) ? file.path : undefined))
  field.model.value = paths.filter(Boolean)
  return field
}
