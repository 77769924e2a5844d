import { expect, test } from 'vitest'
import { createDateGroups } from './date-groups'

interface Call {
  id: string
  day: string
  isOver?: boolean
}

test('pages go on under the last heading, none stands over nothing, and what is over comes last', () => {
  const group = createDateGroups<Call>(
    ({ day }) => day,
    ({ isOver = false }) => isOver,
  )
  const write = (...page: Parameters<typeof group>) =>
    group(...page).map((row) => ('isHeader' in row ? `[${row.name}]` : row.id))

  const [over, next, later, last] = [
    { id: 'over', day: 'Today', isOver: true },
    { id: 'next', day: 'Today' },
    { id: 'later', day: 'June' },
    { id: 'last', day: 'June' },
  ]
  expect(write([over, next, later])).toEqual(['[Today]', 'next', 'over', '[June]', 'later'])
  // Something new has moved the pages, so one comes again.
  expect(write([later, last], 3)).toEqual(['last'])
  expect(write([later], 4)).toEqual([])
  expect(write([next])).toEqual(['[Today]', 'next'])
})
