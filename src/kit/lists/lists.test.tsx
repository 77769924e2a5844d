import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { runInAction } from 'mobx'
import { type ReactNode, createRef, useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { pretendDesk } from '~/testing/desk'
import { drawWithTexts } from '~/testing/texts'
import { ListBar, type ListBarApi } from './bar/list-bar'
import type { GridApi } from './grid/grid-options'
import { ItemGrid } from './grid/item-grid'
import { NameGroup } from './items/name-group'
import type { ListCriteria, ListQuery } from './store/list-record'
import { EditableCell } from './table/editable-cell'
import { ItemTable } from './table/item-table'
import type { TableColumn } from './table/table-columns'
import type { TableApi } from './table/table-options'

interface Display {
  id: string
  name: string
  isHeader?: boolean
  isSelectable?: boolean
}

const draw = (list: ReactNode) => {
  drawWithTexts(list)
  return userEvent.setup()
}

const columns: TableColumn<Display>[] = [{ name: 'name', label: 'Display' }]
const displays = (): Display[] => ['Birch', '<b>x</b>', 'Canteen'].map((name) => ({ id: name, name }))
const rowNamed = (name: string) => screen.getByRole('row', { name: new RegExp(name) })

beforeEach(() => {
  pretendDesk()
  vi.spyOn(window, 'scrollTo').mockReturnValue()
})

test('a table shows names as typed and what changes on a row, and the keyboard goes on where one was removed', async () => {
  const table = createRef<TableApi<Display>>()
  draw(<ItemTable ref={table} columns={columns} retrieveItemsAsync={async () => ({ items: displays(), size: 3 })} />)
  await screen.findByText('<b>x</b>')

  runInAction(() => table.current?.getItems().forEach((display) => (display.name = `${display.name}!`)))
  await screen.findByText('Birch!')
  act(() => rowNamed('Birch!').focus())
  act(() => table.current?.removeItem('Birch'))
  await waitFor(() => expect(document.activeElement).toBe(rowNamed('<b>x</b>!')))
  expect(screen.queryByText('Birch!')).toBeNull()
})

test('rows are ticked, opened and acted on, each by its own control', async () => {
  const open = vi.fn<(display: Display) => void>()
  const restart = vi.fn<(display: Display, value: string) => void>()
  const actOnAll = vi.fn<(displays: Display[], value: string) => void>()
  const menu = [{ items: [{ value: 'restart', label: 'Restart' }] }]
  const user = draw(
    <ItemTable
      columns={columns}
      items={displays()}
      checkBox="always"
      onItemClick={open}
      actionMenus={menu}
      onActionMenuItemClick={restart}
      groupActionMenus={menu}
      onGroupActionMenuItemClick={actOnAll}
    />,
  )
  await user.click(await screen.findByRole('checkbox', { name: 'Select Birch' }))
  expect(rowNamed('Birch').getAttribute('aria-selected')).toBe('true')
  await user.click(screen.getByRole('button', { name: 'More for Canteen' }))
  await user.click(await screen.findByRole('menuitem', { name: 'Restart' }))
  expect(restart).toHaveBeenCalledWith(expect.objectContaining({ name: 'Canteen' }), 'restart')
  expect(open).not.toHaveBeenCalled()

  await user.click(screen.getByText('Canteen'))
  expect(open).toHaveBeenCalledWith(expect.objectContaining({ name: 'Canteen' }))

  rowNamed('Canteen').focus()
  await user.keyboard(' ')
  await user.click(within(screen.getByRole('toolbar', { name: '2 selected' })).getByText('Restart'))
  expect(actOnAll.mock.lastCall?.[0].map(({ name }) => name)).toEqual(['Birch', 'Canteen'])
})

test.each(['table', 'grid'])('whoever marks a name in a %s opens nothing; a plain click does', async (kind) => {
  const open = vi.fn<(display: Display) => void>()
  const list = { items: displays(), onItemClick: open }
  draw(
    <>
      <p>Elsewhere</p>
      {kind === 'table' ? (
        <ItemTable columns={columns} {...list} />
      ) : (
        <ItemGrid itemTemplate={({ item }) => <b>{item.name}</b>} {...list} />
      )}
    </>,
  )
  const name = await screen.findByText('Canteen')
  const click = (marked: Element, clientX: number) => {
    fireEvent.mouseDown(name)
    window.getSelection()?.selectAllChildren(marked)
    fireEvent.click(name, { detail: 1, clientX })
  }
  click(name, 40)
  expect(open).not.toHaveBeenCalled()
  // Browsers may keep what is marked elsewhere, and keep what is marked here until after the click.
  click(screen.getByText('Elsewhere'), 40)
  click(name, 0)
  expect(open).toHaveBeenCalledTimes(2)
})

test('names that a cell has no room for can be pressed, which doesn’t open the row', async () => {
  const open = vi.fn<(display: Display) => void>()
  const press = vi.fn<() => void>()
  const groups = [{ name: 'Foyers' }, { name: 'Lifts', onClick: press }, { name: 'Stairs' }]
  const template = () => <NameGroup title="Groups" items={groups} />
  const user = draw(
    <ItemTable
      columns={[...columns, { name: 'groups', template }]}
      items={displays().slice(0, 1)}
      onItemClick={open}
    />,
  )
  await user.click(await screen.findByRole('button', { name: '2 more' }))
  await user.click(await screen.findByText('Stairs'))
  await user.click(screen.getByRole('button', { name: 'Lifts' }))
  expect([press.mock.calls.length, open.mock.calls.length]).toEqual([1, 0])
  await waitFor(() => expect(screen.queryByText('Stairs')).toBeNull())
})

test('a list whose request fails says so and tries again; a search without hits can be cleared', async () => {
  let isDown = true
  const retrieve = async ({ keywords }: ListCriteria) => {
    if (isDown) throw new Error('The line was cut')
    return { items: displays().filter(({ name }) => name.includes(keywords ?? '')) }
  }
  function Page() {
    const [query, setQuery] = useState<ListQuery>({})
    return (
      <>
        <ListBar value={query} onChange={setQuery} searchPlaceholder="Name" />
        <ItemTable columns={columns} query={query} retrieveItemsAsync={retrieve} onClearSearch={() => setQuery({})} />
      </>
    )
  }
  const user = draw(<Page />)
  expect((await screen.findByRole('alert')).textContent).toContain('The list didn’t load')
  isDown = false
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByText('Birch')

  await user.type(screen.getByRole('searchbox'), 'Submarine')
  const nothing = await screen.findByText('Nothing found for “Submarine”')
  await user.click(within(nothing.parentElement!).getByRole('button', { name: 'Clear search' }))
  await screen.findByText('Birch')
  expect(screen.getByRole<HTMLInputElement>('searchbox').value).toBe('')
})

test('a bar reports words, filters and order together, and words only once they are typed', async () => {
  const report = vi.fn<(query: ListQuery) => void>()
  const bar = createRef<ListBarApi>()
  const place = { name: 'place', isSpread: true, items: ['all', 'Porto'].map((value) => ({ value, label: value })) }
  function Bar() {
    const [query, setQuery] = useState<ListQuery>({ sortBy: 'name' })
    const change = (query: ListQuery) => {
      report(query)
      setQuery(query)
    }
    return <ListBar ref={bar} value={query} onChange={change} searchPlaceholder="Name" filters={[place]} />
  }
  const user = draw(<Bar />)
  await user.click(screen.getByRole('button', { name: 'Porto' }))
  await user.type(screen.getByRole('searchbox'), 'lobby')
  await waitFor(() => expect(report).toHaveBeenCalledTimes(2))
  const filters = [{ key: 'place', value: 'Porto' }]
  expect(report).toHaveBeenLastCalledWith({ sortBy: 'name', filters, keywords: 'lobby' })
  await user.click(screen.getByRole('button', { name: 'all' }))
  expect(report).toHaveBeenLastCalledWith({ sortBy: 'name', filters: [], keywords: 'lobby' })

  await user.click(screen.getByRole('button', { name: 'Porto' }))
  act(() => {
    bar.current?.resetFilters()
    bar.current?.clearKeywords()
  })
  expect(report).toHaveBeenLastCalledWith({ sortBy: 'name', filters: [], keywords: '' })
  await user.type(screen.getByRole('searchbox'), 'l')
  act(() => bar.current?.clearKeywords())
  expect(screen.getByRole<HTMLInputElement>('searchbox').value).toBe('')
})

test('cards on show stay the same elements when more of the list comes', async () => {
  const many = Array.from({ length: 60 }, (_, index) => ({ id: String(index), name: `Display ${index}` }))
  const retrieve = async ({ start = 0, limit = 20 }: ListCriteria) => ({
    items: many.slice(start, start + limit),
    size: many.length,
  })
  draw(<ItemGrid aria-label="Displays" retrieveItemsAsync={retrieve} itemTemplate={({ item }) => <b>{item.name}</b>} />)
  const first = await screen.findByRole('row', { name: 'Display 0' })
  await screen.findByRole('row', { name: 'Display 59' })
  expect(first.isConnected).toBe(true)
})

test('Enter on a card presses what opens it, and nothing else on it', async () => {
  const open = vi.fn<(name: string) => void>()
  const Card = ({ item: { name } }: { item: Display }) => (
    <>
      <button type="button">Join</button>
      <button type="button" onClick={() => open(name)}>
        {name} today
      </button>
    </>
  )
  const user = draw(<ItemGrid items={displays()} itemTemplate={Card} />)
  await screen.findByText('Birch today')
  act(() => rowNamed('Birch').focus())
  await user.keyboard('{Enter}')
  expect(open.mock.calls).toEqual([['Birch']])
})

test('a grid ticks neither headings nor blocked cards', async () => {
  const grid = createRef<GridApi<Display>>()
  const items: Display[] = [
    { id: 'house', name: 'Harbour House', isHeader: true },
    { id: 'a', name: 'Birch' },
    { id: 'b', name: 'Canteen', isSelectable: false },
  ]
  const user = draw(
    <ItemGrid ref={grid} checkBox="always" items={items} itemTemplate={({ item }) => <span>{item.name}</span>} />,
  )
  const card = await screen.findByRole('row', { name: 'Birch' })
  expect(card.getAttribute('ovui-grid-item-id')).toBe('a')
  expect(screen.getAllByRole('checkbox')).toHaveLength(2)
  expect(screen.getByRole<HTMLInputElement>('checkbox', { name: 'Select Canteen' }).disabled).toBe(true)
  grid.current?.select(['house', 'b'])
  await user.click(within(card).getByRole('checkbox'))
  expect(grid.current?.getSelected().map(({ id }) => id)).toEqual(['a'])
})

test('a cell that is typed over stays open when the new text is refused', async () => {
  const save = vi.fn<(name: string) => Promise<void>>().mockRejectedValueOnce('This name is taken').mockResolvedValue()
  const user = draw(<EditableCell label="Name" value="Birch" onSave={save} />)
  await user.click(screen.getByRole('button'))
  await user.keyboard('Oak{Enter}')
  expect((await screen.findByRole('alert')).textContent).toBe('This name is taken')
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('Oak')
  await user.keyboard(' 2{Enter}')
  await waitFor(() => expect(screen.queryByRole('textbox')).toBeNull())
  expect(save).toHaveBeenLastCalledWith('Oak 2')
  expect(document.activeElement).toBe(screen.getByRole('button'))
})
