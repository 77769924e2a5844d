import { expect, test } from 'vitest'
import { replaceBlockedStorage } from './blocked-storage'

test('a browser that refuses the page any storage gets one that lasts as long as the page', () => {
  const refuse = () => {
    throw new DOMException('Access is denied for this document.', 'SecurityError')
  }
  Object.defineProperty(window, 'sessionStorage', { get: refuse, configurable: true })
  const shared = window.localStorage
  replaceBlockedStorage()
  sessionStorage.setItem('jwt', 'secret')
  expect(sessionStorage.getItem('jwt')).toBe('secret')
  expect(sessionStorage.getItem('nobody')).toBeNull()
  expect(window.localStorage).toBe(shared)
})
