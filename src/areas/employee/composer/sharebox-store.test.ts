import { autorun, when } from 'mobx'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import type { FeedPost } from '~/data/posts/post'
import { postUIService } from '~/data/posts/post-ui-service'
import type { ShareboxProperties, ShareboxType } from '~/data/posts/sharebox'
import { keptPosts } from '~/data/posts/writing/kept-post'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { plainTextOf, writeLines } from '~/platform/texts/rich-text'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya, top } from '~/testing/people'
import { createOption } from './draft'
import { createSharebox, type Sharebox } from './sharebox-store'

const runners = community({ name: 'Runners', memberIds: [jonas.id, maya.id] })
const readers = community({ name: 'Readers', memberIds: [maya.id], postTypes: ['Text', 'Question'] })
const bakers = community({
  name: 'Bakers',
  memberIds: [maya.id, hannah.id],
  contentPermission: {
    poll: { minimumPermission: 'Disable' },
    eventPost: { minimumPermission: 'Moderator' },
    praise: { minimumPermission: 'Owner' },
  },
})
const lunch = channel({ name: 'Lunch', networkId: top.id })
const news = channelGroup({ name: 'News', networkId: top.id, channelIds: [lunch.id] })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  localStorage.clear()
  instance = await startInstance({
    feeds: [runners, readers, bakers],
    channels: [lunch],
    channelGroups: [news],
    locations: [top],
    people: [maya, hannah, jonas],
    as: jonas,
  })
})

async function open(model: ShareboxProperties = {}): Promise<Sharebox> {
  const sharebox = createSharebox(model)
  // As the dialog does.
  onTestFinished(autorun(() => [sharebox.errors, sharebox.problem, sharebox.types]))
  sharebox.begin()
  await when(() => sharebox.state !== 'loading')
  return sharebox
}

const write = (text: string) => ({ captionContent: writeLines(text) })
const posts = () => instance.data.posts.all()

const words: Record<ShareboxType, (sharebox: Sharebox) => void> = {
  post: ({ post }) => change(post, write('Round the quay')),
  question: ({ post }) => change(post, { title: 'Who has the key?' }),
  poll({ post }) {
    change(post, { title: 'Soup or salad?' })
    change(post.poll, { options: ['Soup', 'Salad', ' '].map(createOption) })
  },
  event: ({ post }) => change(post, { title: 'Relay' }),
  praise({ post }) {
    change(post, write('Thank you for the tent'))
    change(post.praise, { praiseType: 'ThankYou', praisedPeople: [{ id: maya.id, name: 'Maya' }] })
  },
}

test.each<[ShareboxType, string[]]>([
  ['post', ['REQUIRED_TEXT_POST']],
  ['question', ['REQUIRED_TITLE']],
  ['poll', ['REQUIRED_TITLE', 'REQUIRED_POLL_OPTIONS']],
  ['event', ['REQUIRED_TITLE']],
  ['praise', ['REQUIRED_COLLEAGUE', 'REQUIRED_DESCRIPTION']],
])('a %s says what is missing, goes out once nothing is, and can be changed', async (type, missing) => {
  const heard: string[] = []
  onTestFinished(postUIService.subscribe((event) => heard.push(event.type)))
  const sharebox = await open({ type })
  // The only one that takes it.
  await when(() => sharebox.post.feeds.length === 1)
  expect(await sharebox.send()).toBeUndefined()
  expect([sharebox.showsErrors, sharebox.errors]).toEqual([true, missing])
  words[type](sharebox)
  const { id = '' } = (await sharebox.send()) ?? {}
  expect(posts()).toMatchObject([{ id, feedIds: [runners.id], authorIds: [jonas.id] }])

  const edit = await open({ instance: 'editDefault', postId: id, type })
  expect([edit.type, edit.changesMade, edit.problem]).toEqual([type, false, 'Nothing has changed yet.'])
  change(edit.post, { tags: ['Sport'] })
  expect(await edit.send()).toEqual({ id })
  expect(instance.data.posts.get(id).tags).toEqual(['Sport'])
  expect(heard).toEqual(['Posts.PostCreate', 'Posts.PostUpdate'])
})

