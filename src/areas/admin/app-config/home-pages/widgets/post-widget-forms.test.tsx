import { screen, waitFor, within } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { observer } from 'mobx-react-lite'
import { expect, test } from 'vitest'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import type { HomepageWidget, WidgetType } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import { recentPostsSettings } from '~/parts/home-page/widgets/list-settings'
import { change } from '~/platform/records'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { createHomepageStore } from '../store/homepage-store'
import { HeroBannerForm } from './hero-banner-form'
import { NewsForm } from './news-form'

const picture = { contentId: 'roof' }
const page = homepage({
  locationId: harbourHouse.id,
  layout: {
    columns: [{ isPrimary: true }],
    widgets: [
      widget('HeroBanner', {
        blocks: [
          { id: 'roof', contentType: 'Media', webType: 'Url', mediaCollection: [picture], title: 'On the roof' },
          { id: 'news', contentType: 'Feed', maxResults: 3, headline: 'From the quay' },
        ],
      }),
      widget('Shortcuts', { shortcuts: [{ title: 'Lunch', link: 'lunch.example' }] }),
      widget('RecentPosts', {
        pagingType: 'Virtual',
        maxResults: 100,
        filter: { postTimeRange: 'None' },
        filters: [{ name: 'All' }, { name: 'Safety polls', postTypes: ['Poll'] }],
      }),
    ],
  },
})

/** Draws the forms of both, and answers how the page is stored. */
async function start() {
  const { data } = await startInstance({ as: maya, locations, homepages: [page] })
  const store = createHomepageStore(await themeService.getHomepage(page.id))
  const find = <Type extends WidgetType>(
    type: Type,
    { widgets } = store.page.layout as { widgets: HomepageWidget[] },
  ) => widgets.find((one) => one.type === type) as HomepageWidget<Type>
  const Forms = observer(() => (
    <>
      <section aria-label="Banner">
        <HeroBannerForm data={find('HeroBanner').config.data} language={store.language} onBusy={() => {}} />
      </section>
      <section aria-label="News">
        <NewsForm data={find('RecentPosts').config.data} language={store.language} />
      </section>
    </>
  ))
  drawWithTexts(<Forms />)
  const save = async <Type extends WidgetType>(type: Type) => {
    expect(await store.save()).toBe(true)
    return find(type, data.homepages.get(page.id)!.layout).config.data
  }
  return {
    store,
    save,
    find,
    user: userEvent.setup(),
    banner: within(screen.getByRole('region', { name: 'Banner' })),
    news: within(screen.getByRole('region', { name: 'News' })),
  }
}

const choose = async (user: ReturnType<typeof userEvent.setup>, field: HTMLElement, option: string) => {
  await user.click(field)
  await user.click(await screen.findByRole('option', { name: option }))
}

test('each tab of the news keeps its own posts, whichever was changed last', async () => {
  const { store, save, user, news } = await start()
  await user.click(news.getByRole('tab', { name: 'Safety polls' }))
  expect(store.changes).toBe(0)
  const name = news.getByRole('textbox', { name: 'Name of the tab' })
  await user.clear(name)
  expect(name).toHaveProperty('value', '')
  await user.type(name, 'Polls')

  await user.click(news.getByRole('button', { name: 'Add a tab' }))
  await user.keyboard('Praise')
  await choose(user, news.getByRole('button', { name: /Kinds of posts/ }), 'Praises')
  await user.keyboard('{Escape}')

  const data = await save('RecentPosts')
  const postsOf = (index: number) => recentPostsSettings(data, data.filters?.[index], 'large').filter.postTypes
  expect(data.filters?.map((tab, index) => [tab.name, postsOf(index)])).toEqual([
    ['All', []],
    ['Polls', ['Poll']],
    ['Praise', ['Praise']],
  ])

  await user.click(news.getByRole('button', { name: 'Remove this tab' }))
  await user.click(news.getByRole('button', { name: 'Remove this tab' }))
  expect(news.queryByRole('tab')).toBeNull()
  expect((await save('RecentPosts')).filters).toHaveLength(1)
})

test('blocks of a banner are written in each language, moved, added and deleted', async () => {
  const { store, save, user, banner } = await start()
  // What stands above posts can be changed, whichever text of the block it is.
  await user.click(banner.getByRole('tab', { name: /2/ }))
  await banner.findByDisplayValue('From the quay')
  await user.click(banner.getByRole('tab', { name: /1/ }))
  store.write('de')
  const title = await banner.findByPlaceholderText('On the roof')
  await user.type(title, 'Auf dem Dach')
  const act = async (action: string) => {
    await user.click(banner.getByRole('button', { name: /^More for/ }))
    await user.click(await screen.findByRole('menuitem', { name: action }))
  }
  await act('Move one place on')
  expect((await save('HeroBanner')).blocks).toMatchObject([
    { id: 'news' },
    { id: 'roof', title: 'On the roof', variations: [{ languageKey: 'de', title: 'Auf dem Dach' }] },
  ])

  await act('Remove translations of its titles')
  expect(await banner.findByPlaceholderText('On the roof')).toHaveProperty('value', '')

  for (let count = 2; count < 6; count++) await user.click(banner.getByRole('button', { name: 'Add a block' }))
  expect(banner.queryByRole('button', { name: 'Add a block' })).toBeNull()
  for (let count = 6; count > 1; count--) await act('Delete')
  await waitFor(() => expect(banner.getByRole('group', { name: 'Block 1' })).toBe(document.activeElement))
  expect((await save('HeroBanner')).blocks).toHaveLength(1)
})

test('a shortcut that was only begun is not stored', async () => {
  const { store, save, find } = await start()
  const { data } = find('Shortcuts').config
  change(data, { shortcuts: [...data.shortcuts, {}] })
  expect(store.changes).toBe(0)
  change(data, { shortcuts: [{}, ...data.shortcuts, { title: 'Ferry' }] })
  expect((await save('Shortcuts')).shortcuts).toMatchObject([{ title: 'Lunch' }, { title: 'Ferry' }])
})

test('a block sends only what it shows, and remembers its picture until then', async () => {
  const { store, save, user, banner } = await start()
  const show = (content: string) => choose(user, banner.getByRole('button', { name: /What it shows/ }), content)
  await show('A web page')
  await user.type(banner.getByRole('textbox', { name: 'Address' }), 'tides.example')
  await show('A picture or a video')
  expect(store.changes).toBe(0)
  const remove = banner.getByRole('button', { name: /^Remove/ })
  await user.click(remove)
  expect(remove.isConnected).toBe(false)
  store.undo()

  await show('Featured posts')
  const [block] = (await save('HeroBanner')).blocks
  expect(block).toMatchObject({ contentType: 'FeaturedPosts', mediaCollection: [] })
  expect(block?.link).toBeUndefined()
})
