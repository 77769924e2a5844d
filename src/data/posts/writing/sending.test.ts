import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { location } from '~instance/locations/location'
import { place } from '~instance/places/place'
import { post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import { change } from '~/platform/records'
import { clearAccessToken, getAccessToken, storeAccessToken } from '~/platform/session/access-token'
import { writeLines } from '~/platform/texts/rich-text'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { pollService } from '../poll-service'
import { postUIService } from '../post-ui-service'
import { keepUpToDate, keptPosts } from './kept-post'
import { buildPostPayload, findChanges } from './post-body'
import { readPost } from './read-post'
import { createChangeSender, createPostSender } from './send-post'
import { createWrittenPost, type WrittenKind, type WrittenPost } from './written-post'

const runners = community({ name: 'Runners', memberIds: [hannah.id, jonas.id, maya.id] })
const house = location({ name: 'Harbour House', type: 'Building', timeZone: 'Europe/London' })
const birch = place({ name: 'Birch', type: 'Room', locationId: house.id })
const author = { id: jonas.id, name: jonas.displayName }
const text = writeLines('Round the quay\nand back')
const when = { startDate: '2035-07-02', endDate: '2035-07-02', timeZone: 'Europe/London' }

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    feeds: [runners],
    locations: [house],
    places: [birch],
    people: [maya, hannah, jonas],
    as: jonas,
  })
})

const write = (kind: WrittenKind, given: Partial<WrittenPost> = {}): WrittenPost =>
  createWrittenPost(kind, author, {
    feeds: [{ id: runners.id, title: 'Runners' }],
    title: kind === 'post' || kind === 'praise' ? '' : 'On Tuesday?',
    captionContent: text,
    poll: { options: ['Yes', 'Noo', ' '].map((value, index) => ({ id: `o${index}`, value })), pollLength: 3 },
    praise: { praiseType: 'HardWorker', praisedPeople: [{ id: maya.id, name: maya.displayName }] },
    ...given,
  })
const atBirch = (startTime: string, endTime: string): Partial<WrittenPost> => {
  const locations = [{ id: birch.id, name: 'Birch', type: 'Room', validWhenSelected: true }]
  const { event } = createWrittenPost('event', author)
  return { event: { ...event, ...when, startTime, endTime, locations, capacity: 12 } }
}
const payload = (written: WrittenPost) => buildPostPayload(written, { attachments: [] })
const send = (written: WrittenPost) => createPostSender(written.kind).send(payload(written))

/** As a composer does: only what has changed goes out. */
async function edit(id: string, changes: (written: WrittenPost) => void) {
  const { post: written, earlier } = await readPost(id, () => text)
  const sendChanges = createChangeSender(earlier, { fromHtml: () => text, keepsOwnWords: async () => true })
  changes(written)
  const changed = findChanges(earlier.draft, buildPostPayload(written, { attachments: [] }, earlier))
  return { changed, send: () => sendChanges(changed) }
}

test.each<[WrittenKind, object]>([
  ['post', { postType: 'Text', title: '' }],
  ['question', { postType: 'Question', title: 'On Tuesday?' }],
  ['poll', { postType: 'Poll', caption: 'Yes\nNoo', poll: { pollLength: 3 } }],
  ['praise', { postType: 'Praise', praise: { praiseType: 'HardWorker', personIds: [maya.id] } }],
  ['event', { postType: 'Event', title: 'On Tuesday?' }],
])('a %s is made with its own fields, and opening it changes nothing', async (kind, stored) => {
  const heard: string[] = []
  onTestFinished(postUIService.subscribe(({ type }) => heard.push(type)))
  const { id } = await send(write(kind))
  expect(instance.data.posts.get(id)).toMatchObject(stored)
  const opened = await edit(id, () => {})
  expect(opened.changed).toEqual({})
  const { changed, send: save } = await edit(id, (written) => change(written, { tags: ['Sport'] }))
  expect(Object.keys(changed)).toEqual(['tags', 'postType'])
  await save()
  expect(instance.data.posts.get(id)).toMatchObject({ ...stored, tags: ['Sport'] })
  expect(heard).toEqual(['Posts.PostCreate', 'Posts.PostUpdate'])
})

