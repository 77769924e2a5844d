import { describe, expect, test } from 'vitest'
import { findFault } from './check-field'
import type { FieldAnswer, FieldType, FormField } from './form-field'
import { createFormStore } from './form-store'
import { prepareFields } from './prepare-fields'

const ask = (type: FieldType, value: unknown, more: Partial<FormField> = {}): FormField => ({
  id: type,
  type,
  model: { id: type, value },
  ...more,
})
const first = ({ inputs }: ReturnType<typeof createFormStore>): FormField => inputs[0] ?? { id: '' }

test('works out what each control is told', () => {
  const prepare = (field: FormField, isReadOnly = false) => prepareFields([field], isReadOnly)[0]
  const upload = (maxFiles: number) => prepare({ id: 'a', type: 'FileUpload', options: { maxFiles } })

  expect(prepare({ id: 'a' })).toEqual({ id: 'a', model: { id: 'a', value: null } })
  expect(prepare({ id: 'a', type: 'Multiselect' })?.options?.selectedTextFormat).toBe('count > 3')
  expect(prepare(ask('Multiselect', [], { options: { maxDisplay: 5 } }))?.options?.selectedTextFormat).toBe('count > 5')
  expect(prepare(ask('UserDropdown', null, { options: { allowEmptyValue: null } }), true)?.inputOptions).toMatchObject({
    allowEmptyValue: true,
    allowCustomValues: false,
    disabled: true,
  })
  expect(upload(1)?.inputOptions).toMatchObject({ dropText: 'Drop file here', browseText: 'or select file' })
  expect(upload(2)?.inputOptions).toMatchObject({ dropText: 'Drop files here', browseText: 'or select files' })
})

const isRequired = true
const address = { addressLine1: 'Quay 4', city: 'Pellandry', state: 'Harbour', zipcode: '2040', country: 'Portugal' }

describe('an answer', () => {
  test.each<
    [type: FieldType, wrong: unknown, right: unknown, more?: Partial<FormField>, answer?: Partial<FieldAnswer>]
  >([
    ['TextBox', '  ', 'Maya', { isRequired }],
    ['TextBox', 'PE', 'PE2040', { options: { regex: '^PE\\d+$' } }],
    ['TextBox', null, 'PE', { isRequired, options: { regex: '(' } }],
    ['Number', 0, 4, { isRequired }],
    ['ToggleButton', false, true, { isRequired }],
    ['Checkboxes', [], ['a'], { isRequired }],
    ['RadioButtons', null, 'other', { isRequired }, { customValue: 'In a ring' }],
    ['Email', 'maya@', 'maya@pellandry.example'],
    ['PhoneNumber', '+35', '351912345678'],
    ['Address', { city: 'Pellandry' }, address],
    ['Address', {}, address, { isRequired }],
    ['UserDropdown', {}, { id: 'maya' }, { isRequired }],
    ['DateRange', { startDate: new Date(2027, 4, 9), endDate: new Date(2027, 4, 8) }, {}],
    ['PresetDateRange', { pattern: 'next1day:currentday' }, { pattern: 'lastweek' }, { isRequired }],
    ['FileUpload', [{}, {}], [{}], { validationOptions: { maxfiles: 1 } }],
    ['FileUpload', [{ size: 2000 }], [{ size: 10 }], { validationOptions: { maxFileSize: 1000 } }],
  ])('%s: %j is refused, %j is taken', (type, wrong, right, more, answer) => {
    expect(findFault(ask(type, wrong, more))).toBeTruthy()
    const field = ask(type, right, more)
    expect(findFault({ ...field, model: { id: type, ...field.model, ...answer } })).toBeUndefined()
  })

  test.each<FieldType>(['ResourceDropdown', 'ResourceCheckpoint'])(
    'to a question of the kind %s isn’t waited for',
    (type) => expect(findFault(ask(type, null, { isRequired }))).toBeUndefined(),
  )
})

test('says how things stand once people have left a field', () => {
  const form = createFormStore([ask('TextBox', ''), ask('Email', null, { isRequired })], false)
  form.change(first(form), { value: 'Maya' })
  expect(form.report().isValid).toBe(true)
  form.leave(first(form))
  expect(form.report()).toMatchObject({ isValid: false, value: [{ model: { value: 'Maya' } }, {}] })
})

test('locks a required field only with a right answer', () => {
  const form = createFormStore([ask('UserDropdown', null, { isRequired })], false)
  expect(form.toggleLock(first(form))).toBe(false)
  expect(first(form)).toMatchObject({ showLockError: true })

  form.change(first(form), { value: { id: 'maya' } })
  form.toggleLock(first(form))
  expect(first(form)).toMatchObject({
    locked: true,
    readOnly: true,
    showLockError: false,
    inputOptions: { disabled: true },
  })
  form.toggleLock(first(form))
  expect(first(form)).toMatchObject({ locked: false, readOnly: false, inputOptions: { disabled: false } })
})

test('hands over the paths of files, and drops the menu of another service', () => {
  const files = createFormStore([ask('FileUpload', [{ path: '/a.pdf' }, { name: 'on its way' }])], false)
  expect(files.report().value[0]?.model?.value).toEqual(['/a.pdf'])

  const form = createFormStore(
    [ask('ResourceService', [{ id: 'kitchen' }]), ask('ResourceMenu', [{ id: 'lunch' }])],
    false,
  )
  form.change(first(form), { value: [{ id: 'stage' }] })
  expect(form.inputs[1]?.model?.value).toBeNull()
})
