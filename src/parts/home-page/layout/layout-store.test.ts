// @vitest-environment node
import { beforeEach, expect, test } from 'vitest'
import type { HomepageWidget, WidgetType } from '~/data/theme/homepage'
import type { HomeColumn } from '../columns'
import { homeWidgets } from '../widgets'
import { topFor } from './keep-in-sight'
import { createHomeLayout } from './layout-store'

const kinds = ['RecentPosts', 'Welcome', 'Shortcuts', 'Bookmarks', 'QuickShare'] as const

beforeEach(() => {
  for (const kind of kinds) homeWidgets[kind] = () => import('../reference-widget')
})

const widget = (type: WidgetType, id?: string) =>
  ({ id, type, name: type, columnIndex: 0, config: { data: {}, display: { placement: {} } } }) as HomepageWidget

const column = (name: string, types: WidgetType[], more: Partial<HomeColumn> = {}): HomeColumn => ({
  name,
  widgets: types.map((type) => widget(type, `${name} ${type}`)),
  ...more,
})

const threeColumns = () => [
  column('Events', ['Bookmarks']),
  column('News', ['RecentPosts', 'Shortcuts'], { isPrimary: true }),
  column('House', ['Bookmarks', 'QuickShare', 'Shortcuts']),
]

function openAt(width: number, columns = threeColumns(), limit?: number) {
  const home = createHomeLayout(columns)
  home.resize(width, limit)
  const names = (shown: HomeColumn[]) => shown.map(({ name }) => name).join(' ')
  return { ...home, see: () => [names(home.layout.visibleColumns), names(home.layout.tabs)] }
}

test.each([
  { width: 390, visible: 'News', tabs: 'News Events House' },
  { width: 767, visible: 'News', tabs: 'News Events House' },
  { width: 768, visible: 'Events News', tabs: 'Events House' },
  { width: 1200, visible: 'Events News House', tabs: '' },
  { width: 1200, limit: 1, visible: 'News', tabs: 'News Events House' },
])('$width px, limited to $limit, show "$visible"', ({ width, limit, visible, tabs }) => {
  expect(openAt(width, undefined, limit).see()).toEqual([visible, tabs])
})

test('a phone begins with the column that is meant for it, and other columns open by their tabs', () => {
  const columns = threeColumns()
  const before = structuredClone(columns)
  const { layout, openColumn, see } = openAt(390, columns)
  expect(layout.localColumns.map(({ isMobilePrimary }) => Boolean(isMobilePrimary))).toEqual([false, true, false])
  openColumn(layout.tabs[2])
  expect(see()).toEqual(['House', 'News Events House'])
  expect(columns).toEqual(before)

  const [events, ...others] = threeColumns()
  expect(openAt(390, [{ ...events!, isMobilePrimary: true }, ...others]).see()[0]).toBe('Events')
})

test('a column without anything to show gives up its place and its tab', () => {
  const { layout, see, updateWidgets } = openAt(390)
  updateWidgets([{ ...widget('Bookmarks', 'Events Bookmarks'), show: false }])
  expect(see()).toEqual(['News', 'News House'])
  // Nobody has registered this kind.
  expect(openAt(1200, [...threeColumns().slice(1), column('Map', ['no kind' as WidgetType])]).see()[0]).toBe(
    'News House',
  )
  expect(layout.greeting).toBeUndefined()
})

test('a greeting that opens the main column stands above all columns', () => {
  const { layout } = openAt(1200, [
    column('Side', ['Welcome']),
    column('News', ['Welcome', 'RecentPosts'], { isPrimary: true }),
  ])
  expect(layout.greeting?.id).toBe('News Welcome')
})

test('lines part the widgets of side columns, but not on a phone', () => {
  const ruled = (width: number) =>
    openAt(width).layout.localColumns.flatMap(({ widgets }) =>
      widgets.filter(({ config }) => config.display.horizontalRule).map(({ id }) => id),
    )
  expect(ruled(390)).toEqual([])
  expect(ruled(1200)).toEqual(['Events Bookmarks', 'House Bookmarks', 'House Shortcuts'])
})

test('the editor changes single widgets, and marks the one that it is about', () => {
  const columns = threeColumns()
  const { layout, updateWidgets, updateSelectedWidget } = openAt(1200, columns)
  const [posts, shortcuts] = layout.localColumns[1]!.widgets
  updateWidgets([
    { ...widget('RecentPosts', 'News RecentPosts'), name: 'Fresh', show: true },
    widget('Shortcuts', 'gone'),
  ])
  const [changed, same] = layout.localColumns[1]!.widgets
  expect(changed).toMatchObject({ name: 'Fresh', show: true })
  expect([changed === posts, same === shortcuts]).toEqual([false, true])

  for (const isSelected of [true, false]) {
    columns[1]!.widgets[1]!.config.isSelected = isSelected
    updateSelectedWidget()
    expect(layout.localColumns[1]?.widgets[1]?.config.isSelected).toBe(isSelected)
  }
})

test('the last widget of a column stays in sight: its lower end when it is higher than the screen', () => {
  expect([topFor(500, 700), topFor(900, 700)]).toEqual([24, -224])
})
