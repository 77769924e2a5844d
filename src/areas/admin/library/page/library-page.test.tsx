import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { content, folder, library as libraryOf } from '~instance/library/content'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { LibraryEvent } from '~/data/library/library-events'
import { libraryService } from '~/data/library/library-service'
import { consoleState } from '~/platform/console-state'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { change } from '~/platform/records'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawScreens } from '~/testing/screens'
import '~/parts/uploads/dialogs'
import '../dialogs'
import '../routes'

const canteen = libraryOf({ name: 'Canteen' })
const house = libraryOf({ name: 'House' })
const menus = folder({ name: 'Menus', libraryId: canteen.id })
const weeks = folder({ name: 'Weeks', libraryId: canteen.id, parentId: menus.id })
const people = folder({ name: 'People', libraryId: canteen.id })
const soup = content({ name: 'Soup', libraryId: canteen.id, folderId: weeks.id })
const cake = content({ name: 'Cake', libraryId: canteen.id, folderId: people.id, tags: ['sweet'] })

const listen = openPort()

beforeAll(() => {
  registerRoutes(definedRoutes)
  // Cards are drawn where there is room for them.
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
  vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(900)
})
beforeEach(async () => {
  pretendDesk()
  const folders = [menus, weeks, people]
  await startInstance({ libraries: [canteen, house], folders, contents: [soup, cake], people: [jonas], as: maya })
})

async function open(...where: Parameters<typeof routerService.navigate>) {
  await act(() => routerService.navigate(...where))
  drawScreens()
  return userEvent.setup()
}

const findRow = (name: string) => screen.findByRole('treeitem', { name })
const chosen = () => screen.queryByRole('treeitem', { selected: true })?.getAttribute('aria-label')
const { stateParams } = routerService

test('the first library opens; a search stands in the address, and leads back to where it began', async () => {
  const user = await open('clm')
  await waitFor(() => expect(chosen()).toBe('Canteen'))
  await user.click(await findRow('People'))
  await screen.findByText('Cake')
  expect(stateParams).toMatchObject({ libraryid: canteen.id, folderid: people.id })

  await user.type(screen.getByRole('searchbox'), 'soup')
  await screen.findByText('Soup')
  expect(stateParams).toMatchObject({ libraryid: 'search', folderid: null, q: 'soup' })
  expect([chosen(), screen.queryByRole('button', { name: 'Add files' })]).toEqual([undefined, null])
  await user.clear(screen.getByRole('searchbox'))
  await screen.findByText('Cake')
  expect(chosen()).toBe('People')
})

test('whoever taps on a picture right after typing a search gets that picture', async () => {
  const { type, pointer } = await open('clm.contentlibrary.browser.folder', { folderid: people.id })
  const target = await screen.findByText('Cake')
  await type(screen.getByRole('searchbox'), 'soup')
  await pointer({ keys: '[MouseLeft>]', target })
  await waitFor(() => expect(stateParams.q).toBe('soup'))
  await pointer({ keys: '[/MouseLeft]', target })
  await waitFor(() => expect(stateParams.contentid).toBe(cake.id))
  await act(closeDialogs)
})

test('an old address leads to its folder, and whoever deletes that sees the one above', async () => {
  change(consoleState, { isScreenDrawn: false })
  await open('content.library', { folderid: weeks.id })
  await waitFor(() => expect(chosen()).toBe('Weeks'))
  expect(consoleState.isScreenDrawn).toBe(true)
  await act(async () => clmLibraryService.removeItems([await libraryService.getFolder(weeks.id)]))
  await waitFor(() => expect(chosen()).toBe('Menus'))
  expect(stateParams.folderid).toBe(menus.id)
})

