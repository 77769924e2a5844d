import { UIRouter, UIView } from '@uirouter/react'
import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { drawWithTexts } from '~/testing/texts'
import { getHrefOfListBefore, getListHref, useListQuery } from './use-list-query'

declare module '~/platform/router/states' {
  interface States {
    testRooms: { search?: string; sort?: string; building?: string }
    testRoom: object
  }
}

interface Room {
  id: string
  name: string
  building: { name: string }
}

const buildings = [
  { value: 'all', label: 'All buildings' },
  { value: 'mill', label: 'Mill Yard' },
]
const orders = [
  { value: 'name', label: 'Name' },
  { value: '-seats', label: 'Largest first' },
]
const asked: ListCriteria[] = []

function Rooms() {
  const { bar, list } = useListQuery('testRooms', [{ name: 'building', items: buildings }], orders)
  return (
    <>
      <ListBar {...bar} searchPlaceholder="Room" />
      <ItemTable
        {...list}
        columns={[{ name: 'name', label: 'Room' }]}
        showHeader
        sortable
        retrieveItemsAsync={async (criteria) => {
          asked.push(criteria)
          return { items: [{ id: '1', name: 'Birch' }], size: 1 }
        }}
      />
    </>
  )
}

test('search, filters and order stand in the address, and are there again from it', async () => {
  registerRoutes([
    {
      name: 'testRooms',
      url: '/rooms?search&sort&building',
      hasQuietQuery: true,
      component: async () => ({ default: Rooms }),
    },
    { name: 'testRoom', url: '/room', component: async () => ({ default: () => <p>Birch, third floor</p> }) },
  ])
  routerService.trackUrlChange()
  await routerService.navigate('testRooms', { building: 'mill' })
  drawWithTexts(
    <UIRouter router={router}>
      <UIView />
    </UIRouter>,
  )
  const user = userEvent.setup()
  await screen.findByText('Birch')
  expect(asked.at(-1)).toMatchObject({ sortBy: 'name', filters: [{ key: 'building', value: 'mill' }] })

  await user.type(screen.getByRole('searchbox'), 'bir')
  await waitFor(() => expect(asked.at(-1)).toMatchObject({ keywords: 'bir', filters: [{ value: 'mill' }] }))
  await user.click(screen.getByRole('button', { name: 'Mill Yard' }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'All buildings' }))
  await waitFor(() => expect(asked.at(-1)).toMatchObject({ keywords: 'bir', filters: [] }))
  expect(getListHref('testRooms')).toBe('#!/rooms?search=bir')

  await act(() => routerService.navigate('testRoom'))
  expect(getHrefOfListBefore('testRoom')).toBe('#!/rooms?search=bir')

  // Also as a link has opened it, without a change here.
  await act(() => routerService.navigate('testRooms', { search: 'oak' }))
  await screen.findByText('Birch')
  await act(() => routerService.navigate('testRoom'))
  expect(getHrefOfListBefore('testRoom')).toBe('#!/rooms?search=oak')
})

test('the compiler knows the filters of a page and the columns of a record', () => {
  const mistakes: (() => unknown)[] = [
    // @ts-expect-error -- the state declares no such parameter, so the filter would do nothing
    () => useListQuery('testRooms', [{ name: 'floor', items: buildings }], orders),
    // @ts-expect-error -- a building is a record, not a text
    (): TableColumn<Room> => ({ name: 'building' }),
  ]
  expect(mistakes).toHaveLength(2)
})
