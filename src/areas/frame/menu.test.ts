/*
 * Checks the menu by writing it out as short strings, one for each section, and comparing these. A
 * heading stands before a colon, and entries below another one stand in brackets after it. Rights
 * come from the access token, so each test that depends on them has to hold one before it builds
 * the menu.
 */
import { expect, test } from 'vitest'
import type { Extension } from '~/data/extensions/extension'
import { holdAccessToken } from '~/testing/access-token'
import { buildMenu, countEntries, type ConsoleMenuEntry } from './menu'

type Row = Partial<Extension> & { id: string }

/**
 * The defaults stand before the spread, so a row can replace them, as the one with the type 'link'
 * does.
 */
const menuOf = (rows: Row[]) => buildMenu(rows.map((row) => ({ name: row.id, type: 'ext-new', ...row })))

/**
 * Calls itself for what is below: `b` holding `c` becomes "b (c)".
 */
const write = ({ name, entries }: ConsoleMenuEntry): string =>
  entries.length > 0 ? `${name} (${entries.map(write).join(' ')})` : name
const read = (rows: Row[]) =>
  menuOf(rows).map(({ heading, entries }) => `${heading ? `${heading}: ` : ''}${entries.map(write).join(' ')}`)

// In the second case `c` has no category, but the next one found from there is X, the same as the
// current heading, so it joins. After `g` no category follows, so it starts a section without a
// heading.
test.each<[string, Row[], string[]]>([
  [
    'entries with a path stand in a group at the end, "Admin" under its other name',
    [{ id: 'a', path: 'Admin' }, { id: 'b' }, { id: 'c', path: 'Admin' }, { id: 'd', path: 'System' }],
    ['b Settings (a c) System (d)'],
  ],
  [
    'a heading reaches to the last entry of its category, and is there again after another one',
    [
      { id: 'a' },
      { id: 'b', category: 'X' },
      { id: 'c' },
      { id: 'd', category: 'X' },
      { id: 'e', category: 'Y' },
      { id: 'f', category: 'X' },
      { id: 'g' },
    ],
    ['a', 'X: b c d', 'Y: e', 'X: f', 'g'],
  ],
  [
    'what is hidden takes its heading and everything below it along',
    [
      { id: 'a' },
      { id: 'b', category: 'X', show: false },
      { id: 'c', parentId: 'b' },
      { id: 'd', category: 'Y', path: 'Admin' },
    ],
    ['a Settings (d)'],
  ],
  [
    'without its parent an entry goes to its path, or stays at the top',
    [
      { id: 'a', parentId: 'Devices', path: 'Admin' },
      { id: 'Devices' },
      { id: 'b', parentId: 'nobody' },
      { id: 'c', parentId: 'b' },
    ],
    ['b (c) Settings (a)'],
  ],
  [
    'links and modules are opened from elsewhere',
    [
      { id: 'a', type: 'link' },
      { id: 'b', type: 'module' },
    ],
    [],
  ],
])('%s', (_, rows, expected) => {
  // This token must not make anybody a network administrator: one case expects 'Devices' to be
  // missing, which sends its child to 'Settings'.
  holdAccessToken()
  expect(read(rows)).toEqual(expected)
})

test('some entries need a right', () => {
  const rows = ['Channels', 'Library', 'Devices', 'newuser', 'Users', 'DeviceTasks', 'shifts'].map((id) => ({ id }))
  const seenWith = (...permissions: string[]) => {
    // The random `createdAt` makes each token differ from the one before.
    holdAccessToken({ createdAt: Math.random(), permissions })
    return read(rows)
  }
  expect(seenWith()).toEqual(['shifts'])
  expect(seenWith('A.channels.channel.C1.rw', 'A.libraries.library.*.r')).toEqual(['Channels Library shifts'])
  // The network in the right matters: L1 adds four entries to 'shifts', and L2 on the next line
  // adds none.
  expect(seenWith('A.networks.L1.#')).toEqual(['Devices newuser Users DeviceTasks shifts'])
  expect(seenWith('A.networks.L2.#')).toEqual(['shifts'])
})

test('counts what is at the top, and what is below', () => {
  // At the top are `a` and the group made for 'Admin', which counts as an entry. Below them are
  // `c` and `b`.
  expect(countEntries(menuOf([{ id: 'a' }, { id: 'b', path: 'Admin' }, { id: 'c', parentId: 'a' }]))).toEqual({
    top: 2,
    placed: 2,
  })
})