const begun = { startAt: '2024-05-01T07:00:00Z', endAt: '2024-05-01T08:00:00Z' }

test.each<[FeedPost['postType'], object]>([
  ['Text', { captionContent: { contentType: 'PlainText', content: 'Round the quay' }, caption: 'Round the quay' }],
  ['Question', { caption: null, configuration: null, tags: null, authors: null }],
  ['Poll', { attachments: null, additionalInfo: null }],
  ['Event', { postSettings: { ...begun, timeZone: 'W. Europe Standard Time', conference: {}, locations: [{}] } }],
  ['Praise', { caption: 'Thank you', article: null, captionContent: null }],
])('a post of the type %s that others have stored in their way can be corrected', async (postType, stored) => {
  const before = post({
    title: 'A title that is longer than any here, '.repeat(9),
    postType,
    praise: { praiseType: 'ThankYou', personIds: [maya.id] },
    caption: 'Yes\nNo',
    authorIds: [jonas.id],
    feedIds: [runners.id],
  })
  instance.data.posts.add(before)
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const answer = await send(input, init)
    const isRead = new Request(input, init).url.includes(`contentfeed/posts/${before.id}`)
    return isRead ? Response.json({ ...(await answer.json()), ...stored }) : answer
  }
  const edit = await open({ instance: 'editDefault', postId: before.id })
  expect([edit.state, edit.errors, edit.changesMade]).toEqual(['writing', [], false])
  const title = `${before.title}at last`
  change(edit.post, { title })
  expect(await edit.send()).toEqual({ id: before.id })
  expect(instance.data.posts.get(before.id)).toMatchObject({ ...before, title, updatedAt: expect.anything() })
})

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })

test.each(['question', 'poll'] as const)('two who correct one %s are asked whose words stay', async (type) => {
  const sharebox = await open({ type })
  await when(() => sharebox.post.feeds.length === 1)
  words[type](sharebox)
  const { id = '' } = (await sharebox.send()) ?? {}
  const stored = () => instance.data.posts.get(id)
  const opened = await Promise.all(['Theirs', 'Mine', 'Later', 'On Monday?'].map(() => open({ postId: id })))
  const [theirs, mine, later, other] = opened as [Sharebox, Sharebox, Sharebox, Sharebox]
  change(theirs.post, { title: 'Theirs' })
  await theirs.send()
  // Who changes something else isn't asked.
  change(other.post, { tags: ['Sport'] })
  await other.send()

  const answer = async (composer: Sharebox, way: 'escape key press' | 'cancel' | 'OK') => {
    const sending = composer.send()
    await when(() => openDialogs.length === 1)
    const { props } = openDialogs[0]!
    expect(Reflect.get(props.resolve, 'content')).toContain(stored().title)
    if (way === 'OK') props.close(true as never)
    else void props.dismiss(way)
    return sending
  }
  change(mine.post, { title: 'Mine' })
  expect([await answer(mine, 'escape key press'), stored().title, mine.post.title]).toEqual([
    undefined,
    'Theirs',
    'Mine',
  ])
  expect([await answer(mine, 'cancel'), mine.post.title, mine.changesMade]).toEqual([undefined, 'Theirs', false])
  change(mine.post, { title: 'Theirs, and mine' })
  await mine.send()
  expect(stored()).toMatchObject({ title: 'Theirs, and mine', tags: ['Sport'] })
  change(later.post, { title: 'Later' })
  await answer(later, 'OK')
  expect(stored().title).toBe('Later')
})

