/*
 * Checks the spreadsheet lines that `toLines` makes of mapped visitors, above all that questions
 * with the same name stay apart.
 */
import { expect, test } from 'vitest'
import type { CustomAnswer } from './visitor'
import { toLines } from './visitor-export'
import { visitorsMapper } from './visitors-mapper'

const elif = (...customFields: CustomAnswer[]) =>
  visitorsMapper.mapVisitor({ id: 'elif', firstName: 'Elif', email: 'elif@norwick.example', customFields })

test('each question has a column of its own, also one that is called like another', () => {
  const [first, second] = toLines([
    elif(
      { id: 'q1', displayName: 'Email', value: 'private@norwick.example' },
      { id: 'q2', displayName: 'Allergies', value: ['Nuts', 'Milk'] },
      { id: 'q3', displayName: 'Home', valueType: 'Address', value: { country: 'Norway', city: 'Bergen', state: '' } },
    ),
    elif({ id: 'q4', displayName: 'Allergies', value: 'None' }, { id: 'q1', displayName: 'Email', value: 'Another' }),
  ])
  // The empty state leaves no stray comma, and the city comes before the country although the
  // answer holds them the other way round.
  expect(first).toMatchObject({
    'First Name': 'Elif',
    Email: 'elif@norwick.example',
    'Email (2)': 'private@norwick.example',
    Allergies: 'Nuts, Milk',
    Home: 'Bergen, Norway',
  })
  // q2 already holds "Allergies", so q4 gets a number; q1 keeps the column it has in the first
  // line.
  expect(second).toMatchObject({ 'Allergies (2)': 'None', 'Email (2)': 'Another' })
})
