import { beforeEach, expect, test } from 'vitest'
import type { Article } from '~instance/articles/article'
import { newRecord } from '~instance/core/table'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { documentApiService as documents } from './document-api-service'

const block = (type: string, text: string) => ({
  key: text,
  type,
  text,
  depth: 0,
  inlineStyleRanges: [],
  entityRanges: [],
  data: {},
})
const text: Article['draft'] = {
  title: 'Moving to the mill',
  attachments: [
    { key: 'bannerImageUrl', contentId: 'terrace' },
    { contentId: 'menu', embedType: 'Download' },
  ],
  content: { blocks: [block('unstyled', 'The kilns go first.'), block('block-quote', 'Mind the cat.')], entityMap: {} },
}
const article: Article = {
  ...newRecord(),
  draft: { ...text, title: 'Moving to the mill, week by week' },
  versions: [
    { id: '1', createdAt: '2026-01-01', text: { ...text, title: 'The mill is ours' } },
    { id: '2', createdAt: '2026-02-01', text },
  ],
}
const { id } = article
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ articles: [article], people: [jonas], as: maya })
})

test('reads an article with its quotes as editors know them', async () => {
  const { title, content } = await documents.getPublishedArticle(id)
  expect(title).toBe('Moving to the mill')
  expect(content?.blocks?.map(({ type }) => type)).toEqual(['unstyled', 'blockquote'])
})

test('changes the draft, and goes back to what was published', async () => {
  await documents.updateArticle(id, 'Next week', { blocks: [] })
  await documents.removeArticleAttachment(id, 'bannerImageUrl')
  const draft = await documents.getArticle(id)
  expect(draft).toMatchObject({ title: 'Next week', content: { blocks: [] } })
  expect(draft.attachments).toHaveLength(1)

  await documents.discardDraftArticle(id)
  expect(await documents.getArticle(id)).toMatchObject({ title: 'Moving to the mill', attachments: { length: 2 } })
})

test('restores an older version, and publishes it only on request', async () => {
  const { items } = await documents.getArticleVersions(id)
  const oldest = items.at(-1)?.id ?? ''
  await documents.restoreArticleVersion(id, oldest)
  expect((await documents.getArticle(id)).title).toBe('The mill is ours')
  expect((await documents.getPublishedArticle(id)).title).toBe('Moving to the mill')
  await documents.restoreArticleVersion(id, oldest, true)
  expect((await documents.getPublishedArticle(id)).title).toBe('The mill is ours')
})

test('keeps drafts from those who only read', async () => {
  await instance.signInAs(jonas)
  await expect(documents.getArticle(id)).rejects.toMatchObject({ error: { status: 403 } })
  await expect(documents.deleteArticle(id)).rejects.toMatchObject({ error: { status: 403 } })
  expect(await documents.getPublishedArticle(id)).toMatchObject({ id })
})