test('a post in markup keeps it until somebody changes the text, which then replaces it', async () => {
  const old = post({ title: '', article: '<p>Old</p>', authorIds: [jonas.id], feedIds: [runners.id] })
  instance.data.posts.add(old)
  expect((await edit(old.id, () => {})).changed).toEqual({})
  await (await edit(old.id, (written) => change(written, { captionContent: writeLines('New') }))).send()
  const { article, content, caption } = instance.data.posts.get(old.id)
  expect([article, content?.blocks?.[0]?.text, caption]).toEqual([undefined, 'New', 'New'])
})

test('a poll keeps its votes when somebody corrects an option, and what others correct meanwhile', async () => {
  const { id } = await send(write('poll'))
  await pollService.votePoll(id, ['o1'])
  const correct = (optionId: string, value: string) => (written: WrittenPost) =>
    change(written.poll, {
      options: written.poll.options.map((one) => (one.id === optionId ? { ...one, value } : one)),
    })
  const [mine, theirs] = [await edit(id, correct('o1', 'No')), await edit(id, correct('o0', 'Yes!'))]
  await theirs.send()
  await mine.send()
  expect((await pollService.getPoll(id)).options).toMatchObject([
    { id: 'o0', value: 'Yes!', votes: 0 },
    { id: 'o1', value: 'No', votes: 1 },
  ])
})

test('a post stays in the feeds into which somebody else has put it meanwhile', async () => {
  const [potters, readers] = ['Potters', 'Readers'].map((name) => community({ name, memberIds: [jonas.id] }))
  instance.data.feeds.add(potters!)
  instance.data.feeds.add(readers!)
  const { id } = await send(write('post'))
  const putInto = ({ id: feedId, name }: typeof runners) =>
    edit(id, (written) => change(written, { feeds: [...written.feeds, { id: feedId, title: name }] }))
  const edits = [await putInto(potters!), await putInto(readers!)]
  for (const { send: save } of edits) await save()
  expect(instance.data.posts.get(id).feedIds).toEqual([runners.id, potters!.id, readers!.id])
})

test('an event books its room, moves with it, and is refused where somebody else was faster', async () => {
  const taken = { startAt: '2035-07-02T13:00:00Z', endAt: '2035-07-02T14:00:00Z' }
  instance.data.bookings.add(booking({ resourceIds: [birch.id], attendeeIds: [maya.id], ...taken }))
  const { id } = await send(write('event', atBirch('09:00', '10:00')))
  const bookingId = instance.data.posts.get(id).postSettings?.reservation?.eventId
  expect(instance.data.bookings.get(bookingId)).toMatchObject({ startAt: '2035-07-02T08:00:00.000Z' })

  const move = (startTime: string, endTime: string) =>
    edit(id, (written) => change(written.event, { startTime, endTime }))
  const clash = await move('14:00', '15:00')
  await expect(clash.send()).rejects.toMatchObject({ error: { status: 409 } })
  await (await move('11:00', '12:00')).send()
  expect(instance.data.bookings.get(bookingId)).toMatchObject({ startAt: '2035-07-02T10:00:00.000Z' })
  // Whoever runs the community corrects it, and has nothing to do with the room.
  await instance.signInAs(hannah)
  await (await edit(id, (written) => change(written.event, { capacity: 20 }))).send()
  expect(instance.data.posts.get(id).postSettings).toMatchObject({ capacity: 20, reservation: { eventId: bookingId } })
  await instance.signInAs(jonas)
  await expect(send(write('event', atBirch('14:00', '15:00')))).rejects.toMatchObject({ error: { status: 409 } })
  expect(instance.data.posts.all()).toHaveLength(1)
})

