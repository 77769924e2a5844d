import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { ConsoleSidebar } from './console-sidebar'

test('the keyboard comes past the menu at once', async () => {
  drawWithTexts(
    <>
      <ConsoleSidebar header={<a href="#!/">Pellandry</a>} />
      <main>Users</main>
    </>,
  )
  const user = userEvent.setup()
  await user.tab()
  await user.keyboard('{Enter}')
  expect(document.activeElement).toBe(screen.getByRole('main'))
})
