import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
// Here already, so that no test waits for it.
import './console-context'
import { isScreenRegistered, registerScreens } from './load-screen'
import { ScreenBundleHost } from './screen-bundle-host'

declare module './screen-registry' {
  interface Screens {
    weather: { place: string }
    tides: { place: string }
  }
}

const Weather = ({ place }: { place: string }) => <p>Sun in {place}</p>
const Tides = ({ place }: { place: string }) => <p>High water in {place}</p>
afterEach(() => vi.restoreAllMocks())

test('a screen is fetched once for all its places, and each has its own properties', async () => {
  const load = vi.fn(() => Promise.resolve({ default: Weather }))
  registerScreens({ weather: load })
  expect(['weather', 'snow'].map(isScreenRegistered)).toEqual([true, false])

  const both = (first: string) => (
    <>
      <ScreenBundleHost name="weather" props={{ place: first }} />
      <ScreenBundleHost name="weather" props={{ place: 'Leeds' }} />
    </>
  )
  const { rerender } = render(both('York'))
  await screen.findByText('Sun in York')
  await screen.findByText('Sun in Leeds')
  rerender(both('Hull'))
  await screen.findByText('Sun in Hull')
  expect(screen.queryByText('Sun in York')).toBeNull()
  expect(load).toHaveBeenCalledOnce()
})

test('a screen that didn’t load is offered again, and one whose place has gone isn’t mounted', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const warning = vi.spyOn(console, 'warn').mockImplementation(() => {})
  let arrive = () => {}
  const load = vi.fn<() => Promise<{ default: typeof Tides }>>()
  load.mockRejectedValueOnce(new Error('offline'))
  load.mockReturnValueOnce(new Promise((resolve) => (arrive = () => resolve({ default: Tides }))))
  registerScreens({ tides: load })

  const hull = render(<ScreenBundleHost name="tides" props={{ place: 'Hull' }} />)
  await userEvent.click(await screen.findByRole('button', { name: 'Try again' }))
  expect(log).toHaveBeenCalledOnce()
  hull.unmount()
  expect(warning).toHaveBeenCalledOnce()

  render(<ScreenBundleHost name="tides" props={{ place: 'Whitby' }} />)
  arrive()
  await screen.findByText('High water in Whitby')
  expect(window.ovScreenListeners).toHaveLength(1)
})
