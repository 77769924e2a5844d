import { act, screen, waitFor, within } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { beforeAll, expect, test } from 'vitest'
import { community, topic } from '~instance/feeds/feed'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount, top } from '~/testing/people'
import '~/kit/dialogs'
import { drawScreens } from '~/testing/screens'
import '../../employee/feeds/routes'
import '~/parts/feeds/create/create-dialog'
import '~/parts/feeds/dialogs'
import '~/parts/feeds/icons/feed-icon-dialog'
import './routes'
import './spaces-directory'
import './spaces-page'

beforeAll(() => registerRoutes(definedRoutes))

const accounts = [{ ...ownAccount, features: { [PlatformEnums.Features.EmployeeAppCommunities.name]: true } }]
const networkId = harbourHouse.id
/** Belongs above the place where its runner works. */
const runners = community({ name: 'Harbour runners', memberIds: [jonas.id], networkId: top.id })
const chess = community({ name: 'Chess', memberIds: [maya.id, jonas.id], networkId })
const craft = topic({ name: 'Craft', privacyType: 'Private', memberIds: [maya.id], networkId })

test('whoever runs one community changes only that, and starts another with a sign and a colour once the owner lets them', async () => {
  const runner = { ...jonas, rights: [`feeds.community.${runners.id}.rwd`] }
  const { data } = await startInstance({
    as: runner,
    accounts,
    locations,
    people: [maya],
    feeds: [runners, chess, craft],
    contentFeedConfiguration: { community: { createPermission: { minimumRole: 'None', users: [] } } },
  })
  await act(() => routerService.navigate('spaces.directory'))
  drawScreens()
  await screen.findByText('Harbour runners')
  expect(screen.queryByText('Craft')).toBeNull()
  expect(screen.getAllByRole('button', { name: /menu|more|actions/i })).toHaveLength(1)

  await userEvent.click(await screen.findByRole('button', { name: 'Create Space' }))
  await userEvent.type(await screen.findByRole('textbox', { name: 'Name' }), 'Night swimmers')
  await userEvent.click(screen.getByRole('button', { name: 'Change picture' }))
  await userEvent.click(await screen.findByRole('radio', { name: 'Coral' }))
  await userEvent.click(screen.getByRole('radio', { name: /coffee/ }))
  await userEvent.click(screen.getByRole('button', { name: 'Apply' }))
  await waitFor(() => expect(screen.getAllByRole('dialog')).toHaveLength(1))
  await userEvent.click(screen.getByRole('button', { name: 'Create' }))
  await screen.findByText('Night swimmers')
  expect(data.feeds.all().find(({ name }) => name === 'Night swimmers')).toMatchObject({
    subType: 'Community',
    iconColor: '#F26F72',
    thumbnailURL: 'console/images/space-icons/coffee, tea.svg',
    memberIds: [jonas.id],
  })
})

test('a space that couldn’t be deleted stays, and people hear of it once', async () => {
  const { network } = await startInstance({ as: maya, accounts, locations, feeds: [chess, craft] })
  await act(() => routerService.navigate('spaces.directory', { type: 'communities', view: 'list' }))
  drawScreens()
  const row = (await screen.findByText('Chess')).closest<HTMLElement>('[role=row]')!
  expect(screen.queryByText('Craft')).toBeNull()
  const remove = async () => {
    await userEvent.click(within(row).getByRole('button', { name: /Chess/ }))
    await userEvent.click(await screen.findByText('Delete'))
    await screen.findByText(/about to delete the ‘Chess’ community/)
    await userEvent.click(screen.getByRole('button', { name: 'Delete' }))
  }
  toasts.clear()
  network.troubles = [{ request: `DELETE /api/v3/communityfeed/communities/${chess.id}`, effect: 'fails' }]
  await remove()
  await waitFor(() => expect(toasts.map(({ type }) => type)).toEqual(['error']))
  expect(screen.getByText('Chess')).toBeTruthy()

  network.troubles = []
  await remove()
  expect(await screen.findByText('No Communities')).toBeTruthy()
  expect(router.globals.params.view).toBe('list')
})
