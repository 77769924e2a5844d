import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { type Content, content, folder, library as libraryOf } from '~instance/library/content'
import { clmLibraryService as library } from '~/data/library/clm-library-service'
import type { LibraryItem } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import DialogHost from '~/kit/overlays/dialog-host'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '~/kit/dialogs'
import '../dialogs'
import { ClmContentList, type ContentListProps } from '~/parts/library/list/content-list'
import { createLibrarySelection } from '~/parts/library/list/library-selection'
import { bring, findMoveObstacle } from '~/parts/library/list/moving'
import type { ShownNode } from '~/parts/library/list/shown-node'

const house = libraryOf({ name: 'House' })
const brand = libraryOf({ name: 'Brand' })
const menus = folder({ name: 'Menus', libraryId: house.id })
const winter = folder({ name: 'Winter', libraryId: house.id, parentId: menus.id })
const recipes = folder({ name: 'Recipes', libraryId: house.id })
const picture = (name: string, more: Partial<Content>) =>
  content({ name, libraryId: house.id, picture: 'lake.svg', ...more })
const contents = [
  picture('Soup', { folderId: menus.id }),
  picture('Salad at 12:30', { folderId: menus.id }),
  picture('Stew', { folderId: winter.id, tags: ['warm'] }),
  picture('House rules', { type: 'PDF' }),
  picture('Logo', { libraryId: brand.id }),
]

let instance: Awaited<ReturnType<typeof startInstance>>
const goTo = vi.fn<(node: ShownNode) => void>()

beforeEach(async () => {
  pretendDesk()
  const given = { libraries: [house, brand], folders: [menus, winter, recipes], contents, people: [jonas, hannah] }
  instance = await startInstance({ ...given, as: maya })
  goTo.mockClear()
})

async function draw(node: ShownNode, more: Partial<ContentListProps> = {}) {
  const { nodeLookup } = await library.getLibraryTree()
  const selection = more.selection ?? createLibrarySelection()
  const list = (shown: ShownNode) => (
    <>
      <ClmContentList selectedNode={shown} {...{ nodeLookup, selection }} onNodeSelect={goTo} {...more} />
      <DialogHost />
    </>
  )
  const { rerender } = drawWithTexts(list(node))
  const show = (next: ShownNode) => rerender(list(next))
  return { nodeLookup, selection, user: userEvent.setup(), show }
}

const inMenus = { id: menus.id, folderId: menus.id, libraryId: house.id }
const inHouse = { id: house.id, libraryId: house.id }
const card = (name: string) => screen.findByRole('row', { name })
const find = async (keywords: string) => (await libraryService.getContents({ keywords })).items[0]!
const namesIn = (list: string) =>
  within(screen.getByRole('grid', { name: list }))
    .queryAllByRole('row')
    .map((row) => row.getAttribute('aria-label'))
    .toSorted()

test('a folder has its own, a library all at any depth; a search finds words that look like parameters', async () => {
  const { show } = await draw(inMenus)
  await card('Soup')
  await card('Winter')
  expect([namesIn('Folders'), namesIn('Contents')]).toEqual([['Winter'], ['Salad at 12:30', 'Soup']])
  show(inHouse)
  await card('House rules')
  expect(namesIn('Contents')).toEqual(['House rules', 'Salad at 12:30', 'Soup', 'Stew'])
  expect(namesIn('Folders')).toEqual(['Menus', 'Recipes'])
})

test.each([
  ['12:30', ['Salad at 12:30']],
  [`folderid:${menus.id} s`, ['Salad at 12:30', 'Soup', 'Stew']],
  ['type:pdf', ['House rules']],
  ['tags:warm', ['Stew']],
])('a search for "%s" finds %s', async (searchQueries, found) => {
  await draw({ id: 'search' }, { searchQueries })
  await card(found[0] ?? '')
  expect(namesIn('Contents')).toEqual(found)
})

test('what is moved leaves its old folder, but neither its library nor a search', async () => {
  const { nodeLookup, show } = await draw(inMenus)
  const target = nodeLookup.get(recipes.id)!
  await card('Soup')
  const items = [await find('Soup')]
  await library.moveItemsToFolder(target, items)
  await waitFor(() => expect(namesIn('Contents')).toEqual(['Salad at 12:30']))
  show(inHouse)
  await card('Soup')
  await library.moveItemsToFolder(nodeLookup.get(menus.id)!, items)
  expect(namesIn('Contents')).toContain('Soup')
})

test('a move that fails puts things back', async () => {
  const { nodeLookup } = await draw(inMenus)
  await card('Soup')
  const items = [await find('Soup')]
  instance.network.troubles.push({ request: 'POST /api/v3/libraries/contents/move', effect: 'fails' })
  const target = nodeLookup.get(recipes.id)!
  act(() => void library.moveItemsToFolder(target, items).catch(() => {}))
  expect(namesIn('Contents')).toEqual(['Salad at 12:30'])
  await card('Soup')
})

