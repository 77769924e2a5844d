/*
 * Tries out the helpers behind the visitor forms: importing and exporting spreadsheets, finding
 * people by address, and turning form fields into answers and back. The browser's file dialogs and
 * downloads are replaced, so a file that is saved lands in `saved` and can be read again or handed
 * to `choose`. The tests for lookup and export start an instance with their own people and visits,
 * while those for form fields work on plain objects.
 */
import { beforeEach, expect, test } from 'vitest'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { excelToJson } from '~/platform/files/imports'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations } from '~/testing/people'
import { eaVisitorsTypesHelper } from './ea-visitors-types-helper'
import { exportInvites } from './visit-export'
import { getIncompleteRequiredFields, takeVisitorChanges, toAddressString } from './visitor-form'
import { visitorsApiService } from './visitors-api-service'
import { visitorsHelper } from './visitors-helper'

/**
 * Holds the last file for which an object URL was made. It is not emptied between tests, so a test
 * has to save something before it reads it.
 */
let saved = new Blob()
beforeEach(() => {
  URL.createObjectURL = (file: Blob) => {
    saved = file
    return '#'
  }
  URL.revokeObjectURL = () => {}
  eaVisitorsTypesHelper.updateVisitorTypeEnum(null)
})

/** Somebody chooses this file as soon as they are asked for one. */
function choose(file?: File): void {
  // A `function` is needed because `this` has to be the input that was clicked. The replacement
  // sits on the prototype and stays until the next `choose`, which is why each attempt to open a
  // file has its own call before it.
  HTMLInputElement.prototype.click = function () {
    if (file) Object.defineProperty(this, 'files', { value: [file] })
    this.dispatchEvent(new Event(file ? 'change' : 'cancel'))
  }
}

test('a template that nobody has filled in is no list of visitors', async () => {
  await visitorsHelper.generateImportTemplate()
  // Blank cells are asked for as empty texts, so the line below can be compared with all four of
  // its columns.
  const lines = await excelToJson(saved, { defval: '' })
  expect(lines).toHaveLength(6)
  expect(lines[4]).toEqual({ Email: '', FirstName: '', LastName: '', VisitorType: 'New hire' })
  choose(new File([saved], 'visitors.xlsx'))
  // The template's lines carry a visitor type but no name or address, so none of them counts as a
  // visitor.
  expect(await visitorsHelper.openImportFileBrowser()).toEqual({ isValid: false, visitors: [] })

  // The ending is right but the content can't be read as a list, which gives an invalid result. A
  // wrong ending rejects with a message instead, and closing the dialog gives undefined and a
  // toast.
  choose(new File(['no spreadsheet'], 'visitors.xlsx'))
  expect(await visitorsHelper.openImportFileBrowser()).toEqual({ isValid: false, visitors: [] })
  choose(new File(['%PDF'], 'visitors.pdf'))
  await expect(visitorsHelper.openImportFileBrowser()).rejects.toBe(
    'visitors.pdf can’t be taken. Choose a file that ends in .xlsx.',
  )
  choose()
  expect(await visitorsHelper.openImportFileBrowser()).toBeUndefined()
  expect(toasts.at(-1)?.message).toContain('No files are selected')
})

test('lists of visitors are read as people fill them in', () => {
  const line = { Email: '', FirstName: '', LastName: '', VisitorType: '' }
  // The address loses its spaces, the type is matched whatever its case, the number 7 becomes the
  // text "7", and the unknown column Notes is dropped. The third line has a type but nobody to go
  // with it, so it is left out without making the list invalid.
  const lines = [
    { ...line, Email: ' ann@larkfield.example ', VisitorType: 'CONTRACTOR' },
    { ...line, FirstName: 'April', LastName: 7, VisitorType: 'newhire', Notes: 'vegan' },
    { ...line, VisitorType: 'Guest' },
  ]
  expect(visitorsHelper.processVisitorImport(lines)).toEqual({
    isValid: true,
    visitors: [
      { user: { email: 'ann@larkfield.example' }, firstName: '', lastName: '', visitorType: 'Contractor' },
      { user: undefined, firstName: 'April', lastName: '7', visitorType: 'NewHire' },
    ],
  })
  expect(visitorsHelper.processVisitorImport([{ Name: 'Ann' }]).isValid).toBe(false)
})

