import { expect, test } from 'vitest'
import type { HomepageWidget } from './homepage'
import { homepageHelper } from './homepage-helper'

test.each([
  [1, ['Activity', 'Activity']],
  [2, ['Activity', 'My Workplace']],
  [3, ['My Events', 'Activity', 'My Workplace']],
  [4, ['Activity']],
])('the columns of %i are called %j', (count, names) => {
  expect(names.map((_, index) => homepageHelper.getDefaultColName(count, index + 1))).toEqual(names)
})

test('widgets are called by their kind', () => {
  const { getWidgetNameByType, getWidgetIconByType } = homepageHelper
  expect(['RecentPosts', 'Bookmarks', 'Clock'].map(getWidgetNameByType)).toEqual(['News', 'Bookmarks', 'Clock'])
  expect(['Map', 'ConversationalAi', 'Clock'].map(getWidgetIconByType)).toEqual([
    'icon-widget-map',
    'ai-sparkle.svg',
    '',
  ])
})

test('settings that somebody left open are filled in, and theirs stay', () => {
  const made: { type: 'HeroBanner'; config?: unknown } = { type: 'HeroBanner' }
  homepageHelper.initWidgetConfig(made)
  expect(made.config).toMatchObject({
    data: { blocks: [{ feedIds: [], postDuration: 8, maxResults: 1 }] },
    display: { placement: {} },
  })

  const map = { type: 'Map' as const, config: { display: { placement: { largeColumnHeight: 420 } } } }
  homepageHelper.initWidgetConfig(map)
  expect(map.config).toEqual({
    data: {},
    display: { placement: { largeColumnHeight: 420, smallColumnHeight: 300, mobileColumnHeight: 300 } },
  })
})

test('pictures are sent as references, and the widget stays as it is', () => {
  const config = <Data>(data: Data) => ({ data, display: { placement: {} } })
  const cover = { contentId: 'old' }
  const tiles: HomepageWidget = {
    type: 'Shortcuts',
    columnIndex: 0,
    config: config({
      shortcuts: [
        { coverWorkspaceUrl: 'new', coverContentId: 'old' },
        { coverContentId: 'chosen', cover },
        { cover },
        {},
      ],
    }),
  }
  expect(homepageHelper.initWidgetConfigPatchPayload(tiles)).toEqual(
    config({
      shortcuts: [{ coverWorkspaceUrl: 'new' }, { coverContentId: 'chosen' }, { coverContentId: 'old' }, {}],
    }),
  )
  expect(tiles.config.data.shortcuts[2]).toEqual({ cover })

  const picture = { contentId: 'old', contentUrl: 'https://pellandry.example/old' }
  const banner: HomepageWidget = {
    type: 'Banner',
    columnIndex: 0,
    config: config({ mediaCollection: [{ ...picture, workspaceUrl: 'new' }, picture, {}] }),
  }
  expect(homepageHelper.initWidgetConfigPatchPayload(banner)).toEqual(
    config({ mediaCollection: [{ workspaceUrl: 'new' }, { contentId: 'old' }, {}] }),
  )

  const hero: HomepageWidget = {
    type: 'HeroBanner',
    columnIndex: 0,
    config: config({ mediaCollection: [picture], blocks: [{ mediaCollection: [picture] }] }),
  }
  expect(homepageHelper.initWidgetConfigPatchPayload(hero)).toEqual(
    config({ mediaCollection: [], blocks: [{ mediaCollection: [picture] }] }),
  )
})
