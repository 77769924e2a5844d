import { screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { community } from '~instance/feeds/feed'
import { customPraise } from '~instance/posts/custom-praise'
import { post } from '~instance/posts/post'
import { postClient } from '~/data/posts/post-client'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { getPostMenu } from '../menu/post-menu-entries'
import ShownPostCard from './shown-post-card'

const runners = community({ name: 'Runners', memberIds: [maya.id] })
const inRunners = { feedIds: [runners.id], authorIds: [jonas.id] }
const news = post({ title: 'Round the quay', ...inRunners })
const shoes = post({ title: 'Which shoes?', postType: 'Poll', caption: 'Old\nNew', ...inRunners })
const race = post({
  title: 'The race',
  postType: 'Event',
  postSettings: { startAt: '2099-05-01T09:00:00Z', endAt: '2099-05-01T10:00:00Z', isRsvpEnabled: true, capacity: 1 },
  ...inRunners,
})
const synced = post({
  title: 'From outside',
  postOrigin: { name: 'Town news', editingRule: 'Readonly' },
  feedIds: [runners.id],
  authorIds: [maya.id],
})
const greeting = post({
  title: 'Guten Morgen',
  caption: 'Wer hat die Leiter?',
  baseLanguage: 'de',
  variations: [{ id: 'english', languageKey: 'en', title: 'Good morning', caption: 'Who has the ladder?' }],
  ...inRunners,
})

/** As people write quickly: without a title, and with markup. */
const quickly = post({
  title: '',
  caption: '',
  article: '<p>Wo ist der Schlüssel?</p>',
  baseLanguage: 'de',
  variations: [{ id: 'english', languageKey: 'en', title: '', caption: 'Where is the key?' }],
  ...inRunners,
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const features = { [PlatformEnums.Features.AiEmployeeAppTranslationUsercontent.name]: true }
  instance = await startInstance({
    accounts: [{ ...ownAccount, features }],
    feeds: [runners],
    posts: [news, shoes, race, synced, greeting, quickly],
    people: [maya, jonas],
    as: jonas,
  })
  await featureService.refreshFeatures()
})
afterEach(() => ovQueryClient.clear())

const feedContext = { feedId: runners.id }
const draw = async (id: string) =>
  drawWithTexts(
    <PlacedScreen Screen={ShownPostCard} properties={{ post: await postClient.getPost(id), feedContext }} />,
  )
const answers = () => instance.data.attendances.all()
const button = (name: string) => screen.getByRole('button', { name })
const rows = () =>
  screen.getAllByRole('listitem').flatMap(({ textContent: words }) => (words?.includes('%') ? words : []))

test('a vote shows the shares at once, and a changed one moves', async () => {
  await draw(shoes.id)
  await userEvent.click(await screen.findByRole('button', { name: 'Old' }))
  expect(rows()).toEqual(['OldYour vote100%', 'New0%'])
  expect(document.activeElement).toBe(button('Change vote'))
  await userEvent.keyboard('{Enter}')
  await userEvent.keyboard('{Tab}{Enter}')
  expect(rows()).toEqual(['Old0%', 'NewYour vote100%'])
  expect(screen.getByText('1 vote')).toBeDefined()
  await expect.poll(() => instance.data.pollVotes.all()).toHaveLength(1)
})

test('of several choices, those that haven’t arrived stay ticked', async () => {
  instance.data.posts.change(shoes.id, { poll: { isMultiOption: true } })
  await draw(shoes.id)
  await userEvent.click(await screen.findByRole('checkbox', { name: 'New' }))
  instance.network.troubles.push({ request: 'POST /api/v3/poll', effect: 'fails' })
  await userEvent.click(button('Vote'))
  const isTicked = () => screen.queryByRole<HTMLInputElement>('checkbox', { name: 'New' })?.checked
  await expect.poll(isTicked).toBe(true)
})

test('a closed poll only tells how people have voted', async () => {
  instance.data.posts.change(shoes.id, { poll: { closedAt: '2026-01-01T00:00:00Z' } })
  await draw(shoes.id)
  expect(await screen.findByText('Poll closed')).toBeDefined()
  expect(screen.queryByRole('button', { name: 'Old' })).toBeNull()
  expect(screen.queryByRole('button', { name: 'Change vote' })).toBeNull()
})

test('an answer to an invitation counts at once, and goes back when others have taken the last place', async () => {
  await draw(race.id)
  expect(screen.getByText('0 of 1 place taken')).toBeDefined()
  await userEvent.click(button('Attend'))
  expect(button('Attending')).toBeDefined()
  expect(screen.getByText('1 of 1 place taken')).toBeDefined()
  await expect.poll(answers).toMatchObject([{ personId: jonas.id, status: 'Accepted' }])
  await userEvent.click(button('Attending'))
  await expect.poll(answers).toMatchObject([{ status: 'Undefined' }])

  instance.data.attendances.add({ ...newRecord(), postId: race.id, personId: maya.id, status: 'Accepted' })
  await userEvent.click(button('Attend'))
  expect(await screen.findByRole('button', { name: 'Full' })).toBeDefined()
  expect(answers()).toMatchObject([{ status: 'Undefined' }, { personId: maya.id }])
})

test('menus offer each person what the server then allows', async () => {
  const menuOf = async (id: string, state = { isPinned: false, isPollOpen: true }) =>
    getPostMenu(await postClient.getPost(id), { feedContext }, state)
      .filter(({ isDisabled }) => !isDisabled)
      .map(({ value }) => value)
  // What one has written can't be reported.
  expect(await menuOf(news.id)).toEqual(['edit', 'insights', 'delete'])
  expect(await menuOf(shoes.id)).toEqual(['insights', 'closePoll', 'delete'])
  expect(await menuOf(shoes.id, { isPinned: false, isPollOpen: false })).toEqual(['insights', 'delete'])
  expect(await menuOf(synced.id)).toEqual(['report'])

  await instance.signInAs(maya)
  const ofMaya = await menuOf(news.id)
  expect(ofMaya).toEqual(expect.arrayContaining(['feature', 'report']))
  expect(ofMaya).not.toContain('unpin')
  const draft = { ...(await postClient.getPost(news.id)), status: 'Draft' }
  const ofDraft = getPostMenu(draft, { feedContext }, { isPinned: false, isPollOpen: false })
  expect(ofDraft.map(({ value }) => value)).toEqual(['edit', 'delete'])
})

test('people are named in praise, and of many only the first', async () => {
  const people = Array.from({ length: 7 }, (_, index) => ({ ...maya, id: `p${index}`, displayName: `Person ${index}` }))
  people.forEach((person) => instance.data.people.add(person))
  const thanks = post({
    title: 'Thanks',
    postType: 'Praise',
    praise: { praiseType: 'GreatIdea', personIds: people.map(({ id }) => id) },
    ...inRunners,
  })
  instance.data.posts.add(thanks)
  await draw(thanks.id)
  const heading = screen.getByRole('heading', { name: 'Great idea!' })
  const block = within(heading.parentElement!)
  expect(block.getByText('Person 3')).toBeDefined()
  expect(block.queryByText('Person 4')).toBeNull()
  await userEvent.click(button('+3 others'))
  expect(await screen.findByText('Person 6')).toBeDefined()
})

test('an organisation’s own praise is called as it calls it', async () => {
  instance.data.customPraises.add(customPraise({ name: 'WarmHands', title: 'Warm hands' }))
  const praise = { praiseType: 'WarmHands', personIds: [maya.id] }
  const thanks = instance.data.posts.add(post({ title: 'Thanks', postType: 'Praise', praise, ...inRunners }))
  await draw(thanks.id)
  expect(await screen.findByRole('heading', { name: 'Warm hands!' })).toBeDefined()
})

test('a post in another language can be translated and turned back, and stays so when the list draws it anew', async () => {
  const { unmount } = await draw(greeting.id)
  await userEvent.click(await screen.findByRole('button', { name: 'See translation' }))
  expect(await screen.findByText('Who has the ladder?')).toBeDefined()
  unmount()
  await draw(greeting.id)
  expect(await screen.findByText('Good morning')).toBeDefined()
  await userEvent.click(button('See original'))
  expect(screen.getByText('Wer hat die Leiter?')).toBeDefined()

  await draw(news.id)
  expect(screen.getAllByRole('button', { name: 'See translation' })).toHaveLength(1)

  await draw(quickly.id)
  await userEvent.click(screen.getAllByRole('button', { name: 'See translation' })[1]!)
  expect(await screen.findByText('Where is the key?')).toBeDefined()
  expect(screen.queryByText('Wo ist der Schlüssel?')).toBeNull()
})

test('nobody is offered translations where the organisation has switched them off', async () => {
  instance.data.settings.aiConfiguration = { isAIEnabled: true, enableTranslations: false }
  await draw(greeting.id)
  await expect.poll(() => ovQueryClient.getQueryData(['contentIntelligenceApiService'])).toBeDefined()
  expect(screen.queryByRole('button', { name: 'See translation' })).toBeNull()
})
