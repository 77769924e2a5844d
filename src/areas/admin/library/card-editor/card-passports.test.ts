/*
 * Checks which applications a card's metadata grants, and that a search for passports stays inside
 * them. The metadata cases are plain calls; the others start an instance with the passports below,
 * so the filters take effect in what it answers.
 */
import { expect, it } from 'vitest'
import { newRecord } from '~instance/core/table'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { findPassportsFor, readPassportApplications } from './card-passports'

const passport = (name: string, applicationName: string, status: 'Active' | 'Invalid' = 'Active') => ({
  ...newRecord(),
  name,
  applicationName,
  status,
  isForNotifications: false,
})

const passports = [
  passport('Rooms', 'house-calendar'),
  passport('Old rooms', 'house-calendar', 'Invalid'),
  passport('Photos', 'photo-store'),
  passport('Mail', 'house-mail'),
]

const cardFor = (value: string) => readPassportApplications([{ key: 'context.passports', value }])

it('reads from a card’s metadata what it may use', () => {
  // Names are trimmed and put in lower case; `null` and the record without a name become empty
  // texts and fall away.
  const applications = '[{"applicationName":" House-Calendar "},null,{},{"applicationName":"photo-store"}]'
  expect(cardFor(applications)).toEqual(['house-calendar', 'photo-store'])
  expect([cardFor('{"applicationName":"house-mail"}'), cardFor('no list'), readPassportApplications()]).toEqual([
    [],
    [],
    [],
  ])
})

// Without filters the status falls back to `active` and the names to the card's own applications,
// so `Old rooms` and `Mail` stay out.
it.each<[string, object, string[]]>([
  ['all that are good, unless it asks for others', {}, ['Rooms', 'Photos']],
  ['those of one application', { filters: [{ key: 'APPLICATIONNAMES', value: ' Photo-Store ' }] }, ['Photos']],
  ['those that are broken', { filters: [{ key: 'Statuses', value: 'Invalid' }] }, ['Old rooms']],
])('gives a card %s', async (_, criteria, names) => {
  await startInstance({ passports, as: maya })
  const { items } = await findPassportsFor(['house-calendar', 'photo-store'], { ...criteria })
  expect(items.map(({ name }) => name).toSorted()).toEqual(names.toSorted())
})

it('refuses what isn’t the card’s, also behind a second filter', async () => {
  await startInstance({ passports, as: maya })
  // The first name goes under `applicationNames`, later ones under `applicationName`; both count
  // as the same filter.
  const ask = (...names: string[]) =>
    findPassportsFor(['photo-store'], {
      filters: names.map((value, index) => ({ key: index ? 'applicationName' : 'applicationNames', value })),
    })
  await expect(ask('photo-store,house-mail')).rejects.toThrow('Passports retrieval not allowed')
  await expect(findPassportsFor([], {})).rejects.toThrow('Passports retrieval not allowed')
  // Only the first filter is checked. The second is dropped before the request, so `house-mail`
  // neither causes a refusal nor widens the answer.
  const { items } = await ask('photo-store', 'house-mail')
  expect(items.map(({ name }) => name)).toEqual(['Photos'])
})
