import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { topic } from '~instance/feeds/feed'
import '~/kit/dialogs'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, maya, zainab } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../routes'
import { readAudience, saveAudience } from './topic-audience'

const person = ({ id, displayName }: typeof jonas) => ({ targetId: id, targetType: 'User' as const, name: displayName })
const place = { targetId: 'old', targetType: 'Floor' as never, name: 'Floor 2' }
const fixed = { ...person(zainab), isReadOnly: true }
const craft = topic({ name: 'Craft', privacyType: 'Private', publishingTargets: [place, fixed, person(jonas)] })

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
})
afterEach(closeDialogs)
const start = (as = maya) => startInstance({ feeds: [craft], people: [jonas, zainab], as })

test('two editors change one audience: both changes stand, and so does what neither of them knows', async () => {
  const { data } = await start()
  const before = readAudience(await topicApiService.getTopic(craft.id), 'Optional')
  expect(before.reach).toBe('specific')
  const [first, second] = before.targets
  await saveAudience(craft.id, {
    before,
    after: { ...before, targets: [...before.targets, { id: maya.id, name: 'Maya', tagType: 'user' }] },
  })
  await saveAudience(craft.id, { before, after: { ...before, targets: first ? [first] : [] } })
  expect(second?.name).toBe(jonas.displayName)
  expect(data.feeds.get(craft.id).publishingTargets?.map(({ targetId }) => targetId)).toEqual([
    'old',
    zainab.id,
    maya.id,
  ])

  const current = readAudience(await topicApiService.getTopic(craft.id), 'Optional')
  await saveAudience(craft.id, { before: current, after: { ...current, reach: 'all' } })
  const { privacyType, publishingTargets } = data.feeds.get(craft.id)
  expect(privacyType).toBe('Public')
  expect(publishingTargets).toEqual([place, fixed, { targetId: -1, targetType: 'User', name: 'All users' }])
})

test('people see whom a topic is for, and settle what can be done with its pages', async () => {
  const { data } = await start()
  await act(() => routerService.navigate('pages.topics', { id: craft.id }))
  drawScreens()
  const user = userEvent.setup()
  await user.click(await screen.findByRole('radio', { name: /Certain people/, checked: true }))
  await user.click(screen.getByRole('radio', { name: 'Nobody yet' }))
  await user.click(await screen.findByRole('button', { name: 'Save' }))
  await waitFor(() => expect(data.feeds.get(craft.id).publishingTargets).toEqual([place, fixed]))

  data.feeds.change(craft.id, { configuration: { share: 'Off' } })
  await act(() => routerService.navigate('pages.topics.settings.social', { id: craft.id }))
  await user.click(await screen.findByRole('button', { name: /Comments/ }))
  await user.click(await screen.findByRole('option', { name: 'Off' }))
  await user.click(await screen.findByRole('button', { name: 'Save' }))
  await waitFor(() => expect(data.feeds.get(craft.id).configuration).toMatchObject({ comment: 'Off', share: 'Off' }))
})

test('whoever deletes the topic on show is back among the others', async () => {
  await start()
  await act(() => routerService.navigate('pages.topics', { id: craft.id }))
  drawScreens()
  await screen.findByRole('button', { name: 'All settings' })
  await act(() => spacesHelper.deleteForGood({ id: craft.id, type: 'Topic' }))
  await screen.findByRole('heading', { name: /All Topics/ })
})

test('whoever only reads a topic changes nothing', async () => {
  await start({ ...jonas, rights: ['feeds.topic.other.rw'] })
  await act(() => routerService.navigate('pages.topics', { id: craft.id }))
  drawScreens()
  await screen.findByText('There is nothing that you can change here')
  expect(screen.queryByRole('tab')).toBeNull()
})
