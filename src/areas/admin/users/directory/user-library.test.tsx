import { CalendarDate } from '@internationalized/date'
import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { content } from '~instance/library/content'
import { person } from '~instance/people/person'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { userGroup } from '~instance/user-groups/user-group'
import '~/kit/dialogs'
import '~/parts/targets/dialogs'
import { libraryService } from '~/data/library/library-service'
import { modalService, openDialogs } from '~/platform/dialogs'
import { excelToJson } from '~/platform/files/imports'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'
import { exportUsers } from './export-users'
import { writeDays } from './user-filters'

const languages = userAttribute({ propertyName: 'languages', displayName: 'Languages' })
const all = userGroup({ name: 'All people', type: 'System', networkId: top.id })
const potters = userGroup({ name: 'Potters', networkId: millYard.id })
const cooks = userGroup({ name: 'Cooks', networkId: harbourHouse.id, isLibraryEnabled: true })
const ada = person({ firstName: 'Ada', lastName: 'North', homeNetworkId: millYard.id, groupIds: [potters.id] })
const bo = person({ firstName: 'Bo', lastName: 'West', homeNetworkId: harbourHouse.id, status: 'pending' })
const cem = person({ firstName: 'Cem', lastName: 'South', homeNetworkId: millYard.id, status: 'suspended' })
const owner = { ...maya, homeNetworkId: top.id }
const people = [owner, ada, bo, cem]
const joinRequests = ['Dora', 'Eli'].map((firstName, index) => ({
  id: `00000000-0000-4000-8000-00000000000${index}`,
  firstName,
  lastName: 'East',
  email: `${firstName}@a.example`,
  homeNetworkId: [harbourHouse.id, millYard.id][index] ?? '',
  createdAt: '2026-01-01T00:00:00.000Z',
  updatedAt: '2026-01-01T00:00:00.000Z',
}))

