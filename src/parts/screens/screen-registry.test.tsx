import { useQuery } from '@tanstack/react-query'
import { fireEvent, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { consoleContext } from './console-context'
import { useOrvantiContext } from './host-context'
import { registerScreen } from './screen-registry'

interface GreetingProps {
  name?: string
  mood?: string
}

declare module './screen-registry' {
  interface Screens {
    greeting: GreetingProps
    moody: { isBroken: boolean }
  }
}

let timesLoaded = 0

function Greeting({ name, mood }: GreetingProps) {
  const hello = useOrvantiContext().translate('HELLO')
  const [taps, setTaps] = useState(0)
  const { data = 'no' } = useQuery({ queryKey: ['flowers'], queryFn: async () => ++timesLoaded, staleTime: Infinity })
  return <button onClick={() => setTaps(taps + 1)}>{[hello, name, mood, taps, data].join(' ')}</button>
}

function Moody({ isBroken }: { isBroken: boolean }) {
  if (isBroken) throw new Error('out of order')
  return 'fine'
}

registerScreen({ name: 'greeting', Component: Greeting })
registerScreen({ name: 'moody', Component: Moody })

let element: HTMLElement
beforeEach(() => (element = document.body.appendChild(document.createElement('div'))))
afterEach(() => {
  window.ovScreenUnmounts?.greeting?.(element)
  element.remove()
})

function greet(properties: GreetingProps, hello = 'Hello', place: { element?: Element } = { element }): void {
  window.ovScreenMounts?.greeting?.({ ...consoleContext, translate: () => hello, ...place, ...properties })
}

test('two mounts in a row draw one screen with the second properties, and unmounting empties the element', async () => {
  greet({ name: 'Maya', mood: 'happy' })
  greet({ name: 'Jonas' }, 'Goodbye')
  await expect.poll(() => element.innerHTML).toBe('<button>Hello Jonas  0 1</button>')

  fireEvent.click(screen.getByRole('button'))
  greet({ name: 'Kofi' })
  await expect.poll(() => element.innerHTML).toBe('<button>Hello Kofi  1 1</button>')

  // Any name takes away what is there.
  window.ovScreenUnmounts?.moody?.(element)
  await expect.poll(() => element.innerHTML).toBe('')
  expect(window.ovScreenListeners).toEqual([])
})

test('a screen that is taken away and mounted again at once starts afresh, with what was loaded before', async () => {
  greet({ name: 'Maya' })
  fireEvent.click(await screen.findByRole('button'))
  window.ovScreenUnmounts?.greeting?.(element)
  greet({ name: 'Maya' })
  await expect.poll(() => element.innerHTML).toBe('<button>Hello Maya  0 1</button>')
})

test('a screen that fails says so, and new properties try again', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  window.ovScreenMounts?.moody?.({ element, ...consoleContext, isBroken: true })
  await screen.findByRole('alert')
  window.ovScreenMounts?.moody?.({ element, ...consoleContext, isBroken: false })
  await expect.poll(() => element.innerHTML).toBe('fine')
  log.mockRestore()
})

test('without an element a screen is drawn into the one with the id "root"', async () => {
  expect(() => greet({}, 'Hello', {})).toThrow('none with the id "root"')
  element.id = 'root'
  greet({ name: 'Maya' }, 'Hello', {})
  greet({ name: 'Jonas' }, 'Hello', {})
  await expect.poll(() => element.innerHTML).toBe('<button>Hello Jonas  0 1</button>')
})
