import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Text } from '~instance/articles/article'
import { articlesOf, writeDraft } from '~instance/articles/articles'
import { object, richText, says } from '~instance/core/rich-text'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { hannah, maya } from '~/testing/people'
import { createArticleDraft } from './article-draft'
import { articleDrafts } from './article-drafts'
import { documentApiService } from './document-api-service'
import { clearOldTexts } from './kept-text'

const page = post({
  title: 'Moving',
  postType: 'Page',
  authorIds: [maya.id, hannah.id],
  content: richText(says('The kilns go first.')),
  variations: [{ id: 'in-german', languageKey: 'de', title: 'Umzug', caption: '' }],
})
const { id } = page
const patch = 'PATCH /api/v3/document'
let instance: Awaited<ReturnType<typeof startInstance>>

beforeEach(async () => {
  localStorage.clear()
  instance = await startInstance({ posts: [page], people: [hannah], as: maya })
})
afterEach(() => void vi.useRealTimers())

/** As on a page that has just been opened: nothing is known but what the device has kept. */
async function open(articleId = id) {
  const draft = createArticleDraft(articleId, { onUse() {}, onRest() {} })
  const leave = draft.attend()
  await draft.reload()
  return { draft, leave }
}
const onServer = () => articlesOf(instance.data.posts.get(id), instance.data)[0]
const hannahWrites = (text: Partial<Text>) => {
  const article = onServer()
  if (article) writeDraft(article, text, { data: instance.data, me: hannah })
}
const comeBack = () => window.dispatchEvent(new Event('online'))
const type = (text: string) => ({ content: () => richText(says(text)) })

test('nobody’s words are overwritten before the second author has answered, and both texts can be had back', async () => {
  const { draft } = await open()
  draft.write(type('The kettles go first.'))
  hannahWrites({ content: richText(says('The cat goes first.')) })
  expect(await draft.save()).toBe(false)
  expect(draft.newer).toMatchObject({ updatedByUserId: hannah.id })
  expect(onServer()?.draft.content?.blocks).toMatchObject([{ text: 'The cat goes first.' }])

  draft.answer('mine')
  expect(await draft.save()).toBe(true)
  expect(onServer()?.draft.content?.blocks).toMatchObject([{ text: 'The kettles go first.' }])
  draft.undo()
  expect(draft.text.content?.blocks).toMatchObject([{ text: 'The cat goes first.' }])
  expect(await draft.save()).toBe(true)
  expect(onServer()?.draft.content?.blocks).toMatchObject([{ text: 'The cat goes first.' }])

  draft.write({ title: 'Mine' })
  hannahWrites({ title: 'Hers' })
  await draft.save()
  draft.answer('theirs')
  expect(draft.text.title).toBe('Hers')
  draft.undo()
  await draft.save()
  expect(onServer()?.draft.title).toBe('Mine')
})

test('whoever saves before publishing hears that a colleague’s text has come meanwhile, or that nobody knows', async () => {
  const { draft } = await open()
  hannahWrites({ title: 'Hers' })
  instance.network.troubles.push({ request: `GET /api/v3/document/articles/${id}`, effect: 'fails' })
  expect(await draft.save()).toBe(false)
  expect(draft.text.title).toBe('Moving')
  instance.network.troubles = []
  expect(await draft.save()).toBe(false)
  expect(draft.text.title).toBe('Hers')
  expect(await draft.save()).toBe(true)

  // They come back to the page in order to publish.
  hannahWrites({ title: 'Hers again' })
  comeBack()
  expect(await draft.save()).toBe(false)
  expect(draft.text.title).toBe('Hers again')
})

test('two who save in the same moment are asked, too, whether their words went beside each other or one over the other', async () => {
  const { draft } = await open()
  const send = globalThis.fetch
  globalThis.fetch = (input, init) => {
    if (input instanceof Request ? input.method === 'PATCH' : init?.method === 'PATCH') hannahWrites({ title: 'Hers' })
    return send(input, init)
  }
  draft.write(type('The kettles go first.'))
  expect(await draft.save()).toBe(false)
  globalThis.fetch = send
  expect(draft.newer).toMatchObject({ title: 'Hers', content: { blocks: [{ text: 'The kettles go first.' }] } })
  draft.answer('theirs')

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  draft.write(type('The cups go first.'))
  expect(await draft.save()).toBe(true)
  hannahWrites({ content: richText(says('The cat goes first.')) })
  await vi.advanceTimersByTimeAsync(6000)
  vi.useRealTimers()
  await vi.waitFor(() => expect(draft.newer).toMatchObject({ updatedByUserId: hannah.id }))
  draft.answer('mine')
  expect(await draft.save()).toBe(true)
  expect(onServer()?.draft).toMatchObject({ title: 'Hers', content: { blocks: [{ text: 'The cups go first.' }] } })
})