test('whatever a colleague has deleted leaves the list when somebody gives it a name', async () => {
  await draw(inMenus)
  await card('Soup')
  const soup = await find('Soup')
  await libraryService.deleteContent(soup.id)
  await expect(library.updateContent(soup, { name: 'Broth' })).rejects.toBeDefined()
  await waitFor(() => expect(namesIn('Contents')).toEqual(['Salad at 12:30']))
})

test('new contents and new names show at once, and cost nobody what is ticked', async () => {
  const { user, selection } = await draw(inMenus)
  await user.click(within(await card('Soup')).getByRole('checkbox'))
  await library.createContent({ name: 'Bread', type: 'Image', libraryId: house.id, folderId: menus.id })
  await card('Bread')
  await library.updateContent(await find('Salad'), { name: 'Greens' })
  await card('Greens')
  expect(selection.getItems().map(({ name }) => name)).toEqual(['Soup'])
})

test('a click opens; once something is ticked, it ticks, and the bar acts on all of it', async () => {
  const { user, selection } = await draw(inMenus)
  await user.click(await card('Winter'))
  expect(goTo).toHaveBeenCalledWith(expect.objectContaining({ id: winter.id }))
  await user.click(within(await card('Soup')).getByRole('checkbox'))
  await user.click(await card('Salad at 12:30'))
  await user.click(await card('Winter'))
  expect(selection.size).toBe(3)
  await user.click(await within(await screen.findByRole('toolbar')).findByRole('button', { name: 'More' }))
  await user.click(await screen.findByRole('menuitem', { name: 'Delete' }))
  await user.click(await within(await screen.findByRole('dialog')).findByRole('button', { name: 'Delete' }))
  await screen.findByText('Nothing is here yet')
  const left = () => instance.data.contents.all().map(({ name }) => name)
  await waitFor(() => expect(left().toSorted()).toEqual(['House rules', 'Logo']))
  await waitFor(() => expect(selection.size).toBe(0))
})

test('a picker takes only what fits, and keeps it from place to place', async () => {
  const selection = createLibrarySelection({ contentTypes: ['image'], maxSelection: 2, foldersSelectable: false })
  const { user, show } = await draw(inHouse, { selection, options: { browseMode: true } })
  await user.click(await card('House rules'))
  await user.click(await card('Soup'))
  show(inMenus)
  await waitFor(() => expect(namesIn('Folders')).toEqual(['Winter']))
  await user.click(await card('Salad at 12:30'))
  await user.click(await card('Winter'))
  expect(goTo).toHaveBeenCalledOnce()
  show({ id: winter.id, folderId: winter.id, libraryId: house.id })
  await user.click(await card('Stew'))
  expect(selection.getItems().map(({ name }) => name)).toEqual(['Soup', 'Salad at 12:30'])
  expect(screen.queryByRole('button', { name: /^More for/ })).toBeNull()
})

test('an empty folder says how to fill it', async () => {
  const onPlaceAction = vi.fn<(action: string) => void>()
  const { user } = await draw({ id: recipes.id, folderId: recipes.id, libraryId: house.id }, { onPlaceAction })
  await user.click(await screen.findByRole('button', { name: 'Add files' }))
  expect(onPlaceAction).toHaveBeenCalledWith('upload')
})

test('nothing can be brought to where it can’t lie, and people learn why', async () => {
  const { nodeLookup } = await draw(inMenus)
  const [menusNode, winterNode, recipesNode] = [menus, winter, recipes].map(({ id }) => nodeLookup.get(id)!)
  const soup = await find('Soup')
  const why = (destination = recipesNode!, item: LibraryItem = soup, node: ShownNode = inHouse) =>
    findMoveObstacle(destination, [item], { node })
  expect(why()).toBeUndefined()
  expect(why(menusNode)).toBe("You can't drag content to the same folder.")
  expect(why(recipesNode, soup, recipesNode)).toBe("You can't drag content to the same folder.")
  expect(why(winterNode, await libraryService.getFolder(menus.id))).toBe('A folder can’t be moved into itself.')
  expect(why({ ...recipesNode!, permission: 'r' })).toBe('You only have viewer permission for the destination folder.')
  expect(why({ ...nodeLookup.get(brand.id)!, permission: 'r' })).toBe(
    'You only have viewer permission for the destination library.',
  )
})

test('whoever brings things from two libraries learns that only some are copied', async () => {
  const { nodeLookup, user } = await draw(inMenus)
  const carried = [await find('Soup'), await find('Logo')]
  void bring(carried, nodeLookup.get(recipes.id)!, nodeLookup)
  const question = await screen.findByRole('dialog')
  await within(question).findByText(/already stays where it is: 1 of those/)
  await user.click(within(question).getByRole('button', { name: 'Cancel' }))
  expect(await libraryService.getContents({ keywords: 'Soup' })).toMatchObject({ items: [{ folderId: menus.id }] })
})
