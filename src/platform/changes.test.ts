// @vitest-environment node
import { expect, test } from 'vitest'
import { byField, byItem, byTarget, type Clash, repeatChange } from './changes'

interface Place {
  id: string
  name: string
  outline?: number[]
}
interface Floor {
  name: string
  metadata?: Record<string, string>
  places: readonly Place[]
}

const birch: Place = { id: 'birch', name: 'Birch', outline: [1, 1] }
const oak: Place = { id: 'oak', name: 'Oak' }
const elm: Place = { id: 'elm', name: 'Elm' }
const yew: Place = { id: 'yew', name: 'Yew' }
const floor: Floor = { name: 'Ground floor', metadata: { capacity: '20' }, places: [birch, oak, elm] }

function save(theirs: Partial<Floor>, mine: Partial<Floor>) {
  const clashes: Clash[] = []
  const saved = repeatChange(
    { ...floor, ...theirs },
    { before: floor, after: { ...floor, ...mine } },
    byField<Floor>({ metadata: byField(), places: byItem(({ id }) => id) }),
    (clash) => clashes.push(clash),
  )
  return {
    saved,
    clashes: clashes.map(({ path }) => path.join(' ')),
    places: saved.places.map(({ id }) => id).join(' '),
  }
}

test('what two people have changed apart from each other stands, down to a key and a field of an item', () => {
  const { saved, clashes } = save(
    { name: 'Lobby', metadata: { capacity: '20', zoom: '2' }, places: [{ ...birch, outline: [5, 5] }, oak, elm] },
    { metadata: { capacity: '30' }, places: [{ ...birch, name: 'Silver birch' }, oak, elm] },
  )
  expect(saved).toEqual({
    name: 'Lobby',
    metadata: { capacity: '30', zoom: '2' },
    places: [{ id: 'birch', name: 'Silver birch', outline: [5, 5] }, oak, elm],
  })
  expect(clashes).toEqual([])
})

test.each<[string, Place[], Place[], string]>([
  [
    'both have added something',
    [birch, oak, elm, yew],
    [birch, { id: 'ash', name: 'Ash' }, oak, elm],
    'birch ash oak elm yew',
  ],
  ['one has added, the other has a new order', [birch, oak, yew, elm], [elm, oak, birch], 'yew elm oak birch'],
  ['a colleague has a new order', [elm, oak, birch], [birch, oak, elm, yew], 'elm oak birch yew'],
  ['each has removed another one', [birch, elm], [birch, oak], 'birch'],
])('in a list, %s', (_, theirs, mine, expected) => {
  const { places, clashes } = save({ places: theirs }, { places: mine })
  expect({ places, clashes }).toEqual({ places: expected, clashes: [] })
})

test('where both have changed the same, the later one holds and hears of it, and what is gone stays gone', () => {
  const { saved, clashes, places } = save(
    { name: 'Lobby', places: [elm, { ...oak, name: 'Great oak' }] },
    { name: 'Reception', places: [{ ...birch, name: 'Silver birch' }, elm] },
  )
  expect([saved.name, places]).toEqual(['Reception', 'elm'])
  expect(clashes).toEqual(['name', 'places oak', 'places birch'])
})

test.each([
  ['both have added somebody', 'a b', 'a', 'a c', 'a b c'],
  ['each has taken out what the other left', 'a', 'a b', 'b', 'b'],
  ['a colleague has opened it to everybody', '', 'a', 'a b', 'a b'],
  ['somebody opens it to everybody', 'a b', 'a', '', ''],
])('of those whom something is for, %s', (_, ...lists) => {
  const [theirs = [], before = [], after = [], joined] = lists.map((list) => list.split(' ').filter(Boolean))
  expect(repeatChange(theirs, { before, after }, byTarget(String))).toEqual(joined)
})

test('to a server it makes no difference whether it writes null or leaves out, so that is no change', () => {
  interface Channel {
    name: string
    color?: string | null
    hours?: { from: number; to?: number | null }[]
  }
  const current: Channel = { name: 'Lunch', color: 'red', hours: [{ from: 11 }] }
  const change = {
    before: { name: 'Lunch', color: null, hours: [{ from: 12, to: null }] },
    after: { name: 'Supper', hours: [{ from: 12 }] },
  }
  expect(repeatChange(current, change, byField())).toEqual({ ...current, name: 'Supper' })
})
