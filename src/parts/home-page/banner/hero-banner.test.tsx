import { act, screen, waitFor } from '@testing-library/react'
import { observable } from 'mobx'
import { beforeEach, describe, expect, it, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import type { Account } from '~instance/core/accounts'
import { content } from '~instance/library/content'
import { featured, post } from '~instance/posts/post'
import type { BannerBlock } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import { change } from '~/platform/records'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { drawWidget } from '~/testing/home-widget'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount } from '~/testing/people'
import type { BannerOptions } from './banner-options'
import { readBannerSlides } from './banner-slides'
import HeroBannerWidget from './hero-banner-widget'

// jsdom plays nothing.
HTMLMediaElement.prototype.play = () => Promise.resolve()

const menuCard = 'menu'
const film = 'film'
const roof = { contentId: 'roof' }
const contents = [
  content({ id: menuCard, name: 'Lunch menu', type: 'Card' }),
  content({ id: film, name: 'Kiln opening', type: 'Video', storedFile: 'kiln-opening.webm' }),
  content({ id: roof.contentId, name: 'Roof terrace', picture: 'terrace.svg' }),
]
const welcome = channel({ name: 'Welcome' })
const posts = [
  post({
    title: 'We are moving to the mill',
    feedIds: [welcome.id],
    ...featured(1),
  }),
  post({ title: 'Thank you, Ivan', postType: 'Praise', feedIds: [welcome.id] }),
]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ channels: [welcome], contents, posts, as: jonas })
  toasts.clear()
})

describe('a banner', () => {
  /** Its slides in a word or two. */
  const read = async (options: BannerOptions) =>
    (await readBannerSlides(options)).map((slide) => {
      if (slide.type === 'post') return `post: ${slide.post.title}`
      return slide.type === 'custom'
        ? `custom: ${slide.data}`
        : `${slide.type}: ${slide.url.replace(/(Token=).*/, '$1…')}`
    })

  const address = `${window.location.origin}/contents`
  it.each<[BannerOptions, string[]]>([
    [{ contentType: 'Link', url: 'tides.example/today' }, ['page: https://tides.example/today']],
    [{ contentType: 'Link', url: 'http://tides.example' }, ['page: http://tides.example']],
    [{ contentType: 'Link', url: 'javascript://%0aalert(1)' }, []],
    [{ contentType: 'Link', url: 'msteams://l/chat' }, []],
    [{ contentType: 'Link' }, []],
    [{ contentType: 'Media', mediaCollection: [] }, []],
    [
      { contentType: 'Media', mediaCollection: [{ contentId: film, contentType: 'Video' }] },
      [`film: ${address}/${film}`],
    ],
    [
      { contentType: 'Media', mediaCollection: [{ contentId: menuCard, contentType: 'Card' }] },
      [`page: ${address}/${menuCard}/index.html?accessToken=…`],
    ],
    [{ contentType: 'Weather', data: 'sunny', templates: { Weather: () => null } }, ['custom: sunny']],
    [{ contentType: 'Weather' }, []],
    [{ contentType: 'FeaturedPosts', filter: { maxResults: 1 } }, ['post: We are moving to the mill']],
    [{ contentType: 'Feed', filter: { postTypes: ['Praise'], maxResults: 1 } }, ['post: Thank you, Ivan']],
  ])('with %j shows %j', async (options, slides) => {
    expect(await read(options)).toEqual(slides)
  })

  it('is the account’s own without options, and says so when that can’t be read', async () => {
    const { data, network } = instance
    await sessionService.refreshUserSession()
    network.troubles.push({ request: 'theme/accounts', effect: 'fails' })
    await expect(read({})).rejects.toBeDefined()
    expect(toasts).toHaveLength(1)

    network.troubles.length = 0
    const choose = async (portal?: Account['portal']) => {
      data.accounts.change(ownAccount.id, { portal })
      await themeService.refreshAccountTheme(ownAccount.id)
      return read({})
    }
    const usual = [`page: ${window.location.origin}/connect-banner/`]
    expect(await choose({ banner: { type: 'Link', url: 'tides.example' } })).toEqual(['page: https://tides.example'])
    expect(await choose({ banner: { type: 'Default' } })).toEqual(usual)
    expect(await choose({ banner: { type: 'None' } })).toEqual([])
    expect(await choose({})).toEqual([])
  })
})

describe('the banner of a home page', () => {
  const nothing = (id: string): BannerBlock => ({ id, contentType: 'Undefined', title: 'Not chosen yet' })

  test('gives the room of empty blocks to the others, and leaves when all are empty', async () => {
    const some = drawWidget(HeroBannerWidget, 'HeroBanner', {
      blocks: [
        {
          id: 'a',
          contentType: 'Media',
          mediaCollection: [roof],
          title: 'On the roof',
          link: 'pellandry.example/roof',
        },
        nothing('b'),
        { id: 'c', contentType: 'Link', title: 'Write to us', link: 'mailto:house@pellandry.example' },
        { id: 'd', contentType: 'Link', title: 'Free watches', link: 'javascript:alert(1)' },
      ],
    })
    await waitFor(() => expect(some.told).toEqual(['loaded']))
    expect(some.container.querySelectorAll('li')).toHaveLength(2)
    const links = screen.getAllByRole('link').map((link) => [link.getAttribute('href'), link.getAttribute('target')])
    expect(links).toEqual([
      ['https://pellandry.example/roof', '_blank'],
      ['mailto:house@pellandry.example', null],
    ])

    const none = drawWidget(HeroBannerWidget, 'HeroBanner', { blocks: [nothing('a'), nothing('b')] })
    await waitFor(() => expect(none.told).toEqual(['loaded', 'hidden']))
    expect(none.widget.show).toBe(false)

    const bare = drawWidget(HeroBannerWidget, 'HeroBanner', { blocks: [] })
    await waitFor(() => expect(bare.told).toContain('hidden'))
  })

  test('reads nothing anew while somebody types its words', async () => {
    const blocks = observable<BannerBlock[]>([{ contentType: 'Feed', title: 'New' }])
    const { told } = drawWidget(HeroBannerWidget, 'HeroBanner', { blocks })
    await waitFor(() => expect(told).toContain('loaded'))
    const block = screen.getAllByRole('listitem')[0]
    const ask = vi.spyOn(globalThis, 'fetch')
    act(() => change(blocks[0]!, { title: 'News' }))
    expect(screen.getAllByText('News').length).toBeGreaterThan(0)
    expect(screen.getAllByRole('listitem')[0]).toBe(block)
    expect(ask).not.toHaveBeenCalled()
  })
})