test('whoever opens a folder that a colleague has deleted meanwhile is told so', async () => {
  const user = await open('clm')
  const row = await findRow('People')
  await libraryService.deleteFolder(people.id)
  await user.click(row)
  await screen.findByText('This folder is gone')
  await user.click(screen.getByRole('button', { name: 'Go to the library' }))
  await waitFor(() => expect(chosen()).toBe('Canteen'))
  expect(screen.queryByRole('treeitem', { name: 'People' })).toBeNull()

  await user.click(await findRow('Menus'))
  await user.click(await findRow('Weeks'))
  await screen.findByText('Soup')
  await libraryService.deleteFolder(weeks.id)
  await user.click(screen.getByRole('button', { name: 'Videos' }))
  await screen.findByText('This folder is gone')
})

test('new names are typed in the tree, and a refused one stays with the server’s words', async () => {
  const user = await open('clm.contentlibrary.browser.folder', { folderid: menus.id })
  await findRow('Menus')
  await user.click(screen.getByRole('button', { name: 'More for Menus' }))
  await user.click(await screen.findByRole('menuitem', { name: 'New folder' }))
  await user.type(await screen.findByRole('textbox'), 'Winter/Spring{Enter}')
  expect((await screen.findByRole('alert')).textContent).toContain('can’t have a “/”')
  await user.keyboard('{Control>}a{/Control}Winter{Enter}')
  await findRow('Winter')

  await user.dblClick(await findRow('People'))
  await user.keyboard('Cooks{Enter}')
  await findRow('Cooks')
  expect(chosen()).toBe('Cooks')
  expect((await libraryService.getFolder(people.id)).name).toBe('Cooks')
})

test('dropped files come to lie in the folder on show, and nowhere else', async () => {
  await listen()
  const user = await open('clm.contentlibrary.browser.folder', { folderid: people.id })
  const drop = (name: string) =>
    fireEvent.drop(screen.getByRole('tree'), {
      dataTransfer: {
        types: ['Files'],
        items: [],
        files: [new File(['x'], name, { type: 'application/octet-stream' })],
      },
    })
  await screen.findByText('Cake')
  drop('terrace.png')
  await screen.findByText('terrace')
  expect((await libraryService.getContents({}, canteen.id)).items.find(({ name }) => name === 'terrace')).toMatchObject(
    {
      folderId: people.id,
    },
  )

  await user.type(screen.getByRole('searchbox'), 'soup')
  await screen.findByText('Soup')
  drop('lost.png')
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/Files need a place/))
})

test('the address follows the editor of contents, but not what is made in a dialog around it', async () => {
  await open('clm.contentlibrary.browser.folder', { folderid: people.id })
  await screen.findByText('Cake')
  const { ContentEditorModal, CreateBrowseModal } = ConsoleEventEnums.Library
  const tell = (type: LibraryEvent['type'], state: string) =>
    act(async () => clmLibraryService.fireLibraryEvent({ type, state, item: { id: cake.id } }))
  const isOpen = () => stateParams.contentid === cake.id

  await tell(ContentEditorModal, 'open')
  expect([isOpen(), stateParams.folderid]).toEqual([true, people.id])
  // Otherwise a reload would open it again.
  await tell(ContentEditorModal, 'delete')
  expect(isOpen()).toBe(false)
  await tell(CreateBrowseModal, 'open')
  await tell(ContentEditorModal, 'open')
  expect(isOpen()).toBe(false)
  await tell(ContentEditorModal, 'cancel')
  await tell(CreateBrowseModal, 'close')
  await tell(ContentEditorModal, 'open')
  expect(isOpen()).toBe(true)

  // An address was typed meanwhile, whose screen closes the editor.
  registerRoutes([{ name: 'elsewhere', url: '/elsewhere', component: async () => ({ default: () => 'Elsewhere' }) }])
  const stop = router.transitionService.onStart({ to: 'elsewhere' }, () =>
    clmLibraryService.fireLibraryEvent({ type: ContentEditorModal, state: 'cancel', item: { id: cake.id } }),
  )
  await act(async () => void (await router.stateService.go('elsewhere')))
  stop()
  expect(router.globals.current.name).toBe('elsewhere')
})
