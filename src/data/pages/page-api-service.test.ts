import { expect, test } from 'vitest'
import { block, richText } from '~instance/core/rich-text'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { documentApiService } from '~/data/articles/document-api-service'
import { getTopicCollection } from '~/data/feeds/topic-client'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { translationClient } from '~/data/posts/translation-client'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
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
