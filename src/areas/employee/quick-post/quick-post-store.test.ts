import { getLocalTimeZone, today } from '@internationalized/date'
import { autorun, when } from 'mobx'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { featured, post } from '~instance/posts/post'
import { postClient } from '~/data/posts/post-client'
import { postUIService } from '~/data/posts/post-ui-service'
import type { QuickPost } from '~/data/posts/quick-post-helper'
import { change } from '~/platform/records'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { createQuickPost } from './quick-post-store'

const runners = community({ name: 'Runners', memberIds: [maya.id, jonas.id] })
const readers = community({ name: 'Readers', memberIds: [maya.id, jonas.id] })
const listen = openPort(() => road)
/** Chunks wait for it. */
let road = Promise.resolve()
let instance: Awaited<ReturnType<typeof startInstance>>

beforeEach(async () => {
  instance = await startInstance({ feeds: [runners], people: [maya, jonas], as: jonas })
  await listen()
  URL.createObjectURL = () => 'blob:photo'
  URL.revokeObjectURL = () => {}
})

// Not called pictures, since jsdom never says that one has loaded.
const photo = (name: string) => new File([name], name, { type: 'application/octet-stream' })
const write = (text: string) => ({ article: { html: `<p>${text}</p>`, text } })
const posts = () => instance.data.posts.all()

async function open(model: QuickPost = {}) {
  const composer = createQuickPost(model)
  // As the dialog does.
  onTestFinished(autorun(() => composer.missing))
  composer.begin()
  await when(() => composer.state === 'writing' && (composer.feed !== null || !composer.isEdit))
  return composer
}

/** In the only place there is. */
async function begin(text: string) {
  const composer = await open()
  await when(() => composer.feed !== null)
  change(composer.post, write(text))
  return composer
}

test('photos go up while people write, and the post waits for the last one', async () => {
  let go = () => {}
  road = new Promise((resolve) => (go = resolve))
  const composer = await open({ files: Promise.resolve([photo('one.jpg'), photo('two.png'), photo('notes.exe')]) })
  await when(() => composer.draft.attachments.items.length === 3 && composer.feed !== null)
  change(composer.post, write('Round the quay'))
  expect(composer.missing).toBe('A file wasn’t uploaded.')
  composer.draft.attachments.removeAttachment(composer.draft.attachments.items[2]!)
  expect(composer.missing).toBe('0 of 2 files are uploaded.')
  expect(await composer.send()).toBeUndefined()

  go()
  await when(() => composer.missing === undefined)
  const sent = await composer.send()
  expect(posts()).toMatchObject([{ id: sent?.id, postType: 'MediaCollection', caption: 'Round the quay' }])
  const names = posts()[0]?.attachments.map(({ contentId }) => instance.data.contents.find(contentId)?.fileName)
  expect(names).toEqual(['one.jpg', 'two.png'])
})

test('a photo that didn’t go up gets another try, and the text stays', async () => {
  const composer = await begin('Round the quay')
  instance.network.troubles.push({ request: 'POST /api/v3/workspace', effect: 'fails' })
  composer.addFiles([photo('one.jpg')], 'Inline')
  const [attachment] = composer.draft.attachments.items
  await when(() => attachment?.state === 'failed')
  instance.network.troubles.pop()
  composer.draft.attachments.tryAgain(attachment!)
  await when(() => attachment?.state === 'uploaded')
  expect([composer.post.article.text, composer.missing]).toEqual(['Round the quay', undefined])
})

test('a post whose answer got lost is there once, also when somebody posts it again on the next visit', async () => {
  const composer = await begin('Round the quay')
  const lost = { request: 'POST /api/v3/userpost', effect: 'is done, but its answer is lost' } as const
  instance.network.troubles.push(lost)
  expect(await composer.send()).toEqual({ id: posts()[0]?.id })

  const second = await begin('Again tomorrow?')
  instance.network.troubles.push({ request: 'GET /api/v3/userpost', effect: 'fails' })
  expect(await second.send()).toBeUndefined()
  // Somebody closes the composer.
  second.keep()()
  instance.network.troubles.length = 0
  const third = await open()
  expect(third.post.article.text).toBe('Again tomorrow?')
  await third.send()
  expect(posts().map(({ caption }) => caption)).toEqual(['Round the quay', 'Again tomorrow?'])
})