test('an address leads to whoever has it, and says when another host has invited them', async () => {
  // Joann's address ends with the whole of Ann's, so a search that accepts a part of an address
  // could return the wrong person.
  const [joann, ann, ben] = ['Joann', 'Ann', 'Ben'].map((firstName) =>
    visitor({ firstName, lastName: 'Larkfield', email: `${firstName.toLowerCase()}@larkfield.example` }),
  ) as [ReturnType<typeof visitor>, ReturnType<typeof visitor>, ReturnType<typeof visitor>]
  const { network } = await startInstance({
    as: jonas,
    people: [hannah],
    locations,
    visitors: [joann, ann, ben],
    visits: [
      visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [joann.id, ann.id] }),
      visit({ hostId: hannah.id, resourceId: harbourHouse.id, visitorIds: [ben.id] }),
    ],
  })
  // `skip` is handed on as the second argument. With it, Ben, whom Hannah has invited, is reported
  // as an unknown address instead of being returned with the banner.
  const find = (value: string, skip?: boolean) => visitorsHelper.populateAttendeeFromDirectory({ value }, skip)
  expect(await find('ANN@larkfield.example')).toMatchObject({
    validatedAttendee: { firstName: 'Ann', visitorId: ann.id, showHostPrivacyBanner: false },
  })
  expect(await find('ben@larkfield.example')).toMatchObject({
    validatedAttendee: { firstName: 'Ben', showHostPrivacyBanner: true },
  })
  const unknown = { emailDoesNotExist: true }
  expect(await find('ben@larkfield.example', true)).toEqual(unknown)
  expect(await find('Ben')).toEqual(unknown)
  // A failed request gives the same answer as an unknown address, so callers of the lookup don't
  // see an error here.
  network.isDown = true
  expect(await find('ben@larkfield.example')).toEqual(unknown)
  expect(await visitorsHelper.populateAttendeeFromDirectory(null)).toBeUndefined()
})

test('only what somebody has changed is sent, and what they took back as an empty text', () => {
  // Builds a form field as the helpers expect it, with the answer in `model.value`. `more` adds a
  // type and options where the answer depends on them.
  const field = (id: string, value: unknown, more: object = {}) => ({ id, model: { id, value }, ...more })
  const food = { type: 'RadioButtons', options: { items: [{ value: 'Vegan' }] } }
  const before = [
    field('firstName', 'Ida'),
    field('email', undefined),
    field('photoContentUrl', { photoContentId: 'p', photoContentUrl: 'old.png' }),
    field('car', true),
    field('badge', null),
    field('company', 'Berg'),
    field('food', 'Vegan', food),
    field('seats', 2),
  ]
  expect(takeVisitorChanges(before, before)).toEqual({})
  // An email that goes from undefined to an empty text is no change, and neither is the badge that
  // stays null. False and 0 are real answers and must be sent, while the photo that was taken away
  // becomes an empty text.
  const after = [
    field('firstName', 'Ida Maria'),
    field('email', ''),
    field('photoContentUrl', null),
    field('car', false),
    field('badge', null),
    field('company', ''),
    { ...field('food', 'other', food), model: { id: 'food', value: 'other', customValue: 'No nuts' } },
    field('seats', 0),
  ]
  // Names and the photo stand at the top of the change, and the account's own questions go into
  // `customFields` by their id.
  expect(takeVisitorChanges(before, after)).toEqual({
    firstName: 'Ida Maria',
    photoContentUrl: '',
    customFields: [
      { id: 'car', value: false },
      { id: 'company', value: '' },
      { id: 'food', value: 'No nuts' },
      { id: 'seats', value: 0 },
    ],
  })
})