test('words go along to another kind as far as it has room, and the rest waits for the next visit', async () => {
  const sharebox = await open()
  onTestFinished(sharebox.keep())
  await when(() => sharebox.post.feeds.length === 1)
  change(sharebox.post, write('Round the quay'))
  sharebox.changeType('question')
  expect(plainTextOf(sharebox.post.captionContent ?? {})).toBe('Round the quay')
  change(sharebox.post, { title: 'Who comes?' })
  sharebox.changeType('poll')
  expect([sharebox.post.title, sharebox.errors]).toEqual(['Who comes?', ['REQUIRED_POLL_OPTIONS']])
  change(sharebox.post.poll, { options: ['I do', 'I do'].map(createOption) })
  expect([await sharebox.send(), sharebox.problem]).toEqual([undefined, '“I do” is there twice.'])
  change(sharebox.post.poll, { options: ['I do', 'I don’t'].map(createOption) })
  await sharebox.send()
  expect(posts()).toMatchObject([{ postType: 'Poll', title: 'Who comes?' }])

  document.dispatchEvent(new Event('visibilitychange'))
  window.dispatchEvent(new Event('pagehide'))
  expect(keptPosts.findKind('')).toBe('question')
  const later = await open()
  expect([later.type, later.post.title, plainTextOf(later.post.captionContent ?? {})]).toEqual([
    'question',
    '',
    'Round the quay',
  ])
  later.finish()
  expect(keptPosts.findKind('')).toBeUndefined()
})

test.each<[string, typeof maya, ShareboxType[]]>([
  ['who runs a community', maya, ['post', 'question', 'event', 'praise']],
  ['its members', hannah, ['post', 'question']],
])('%s may write there what its settings say', async (_, person, types) => {
  await instance.signInAs(person)
  const sharebox = await open({ instance: 'places', feedId: bakers.id })
  await when(() => sharebox.types.length < 5)
  expect(sharebox.types).toEqual(types)
})

test('people are offered the kinds that their place takes, and no other place than where they began', async () => {
  await instance.signInAs(maya)
  const inReaders = await open({ instance: 'places', feedId: readers.id, isPraisedEnabled: false })
  await when(() => inReaders.types.length === 2)
  expect([inReaders.types, inReaders.post.feeds.map(({ id }) => id)]).toEqual([['post', 'question'], [readers.id]])

  const inGroup = await open({ instance: 'channelGroups', feedId: news.id })
  await when(() => inGroup.post.feeds.length === 1)
  expect([inGroup.types, inGroup.post.feeds[0]?.id]).toEqual([['post', 'event'], lunch.id])
  expect(await inGroup.findLatestFeeds()).toEqual([])

  const poll = await open({ type: 'poll', feedId: readers.id })
  sharePoll(poll)
  expect([poll.errors, poll.problem]).toEqual([['POST_TYPE_DISABLED'], 'Polls are not allowed in this Community'])
})

const sharePoll = (poll: Sharebox) =>
  poll.chooseFeeds([{ id: readers.id, title: 'Readers', subtitle: 'Community', postTypes: ['Text', 'Question'] }])

test('a post that can’t be read or sent is not lost', async () => {
  const { troubles } = instance.network
  const sharebox = await open({ type: 'post' })
  await when(() => sharebox.post.feeds.length === 1)
  change(sharebox.post, write('Round the quay'))
  troubles.push({ request: 'POST /api/v3/userpost', effect: 'fails' })
  expect(await sharebox.send()).toBeUndefined()
  expect([sharebox.state, keptPosts.findKind('')]).toEqual(['writing', 'post'])
  troubles.pop()
  const { id = '' } = (await sharebox.send()) ?? {}
  expect(toasts.at(-1)?.type).toBe('success')
  expect(toasts.some(({ type }) => type === 'warning')).toBe(false)

  troubles.push({ request: id, effect: 'fails' })
  const edit = await open({ postId: id, instance: 'editDefault', type: 'post' })
  expect(edit.state).toBe('failed')
  troubles.pop()
  edit.begin()
  await when(() => edit.state === 'writing')
  expect(plainTextOf(edit.post.captionContent ?? {})).toBe('Round the quay')
})

test('a post whose answer got lost is there once, also when somebody sends it on the next visit', async () => {
  const lost = { request: 'POST /api/v3/userpost', effect: 'is done, but its answer is lost' } as const
  const sharebox = await open({ type: 'post' })
  await when(() => sharebox.post.feeds.length === 1)
  change(sharebox.post, write('Round the quay'))
  instance.network.troubles.push(lost, { request: 'GET /api/v3/userpost', effect: 'fails' })
  expect(await sharebox.send()).toBeUndefined()
  instance.network.troubles.splice(0)
  const later = await open()
  expect(await later.send()).toEqual({ id: posts()[0]?.id })
  expect(posts()).toHaveLength(1)
})
