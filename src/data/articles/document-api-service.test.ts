import { beforeEach, expect, test } from 'vitest'
import { block, object, richText } from '~instance/core/rich-text'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { pageApiService } from '~/data/pages/page-api-service'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { documentApiService as documents } from './document-api-service'

const news = topic({ name: 'News', memberIds: [maya.id] })
const page = post({
  title: 'The mill is ours',
  postType: 'Page',
  feedIds: [news.id],
  authorIds: [maya.id],
  content: richText(block('block-quote', 'Mind the cat.')),
  variations: [{ id: 'in-german', languageKey: 'de', title: 'Die Mühle', caption: '' }],
})
const { id } = page
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ feeds: [news], posts: [page], people: [jonas, hannah], as: maya })
})

const readTitle = async (language?: string) => (await pageApiService.getPublishedPage(id, language)).title

test('people read what was published, in all visible languages, and not what was written since', async () => {
  await documents.updateArticle(id, 'Moving to the mill', richText(block('unstyled', 'Next week.')))
  await documents.patchArticle('in-german', { title: 'Umzug', visibility: 'Hidden' })
  expect(await readTitle()).toBe('The mill is ours')
  expect((await pageApiService.getPublishedPage(id)).article?.content?.blocks).toMatchObject([{ type: 'blockquote' }])
  expect(await readTitle('de')).toBe('The mill is ours')

  await pageApiService.patchPage(id, { status: 'Published' })
  expect([await readTitle(), await readTitle('de')]).toEqual(['Moving to the mill', 'Moving to the mill'])
  await documents.patchArticle('in-german', { visibility: 'Visible' })
  expect(await readTitle('de')).toBe('Die Mühle')
  await pageApiService.patchPage(id, { status: 'Published' })
  expect(await readTitle('de')).toBe('Umzug')
})

test('a text is replaced as a whole, and goes back to what was published', async () => {
  const picture = (url: string) => richText(object('image', { images: [{ id: url, url }] }))
  await documents.patchArticle(id, { content: richText(object('video', { url: 'https://pellandry.test/film' })) })
  await documents.patchArticle(id, { content: picture('https://pellandry.test/kiln') })
  const { content, updatedByUserId } = await documents.getArticle(id)
  expect(content).toEqual(picture('https://pellandry.test/kiln'))
  expect(updatedByUserId).toBe(maya.id)
  await documents.discardDraftArticle(id)
  expect(await documents.getArticle(id)).toMatchObject({
    title: 'The mill is ours',
    language: { languageType: 'Primary' },
  })
})

test('restores an older version, and publishes it only on request', async () => {
  await documents.patchArticle(id, { title: 'Week by week' })
  await pageApiService.patchPage(id, { status: 'Published' })
  const { items } = await documents.getArticleVersions(id)
  expect(items).toMatchObject([{ title: 'Week by week', createdByUserId: maya.id }, { title: 'The mill is ours' }])
  const oldest = items.at(-1)?.id ?? ''
  await documents.restoreArticleVersion(id, oldest)
  expect([(await documents.getArticle(id)).title, await readTitle()]).toEqual(['The mill is ours', 'Week by week'])
  await documents.restoreArticleVersion(id, oldest, true)
  expect(await readTitle()).toBe('The mill is ours')
})

test('another language comes first, and each keeps its text', async () => {
  await pageApiService.setPrimaryVariation(id, 'de')
  expect(await pageApiService.getVariations(id)).toMatchObject({
    primaryVariation: { languageKey: 'de', articleId: 'in-german' },
    items: [{ languageKey: 'de' }, { languageKey: 'en', articleId: id }],
  })
  expect([await readTitle(), await readTitle('en')]).toEqual(['Die Mühle', 'The mill is ours'])
  expect((await documents.getArticle(id)).title).toBe('The mill is ours')
})

test('keeps drafts from those who only read', async () => {
  await instance.signInAs(jonas)
  await expect(documents.getArticle(id)).rejects.toMatchObject({ error: { status: 403 } })
  await expect(documents.deleteArticle('in-german')).rejects.toMatchObject({ error: { status: 403 } })
  expect(await documents.getPublishedArticle(id)).toMatchObject({ id })
})
