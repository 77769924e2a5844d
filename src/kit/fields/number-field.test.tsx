import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { NumberField, type NumberFieldProps } from './number-field'

type Rules = Partial<NumberFieldProps> & { first?: number | null; keep?: (number: number | null) => number | null }

function draw({ first = 12, keep = (number) => number, ...rules }: Rules) {
  let newest: number | null = first
  function Form() {
    const [value, setValue] = useState(first)
    newest = value
    return (
      <>
        <NumberField label="Seats" {...rules} value={value} onChange={(number) => setValue(keep(number))} />
        <button type="button" onClick={() => setValue(99)}>
          Many
        </button>
      </>
    )
  }
  drawWithTexts(<Form />)
  const field = screen.getByRole<HTMLInputElement>('textbox', { name: 'Seats' })
  const type = async (keys: string) => {
    await userEvent.clear(field)
    await userEvent.type(field, keys)
    return [field.value, newest]
  }
  return { type, leave: async () => (await userEvent.tab(), [field.value, newest]), read: () => [field.value, newest] }
}

test.each<[rules: Rules, keys: string, typed: unknown[], left: unknown[]]>([
  [{}, '1500', ['1500', 1500], ['1,500', 1500]],
  [{ format: { style: 'unit', unit: 'minute' } }, '45', ['45', 45], ['45 min', 45]],
  // What is no number leaves the one before.
  [{ min: -5 }, '-', ['-', null], ['12', 12]],
  [{}, '1.5', ['1.5', 1.5], ['1.5', 1.5]],
  // What would be corrected waits for that.
  [{ min: 10 }, '15', ['15', 15], ['15', 15]],
  [{ min: 10 }, '4', ['4', null], ['10', 10]],
  [{ step: 1 }, '2.6', ['2.6', 2], ['3', 3]],
  // Whoever has no use for an empty field doesn't write into it while people type.
  [{ keep: (number) => number ?? 1 }, '7', ['7', 7], ['7', 7]],
])('with %o, typing %s counts at once', async (rules, keys, typed, left) => {
  const { type, leave } = draw(rules)
  expect(await type(keys)).toEqual(typed)
  expect(await leave()).toEqual(left)
})

test('steps go on from what is typed, and others can set the number afterwards', async () => {
  const { type, read } = draw({ min: 0, step: 1 })
  expect(await type('11')).toEqual(['11', 11])
  await userEvent.keyboard('{ArrowUp}')
  expect(read()).toEqual(['12', 12])
  await userEvent.click(screen.getByRole('button', { name: 'Many' }))
  expect(read()).toEqual(['99', 99])
})
