import { afterEach, describe, expect, it, test, vi } from 'vitest'
import { community } from '~instance/feeds/feed'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { configurationService } from '~/platform/requests/configuration-service'
import { registerRoutes } from '~/platform/router/router'
import { articlesHtmlHelper } from '~/platform/texts/articles-html-helper'
import { formatDate, useDateTimeFormat } from '~/platform/time/format'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { anyPostClient } from './any-post-client'
import { contentFeedService } from './content-feed-service'
import type { EventSettings, FeedPost, PostAttachment, ServerPost } from './post'
import { postHelper } from './post-helper'
import { getListedPostState } from './post-links'
import { postMapper } from './post-mapper'

const post = (more: Partial<ServerPost & Pick<FeedPost, 'itemIndex'>> = {}): FeedPost =>
  postMapper.mapPost({ id: 'p1', postType: 'Text', ...more })

describe('links', () => {
  const context = { groupId: 'g1', postIndex: 3, sort: null }

  it.each([
    [post({ postType: 'Page' }), 'browse.page({"id":"p1","pid":"p1","ci":3,"cgid":"g1"})'],
    [post({ postType: 'Event', itemIndex: 5 }), 'browse.events.article({"id":"p1","pid":"p1","ci":5,"cgid":"g1"})'],
    [post({ id: 'a pin', postId: 'p1' }), 'browse.content({"id":"p1","pid":"p1","ci":3,"cgid":"g1"})'],
    [null, null],
  ])('of %j is %s', (of, reference) => expect(postHelper.getPostSref(of, context)).toBe(reference))

  it('shows an event among events, unless somebody leafs through another list', () => {
    const { state, params } = postHelper.getViewPostState(post({ postType: 'Event' }), context)
    expect([state, params.cgid]).toEqual(['browse.events.article', 'event'])
    const listed = getListedPostState(post({ postType: 'Event' }), context)
    expect([listed.state, listed.params.cgid]).toEqual(['browse.events.article', 'g1'])
  })

  it.each([
    ['Community', 'browse.community({id: "f1"})'],
    ['Topic', 'browse.topic({id: "f1"})'],
    ['Playlist', 'browse.channel({chid: "f1", cgid: "g1"})'],
  ])('of a %s leads to %s', (subType, reference) => {
    const feeds = [{ id: 'f1', type: 'Channel', subType }]
    expect(postHelper.getPostFeedSref(post({ feeds }), { groupId: 'g1' })).toBe(reference)
    expect(postHelper.getPostFeedSref(post({ feeds: [] }))).toBeNull()
  })

  it('for others are whole addresses, once there is a screen', async () => {
    await startInstance({ as: maya })
    expect(postHelper.getPostShareLink(post())).toBeNull()
    registerRoutes([
      { name: 'browse', url: '/browse' },
      { name: 'browse.content', url: '/post/{pid}?id&ci&cgid&sort&filter&comment', component: () => Promise.reject() },
    ])
    expect(postHelper.getPostShareLink(post())).toBe(`${window.location.origin}/console/#!/browse/post/p1?id=p1`)
  })

  it('begin with the organisation’s own domain on a phone, and open here when they come back in a text', async () => {
    const hostNames = { pages: '127.0.0.1', links: 'books.localhost', api: 'api.localhost', uploads: 'files.localhost' }
    await startInstance({ hostNames, as: maya })
    const isApp = vi.spyOn(mobileAppHelper, 'isApp').mockReturnValue(true)
    const link = postHelper.getPostShareLink(post())
    expect(link).toBe('http://books.localhost/console/#!/browse/post/p1?id=p1')
    expect(articlesHtmlHelper.resolveInternalLinks(`<a href="${link}" target="_blank">Read this</a>`)).toBe(
      '<a href="/console/#!/browse/post/p1?id=p1">Read this</a>',
    )
    isApp.mockRestore()
    // Without such a domain, the pages are where the client is.
    expect(configurationService.getBaseUrl()).toBe(window.location.origin)
  })
})

