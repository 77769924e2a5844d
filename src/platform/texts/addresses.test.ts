// @vitest-environment node
import { expect, it, vi } from 'vitest'
import { getFileExtension, isAllowedAddress, isHttpUrl, isWebAddress } from './addresses'

it.each([
  ['https://example.com/a?b#c', true, true],
  ['#!/channels/5/edit', true, true],
  ['//example.com', true, true],
  ['mailto:ana@example.com', true, false],
  ['tel:+31201234567', true, false],
  ['msteams://l/chat', true, false],
  ['javascript:alert(1)', false, false],
  [' JaVa\nScript:alert(1)', false, false],
  ['data:text/html,<script>alert(1)</script>', false, false],
  ['blob:https://example.com/1', false, false],
  ['http://[', false, false],
  ['', false, false],
])('%j as a link: %s, in a frame: %s', (address, link, frame) => {
  expect(isAllowedAddress(address, 'link')).toBe(link)
  expect(isAllowedAddress(address, 'frame')).toBe(frame)
})

it.each([
  ['https://example.com:8443/a/b?c=d', true],
  ['http://ana:secret@example.com', true],
  ['http://192.168.0.1/', true],
  ['https://example.com./', true],
  ['https://example.com:8443/a b', false],
  ['ftp://example.com', false],
  ['http://intranet/', false],
  ['https://example.com?c=d', false],
  ['https://exam\\ple.com', false],
  ['https://-example.com', false],
  ['see https://example.com', false],
  [undefined, false],
])('%s is a web address: %s', (text, expected) => expect(isHttpUrl(text)).toBe(expected))

it.each([
  ['report.final.pdf', 'pdf'],
  ['README', 'README'],
  ['', undefined],
])('the extension of %j is %s', (name, extension) => expect(getFileExtension(name)).toBe(extension))

it('takes no words for an address, also where the browser does', () => {
  vi.spyOn(URL, 'canParse').mockReturnValue(true)
  const typed = ['two words', 'https://two words/menu', 'intranet.example/lunch menu', 'intranet.example?q=a b']
  expect(typed.map(isWebAddress)).toEqual([false, false, true, true])
  vi.restoreAllMocks()
})
