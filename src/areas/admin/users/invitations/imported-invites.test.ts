import { expect, test } from 'vitest'
import { createInvites, importInvites, toInvitation } from './imported-invites'

const languages = { id: '1', propertyName: 'languages', displayName: 'Languages', inputType: 'String' }
const withEmailOnly = { isCustomLoginConfigured: false, isPhoneNumberConfigured: false }
const withOwnLogin = { isCustomLoginConfigured: true, isPhoneNumberConfigured: true }

async function read(rows: Record<string, unknown>[], ways = withEmailOnly) {
  const invites = createInvites(ways)
  const refused = await importInvites(invites, rows, [languages], ways)
  return { invites, refused }
}

test('a row becomes an invitation, with the plus that the workbook lost and each cell whole', async () => {
  const row = {
    email: 'ada@a.example',
    phonenumber: 447_700_900_200,
    languages: 'Tamil, a little English',
    jobtitle: 'Potter',
  }
  const { invites, refused } = await read([row])
  expect(refused).toEqual([])
  expect(invites.list.rows.map(toInvitation)).toMatchObject([
    {
      email: 'ada@a.example',
      phoneNumber: '+447700900200',
      jobTitle: 'Potter',
      customAttributes: [{ propertyName: 'languages', values: ['Tamil, a little English'] }],
    },
  ])
})

test.each([
  [withEmailOnly, { phonenumber: '+447700900123' }, 'ensure that an email is provided'],
  [withEmailOnly, { email: 'a@a.example', username: 'ada' }, 'Username column is not allowed'],
  [withOwnLogin, { email: 'a@a.example', username: 'b@a.example' }, 'the same|same as the email'],
  [withOwnLogin, { phonenumber: '+447700900123' }, 'when email is not provided'],
  [withOwnLogin, { username: 'ada' }, 'an email or a phone number'],
])('whoever can’t be invited is named, and the others stay', async (ways, row, reason) => {
  const { invites, refused } = await read([row, { email: 'bo@a.example' }], ways)
  expect(refused).toMatchObject([{ name: expect.stringMatching(/./), reason: expect.stringMatching(reason) }])
  expect(invites.list.rows).toHaveLength(1)
})

test('faults go once they are corrected, and nobody is in the list twice', async () => {
  const { invites, refused } = await read([
    { email: 'ada@a.example' },
    { email: 'ADA@a.example' },
    { email: 'bo@@a.example', phonenumber: 12_345 },
  ])
  expect(refused).toMatchObject([{ name: 'ADA@a.example' }])
  const { list, correct, remove } = invites
  const [bo, ada] = list.rows
  if (!ada || !bo) throw new Error('Both are missing')
  expect(Object.keys(bo.faults)).toEqual(['email', 'phoneNumber'])
  correct(bo, 'phoneNumber', '')
  correct(bo, 'email', 'Ada@a.example')
  expect(list.faultyRows).toHaveLength(2)
  correct(bo, 'email', 'bo@a.example')
  expect(list.faultyRows).toEqual([])
  remove(ada)
  expect(invites.has({ email: 'ada@a.example' })).toBe(false)
  expect(list.rows).toEqual([bo])
})