describe('pictures', () => {
  const file = (contentId: string, more: Partial<PostAttachment> = {}): PostAttachment => ({
    contentId,
    contentType: 'Image',
    embedType: 'Inline',
    ...more,
  })
  const attachments = [
    file('00000000-0000-0000-0000-000000000000'),
    file('offered', { embedType: 'Download' }),
    file('first'),
    file('banner', { key: 'bannerImageUrl', contentFileName: 'Run.GIF', contentUrl: '/run.gif' }),
  ]

  it('begin with the banner', () => {
    expect(postHelper.getFirstInlineMediaAttachment(attachments)?.contentId).toBe('banner')
    expect(postHelper.getFirstInlineMediaAttachment(attachments.slice(0, 3))?.contentId).toBe('first')
    expect(postHelper.getFirstInlineMediaAttachment(attachments.slice(0, 2))).toBeNull()
  })

  it('play when they are animations', () => {
    expect(postHelper.getCoverImage(attachments, null, null)).toBe('/run.gif')
    expect(postHelper.getCoverImage(attachments.slice(0, 3), null, null)).toContain('mid=first&profileName=image-mid')
    expect(postHelper.getCoverImage([], null, null)).toBe('')
    const content = { id: 'c1', thumbnailUrl: '/c1.png' }
    expect(postHelper.getCoverImage(attachments, content, null, post({ postType: 'Content' }))).toBe('/c1.png')
  })

  it('are first what a post shows, then its cover, then what is in it', () => {
    const all = { content: { id: 'c1' }, cover: { contentId: 'c2', contentThumbnailUrl: '/2.png' }, attachments }
    expect(postHelper.getPostCoverImage(post({ ...all, postType: 'Content' }))?.id).toBe('c1')
    expect(postHelper.getPostCoverImage(post(all))?.id).toBe('c2')
    expect(postHelper.getPostCoverImage(post({ attachments }))?.id).toBe('banner')
    expect(postHelper.getPostCoverImage(post())).toBeNull()
  })
})

describe('all-day events', () => {
  afterEach(() => vi.unstubAllEnvs())

  it.each(['Pacific/Auckland', 'Europe/Berlin', 'America/Los_Angeles'])('keep their day in %s', async (zone) => {
    vi.stubEnv('TZ', zone)
    const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
    await startInstance({ feeds: [runners], as: jonas })
    const sent: EventSettings = { isAllDay: true, startAt: '2024-05-01T00:00:00Z', endAt: '2024-05-02T00:00:00Z' }
    const { getDateRangeLabel, getFormattedDate } = useDateTimeFormat()
    const { id } = await anyPostClient.createPost({ postType: 'Event', feedIds: [runners.id], postSettings: sent })
    for (let opened = 0; opened < 3; opened++) {
      const settings = (await contentFeedService.getEventPost(id)).postSettings ?? {}
      postHelper.sanitizeEventPostSettings(settings)
      expect(getFormattedDate(settings.startAt, 'D MMMM')).toBe('1 May')
      expect(formatDate({ date: settings.startAt, format: 'D MMMM', timeZone: 'America/New_York' })).toBe('1 May')
      expect(getDateRangeLabel(settings.startAt ?? '', settings.endAt ?? '', true)).toContain('May 1 - May 2')
      await anyPostClient.changePost({ id, postType: 'Event' }, { postSettings: settings })
    }
  })
})

test.each([
  ['<p>One</p><ul><li>Two</li></ul><p>Three</p>', 'One • Two | Three'],
  ['<ul><li>One<ol><li>Two</li><li>Three</li></ol></li></ul>', ' • One 1. Two 2. Three'],
  ['<li><p>One</p><p>Two</p></li>', ' • One | Two'],
  ['<h1> Only this </h1>', 'Only this'],
  ['<p onclick="x()">1234567890</p><p>1234567890</p><p>No more</p>', '1234567890 | 1234...'],
  ['', ''],
  [undefined, ''],
])('the caption of %j is %j', (article, caption) =>
  expect(postHelper.autogenerateAltText(article, caption.endsWith('...') ? caption.length : 0)).toBe(caption),
)

test('offers only what the person may do', async () => {
  const clicked = () => {}
  const menuOf = (permission: string) => {
    const item = { permission, contextMenu: { share: { id: 'share', name: 'Share', icon: '' } } }
    postHelper.addItemContextMenu(item, clicked)
    return Object.keys(item.contextMenu)
  }
  expect(['r', 'rd', 'rw', 'rwd'].map(menuOf)).toEqual([['share'], ['share', 'remove'], ['edit'], ['edit', 'remove']])

  const { signInAs } = await startInstance({ people: [jonas], as: maya })
  const inChannel = post({ feeds: [{ id: 'f1', type: 'Channel' }] })
  expect(postHelper.canFeaturePost(inChannel)).toBe(true)
  await signInAs(jonas)
  expect(postHelper.canFeaturePost(inChannel)).toBe(false)
})

test('names where an event is, and who wrote', () => {
  expect(postHelper.getEventPostLocations({ locations: [{ name: 'Roof' }, { locationId: 'L2' }] })).toBe('Roof, L2')
  expect(postHelper.getEventPostLocations(undefined)).toBe('')
  const authors = [{ userId: maya.id, displayName: 'Maya' }]
  expect(postHelper.getPostAuthor({ authors })).toMatchObject({ thumbnail: expect.stringMatching(/\/avatar$/) })
})

test.each([
  ['<h2>R&amp;D</h2><p>Two kilns</p><p>One glaze</p>', 'R&D Two kilns One glaze'],
  ['Plain text, as it is', 'Plain text, as it is'],
  [`<p>${'a'.repeat(499)}🔥</p>`, `${'a'.repeat(499)}...`],
])('a card begins with the words of %s', (html, excerpt) => expect(postHelper.htmlToExcerpt(html)).toBe(excerpt))
