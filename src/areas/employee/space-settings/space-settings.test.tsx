import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { runInAction } from 'mobx'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { community, topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import '~/kit/dialogs'
import '~/parts/feeds/dialogs'
import { communityApiService } from '~/data/feeds/community-api-service'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { getTopicCollection } from '~/data/feeds/topic-client'
import DialogHost from '~/kit/overlays/dialog-host'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService, openDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya, zainab } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

const games = community({
  name: 'Board games',
  description: 'Thursday lunch',
  variations: [{ languageKey: 'de', name: 'Brettspiele', description: 'Donnerstags' }],
  memberIds: [maya.id, jonas.id, hannah.id],
})
const reader = { targetId: jonas.id, targetType: 'User' as const, name: jonas.displayName }
const craft = topic({ name: 'Craft', memberIds: [maya.id], publishingTargets: [reader] })

const start = (records = {}) =>
  startInstance({ feeds: [games, craft], people: [maya, jonas, hannah, zainab], as: maya, ...records })

beforeEach(() => pretendDesk())
afterEach(() => {
  runInAction(() => openDialogs.clear())
  ovQueryClient.clear()
})

async function openCommunity(initialActiveTab: string) {
  const dialog = modalService.open({
    component: 'spacesEditCommunityModal',
    resolve: { communityId: games.id, initialActiveTab },
  })
  drawWithTexts(<DialogHost />)
  await screen.findByRole('heading', { name: 'Board games' })
  return { dialog, user: userEvent.setup() }
}

const save = async (user: ReturnType<typeof userEvent.setup>) =>
  user.click(await screen.findByRole('button', { name: 'Save' }))

test('a German-speaking owner changes the membership, and nothing else', async () => {
  const { data } = await start({ as: { ...maya, preferences: { languageKey: 'de' } } })
  const before = data.feeds.get(games.id)
  const { dialog, user } = await openCommunity('general')
  await user.click(await screen.findByRole('radio', { name: /Everybody belongs to it, and may leave/ }))
  await save(user)
  await waitFor(() => expect(data.feeds.get(games.id).membershipMode).toBe('OptOut'))
  const { updatedAt: _, ...after } = data.feeds.get(games.id)
  expect(after).toEqual({ ...before, membershipMode: 'OptOut', updatedAt: undefined })
  await user.click(screen.getByRole('button', { name: 'Close' }))
  // Whoever shows the community reads it again.
  expect(await dialog.result).toEqual({ refresh: true })
})

test('what is half done is lost only on purpose', async () => {
  await start()
  const { user } = await openCommunity('general')
  await user.type(await screen.findByRole('textbox', { name: 'Name' }), ' and cards')
  await user.click(screen.getByRole('button', { name: 'Design' }))
  await user.click(await screen.findByRole('button', { name: 'Continue editing' }))
  await user.keyboard('{Escape}')
  await user.click(await screen.findByRole('button', { name: 'Continue editing' }))
  expect(screen.getByRole('textbox', { name: 'Name' })).toHaveProperty('value', 'Board games and cards')
  await user.click(screen.getByRole('button', { name: 'Design' }))
  await user.click(await screen.findByRole('button', { name: 'Leave without saving' }))
  await screen.findByText('Picture at the top of its page')
})

test('settings that didn’t load can be read again, and whoever doesn’t run a community changes nothing', async () => {
  const { network, signInAs } = await start()
  const request = `GET /api/v3/communityfeed/communities/${games.id}`
  network.troubles.push({ request, effect: 'fails' })
  modalService.open({ component: 'spacesEditCommunityModal', resolve: { communityId: games.id } })
  drawWithTexts(<DialogHost />)
  const user = userEvent.setup()
  const tryAgain = await screen.findByRole('button', { name: 'Try again' })
  expect(screen.queryByRole('textbox')).toBeNull()
  network.troubles.length = 0
  await user.click(tryAgain)
  await screen.findByRole('textbox', { name: 'Name' })
  await user.click(screen.getByRole('button', { name: 'Close' }))

  await signInAs(jonas)
  ovQueryClient.clear()
  act(() => void modalService.open({ component: 'spacesEditCommunityModal', resolve: { communityId: games.id } }))
  await screen.findByText('There is nothing that you can change here')
  expect(screen.queryByRole('textbox')).toBeNull()
})

