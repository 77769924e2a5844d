import { expect, test } from 'vitest'
import { block, richText } from '~instance/core/rich-text'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { fromNow } from '~instance/core/times'
import { documentApiService } from '~/data/articles/document-api-service'
import { getTopicCollection } from '~/data/feeds/topic-client'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { translationClient } from '~/data/posts/translation-client'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import type { PageChanges } from './page'
import { pageApiService } from './page-api-service'
import { storyApiService } from './story-api-service'

const research = topic({ name: 'R&D', memberIds: [maya.id], sitemap: [] })
const german = {
  id: 'in-german',
  languageKey: 'de',
  title: 'Umzug',
  caption: 'Bald',
  content: richText(block('unstyled', 'Bald')),
}
const moving = post({
  title: 'Moving',
  postType: 'Page',
  feedIds: [research.id],
  authorIds: [maya.id],
  content: richText(block('block-quote', 'The kettles go last.')),
  variations: [german],
})
const kiln = post({ title: 'The kiln', postType: 'Story', article: '<h2>Hot</h2><p>Very &amp; always</p>' })

test('people read what was published, in their language, and its other languages by themselves', async () => {
  await startInstance({ feeds: [research], posts: [moving, kiln], people: [maya], as: jonas })
  const page = await pageApiService.getPublishedPage(moving.id)
  expect(page.article?.content?.blocks).toMatchObject([{ type: 'blockquote', text: 'The kettles go last.' }])
  expect(page.variations?.items.map(({ languageKey }) => languageKey)).toEqual(['de', 'en'])
  expect((await pageApiService.getPublishedPage(moving.id, 'de')).title).toBe('Umzug')
  expect((await documentApiService.getPublishedArticle(german.id)).content).toEqual(german.content)
  expect(await translationClient.getPostTranslation(moving.id, 'de', ['Title'])).toEqual({ title: 'Umzug' })

  const { article } = await storyApiService.getPublishedStory(kiln.id)
  expect(article?.content?.blocks?.map(({ type, text }) => [type, text])).toEqual([
    ['header-two', 'Hot'],
    ['unstyled', 'Very & always'],
  ])
  await expect(storyApiService.getPublishedStory(moving.id)).rejects.toMatchObject({ error: { status: 404 } })
})

test('only who runs the topic or wrote the page changes and removes it', async () => {
  const { signInAs } = await startInstance({ feeds: [research], posts: [moving], people: [maya], as: jonas })
  expect((await getTopicCollection(research.id)).items).toMatchObject([{ name: 'Moving', item: { type: 'Page' } }])
  await expect(pageApiService.getPage(moving.id)).rejects.toMatchObject({ error: { status: 403 } })
  await expect(pageApiService.deletePage(moving.id)).rejects.toMatchObject({ error: { status: 403 } })

  await signInAs(maya)
  expect(await pageApiService.patchPage(moving.id, { caption: 'On Monday' })).toMatchObject({
    caption: 'On Monday',
    topics: [{ topicName: 'R&D' }],
  })
  await pageApiService.deletePage(moving.id)
  await expect(contentFeedService.getPost(moving.id)).rejects.toMatchObject({ error: { status: 404 } })
})

const craft = topic({ name: 'Craft', memberIds: [maya.id] })

test('a new page opens also where it can’t be filed, and isn’t made twice when the answer gets lost', async () => {
  const { data, network } = await startInstance({ feeds: [craft], as: maya })
  network.troubles.push(
    { request: 'POST /api/v3/page/pages', effect: 'is done, but its answer is lost' },
    { request: 'PUT /api/v3/page/pages', effect: 'fails' },
  )
  const made = await pageApiService.createPage({ topic: { id: craft.id, name: 'Craft' } })
  expect(made).toMatchObject({ publishStatus: 'NotPublished', topics: [], missingTopic: { name: 'Craft' } })
  expect(data.posts.all()).toHaveLength(1)
  const article = await documentApiService.getArticle(made.id)
  expect(article).toMatchObject({ content: { blocks: [] }, language: { languageType: 'Primary', languageKey: 'en' } })
})

test('a planned page is out in its window, and another name leaves everything else', async () => {
  const { data } = await startInstance({ feeds: [craft], as: maya })
  const { id } = await pageApiService.createPage({ name: 'Blue', feedIds: [craft.id] })
  const statusAfter = async (changes: PageChanges) => (await pageApiService.patchPage(id, changes)).publishStatus
  const schedule = { startAt: fromNow({ days: 1 }), endAt: null }
  expect(await statusAfter({ status: 'Published', schedule })).toBe('Scheduled')
  expect(await pageApiService.patchPage(id, { name: 'Cobalt' })).toMatchObject({
    name: 'Cobalt',
    title: 'Cobalt',
    topics: [{ topicName: 'Craft' }],
    schedule: { startAt: `${schedule.startAt.slice(0, 19)}.000Z` },
  })
  expect(await statusAfter({ status: 'Published', schedule: null })).toBe('Published')
  expect(await statusAfter({ schedule: { endAt: fromNow({ days: -1 }) } })).toBe('Expired')
  expect(data.posts.get(id).status).toBe('Published')
})

test('three pages become one, which old links find in their own language', async () => {
  const feed = { postType: 'Page' as const, feedIds: [craft.id], authorIds: [maya.id] }
  const pages = [post({ title: 'Glazes', ...feed }), post({ title: 'Glasuren', ...feed })]
  const [first, second] = pages.map(({ id }) => id) as [string, string]
  await startInstance({ feeds: [craft], posts: pages, people: [maya], as: maya })
  await pageApiService.mergePages({
    primaryPageId: first,
    pages: [
      { id: first, languageKey: 'en' },
      { id: second, languageKey: 'de' },
    ],
  })
  expect((await pageApiService.getPages()).items.map(({ title }) => title)).toEqual(['Glazes'])
  expect((await pageApiService.getPage(second)).id).toBe(first)
  expect((await pageApiService.getPublishedPage(second, 'de')).title).toBe('Glasuren')
})

test('pages are deleted together or not at all, and what is gone counts as deleted', async () => {
  const mine = post({ title: 'Mine', postType: 'Page', authorIds: [jonas.id] })
  const hers = post({ title: 'Hers', postType: 'Page', authorIds: [maya.id] })
  const { data } = await startInstance({ posts: [mine, hers], people: [maya], as: jonas })
  await expect(pageApiService.deletePages([mine.id, hers.id])).rejects.toMatchObject({ error: { status: 403 } })
  expect(data.posts.all()).toHaveLength(2)
  expect(await pageApiService.deletePage(mine.id)).toBe(true)
  expect(await pageApiService.deletePage(mine.id)).toBe(true)
})
