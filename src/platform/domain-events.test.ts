// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { createDomainEvents } from './domain-events'

test('a screen that fails keeps a change from no other, and from nobody who made it', () => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {})
  const events = createDomainEvents<string>()
  const heard: string[] = []
  events.subscribe(() => {
    throw new Error('An odd record')
  })
  events.subscribe((event) => heard.push(event))
  events.fireEvent('deleted')
  expect(heard).toEqual(['deleted'])
  expect(complaints).toHaveBeenCalledOnce()
})