// An answer that is not among the options is kept in the model as "other", with its text in
// `customValue`. In a list just that entry is replaced, so Vegan stays as it is. A text box has
// nothing to choose from and keeps the text as its value.
test.each([
  ['RadioButtons', 'Vegan', { value: 'Vegan' }],
  ['RadioButtons', 'No nuts', { value: 'other', customValue: 'No nuts' }],
  ['Checkboxes', ['Vegan', 'No nuts'], { value: ['Vegan', 'other'], customValue: 'No nuts' }],
  ['TextBox', 'No nuts', { value: 'No nuts' }],
])('an answer to %s comes back as it was: %s', (type, value, model) => {
  const field = { id: 'food', type, options: { items: [{ value: 'Vegan' }] } }
  // The answer is written into the field itself, and the push below appends to the list it is
  // given. Neither result is returned, so the test looks at the objects it passed in.
  visitorsHelper.mapVisitorCustomField(field, { id: 'food', value })
  expect(field).toMatchObject({ model })
  const answers: { id: string; value?: unknown }[] = []
  visitorsHelper.pushVisitorCustomField(field, answers)
  expect(answers).toEqual([{ id: 'food', value }])
})

test('required questions are open until there is an answer, and addresses are written safely', () => {
  const field = (id: string, value: unknown, isRequired = true) => ({ id, isRequired, model: { id, value } })
  const fields = [field('a', 0), field('b', 'x'), field('c', '', false), field('photoContentUrl', {}), field('d', [])]
  // A required 0 and a photo without content count as open here, whereas an empty list does not.
  // Field "c" is empty too, but nobody has to answer it.
  expect(getIncompleteRequiredFields(fields).map(({ id }) => id)).toEqual(['a', 'photoContentUrl'])
  // The result contains `<br>` and is meant as HTML, so angle brackets in the address itself have
  // to be escaped. Parts that are missing leave no empty line or stray comma.
  expect(toAddressString({ addressLine1: '<1> Quay', state: 'NH', zipcode: '1012', country: 'NL' })).toBe(
    '&lt;1&gt; Quay,<br>NH, 1012,<br>NL',
  )
  expect(toAddressString(null)).toBe('')
})

test('a spreadsheet of visits has a line for each visitor, by the clocks there', async () => {
  const ida = visitor({ firstName: 'Ida', lastName: 'Berg', email: 'ida@berg.example' })
  const ben = visitor({ firstName: 'Ben', lastName: 'Berg' })
  // Kolkata is five and a half hours ahead of UTC, so 03:30 and 05:30 become 9:00 and 11:00 in the
  // morning.
  const [startAt, endAt] = ['2027-02-03T03:30:00Z', '2027-02-03T05:30:00Z']
  const party = { visitorIds: [ida.id, ben.id], startAt, endAt, startTimeZone: 'Asia/Kolkata', purpose: 'meeting' }
  await startInstance({
    as: jonas,
    locations,
    visitors: [ida, ben],
    visits: [visit({ hostId: jonas.id, resourceId: harbourHouse.id, ...party })],
  })
  // The export saves a file, which the replaced `createObjectURL` puts into `saved` for the next
  // line to read.
  await exportInvites((await visitorsApiService.getMyEvents()).items)
  const lines = await excelToJson(saved)
  expect(lines).toMatchObject([
    {
      'Start Date': 'February 03, 2027',
      'Visitor Name': 'Ida Berg',
      'Visitor Type': 'Guest',
      Purpose: 'Meeting',
      Host: 'Jonas Lindqvist',
      Time: '9:00 AM - 11:00 AM',
      Building: 'Harbour House',
    },
    { 'Visitor Name': 'Ben Berg' },
  ])
})
