import { act, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { startInstance } from '~/testing/instance'
import { locations, maya, top } from '~/testing/people'
import { AppPreview } from './app-preview'
import { getDisplaySize, getFrameScale } from './display-size'

test('a display is scaled into any place', () => {
  const fullHd = getDisplaySize()
  expect(getFrameScale(fullHd, { width: 1200.7, height: 540 })).toBeCloseTo(0.5025)
  expect(getFrameScale(fullHd, { width: 960, height: 600 })).toBeCloseTo((960 / 1921) * 1.005, 6)
  expect(getFrameScale(fullHd, { width: 0, height: 600 })).toBe(0)
  expect(getDisplaySize({ displayWidth: 0, displayHeight: 900 })).toEqual({ width: 1920, height: 1080 })
  expect(getDisplaySize({ displayWidth: 1280, displayHeight: 800 }, 'portrait')).toEqual({ width: 800, height: 1280 })
})

test('people hear that the player gets no tokens, and can try again', async () => {
  const lunch = channel({ name: 'Lunch' })
  const { network } = await startInstance({ as: maya, channels: [lunch] })
  network.troubles.push({ request: 'POST /api/v3/authorization', effect: 'fails' })
  render(<AppPreview appId={lunch.id} />)
  const tryAgain = await screen.findByRole('button', { name: 'Try again' })
  network.troubles.length = 0
  await userEvent.click(tryAgain)
  const player = await screen.findByTitle<HTMLIFrameElement>('What a display shows')
  expect(player.src).toContain(`appid=${lunch.id}`)
})

test('the next display shows its own picture, and only its player says when it is there', async () => {
  const [gate, board] = [device({ name: 'Gate', networkId: top.id }), device({ name: 'Board', networkId: top.id })]
  await startInstance({ as: maya, devices: [gate, board], locations })
  const { rerender } = render(<AppPreview deviceId={gate.id} />)
  const player = () => screen.findByTitle<HTMLIFrameElement>('What a display shows')
  expect((await player()).src).toContain(`deviceguid=${gate.id}`)
  rerender(<AppPreview deviceId={board.id} />)
  const frame = await player()
  expect(frame.src).toContain(`deviceguid=${board.id}`)

  const speak = (source: Window | null) =>
    act(() => window.dispatchEvent(new MessageEvent('message', { source, data: { message: 'OrvantiAppReady' } })))
  speak(window)
  expect(screen.queryByText('Loading')).toBeTruthy()
  speak(frame.contentWindow)
  expect(screen.queryByText('Loading')).toBeNull()
})
