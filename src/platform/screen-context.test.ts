// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { createTask } from './requests/task'
import { loadedOnCall } from './screen-context'

const cancelled: string[] = []
const ferries = {
  find: (place: string) =>
    createTask<string>((work) => {
      if (place === 'Atlantis') work.reject('sunk')
      else if (place !== 'nowhere') work.resolve(`the ferry to ${place}`)
      return () => void cancelled.push(place)
    }),
  count: () => 3,
}

test('a service loads with its first call, and answers as if it had been there', async () => {
  const load = vi.fn(async () => ({ ferries }))
  const service = loadedOnCall(load, 'ferries')
  expect(await Promise.resolve(service)).toBe(service)
  expect(load).not.toHaveBeenCalled()

  expect(await service.find('Whitby').map((ferry) => `${ferry} at six`)).toBe('the ferry to Whitby at six')
  expect(await service.count()).toBe(3)
  await expect(service.find('Atlantis')).rejects.toBe('sunk')
})

test('a call can be given up while the service loads, and afterwards', async () => {
  const find = vi.spyOn(ferries, 'find')
  const service = loadedOnCall(async () => ({ ferries }), 'ferries')
  service.find('Hull').cancel()
  const waiting = service.find('nowhere')
  await vi.waitFor(() => expect(find).toHaveBeenCalledExactlyOnceWith('nowhere'))
  waiting.cancel()
  expect(cancelled).toEqual(['nowhere'])
})
