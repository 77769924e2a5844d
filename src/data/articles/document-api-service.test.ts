import { beforeEach, expect, test } from 'vitest'
import { articles } from '~instance/articles/pellandry'
import { jonas, maya } from '~instance/people/pellandry'
import { startInstance } from '~/testing/instance'
import { documentApiService as documents } from './document-api-service'

const id = articles[0]?.id ?? ''
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ articles, people: [jonas], as: maya })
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
