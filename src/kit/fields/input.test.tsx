import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { Input, type InputProps } from './input'
import { SearchField } from './search-field'
import { TextArea } from './text-area'

function Headline(props: InputProps) {
  const [value, setValue] = useState('')
  return <Input label="Headline" {...props} value={value} onChange={(event) => setValue(event.target.value)} />
}

test.each([
  { limits: { charCount: 5 }, takes: 'Lunch', left: '0' },
  { limits: { charCount: 10, maxLength: 3 }, takes: 'Lun', left: '7' },
  { limits: { maxLength: 3 }, takes: 'Lun', left: undefined },
])('with $limits a field takes “$takes” and has $left characters left', async ({ limits, takes, left }) => {
  drawWithTexts(<Headline {...limits} error="Too short" />)
  const field = screen.getByRole('textbox', { name: 'Headline' })
  await userEvent.type(field, 'Lunch menu')

  expect(field).toHaveProperty('value', takes)
  const description = document.getElementById(field.getAttribute('aria-describedby') ?? '')?.textContent
  expect(description).toBe(left === undefined ? 'Too short' : `Too short${left} characters left`)
})

test('a press anywhere on a field leads into it', async () => {
  const { container } = drawWithTexts(<SearchField value="" onChange={() => {}} />)
  const magnifier = container.querySelector('svg')
  if (magnifier) await userEvent.click(magnifier)
  expect(document.activeElement).toBe(screen.getByRole('searchbox'))
})

test('a click on a label leads into its own field', async () => {
  drawWithTexts(
    <>
      <TextArea label="Greeting" />
      <TextArea label="Farewell" />
    </>,
  )
  await userEvent.click(screen.getByText('Farewell'))
  expect(document.activeElement).toBe(screen.getByRole('textbox', { name: 'Farewell' }))
})
