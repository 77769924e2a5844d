// @vitest-environment node
import { expect, test } from 'vitest'
import { linkifyHtml } from './linkify-html'

test.each([
  ['Ask Maya', 'Ask Maya'],
  ['See www.kiln.example now', 'See <a href="https://www.kiln.example" target="_blank">www.kiln.example</a> now'],
  [
    'https://kiln.example/?a=1&b=2',
    '<a href="https://kiln.example/?a=1&amp;b=2" target="_blank">https://kiln.example/?a=1...</a>',
  ],
  ['<img src=x> & "co"', '&lt;img src=x&gt; &amp; &quot;co&quot;'],
])('"%s" becomes markup that says the same', (text, html) => expect(linkifyHtml(text)).toBe(html))

test('however many brackets somebody types behind an address, they don’t belong to it', () => {
  const brackets = ').'.repeat(20_000)
  const link = '<a href="https://kiln.example" target="_blank">https://kiln.example</a>'
  expect(linkifyHtml(`https://kiln.example${brackets}`) === link + brackets).toBe(true)
})
