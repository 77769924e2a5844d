import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { hasLayers, leaveTopLayer } from '~/platform/layers'
import { useFullScreen } from './full-screen'

function Picture() {
  const { place, isFullScreen, enter } = useFullScreen()
  return (
    <div {...place}>
      <button type="button" onClick={enter}>
        {isFullScreen ? 'Large' : 'Small'}
      </button>
    </div>
  )
}

test('where the browser has no full screen, the page is covered until people go back or press Escape', async () => {
  render(<Picture />)
  const leave = { back: () => leaveTopLayer('back'), escape: () => userEvent.keyboard('{Escape}') }
  for (const way of Object.values(leave)) {
    await userEvent.click(screen.getByRole('button', { name: 'Small' }))
    await screen.findByRole('button', { name: 'Large' })
    await expect.poll(hasLayers).toBe(true)
    await way()
    await screen.findByRole('button', { name: 'Small' })
    await expect.poll(hasLayers).toBe(false)
  }
})
