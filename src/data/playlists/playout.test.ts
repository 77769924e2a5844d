import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { playlistHelper } from './playlist-helper'
import { playlistMapper } from './playlist-mapper'
import { getPlayout, getPlayState } from './playout'
import type { PlayoutProperty, TagRule } from './playout-property'

const own = (playoutSchedule: PlayoutProperty, inherited?: PlayoutProperty) => ({
  playoutSchedule,
  inheritedPlayoutProperties: inherited,
})
const zone = { settings: { defaultPlayoutProperties: { duration: 15, transition: 'none' } } }
const muted = { level: 0, isMuted: true }

test.each<[string, Parameters<typeof getPlayout>, object]>([
  ['nothing said anywhere', [{}], { duration: 8, transition: 'fade', aspectRatio: 'uniformfill' }],
  ['a zone counts more than its channel', [{}, { zone }], { duration: 15, transition: 'none' }],
  ['a folder more than its zone', [own({}, { duration: 5 }), { zone }], { duration: 5, transition: 'none' }],
  ['an item most', [own({ duration: 3, aspectRatio: 'fill' }, { duration: 5 })], { duration: 3, aspectRatio: 'fill' }],
  ['a folder mutes', [own({}, { audio: muted })], { audio: muted }],
  [
    'an item gets its sound back',
    [own({ audio: { level: 80, isMuted: false } }, { audio: muted })],
    { audio: { level: 80 } },
  ],
  [
    '“none” is a frequency, an empty one isn’t',
    [own({ frequency: { condition: 'none' } }, { frequency: { condition: 'exactly', playout: 3 } })],
    { frequency: { condition: 'none' } },
  ],
  [
    'an empty frequency follows',
    [own({ frequency: { condition: '' } }, { frequency: { condition: 'xloop', playout: 2 } })],
    { frequency: { condition: 'xloop' } },
  ],
  ['a film plays to its end', [{ contentDuration: 95_400 }], { duration: 95.4, length: 'content' }],
  ['unless it has a length of its own', [{ ...own({ duration: 20 }), contentDuration: 95_400 }], { duration: 20 }],
  ['a card only knows when it plays', [{ contentDuration: 0 }], { duration: 8, length: 'unknown' }],
  [
    'a channel without a choice',
    [{}, { channel: { defaultPlayout: { duration: -1, transition: 'none' } } }],
    { transition: 'fade' },
  ],
])('%s', (_, given, expected) => expect(getPlayout(...given)).toMatchObject(expected))

const now = dayjs('2027-03-10T12:00:00')
test.each([
  ['playing', {}],
  ['playing', { startDate: '2027-03-10T12:00:00' }],
  ['waiting', { startDate: '2027-04-01T00:00:00' }],
  ['over', { endDate: '2027-03-10T12:00:00' }],
  ['playing', { startDate: '2027-03-01T00:00:00', endDate: '0001-01-01T00:00:00' }],
])('is %s: %j', (state, dates) => expect(getPlayState(dates, now)).toBe(state))

test('reads what servers write in several ways', () => {
  const read = playlistMapper.mapPlayoutProperty
  expect(read(null)).toEqual({})
  expect(read({ frequency: { playout: 0, unit: 'MINUTE', condition: 'AtMost' } })).toMatchObject({
    frequency: { playout: 1, unit: 'minute', condition: 'atmost' },
    schedule: null,
  })
  expect(read({ frequency: { condition: '', playout: 0, unit: '' } }).frequency?.condition).toBe('')
  expect(read({ schedule: { endDate: '2027-01-05T14:30:00Z' } }).schedule).toEqual({ endDate: '2027-01-05T14:30:00' })
  expect(read({ schedule: { startDate: '0001-01-01T00:00:00Z', endDate: null } }).schedule).toBeNull()

  const item = playlistMapper.mapPlaylistItem({
    id: '1',
    contentURL: 'http://localhost:5173/contents/1',
    contentMetadata: [{ key: 'PostType', value: 'Story' }],
  })
  expect(item).toMatchObject({ contentURL: 'http://localhost:5173/contents/1', isPost: true, subType: 'Story' })
  expect(item.playoutSchedule).toMatchObject({ duration: null, transition: null, schedule: null, aspectRatio: null })
  const source = playlistMapper.mapSource({ id: '1', filters: [{ tags: ['a'] }, { tags: ['b'] }] })
  expect(source.filters).toEqual({ contentType: null, orientation: 0, maxItems: 100, dateRange: null, tags: ['a'] })
})

const device = (operator: TagRule['operator'], ...values: string[]): TagRule => ({
  valueType: 'DeviceTag',
  operator,
  values,
})
test.each<[TagRule[], string[], string | undefined]>([
  [[], [], undefined],
  [[{ valueType: 'None' }, device('equal', 'a')], [], undefined],
  [[{ valueType: 'ContentTag', operator: 'equal' }], ['lobby', 'kitchen'], "Requires 'lobby' and 'kitchen'"],
  [[{ valueType: 'ContentTag', operator: 'contain' }], [], ''],
  [
    [device('contain', 'a', '<b>'), device('notEqual', 'c', 'd')],
    [],
    "Includes 'a' or '&lt;b&gt;'<br>Excludes 'c' and 'd'",
  ],
])('%j of %j', (rules, tags, label) => expect(playlistHelper.getTagRulesLabel(rules, tags)).toBe(label))

test.each([
  [{ condition: 'exactly', playout: 3, unit: 'hour' }, 'Play 3 times an hour'],
  [{ condition: 'atmost', playout: 1, unit: 'day' }, 'Play at most 1 time a day'],
  [{ condition: 'xloop', playout: 2 }, 'Play every 2 playback loops'],
  [{ condition: 'airtime', playout: 25 }, 'Play 25% of airtime'],
  [{ condition: 'none' }, undefined],
] as const)('%j', (frequency, label) => expect(playlistHelper.getFrequencyLabel(frequency)).toBe(label))
