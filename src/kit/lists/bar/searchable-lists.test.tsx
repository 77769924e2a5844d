import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import type { ReactNode } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { pretendDesk } from '~/testing/desk'
import { drawWithTexts } from '~/testing/texts'
import { SearchableGrid } from '../grid/searchable-grid'
import type { ListCriteria, ListQuery } from '../store/list-record'
import { SearchableTable } from '../table/searchable-table'
import { ListBar } from './list-bar'

interface Device {
  id: string
  name: string
}

const devices = (...names: string[]): Device[] => names.map((name) => ({ id: name, name }))
const draw = (list: ReactNode) => {
  drawWithTexts(list)
  return userEvent.setup()
}

/**
 * The first item of a filter stands for no filter, so “All types” is the button's text at first.
 * The filter without items gets no button from the bar.
 */
const search = {
  typeLabel: 'display' as const,
  sortItems: [
    { label: 'Name', value: 'name' },
    { label: 'Newest', value: '-updateDate' },
  ],
  filters: [
    {
      name: 'type',
      items: [
        { label: 'All types', value: 'all' },
        { label: 'Windows', value: 'windows' },
      ],
    },
    { name: 'tag', items: [] },
  ],
}

beforeEach(() => {
  pretendDesk()
  vi.spyOn(window, 'scrollTo').mockReturnValue()
})

test('a table’s loader gets words, filters, order and page in one request, and the counts tell the two sizes apart', async () => {
  const asked: ListCriteria[] = []
  const report = vi.fn<(total: number, found: number) => void>()
  const onFilterChange = vi.fn<(filters: unknown) => void>()
  const retrieveItemsAsync = async (criteria: ListCriteria) => {
    asked.push(criteria)
    const isWhole = !criteria.keywords && !criteria.filters?.length
    // One row each time, but different sizes: the counts must come from `size`, not from the
    // number of rows.
    return { items: devices(isWhole ? 'Lobby' : 'Canteen'), size: isWhole ? 64 : 12 }
  }
  const tableOptions = { columns: [{ name: 'name' as const }], retrieveItemsAsync }
  const user = draw(
    <SearchableTable options={{ ...search, tableOptions }} onTableDataLoad={report} onFilterChange={onFilterChange} />,
  )
  await screen.findByText('64 displays')
  expect(asked[0]).toMatchObject({ sortBy: 'name', maxResults: 10, start: 0, filters: [] })

  // Spaces alone must not reach the loader as keywords; the check on blank ones below relies on
  // this step.
  await user.type(screen.getByRole('searchbox'), '   {Enter}')
  await user.click(screen.getByRole('button', { name: 'All types' }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'Windows' }))
  await user.clear(screen.getByRole('searchbox'))
  await user.type(screen.getByRole('searchbox'), 'menu{Enter}')
  await screen.findByText('12 of 64 displays')
  // The filter alone already gives “12 of 64 displays”, so that text doesn't prove that the
  // request with the keywords has gone out.
  await waitFor(() =>
    expect(asked.at(-1)).toMatchObject({
      keywords: 'menu',
      sortBy: 'name',
      filters: [{ key: 'type', value: 'windows' }],
    }),
  )
  expect(asked.filter(({ keywords }) => keywords?.trim() === '')).toEqual([])
  expect(report).toHaveBeenLastCalledWith(64, 12)
  // One call only: the changes of keywords before and after carry the same filters and must not
  // report them again.
  expect(onFilterChange.mock.calls).toEqual([[[{ key: 'type', value: 'windows' }]]])
})

test('what somebody has typed counts as soon as they go on to a row', async () => {
  const change = vi.fn<(query: ListQuery) => void>()
  const user = draw(<ListBar value={{}} onChange={change} searchPlaceholder="Name" />)
  // Only `setTimeout` is replaced, and it moves on with real time, so that typing, which waits on
  // timers between keys, doesn't hang.
  vi.useFakeTimers({ toFake: ['setTimeout'], shouldAdvanceTime: true })
  await user.type(screen.getByRole('searchbox'), 'vogt')
  // The pause of 300 ms after the last key isn't over yet. Leaving the field must report the text
  // without waiting for it.
  expect(change).not.toHaveBeenCalled()
  await user.tab()
  expect(change).toHaveBeenCalledWith({ keywords: 'vogt' })
  vi.useRealTimers()
})

test('in a grid, a slow answer to an older search changes nothing', async () => {
  // Keeps the way to answer each request under its keywords, so that the test can answer them in
  // any order. The first request, without keywords, stays open.
  const answers = new Map<string | undefined, (names: string[]) => void>()
  const retrieveItemsAsync = ({ keywords }: ListCriteria) =>
    new Promise<{ items: Device[]; size: number }>((resolve) =>
      answers.set(keywords ?? undefined, (names) => resolve({ items: devices(...names), size: names.length })),
    )
  const gridOptions = { itemTemplate: ({ item }: { item: Device }) => item.name, retrieveItemsAsync }
  const user = draw(<SearchableGrid options={{ typeLabel: 'display' as const, gridOptions }} />)
  await user.type(screen.getByRole('searchbox'), 'old{Enter}')
  await user.clear(screen.getByRole('searchbox'))
  await user.type(screen.getByRole('searchbox'), 'new{Enter}')
  answers.get('new')?.(['The newer'])
  await screen.findByText('1 display')
  // Two names, so that the count would turn to 2 if this late answer were taken.
  answers.get('old')?.(['The older', 'The oldest'])
  // Lets the promise callbacks of the late answer run first; otherwise the check would pass before
  // anything could go wrong.
  await new Promise((resolve) => setTimeout(resolve))
  expect(screen.getByText('1 display')).toBeTruthy()
})

test('a table without a loader says that its setup is wrong', () => {
  draw(<SearchableTable options={{ tableOptions: { columns: [], retrieveItemsAsync: null } }} />)
  expect(screen.getByText('Table setup error')).toBeTruthy()
})