beforeAll(() => {
  registerRoutes([
    ...definedRoutes,
    { name: 'elsewhere', url: '/elsewhere', component: nothing },
    { name: 'error', url: '/error?code&heading', component: nothing },
  ])
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

const nothing = async () => ({ default: () => null })
const start = (as = owner) =>
  startInstance({ people, userGroups: [all, potters, cooks], userAttributes: [languages], joinRequests, locations, as })

async function open(parameters: Parameters<typeof routerService.navigate<'users.userlibrary'>>[1] = {}) {
  userPreferencesService.setPreference('um.userlist.gridView', false)
  await act(() => routerService.navigate('users.userlibrary', { sort: 'name', ...parameters }))
  drawScreens()
  return userEvent.setup()
}
const names = ['Maya', 'Ada', 'Bo', 'Cem', 'Hannah', 'Dora', 'Eli']
const expectPeople = (...expected: string[]) =>
  waitFor(() => {
    const rows = screen.queryAllByRole('row').map((row) => names.find((name) => row.textContent?.includes(name)))
    expect(rows.filter(Boolean).toSorted()).toEqual(expected.toSorted())
  })
const entry = (name: string | RegExp) => screen.findByRole('treeitem', { name })
async function choose(user: ReturnType<typeof userEvent.setup>, name: string, action: string) {
  await user.click(await screen.findByRole('button', { name: `More for ${name}` }))
  await user.click(await screen.findByRole('menuitem', { name: action }))
}

test('what was looked for in one entry says nothing about the next', async () => {
  await start()
  const user = await open({ statuses: 'active', search: 'ada' })
  await expectPeople('Ada')
  await user.click(await entry('Invited'))
  await expectPeople('Bo')
  expect(screen.getByRole<HTMLInputElement>('searchbox').value).toBe('')
  await user.click(await entry('Potters'))
  await expectPeople('Ada')
})

test('days reach from the first moment of one to the last of the other, and count for nobody who is only invited', async () => {
  const range = writeDays({ start: new CalendarDate(2026, 3, 10), end: new CalendarDate(2026, 3, 12) })
  expect(range).toBe([10, 13].map((day) => new Date(2026, 2, day).toISOString()).join('/'))
  await start()
  const user = await open({ enrollmentDateRange: range })
  await screen.findByRole('button', { name: /Mar 10/ })
  await user.click(screen.getByRole('button', { name: 'Status' }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'Invited' }))
  await expectPeople('Bo')
  expect(routerService.getParameter('enrollmentDateRange')).toBe('')
})

test('the number of those who want to join is that of the people in the list, wherever people look', async () => {
  await start()
  const user = await open({ ugid: potters.id })
  await user.click(await entry('Want to join, 2 people'))
  await expectPeople('Dora', 'Eli')
  await entry('Want to join, 2 people')
  await act(() => routerService.changeParameters({ location: millYard.id }))
  await expectPeople('Eli')
  await entry('Want to join, 1 person')
})

test('who administers one location finds its people and groups, and no requests', async () => {
  await start(hannah)
  await open({ ugid: 'requests' })
  await expectPeople('Hannah', 'Ada', 'Cem')
  await entry('Potters')
  expect(screen.queryByRole('treeitem', { name: /Cooks|Want to join/ })).toBeNull()
})

test('whoever looks after no location is told so', async () => {
  await start(jonas)
  await act(() => routerService.navigate('users.userlibrary'))
  expect(routerService.getParameter('heading')).toBe("Sorry, you don't have access to the Users extension.")
})

test('a request that a colleague has just answered leaves the list', async () => {
  const { data } = await start()
  const user = await open({ ugid: 'requests' })
  await expectPeople('Dora', 'Eli')
  data.joinRequests.change(joinRequests[0]?.id ?? '', { answer: { status: 'Rejected', byId: hannah.id } })
  await choose(user, 'Dora East', 'Decline')
  await user.click(await screen.findByRole('button', { name: 'Decline' }))
  await expectPeople('Eli')
  expect(toasts.at(-1)?.message).toContain('has already declined')
})

test('whoever ticks everybody can move them, but for those who are suspended', async () => {
  const { data } = await start()
  const user = await open()
  await expectPeople('Maya', 'Ada', 'Bo', 'Cem')
  await user.click(screen.getByRole('checkbox', { name: 'Select all' }))
  await user.click(await screen.findByRole('button', { name: 'Groups' }))
  await screen.findByRole('heading', { name: /3 users/ })
  await user.type(screen.getByLabelText('User groups'), 'Cooks')
  await user.click(await screen.findByRole('option', { name: /Cooks/ }))
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByRole('toolbar', { name: '1 selected' })
  expect(people.filter(({ id }) => !data.people.get(id).groupIds.includes(cooks.id))).toEqual([cem])
})

test('the editor opens at its address, which goes with it, and calls nobody back who has left', async () => {
  await start()
  const user = await open({ ugid: potters.id })
  await user.click(await screen.findByText('Ada North'))
  await vi.waitUntil(() => openDialogs.length === 1)
  expect(router.globals.current.name).toBe('users.userlibrary.user')
  await act(closeDialogs)
  await waitFor(() => expect(router.globals.current.name).toBe('users.userlibrary'))
  expect(routerService.getParameter('ugid')).toBe(potters.id)

  await act(() => routerService.navigate('users.userlibrary.user', { userid: ada.id }))
  await vi.waitUntil(() => openDialogs.length === 1)
  await act(async () => {
    const leaving = router.stateService.go('elsewhere')
    await modalService.dismissAll('state change')
    await leaving
  })
  expect(router.globals.current.name).toBe('elsewhere')
})

test('an empty group gets its people where it says that it has none', async () => {
  const { data } = await start()
  const user = await open()
  await user.click(await entry('Cooks'))
  await user.click(await screen.findByRole('button', { name: 'Choose people' }))
  const picker = await screen.findByRole('dialog')
  await user.click(await within(picker).findByRole('row', { name: /Ada/ }))
  await user.click(within(picker).getByRole('button', { name: 'Apply' }))
  await expectPeople('Ada')
  expect(data.people.get(ada.id).groupIds).toEqual([potters.id, cooks.id])
})

test('whoever looks at one location invites people to it', async () => {
  await start()
  const user = await open({ location: millYard.id })
  await user.click(await screen.findByRole('button', { name: 'Invite people' }))
  await screen.findByRole('button', { name: `Home location ${millYard.name}` })
})

test('a group without a library can be deleted, and everybody is on show instead; a full library keeps its group', async () => {
  const { data } = await startInstance({
    people,
    userGroups: [potters, cooks],
    libraries: [{ ...cooks, name: 'Cooks' }],
    contents: [content({ name: 'Soup', libraryId: cooks.id, size: 2048 })],
    locations,
    as: owner,
  })
  const user = await open({ ugid: potters.id })
  await expectPeople('Ada')
  await choose(user, 'Cooks', 'Delete')
  await screen.findByText('Its library still holds 2 KB. Empty it first.')
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Delete' }).disabled).toBe(true)
  await user.click(screen.getByRole('button', { name: 'Cancel' }))

  await choose(user, 'Potters', 'Delete')
  await waitFor(() => expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Delete' }).disabled).toBe(false))
  await user.click(screen.getByRole('button', { name: 'Delete' }))
  await expectPeople('Maya', 'Ada', 'Bo', 'Cem')
  expect(data.userGroups.find(potters.id)).toBeUndefined()
})

test('two owners let somebody into the common library, and both stay', async () => {
  await start()
  const reader = (id: string) => ({ targetId: id, targetType: 'User', targetName: 'Somebody', permission: 'r' })
  const settings = { permissionType: 'CustomAccess', customAccess: [reader(ada.id)] }
  await libraryService.updateCommonLibrarySettings(settings)
  const user = await open()
  await choose(user, 'Everyone', 'Configure Common Library')
  const dialog = within(await screen.findByRole('dialog'))
  await user.click(await dialog.findByRole('button', { name: /What Somebody can do/ }))
  await user.click(await screen.findByRole('option', { name: 'can edit' }))
  await libraryService.updateCommonLibrarySettings({ ...settings, customAccess: [reader(ada.id), reader(cem.id)] })
  await user.click(dialog.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  const { customAccess } = await libraryService.getCommonLibrarySettings()
  expect(customAccess.map(({ targetId, permission }) => [targetId, permission])).toEqual([
    [ada.id, 'rw'],
    [cem.id, 'r'],
  ])
})

test('a list is saved whole, with names before the columns by which people are invited', async () => {
  let saved = new Blob()
  URL.createObjectURL = (blob: Blob) => {
    saved = blob
    return 'blob:file'
  }
  URL.revokeObjectURL = () => {}
  await start()
  const query = { filters: [{ key: 'statuses', value: 'active' }], sortBy: 'name' }
  await exportUsers(query, { groupId: 'all', networkId: millYard.id })
  const rows = await excelToJson(saved)
  expect(rows).toMatchObject([
    { FirstName: ada.firstName, LastName: ada.lastName, Email: ada.email, languages: 'English' },
  ])
})