test('two people change the same event: what each has settled holds, and its time is that of one of them', async () => {
  const { id } = await send(write('event', atBirch('09:00', '10:00')))
  const settle = (event: Partial<WrittenPost['event']>) =>
    edit(id, (written) => change(written, { event: { ...written.event, ...event } }))
  const [mine, theirs] = [
    await settle({ capacity: 30, startTime: '08:00' }),
    await settle({ isRsvpEnabled: false, locations: [], startTime: '11:00', endTime: '12:00' }),
  ]
  await theirs.send()
  await mine.send()
  const { startAt, endAt, ...settings } = instance.data.posts.get(id).postSettings ?? {}
  expect(settings).toMatchObject({ capacity: 30, isRsvpEnabled: false, locations: [] })
  expect([startAt, endAt]).toEqual(['2035-07-02T07:00:00.000Z', '2035-07-02T09:00:00.000Z'])
})

const lost = { request: 'POST /api/v3', effect: 'is done, but its answer is lost' } as const

test.each<WrittenKind>(['post', 'question', 'poll', 'praise', 'event'])(
  'a %s whose answer gets lost is there once, and known from what was written beside it',
  async (kind) => {
    const sender = createPostSender(kind)
    const other = kind === 'poll' ? { title: 'On Monday?' } : { captionContent: writeLines('Something else') }
    const { id: otherId } = await send(write(kind, other))
    instance.network.troubles.push(lost)
    const { id } = await sender.send(payload(write(kind)))
    expect(id).not.toBe(otherId)
    expect(instance.data.posts.all()).toHaveLength(2)

    const on = (day: number) => ({ startDate: `2035-07-${day}T09:00:00`, timeZone: 'Europe/London' })
    const later = { postType: 'Event' as const, authorIds: [jonas.id], feedIds: [runners.id] }
    for (let day = 11; day <= 20; day++) instance.data.posts.add(post({ ...later, title: `${day}`, schedule: on(day) }))
    await createPostSender(kind).send({ ...payload(write(kind)), postSchedule: on(10) })
    expect(instance.data.posts.all()).toHaveLength(13)
  },
)

test.each<WrittenKind>(['post', 'event'])(
  'a planned %s isn’t sent again when nobody could read before what was there already',
  async (kind) => {
    const postSchedule = { startDate: '2035-07-10T09:00:00', timeZone: 'Europe/London' }
    const draft = { ...payload(write(kind)), postSchedule }
    const sender = createPostSender(kind)
    instance.network.troubles = [lost, { request: 'GET /api/v3', effect: 'fails' }]
    await expect(sender.send(draft)).rejects.toThrow()
    instance.network.troubles = []
    await sender.send(draft)
    expect(instance.data.posts.all()).toHaveLength(1)
  },
)

test('that holds in somebody else’s name too, whatever they have called the same before', async () => {
  await instance.signInAs(maya)
  const { id: before } = await send(write('event'))
  instance.network.troubles.push(lost)
  const { id } = await send(write('event'))
  expect(id).not.toBe(before)
  expect(instance.data.posts.get(id).authorIds).toEqual([jonas.id])
  expect(instance.data.posts.all()).toHaveLength(2)
})

test('what somebody writes waits where they began it, up to the last letter before the page is hidden', () => {
  const written = write('poll')
  const keep = () => keptPosts.write('group', { post: written, attachments: [] })
  const stop = keepUpToDate(() => written.title, keep)
  change(written, { title: 'On Wednes' })
  Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true })
  document.dispatchEvent(new Event('visibilitychange'))
  Reflect.deleteProperty(document, 'visibilityState')
  expect(keptPosts.read('poll', 'group')?.post).toMatchObject({ title: 'On Wednes', captionContent: text })
  expect([keptPosts.findKind('group'), keptPosts.findKind('')]).toEqual(['poll', undefined])
  change(written, { title: 'On Wednesday' })
  // The login ends, and the page with it.
  const token = getAccessToken() ?? ''
  clearAccessToken()
  stop()
  storeAccessToken(token)
  expect(keptPosts.read('poll', 'group')?.post.title).toBe('On Wednesday')
  keptPosts.remove('poll', 'group')
  expect(keptPosts.findKind('group')).toBeUndefined()
})
