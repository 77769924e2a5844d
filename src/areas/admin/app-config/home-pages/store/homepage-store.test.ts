import { runInAction } from 'mobx'
import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import type { HomepageWidget } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import '~/kit/dialogs'
import { openDialogs } from '~/platform/dialogs'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { writeTextIn } from '~/platform/texts/written-texts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard } from '~/testing/people'
import { addWidget } from '../widgets/widget-order'
import { createHomepage } from './create-homepage'
import { createHomepageStore, type HomepageStore } from './homepage-store'

const page = homepage({
  locationId: harbourHouse.id,
  layout: {
    columns: [{ isPrimary: true }, {}],
    widgets: [
      widget('Welcome', { message: 'Hello' }),
      widget('HeroBanner', { blocks: [] }),
      { ...widget('AppLinks', {}), columnIndex: 1 },
    ],
  },
  // Set long ago: the logo has no id of its own.
  brand: { primaryColor: '#2f6f7f', logo: { contentId: 'logo' } },
})

async function start() {
  const instance = await startInstance({ as: maya, locations, homepages: [page] })
  const open = async () => createHomepageStore(await themeService.getHomepage(page.id))
  return {
    ...instance,
    open,
    mine: await open(),
    theirs: await open(),
    read: () => instance.data.homepages.get(page.id),
  }
}

const find = <Type extends HomepageWidget['type']>(store: HomepageStore, type: Type) =>
  store.page.layout.widgets.find((one) => one.type === type) as HomepageWidget<Type>
const greet = (store: HomepageStore, message: string) => change(find(store, 'Welcome').config.data, { message })
const greetingOf = ({ layout }: { layout: { widgets: HomepageWidget[] } }) =>
  (layout.widgets.find(({ type }) => type === 'Welcome') as HomepageWidget<'Welcome'> | undefined)?.config.data.message

test('what is changed back is no change, and only what differs is sent', async () => {
  const { mine, read } = await start()
  const before = read()
  expect(mine.changes).toBe(0)
  writeTextIn(find(mine, 'AppLinks'), 'name', 'en', 'Tools')
  expect(mine.changes).toBe(1)
  writeTextIn(find(mine, 'AppLinks'), 'name', 'en', '')
  expect(mine.changes).toBe(0)

  change(mine.page.menu, { maxPrimaryItems: 4 })
  await mine.save()
  expect(read()).toMatchObject({
    layout: before.layout,
    menu: { maxPrimaryItems: 4 },
    brand: { logoContentId: 'logo' },
  })
  expect(mine.changes).toBe(0)
})

test('whatever has no column stands in the main one, and so does what is added to a page without any', async () => {
  const lost = { ...widget('Map', {}), columnIndex: 5 }
  const bare = homepage({ locationId: millYard.id, layout: { columns: [], widgets: [lost] } })
  const { data } = await startInstance({ as: maya, locations, homepages: [bare] })
  const store = createHomepageStore(await themeService.getHomepage(bare.id))
  expect(store.changes).toBe(0)
  addWidget(store.page.layout, 'Welcome', 0)
  await store.save()
  const { columns, widgets } = data.homepages.get(bare.id).layout
  expect([columns.length, widgets.map(({ columnIndex }) => columnIndex)]).toEqual([1, [0, 0]])
})

test('the first home page of all begins with the one that comes with the app', async () => {
  const { data } = await startInstance({ as: maya, locations })
  const { id } = await createHomepage(millYard.id)
  expect(data.homepages.get(id).layout.widgets.length).toBeGreaterThan(0)
})

test('two people change the same page apart from each other, down to a field of a widget', async () => {
  const { mine, theirs, read } = await start()
  greet(theirs, 'Good morning')
  change(theirs.page.brand, { primaryColor: '#a8432c' })
  await theirs.save()
  change(find(mine, 'Welcome').config.display.placement, { largeColumnHeight: 200 })
  change(mine.page.layout, { widgets: mine.page.layout.widgets.toReversed() })
  mine.select(find(mine, 'AppLinks').id)
  await mine.save()
  expect(read().brand?.primaryColor).toBe('#a8432c')
  expect(read().layout.widgets.map(({ type }) => type)).toEqual(['AppLinks', 'HeroBanner', 'Welcome'])
  expect(read().layout.widgets[2]).toMatchObject({
    config: { data: { message: 'Good morning' }, display: { placement: { largeColumnHeight: 200 } } },
  })
  // The page is another record by now.
  expect(greetingOf(mine.page)).toBe('Good morning')
  expect(mine.selectedWidget?.type).toBe('AppLinks')
})

