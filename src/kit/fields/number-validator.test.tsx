import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { OvNumberValidator, correctNumber } from './number-validator'

test.each([
  ['3.7', { min: 5, max: 10 }, '5'],
  ['12.2', { min: 5, max: 10 }, '10'],
  ['7.9', { min: 5, max: 10 }, '7'],
  ['', { min: 5, max: 10 }, '5'],
  ['', {}, '0'],
  ['-4', { min: 0 }, '0'],
  ['4', { max: 0 }, '0'],
  ['3.7', { allowDecimal: true }, '3.7'],
  ['', { allowDecimal: true }, ''],
  ['', { allowDecimal: true, min: 1.5 }, '1.5'],
])('“%s” within %o becomes “%s”', (typed, bounds, corrected) => {
  expect(correctNumber(typed, bounds)).toBe(corrected)
})

test('whoever holds the text learns of the corrected number', () => {
  function Seats() {
    const [seats, setSeats] = useState('12')
    return (
      <OvNumberValidator max={10}>
        <input value={seats} onChange={(event) => setSeats(event.target.value)} />
        <output>{seats}</output>
      </OvNumberValidator>
    )
  }
  render(<Seats />)
  fireEvent.blur(screen.getByRole('textbox'))
  expect(screen.getByRole('status').textContent).toBe('10')
})
