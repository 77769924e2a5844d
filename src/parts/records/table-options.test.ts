import { expect, test } from 'vitest'
import { tableHelper } from './table-options'

const namesOf = ({ columns }: { columns: readonly { name: string }[] }) => columns.map(({ name }) => name)

test('options are ready to use, and each caller’s own', () => {
  const options = tableHelper.getUserTableOptions()
  expect(options).toMatchObject({
    checkBox: null,
    paging: { currentPage: 1, itemsPerPage: 10 },
    sortOrder: '-updateDate',
    noSearchResultsImage: 'images/smcta/no-users.svg',
    actionMenus: [],
  })
  options.paging.itemsPerPage = 25
  for (const column of options.columns) column.cellClass = ''
  expect(tableHelper.getUserTableOptions()).toMatchObject({
    paging: { itemsPerPage: 10 },
    columns: [{ name: 'thumbnail', cellClass: 'hide-column-xs user-thumbnail' }, { name: 'name' }],
  })
})

test('columns stand in the order asked for, under the names by which the server sorts', () => {
  expect(namesOf(tableHelper.getDeviceTableOptions(['name', 'descWithTooltip']))).toEqual(['name', 'descLabel'])
  expect(namesOf(tableHelper.getChannelGroupTableOptions(['channelCount']))).toEqual(['channelcount'])
  expect(tableHelper.getContentTableOptions().sortOrder).toBe('-createdat')
})

test('menus come from names, alone or in groups', () => {
  const remove = expect.objectContaining({ label: 'Remove', value: 'remove' })
  expect(tableHelper.getDeviceTableOptions([], ['remove']).actionMenus).toEqual([
    { header: 'action', showHeader: false, insertDivider: false, items: [remove] },
  ])
  expect(
    tableHelper.getContextMenu([
      { header: 'This device', showHeader: true, items: ['remove'] },
      { header: 'Others', items: [] },
    ]),
  ).toEqual([
    { header: 'This device', showHeader: true, insertDivider: false, items: [remove] },
    { header: 'Others', showHeader: false, insertDivider: true, items: [] },
  ])
})
