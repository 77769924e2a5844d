import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, it, vi } from 'vitest'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { resetColorPickerAlpha } from './card-color-picker'
import { ClmDateRangePicker } from './card-dates'
import { findFonts } from './card-text-style'
import { readPastedCells } from './cell-rows'

it('reads cells as spreadsheets copy them', () => {
  expect(readPastedCells('\tSoup\t3\r\n"Noodles\n""from the wok"""\t\t5,80\r\n')).toEqual([
    ['', 'Soup', '3'],
    ['Noodles\n"from the wok"', '', '5,80'],
  ])
})

it('takes twenty dishes at once, and only numbers for prices', async () => {
  drawWithTexts(<DialogHost />)
  const columns = [
    { key: 'dish', label: 'Dish', required: true },
    { key: 'price', label: 'Price', type: 'number' },
  ]
  const answer = modalService.ask({
    component: 'clmCardCellDataModal',
    resolve: { model: { options: { columns, startRows: 3 }, model: [{ dish: 'Broth', price: 3, id: 'kept' }] } },
  })
  const dishes = Array.from({ length: 20 }, (_, index) => `Dish ${index}\t${index}.50`)
  await userEvent.click(await screen.findByLabelText('Dish, row 2'))
  await userEvent.paste(dishes.join('\n'))
  await userEvent.keyboard('{Enter}{ArrowRight}')
  expect(document.activeElement).toBe(screen.getByLabelText('Price, row 3'))
  expect(screen.getByLabelText('Dish, row 22')).toBeTruthy()

  const save = screen.getByRole<HTMLButtonElement>('button', { name: 'Save' })
  await userEvent.type(screen.getByLabelText('Price, row 21'), '?')
  expect(save.disabled).toBe(true)
  await userEvent.type(screen.getByLabelText('Price, row 21'), '{Backspace}')
  await userEvent.click(save)
  const rows = await answer
  expect(rows).toHaveLength(21)
  expect(rows?.[0]).toEqual({ dish: 'Broth', price: 3, id: 'kept' })
  expect(rows?.[20]).toEqual({ dish: 'Dish 19', price: '19.50' })
})

it('keeps the other end of a range, and stores instants', async () => {
  const onChange = vi.fn<(value: unknown) => void>()
  const endDate = new Date(2024, 4, 3, 15).toISOString()
  const fixed = { inputStyle: undefined, imagePrompt: '', customFonts: [], onStyleChange() {}, onProcessing() {} }
  drawWithTexts(
    <ClmDateRangePicker
      {...fixed}
      schema={{ name: 'days', type: 'daterangepicker' }}
      inputValue={{ startDate: new Date(2024, 4, 1).toISOString(), endDate }}
      onChange={onChange}
    />,
  )
  await userEvent.click(screen.getAllByRole('button', { name: 'Clear' })[0]!)
  expect(onChange).toHaveBeenCalledWith({ startDate: null, endDate })
})

it.each([
  ['another colour than one that can’t be seen', '#ff000000', '#00ff0000', '#ff0000'],
  ['the same colour, faded', '#00ff0000', '#00ff0080', '#00ff0000'],
  ['none', '', '#00ff0000', ''],
])('shows %s', (_, color, previous, shown) => {
  expect(resetColorPickerAlpha(color, previous)).toBe(shown)
})

it('offers the fonts that people have sent first, where texts can have one', () => {
  expect(findFonts({ fontfamily: ['B', 'C'] }, ['A', 'B'])).toEqual(['A', 'B', 'C'])
  expect(findFonts({ font: true }, ['A'])).toEqual(['A'])
  expect(findFonts({ font: false, fontfamily: ['B'] }, ['A'])).toBeUndefined()
  expect(findFonts({}, ['A'])).toBeUndefined()
})
