// @vitest-environment node
import { CalendarDate } from '@internationalized/date'
import { expect, test } from 'vitest'
import { deepCopy } from './records'

test('a copy shares no record, list or date with its original, and loses nothing of what else it holds', () => {
  const original = {
    tags: [{ name: 'food' }],
    at: new Date(0),
    chosen: new Set(['a']),
    names: new Map([['a', 'Ada']]),
    day: new CalendarDate(2030, 1, 31),
  }
  const copy = deepCopy(original)
  copy.tags[0]!.name = 'drinks'
  copy.at.setTime(1)
  expect([original.tags, original.at.getTime()]).toEqual([[{ name: 'food' }], 0])
  expect([copy.chosen.has('a'), copy.names.get('a'), copy.day.add({ days: 1 }).month]).toEqual([true, 'Ada', 2])
})
