import { expect, test } from 'vitest'
import type { FullZone } from '~/data/playlists/device-template'
import { playlistMapper } from '~/data/playlists/playlist-mapper'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { getGroupContextMenu, getPlaylistItemTableContextMenu } from './item-menus'

const { Folder } = RAZEnums.PlaylistSourceType
const zone = (isDefault: boolean): FullZone => ({
  zoneId: '1',
  name: 'Main',
  type: RAZEnums.ZoneType.Playlist,
  isDefault,
})
type Facts = Partial<Parameters<typeof getGroupContextMenu>[1]> & { zone?: FullZone }
const factsOf = ({ zone: inZone, ...facts }: Facts) => ({
  isSortDisabled: false,
  mayMail: true,
  totalItems: 3,
  part: { zone: inZone, playlistChannel: { id: '1', name: 'Lunch', totalItems: 3, totalDuration: 24 } },
  ...facts,
})
const item = (details: object = {}) => ({
  ...playlistMapper.mapPlaylistItem({ id: '1', type: 'image' }),
  _index: 1,
  ...details,
})
const valuesOf = (groups: { items: readonly { value: string }[] }[]) =>
  groups.flatMap(({ items }) => items.map(({ value }) => value)).join(' ')

test.each<[what: string, item: object, facts: Facts, entries: string]>([
  ['one in the middle', {}, {}, 'moveToTop moveToBottom playout disable sendEmail remove'],
  ['the first', { _index: 0 }, {}, 'moveToBottom playout disable sendEmail remove'],
  ['the last', { _index: 2 }, {}, 'moveToTop playout disable sendEmail remove'],
  ['one whose order is settled', { disabled: true }, { isSortDisabled: true }, 'playout enable remove'],
  ['one from a folder', { sourceType: Folder }, { mayMail: false }, 'moveToTop moveToBottom playout disable'],
  ['one beside the main zone', {}, { zone: zone(false) }, 'moveToTop moveToBottom playout disable remove'],
  ['a film', { type: 'video' }, { mayMail: false }, 'moveToTop moveToBottom playout disable mute remove'],
])('the menu of %s', (_, details, facts, entries) => {
  expect(valuesOf(getPlaylistItemTableContextMenu(item(details), factsOf(facts)))).toBe(entries)
})

test.each<[what: string, items: object[], facts: Facts, entries: string]>([
  ['some', [{}, { disabled: true }], {}, 'moveToTop moveToBottom enable disable sendEmail remove'],
  ['all of them', [{}, {}, {}], { zone: zone(true) }, 'disable sendEmail remove'],
  ['switched off', [{ disabled: true }], {}, 'moveToTop moveToBottom enable remove'],
  ['partly from a folder', [{}, { sourceType: Folder }], { mayMail: false }, 'moveToTop moveToBottom disable'],
])('what can be done with ticked items that are %s', (_, items, facts, entries) => {
  expect(valuesOf(getGroupContextMenu(items.map(item), factsOf(facts)))).toBe(entries)
})
