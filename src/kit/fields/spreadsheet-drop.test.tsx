import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, it, vi } from 'vitest'
import writeSpreadsheet from 'write-excel-file/browser'
import { drawWithTexts } from '~/testing/texts'
import { SpreadsheetDrop } from './spreadsheet-drop'

it('reads the columns that it knows, and says what it can’t read', async () => {
  const onRead = vi.fn<(rows: Record<string, unknown>[], unknownColumns: string[]) => void>()
  const columns = [
    { key: 'dish', label: 'Dish' },
    { key: 'price', label: 'Price in €' },
  ]
  const { container } = drawWithTexts(<SpreadsheetDrop columns={columns} onRead={onRead} />)
  const choose = async (lines: string[][], name = 'menu.xlsx') => {
    const sheet = await writeSpreadsheet(lines, { sheet: 'Menu' }).toBlob()
    const chooser = container.querySelector<HTMLInputElement>('input[type=file]')!
    await userEvent.upload(chooser, new File([sheet], name), { applyAccept: false })
  }
  await choose([['Soup', '3']], 'menu.csv')
  await screen.findByText(/Only spreadsheets/)
  await choose([['Dish', 'Price in €']])
  await screen.findByText(/Nothing stands below/)
  await choose([
    ['Soup', '3'],
    ['Salad', '4'],
  ])
  await screen.findByText(/first row must name/)

  await choose([
    ['price in €', 'Cook', 'DISH'],
    ['3', 'Aylin', 'Soup'],
  ])
  await expect.poll(() => onRead.mock.calls).toEqual([[[{ price: '3', dish: 'Soup' }], ['Cook']]])
  expect(screen.queryByText(/first row must name/)).toBeNull()
})
