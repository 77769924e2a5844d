import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useEffect, useState } from 'react'
import { beforeEach, expect, test } from 'vitest'
import { content, folder, library as libraryOf } from '~instance/library/content'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { libraryService } from '~/data/library/library-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ClmLibraryTree } from './library-tree'
import { createLibraryTreeStore } from './library-tree-store'
import { useLibraryTree } from './use-library-tree'

const canteen = libraryOf({ name: 'Canteen' })
const menus = folder({ name: 'Menus', libraryId: canteen.id })
const weeks = folder({ name: 'Weeks', libraryId: canteen.id, parentId: menus.id })
const people = folder({ name: 'People', libraryId: canteen.id })
const soup = content({ name: 'Soup', libraryId: canteen.id, folderId: weeks.id })
const grants = [{ targetId: jonas.id, targetType: 'User', permission: 'r' }]

let instance: Awaited<ReturnType<typeof startInstance>>
const stores = { shown: createLibraryTreeStore() }
beforeEach(async () => {
  const folders = [menus, weeks, { ...people, grants }]
  instance = await startInstance({ libraries: [canteen], folders, contents: [soup], people: [jonas], as: maya })
})

function Host({ place }: { place?: string }) {
  const [selectedId, setSelectedId] = useState(place)
  const store = useLibraryTree()
  useEffect(() => void (stores.shown = store), [store])
  return <ClmLibraryTree store={store} selectedId={selectedId} onNodeSelected={({ id }) => setSelectedId(id)} />
}

function draw(place?: string) {
  drawWithTexts(<Host place={place} />)
  return userEvent.setup()
}
const findRow = (name: string) => screen.findByRole('treeitem', { name })

const nodeOf = (id: string) => {
  const node = stores.shown.findNode(id)
  if (!node) throw new Error('This folder isn’t in the tree.')
  return node
}
const rows = () => screen.queryAllByRole('treeitem').map((row) => row.getAttribute('aria-label'))
const chosen = () => screen.queryByRole('treeitem', { selected: true })?.getAttribute('aria-label')

test('the way to the place on show is open, and folders made, renamed, moved and deleted anywhere follow', async () => {
  draw(weeks.id)
  await findRow('Weeks')
  expect([rows(), chosen()]).toEqual([['Recent', 'Canteen', 'Menus', 'Weeks', 'People'], 'Weeks'])
  const { createFolder, renameFolder, moveItemsToFolder, removeItems } = clmLibraryService

  await act(() => createFolder(nodeOf(weeks.id), 'Autumn'))
  await act(() => renameFolder({ id: people.id, name: 'Cooks' }))
  expect(rows()).toEqual(['Recent', 'Canteen', 'Cooks', 'Menus', 'Weeks', 'Autumn'])
  await act(async () => moveItemsToFolder(nodeOf(people.id), [await libraryService.getFolder(weeks.id)]))
  expect(stores.shown.findNode(weeks.id)?._breadcrumbs.map(({ name }) => name)).toEqual(['Canteen', 'Cooks', 'Weeks'])
  await act(async () => removeItems([await libraryService.getFolder(people.id)]))
  expect(rows()).toEqual(['Recent', 'Canteen', 'Menus'])
})

test('a folder that couldn’t be renamed or moved is where it was', async () => {
  draw(menus.id)
  await findRow('Menus')
  instance.network.troubles.push({ request: `PUT /api/v3/libraries/folders/${people.id}`, effect: 'fails' })
  await act(() => clmLibraryService.renameFolder({ id: people.id, name: 'Cooks' }).catch(() => {}))
  const moved = await libraryService.getFolder(people.id)
  await act(() => clmLibraryService.moveItemsToFolder(nodeOf(menus.id), [moved]).catch(() => {}))
  await waitFor(() => expect(rows()).toEqual(['Recent', 'Canteen', 'Menus', 'Weeks', 'People']))
})

test('what others share stands by itself', async () => {
  await instance.signInAs(jonas)
  draw(people.id)
  await findRow('People')
  expect(rows()).toEqual(['Recent', 'Shared with me', 'People'])
})

test('a tree that doesn’t load says so, and tries again', async () => {
  const trouble = { request: 'GET /api/v3/libraries/folders', effect: 'fails' as const }
  instance.network.troubles.push(trouble)
  const user = draw()
  await screen.findByText('Error loading your content library.')
  instance.network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await findRow('Canteen')
})