test.each([
  ['keeps their own', 'mine', 'Ahoy'],
  ['keeps the other one', 'theirs', 'Good morning'],
  ['hasn’t decided', undefined, 'Good morning'],
])('whoever has changed the same as somebody else is asked, and %s', async (_, choice, expected) => {
  const { mine, theirs, read } = await start()
  greet(theirs, 'Good morning')
  await theirs.save()
  greet(mine, 'Ahoy')
  change(mine.page.menu, { maxPrimaryItems: 3 })
  const saving = mine.save()
  await expect.poll(() => openDialogs.length).toBe(1)
  const question = openDialogs[0]!.props as unknown as { close(answer: true): void; dismiss(way: string): void }
  if (choice === 'mine') question.close(true)
  else question.dismiss(choice ? 'cancel' : 'escape key press')
  expect(await saving).toBe(choice !== undefined)
  expect(greetingOf(read())).toBe(expected)
  expect(read().menu?.maxPrimaryItems).toBe(choice && 3)
  expect(greetingOf(mine.page)).toBe(choice === 'theirs' ? 'Good morning' : 'Ahoy')
})

test('a widget that somebody else has deleted comes back if people want to keep theirs', async () => {
  const { mine, theirs, read } = await start()
  runInAction(() => void theirs.page.layout.widgets.shift())
  await theirs.save()
  greet(mine, 'Ahoy')
  const saving = mine.save()
  await expect.poll(() => openDialogs.length).toBe(1)
  openDialogs[0]!.props.close(true as never)
  await saving
  expect(read().layout.widgets.map(({ type }) => type)).toEqual(['Welcome', 'HeroBanner', 'AppLinks'])
})

test.each(['fails', 'is done, but its answer is lost'] as const)(
  'when saving %s, all that was typed is still there, and is stored once',
  async (effect) => {
    const { mine, theirs, network, read } = await start()
    const edit = (store: HomepageStore) => {
      greet(store, 'Ahoy')
      const added = { ...widget('Shortcuts', { shortcuts: [{ title: 'Lunch' }] }), id: generateGuid() }
      runInAction(() => void store.page.layout.widgets.push(added))
    }
    edit(mine)
    network.troubles = [{ request: 'PATCH /api/v3/theme/homepages', effect }]
    expect(await mine.save()).toBe(effect !== 'fails')
    expect(mine.changes > 0).toBe(effect === 'fails')

    network.troubles = []
    // As if it had been stored all the same, and nobody had heard of it.
    edit(theirs)
    if (effect === 'fails') await theirs.save()
    const saving = mine.save()
    greet(mine, 'Ahoy there')
    expect(await saving).toBe(true)
    expect([greetingOf(read()), greetingOf(mine.page), mine.changes]).toEqual(['Ahoy', 'Ahoy there', 1])
    expect(read().layout.widgets.filter(({ type }) => type === 'Shortcuts')).toHaveLength(1)
  },
)

test('what was stored without an answer is recognised, also where fields were left open', async () => {
  const { mine, network, data } = await start()
  const news = widget('RecentPosts', { filter: {}, filters: [{ name: 'All', maxResults: undefined }] })
  runInAction(() => void mine.page.layout.widgets.push({ ...news, id: generateGuid() }))
  network.troubles = [{ request: 'PATCH /api/v3/theme/homepages', effect: 'is done, but its answer is lost' }]
  expect(await mine.save()).toBe(true)
  expect(mine.changes).toBe(0)

  // It has another name by then.
  const file = { id: 'logo', name: 'logo.png', type: 'image/png', content: new Uint8Array(1) }
  data.workspaces.add({ ...newRecord(), id: 'mine', personId: maya.id, files: [file], listing: [], archives: [] })
  const logoWorkspaceUrl = '/workspace/mine/files/logo/logo.png'
  change(mine.page.brand, { logoWorkspaceUrl })
  expect(await mine.save()).toBe(true)
  expect([mine.page.brand.logoWorkspaceUrl, mine.changes]).toEqual([undefined, 0])
  network.troubles = [{ request: 'PATCH /api/v3/theme/homepages', effect: 'fails' }]
  change(mine.page.brand, { logoWorkspaceUrl })
  expect(await mine.save()).toBe(false)
})