test('somebody who has only chosen another picture isn’t overwritten, either', async () => {
  const withPicture = (name: string) => richText(object('image', { images: [{ id: name, url: `/contents/${name}` }] }))
  hannahWrites({ content: withPicture('kiln') })
  const { draft } = await open()
  draft.write({ title: 'Mine' })
  hannahWrites({ content: withPicture('crane') })
  expect(await draft.save()).toBe(false)
  expect(draft.newer).toMatchObject({ updatedByUserId: hannah.id })
})

test('one’s own save isn’t taken for somebody else’s when its answer gets lost', async () => {
  const { draft } = await open()
  instance.network.troubles.push({ request: patch, effect: 'is done, but its answer is lost' })
  draft.write({ title: 'Moving on' })
  await draft.save()
  expect(draft.state).toBe('kept')
  instance.network.troubles.length = 0
  draft.write({ title: 'Moving on Monday' })
  expect(await draft.save()).toBe(true)
  expect(draft).toMatchObject({ newer: undefined, state: 'saved' })
  expect(onServer()?.draft.title).toBe('Moving on Monday')

  // What arrived without anybody hearing of it is taken back, too.
  instance.network.troubles.push({ request: patch, effect: 'is done, but its answer is lost' })
  draft.write({ title: 'Moving on Tuesday' })
  await draft.save()
  instance.network.troubles.length = 0
  draft.write({ title: 'Moving on Monday' })
  expect(await draft.save()).toBe(true)
  expect(onServer()?.draft.title).toBe('Moving on Monday')
})

test('what was written when the line broke is there the next day, and goes on to the server', async () => {
  const { draft, leave } = await open()
  instance.network.isDown = true
  draft.write(type('The kettles, and'))
  leave()
  await draft.save()
  instance.network.isDown = false

  const { draft: next } = await open()
  expect(next.text.content?.blocks).toMatchObject([{ text: 'The kettles, and' }])
  expect(await next.save()).toBe(true)
  expect(onServer()?.draft.content?.blocks).toMatchObject([{ text: 'The kettles, and' }])
  expect(localStorage.getItem(`unsavedArticle.${maya.id}.${id}`)).toBeNull()
})

test('what nobody has come back to makes room on the device in the end', async () => {
  const day = 24 * 60 * 60 * 1000
  const keep = (article: string, days: number) => {
    const keptAt = Date.now() - days * day
    localStorage.setItem(`unsavedArticle.${maya.id}.${article}`, '{"title":"Mine"}')
    localStorage.setItem(`articleOrigin.${maya.id}.${article}`, JSON.stringify({ known: [], keptAt }))
    localStorage.setItem(`articleSnapshots.${maya.id}.${article}`, JSON.stringify([{ takenAt: keptAt }]))
  }
  keep('deleted', 100)
  keep('recent', 3)
  clearOldTexts()
  expect(
    Object.keys(localStorage)
      .filter((key) => key.includes(maya.id))
      .toSorted(),
  ).toEqual([`articleOrigin.${maya.id}.recent`, `unsavedArticle.${maya.id}.recent`])
})

test('somebody who was away is asked the next day, if a colleague has written meanwhile', async () => {
  const { draft, leave } = await open()
  instance.network.isDown = true
  draft.write({ title: 'Mine' })
  leave()
  await draft.save()
  instance.network.isDown = false
  hannahWrites({ title: 'Hers' })
  const { draft: next, leave: leaveAgain } = await open()
  expect(next).toMatchObject({ text: { title: 'Mine' }, newer: { title: 'Hers' } })

  // Also if the page ends again before there is an answer.
  next.write({ title: 'Mine, and more' })
  leaveAgain()
  const { draft: last } = await open()
  expect(last).toMatchObject({ text: { title: 'Mine, and more' }, newer: { title: 'Hers' } })
  last.answer('mine')
  expect(await last.save()).toBe(true)
  expect(onServer()?.draft.title).toBe('Mine, and more')
})

test('a newer text simply shows, and brings back what a colleague’s save has swept away', async () => {
  const { draft } = await open()
  hannahWrites({ title: 'Hers' })
  comeBack()
  await vi.waitFor(() => expect(draft.text.title).toBe('Hers'))
  expect(draft.undoable).toBeUndefined()

  draft.write({ title: 'Mine' })
  await draft.save()
  hannahWrites({ title: 'Hers again' })
  comeBack()
  await vi.waitFor(() => expect(draft.text.title).toBe('Hers again'))
  expect(draft.undoable).toMatchObject({ title: 'Mine' })
})

