import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { consoleContext } from '~/parts/screens/console-context'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { person } from '~instance/people/person'
// Here already, so that no test waits for the screen's code.
import './micro-profile'
import { loadScreenBundle } from '~/parts/screens/load-screen'
import './screens'

const director = { ...maya, jobTitle: 'Managing director' }
const shy = person({
  homeNetworkId: harbourHouse.id,
  firstName: 'Noor',
  lastName: 'de Wit',
  jobTitle: 'Keeper of secrets',
  hidden: ['email', 'jobTitle'],
})
const element = document.createElement('div')
const { matchMedia } = window

beforeEach(async () => {
  document.body.append(element)
  await startInstance({ locations, people: [director, shy], as: jonas })
  await loadScreenBundle('microProfile', null, undefined, true)
})
afterEach(() => {
  vi.useRealTimers()
  window.ovScreenUnmounts?.microProfile?.(element)
  window.matchMedia = matchMedia
})

const point = (userId: string, show: boolean) =>
  window.ovScreenMounts?.microProfile?.({ element, ...consoleContext, userId, show })

const rest = (time: number) => act(() => vi.advanceTimersByTimeAsync(time))

function setWidth(width: number): void {
  window.matchMedia = (media) =>
    Object.assign(matchMedia(media), { matches: width >= Number(/min-width: (\d+)px/.exec(media)?.[1]) })
}

/** Mounts the screen for somebody and waits for what it loads. */
async function openPage(userId: string): Promise<void> {
  setWidth(668)
  point(userId, false)
  await expect.poll(() => window.ovQueryClient?.getQueryData(['profileUsers', userId])).toBeDefined()
  vi.useFakeTimers()
}

test('opens when the pointer has rested on the person, and closes when it goes, unless onto the card', async () => {
  await openPage(maya.id)
  point(maya.id, true)
  await rest(200)
  point(maya.id, false)
  await rest(1000)
  expect(element.innerHTML).toBe('')

  point(maya.id, true)
  await rest(299)
  expect(element.innerHTML).toBe('')
  await rest(1)
  expect(element.textContent).toContain('Maya OkaforManaging directormaya.okafor@pellandry.exampleHarbour House')

  const card = screen.getByLabelText('Maya Okafor')
  fireEvent.mouseEnter(card)
  point(maya.id, false)
  await rest(1000)
  expect(element.contains(card)).toBe(true)
  fireEvent.mouseLeave(card)
  expect(element.innerHTML).toBe('')

  point(maya.id, true)
  await rest(300)
  expect(element.innerHTML).not.toBe('')
  point(maya.id, false)
  await rest(0)
  expect(element.innerHTML).toBe('')
})

test('shows only what the person lets others see', async () => {
  await openPage(shy.id)
  point(shy.id, true)
  await rest(300)
  expect(element.textContent).toBe('Noor de WitHarbour House')
})

test('on a phone nothing is drawn or loaded', async () => {
  setWidth(667)
  vi.useFakeTimers()
  point(jonas.id, true)
  await rest(1000)
  expect(element.innerHTML).toBe('')
  expect(window.ovQueryClient?.getQueryState(['profileUsers', jonas.id])).toBeUndefined()
})