test('two owners settle at once who may post, and both changes stand', async () => {
  const { data } = await start()
  const { user } = await openCommunity('content')
  await user.click(await screen.findByRole('button', { name: /Polls/ }))
  await user.click(await screen.findByRole('option', { name: 'Owners only' }))
  data.feeds.change(games.id, { contentPermission: { praise: { minimumPermission: 'Disable' } } })
  await save(user)
  await waitFor(() =>
    expect(data.feeds.get(games.id).contentPermission).toMatchObject({
      poll: { minimumPermission: 'Owner' },
      praise: { minimumPermission: 'Disable' },
    }),
  )
})

test('whoever switches comments off leaves sharing as it was', async () => {
  const { data } = await start({ feeds: [{ ...games, configuration: { share: 'AlwaysOff' } }] })
  const { user } = await openCommunity('social')
  await user.click(await screen.findByRole('button', { name: /Comments/ }))
  await user.click(await screen.findByRole('option', { name: 'Off' }))
  await save(user)
  await waitFor(() => expect(data.feeds.get(games.id).configuration?.comment).toBe('AlwaysOff'))
  expect(data.feeds.get(games.id).configuration?.share).toBe('AlwaysOff')
})

test('the last owner stays, and whoever couldn’t be removed comes back', async () => {
  const { data, network } = await start()
  const { user } = await openCommunity('members')
  const openMenu = async (name: string) => user.click(await screen.findByRole('button', { name: `More for ${name}` }))
  const choose = async (name: string) => user.click(await screen.findByRole('menuitem', { name }))

  await openMenu(maya.displayName)
  expect((await screen.findByRole('menuitem', { name: /Remove/ })).getAttribute('aria-disabled')).toBe('true')
  await user.keyboard('{Escape}')

  network.troubles.push({
    request: `DELETE /api/v3/communityfeed/communities/${games.id}/members/${jonas.id}`,
    effect: 'fails',
  })
  await openMenu(jonas.displayName)
  await choose('Remove')
  await waitFor(() => expect(toasts.at(-1)?.type).toBe('error'))
  await screen.findByText(jonas.displayName)
  expect(data.feeds.get(games.id).memberIds).toContain(jonas.id)

  await openMenu(hannah.displayName)
  await choose('Make an owner')
  await waitFor(() => expect(data.feeds.get(games.id).ownerIds).toEqual([maya.id, hannah.id]))
})

test('moderators change much, but not who runs a community', async () => {
  const { data } = await start({ as: hannah, feeds: [{ ...games, moderatorIds: [hannah.id] }] })
  const { user } = await openCommunity('members')
  await user.click(await screen.findByRole('button', { name: `More for ${jonas.displayName}` }))
  expect((await screen.findAllByRole('menuitem')).map(({ textContent }) => textContent)).toEqual(['Remove'])
  await user.keyboard('{Escape}')
  expect(screen.queryByRole('button', { name: `More for ${maya.displayName}` })).toBeNull()
  expect(screen.queryByRole('button', { name: 'Permissions' })).toBeNull()

  const owners = [{ id: hannah.id, name: hannah.displayName }]
  const refusal = { error: { status: 403 } }
  await expect(communityApiService.patchCommunity(games.id, { owners })).rejects.toMatchObject(refusal)
  await expect(communityApiService.deleteCommunityMember(games.id, maya.id)).rejects.toMatchObject(refusal)
  expect(data.feeds.get(games.id).memberIds).toContain(maya.id)
})