test('people type on while it saves, at the latest ten seconds after the first letter', async () => {
  const { draft } = await open()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  for (let second = 0; second < 9; second++) {
    draft.write({ title: `Second ${second}` })
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(onServer()?.draft.title).toBe('Moving')
  draft.write({ title: 'Second 9' })
  await vi.advanceTimersByTimeAsync(1400)
  draft.write({ title: 'Typed on' })
  vi.useRealTimers()
  await vi.waitFor(() => expect(onServer()?.draft.title).toMatch(/Second 9|Typed on/))
  expect(draft.text.title).toBe('Typed on')
  expect(await draft.save()).toBe(true)
  expect(onServer()?.draft.title).toBe('Typed on')
})

test('whatever replaces texts locks them, shows what the server has, and can be undone', async () => {
  const german = articleDrafts.open('in-german')
  const leave = german.attend()
  await german.reload()
  german.write({ title: 'Wir ziehen um' })
  await articleDrafts.save(['in-german'])
  await documentApiService.patchArticle('in-german', { caption: 'Bald' })
  const { revision } = german
  await articleDrafts.replace(['in-german'], 'translation', async () => {
    expect(german.isLocked).toBe(true)
    german.write({ title: 'Too late' })
    await documentApiService.patchArticle('in-german', { title: 'Moving (de)', caption: 'Soon (de)' })
  })
  expect(german).toMatchObject({
    text: { title: 'Moving (de)' },
    isLocked: false,
    undoable: { title: 'Wir ziehen um' },
  })
  expect(german.revision).toBeGreaterThan(revision)
  german.undo()
  expect(german.text.title).toBe('Wir ziehen um')
  expect(await german.save()).toBe(true)
  expect(await documentApiService.getArticle('in-german')).toMatchObject({ title: 'Wir ziehen um', caption: 'Bald' })

  // One language goes back, the other one can't.
  const english = articleDrafts.open(id)
  await english.reload()
  english.write({ title: 'Unpublished' })
  await articleDrafts.save([id])
  instance.network.troubles.push({ request: `DELETE /api/v3/document/articles/${id}`, effect: 'fails' })
  await expect(articleDrafts.discard([id, 'in-german'])).rejects.toBeDefined()
  expect([german.text.title, english.text.title]).toEqual(['Umzug', 'Unpublished'])
  leave()
})

test('an older version whose answer gets lost is there all the same, and can be undone', async () => {
  const draft = articleDrafts.open(id)
  const leave = draft.attend()
  await draft.reload()
  draft.write({ title: 'Moving on' })
  await draft.save()
  instance.network.troubles.push({ request: 'POST /api/v3/document', effect: 'is done, but its answer is lost' })
  await articleDrafts.restoreVersion(id, `${id}-1`)
  expect(draft.text.title).toBe('Moving')
  draft.undo()
  expect(await draft.save()).toBe(true)
  expect(onServer()?.draft.title).toBe('Moving on')
  leave()
})

test('a picture that went up with the text goes into the library once', async () => {
  const { draft } = await open()
  const file = { id: 'kiln', name: 'kiln.png', type: 'image/png', content: new Uint8Array(1) }
  const workspace = { ...newRecord(), personId: maya.id, files: [file], listing: [], archives: [] }
  const url = `https://pellandry.test/workspace/${instance.data.workspaces.add(workspace).id}/files/kiln/kiln.png`
  const written = richText(object('image', { images: [{ id: 'new', url }] }))
  draft.write({ content: () => written })
  await draft.save()
  draft.write({ title: 'With a picture' })
  draft.setCover({ workspaceUrl: url, contentUrl: url })
  await draft.save()
  draft.write({ content: () => ({ ...written, blocks: [...(written.blocks ?? []), { text: 'The kiln', key: 'k' }] }) })
  expect(await draft.save()).toBe(true)
  expect(instance.data.contents.all()).toHaveLength(2)
  expect(JSON.stringify(onServer()?.draft)).not.toContain(url)
})

test('a cover that was taken away comes back neither by a lost answer nor as a question', async () => {
  const cover = { contentId: 'kiln', embedType: 'Inline' as const, key: 'bannerImageUrl' }
  hannahWrites({ attachments: [cover] })
  const { draft } = await open()
  draft.setCover(undefined)
  draft.write({ title: 'Without a cover' })
  for (const effect of ['fails', 'is done, but its answer is lost'] as const) {
    instance.network.troubles = [{ request: 'DELETE /api/v3/document', effect }]
    expect(await draft.save()).toBe(false)
  }
  instance.network.troubles.length = 0
  expect(await draft.save()).toBe(true)
  expect(onServer()?.draft).toMatchObject({ title: 'Without a cover', attachments: [] })
})

test('a draft that was left and opened again is the one that others save', async () => {
  const draft = articleDrafts.open(id)
  const leave = draft.attend()
  await draft.reload()
  leave()
  await draft.save()
  const leaveAgain = draft.attend()
  draft.write({ title: 'Back again' })
  expect(await articleDrafts.save([id])).toBe(true)
  expect(onServer()?.draft.title).toBe('Back again')
  leaveAgain()
})
