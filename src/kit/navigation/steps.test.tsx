import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { pretendDesk } from '~/testing/desk'
import { drawWithTexts } from '~/testing/texts'
import { Steps } from './steps'

test('a desk shows all steps, a phone names the one that is open', () => {
  const steps = ['Account', 'Places', 'Rooms']
  pretendDesk()
  const { unmount } = drawWithTexts(<Steps steps={steps} current={1} />)
  const [done, current, coming] = screen.getAllByRole('listitem')
  expect(done?.querySelector('[aria-label]')).not.toBeNull()
  expect(current).toMatchObject({ textContent: '2Places', ariaCurrent: 'step' })
  expect(coming?.textContent).toBe('3Rooms')
  unmount()
  pretendDesk(false)
  drawWithTexts(<Steps steps={steps} current={1} />)
  screen.getByText('2 of 3: Places')
})