test('an invitation that failed stays open with everybody who was chosen', async () => {
  const { data, network } = await start()
  network.troubles.push({ request: `PATCH /api/v3/topicfeed/topics/${craft.id}`, effect: 'fails' })
  const invited = modalService.ask({
    component: 'feedInviteModal',
    resolve: { feed: { id: craft.id, name: craft.name, subType: 'Topic' } },
  })
  drawWithTexts(<DialogHost />)
  const user = userEvent.setup()
  const dialog = await screen.findByRole('dialog', { name: 'Invite people' })
  await user.type(within(dialog).getByRole('combobox'), 'Zainab')
  await user.click(await screen.findByRole('option', { name: /Zainab/ }))
  const invite = within(dialog).getByRole('button', { name: 'Invite' })
  await user.click(invite)
  await within(dialog).findByRole('alert')
  network.troubles.length = 0
  await user.click(invite)
  expect(await invited).toEqual([zainab.id])
  const { privacyType, publishingTargets } = data.feeds.get(craft.id)
  expect([privacyType, publishingTargets?.map(({ targetId }) => targetId)]).toEqual(['Public', [jonas.id, zainab.id]])
})

test('a public topic keeps its members, and its authors still read it once it is private', async () => {
  const { data } = await start({ people: [maya, jonas, { ...zainab, rights: [`feeds.topic.${craft.id}.rw`] }] })
  modalService.open({ component: 'spacesEditTopicModal', resolve: { topicId: craft.id } })
  drawWithTexts(<DialogHost />)
  const user = userEvent.setup()
  await user.type(await screen.findByRole('textbox', { name: 'Description' }), 'By hand')
  await save(user)
  await waitFor(() => expect(data.feeds.get(craft.id).description).toBe('By hand'))
  expect(data.feeds.get(craft.id).publishingTargets).toEqual([reader])

  await user.click(screen.getByRole('radio', { name: /Only those for whom/ }))
  await save(user)
  await waitFor(() => expect(data.feeds.get(craft.id).privacyType).toBe('Private'))
  const readers = data.feeds.get(craft.id).publishingTargets?.map(({ targetId }) => targetId)
  expect(readers?.toSorted()).toEqual([jonas.id, zainab.id].toSorted())
})

test('two people arrange the pages of a topic, and both moves stand', async () => {
  const titles = ['Bowls', 'Knives', 'Lamps']
  const draft = post({ title: 'Mugs', postType: 'Page', status: 'Draft', authorIds: [maya.id] })
  await start({ posts: [draft, ...titles.map((title) => post({ title, postType: 'Page', feedIds: [craft.id] }))] })
  const readTree = async () => {
    const describe = ({ name, children }: { name: string; children: { name: string }[] }) =>
      [name, ...children.map((child) => child.name)].join('/')
    return (await getTopicCollection(craft.id)).items.map(describe)
  }
  const find = async (name: string) =>
    (await getTopicCollection(craft.id)).items.find((entry) => entry.name === name)?.item.id ?? ''
  await topicApiService.addCollectionEntry(craft.id, { name: 'Clay', parentId: null, position: 0 })
  const [group, bowls, lamps] = await Promise.all(['Clay', 'Bowls', 'Lamps'].map(find))

  await topicApiService.changeCollectionEntry(craft.id, bowls!, { parentId: group })
  await topicApiService.changeCollectionEntry(craft.id, lamps!, { parentId: null, position: 0 })
  expect(await readTree()).toEqual(['Lamps', 'Clay/Bowls', 'Knives'])
  await expect(topicApiService.changeCollectionEntry(craft.id, group!, { parentId: group })).rejects.toBeDefined()
  await topicApiService.deleteCollectionEntry(craft.id, group!)
  // Readers don't see it there yet.
  await topicApiService.addPagesToTopic(craft.id, [draft.id])
  expect(await readTree()).toEqual(['Lamps', 'Bowls', 'Knives', 'Mugs'])

  modalService.open({
    component: 'spacesEditTopicModal',
    resolve: { topicId: craft.id, initialActiveTab: 'sitemap' },
  })
  drawWithTexts(<DialogHost />)
  const user = userEvent.setup()
  await screen.findByRole('treeitem', { name: /Mugs.*Draft/ })
  await user.click(screen.getByRole('button', { name: 'More for Knives' }))
  await user.click(await screen.findByRole('menuitem', { name: 'Move up' }))
  await act(() => waitFor(async () => expect(await readTree()).toEqual(['Lamps', 'Knives', 'Bowls', 'Mugs'])))
})