test('what somebody has begun is there again, until it is out or given up', async () => {
  const composer = await begin('')
  const stop = composer.keep()
  change(composer.post, write('Who has'))
  composer.addFiles([photo('one.jpg')], 'Inline')
  await when(() => composer.draft.attachments.isReady)
  await expect.poll(() => createQuickPost({}).draft.attachments.items).toHaveLength(1)
  expect(composer.isAtRisk).toBe(false)
  road = new Promise(() => {})
  composer.addFiles([photo('two.jpg')], 'Inline')
  expect(composer.isAtRisk).toBe(true)
  stop()
  road = Promise.resolve()
  const next = createQuickPost({})
  expect(next.draft.lostFiles).toEqual(['two.jpg'])
  expect([next.post.article.text, next.changesMade]).toEqual(['Who has', true])
  next.finish()
  expect(createQuickPost({}).changesMade).toBe(false)
})

test('whoever changes the place loses what it doesn’t allow', async () => {
  instance.data.feeds.add(readers)
  const composer = await open({ publishTo: { id: runners.id } })
  await when(() => Object.keys(composer.post.social).length === 3)
  change(composer.post, { featuring: { ...composer.post.featuring, isFeatured: true } })
  instance.data.feeds.change(readers.id, { configuration: { comment: 'AlwaysOff' } })
  composer.chooseFeed({ id: readers.id, title: 'Readers', subtitle: 'Community', postTypes: ['Event'] })
  await when(() => Object.keys(composer.post.social).length === 2)
  expect(composer.post.featuring.isFeatured).toBe(false)
  change(composer.post, write('A new book'))
  expect(composer.missing).toBe('Readers doesn’t take posts like this.')
})

test('whoever corrects a title leaves all else as it was', async () => {
  const race = post({
    title: 'The rase',
    postType: 'Event',
    article: '<p>Bring water</p>',
    authorIds: [jonas.id],
    feedIds: [runners.id],
    postSettings: { startAt: '2027-07-01T08:00:00Z', endAt: '2027-07-01T09:00:00Z', timeZone: 'Asia/Kolkata' },
    schedule: { startDate: '2026-12-01T00:00:00', endDate: '2027-12-01T23:59:59', timeZone: 'Asia/Kolkata' },
    ...featured(3),
  })
  const before = instance.data.posts.add(race)
  const composer = await open({ postId: race.id })
  expect([composer.changesMade, composer.missing]).toEqual([false, 'Nothing has changed yet.'])
  expect(composer.post.event).toMatchObject({ startDate: '2027-07-01', startTime: '13:30', timeZone: 'Asia/Kolkata' })
  change(composer.post, { title: 'The race' })
  expect(await composer.send()).toEqual({ id: race.id })
  expect(posts()).toEqual([{ ...before, title: 'The race', updatedAt: expect.anything() }])
})

test('lists hear of a new post, but not of one for tomorrow, which nobody else sees today', async () => {
  const heard: string[] = []
  onTestFinished(postUIService.subscribe(({ type }) => heard.push(type)))
  await (await begin('Now')).send()
  expect(heard).toEqual(['Posts.PostCreate'])
  const later = await begin('Tomorrow')
  change(later.post, { window: { firstDay: today(getLocalTimeZone()).add({ days: 1 }).toString(), lastDay: '' } })
  await later.send()
  expect(heard).toHaveLength(1)

  await instance.signInAs(maya)
  expect((await postClient.getPosts()).items.map(({ caption }) => caption)).toEqual(['Now'])
})
