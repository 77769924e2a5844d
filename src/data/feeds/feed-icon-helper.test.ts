// @vitest-environment node
import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import { feedIconHelper } from './feed-icon-helper'

const { getChannelDualToneIcons, getChannelSingleToneIcons, mapChannelSingleToDualToneIcon } = feedIconHelper

test('every sign is there in one tone and in two', () => {
  const twins = getChannelSingleToneIcons().map(({ thumbnail }) => mapChannelSingleToDualToneIcon(thumbnail))
  expect(twins).toEqual(getChannelDualToneIcons().map(({ thumbnail }) => thumbnail))
  const addresses = [...getChannelSingleToneIcons(), ...getChannelDualToneIcons()].map(({ thumbnail }) => thumbnail)
  expect(addresses.filter((address) => !existsSync(`public/console/${address}`))).toEqual([])
})

test.each([
  ['/icons/coffee_tea.svg', 'images/channel-icons/coffee-tea.svg'],
  ['/icons/unknown.svg', '/icons/unknown.svg'],
])('%s becomes %s', (address, twin) => expect(mapChannelSingleToDualToneIcon(address)).toBe(twin))
