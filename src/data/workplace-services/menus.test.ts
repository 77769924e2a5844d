import { expect, test } from 'vitest'
import { writePrice } from './currency-formats'
import { groupMenuItemsByCategory, sortByLowerCaseName } from './menu-groups'

test('a category that comes on two pages is one group', () => {
  const item = (name: string) => ({ id: name, name })
  const groups = groupMenuItemsByCategory([
    { items: [{ categoryName: 'Food', menuItems: [item('Soup')] }] },
    {
      items: [
        { categoryName: 'Drinks', menuItems: [item('Tea')] },
        { categoryName: 'Food', menuItems: [item('bread'), item('Apple')] },
        { categoryName: 'Food' },
      ],
    },
  ])
  expect(groups.map(({ categoryName, menuItems }) => [categoryName, ...menuItems.map(({ name }) => name)])).toEqual([
    ['Food', 'Soup', 'bread', 'Apple'],
    ['Drinks', 'Tea'],
  ])
  expect(sortByLowerCaseName(groups[0]!.menuItems).map(({ name }) => name)).toEqual(['Apple', 'bread', 'Soup'])
  expect(groupMenuItemsByCategory()).toEqual([])
})

test.each([
  ['EUR', '€ 7.50'],
  ['INR', '₹7.50'],
  ['CHF', '7.50 Fr'],
  ['JPY', undefined],
])('three at 2.5 %s cost %s', (currency, written) => {
  expect(writePrice({ amount: 2.5, currency }, 3)).toBe(written)
})
