import { expect, test } from 'vitest'
import { articlesHtmlHelper } from './articles-html-helper'

const { linkTypedAddresses, resolveInternalLinks } = articlesHtmlHelper
const here = `${window.location.origin}/console/`

test('links to the employee app open inside it; the rest stays as it was written', () => {
  const path = '#!/browse/page?id=1&tab=2'
  expect(
    resolveInternalLinks(`<P>See <a target="_blank" href="${here}${path.replace('&', '&amp;')}">this</a></P>`),
  ).toBe(`<p>See <a href="${window.location.pathname}${path.replace('&', '&amp;')}">this</a></p>`)
  const others = `<P>To <a href=https://example.com>elsewhere</a>, <a href="${here}#!/console">the console</a> & <img src=a.png>`
  expect(resolveInternalLinks(others)).toBe(others)
})

test('typed addresses become links, each once, and no others', () => {
  expect(linkTypedAddresses('<p>See www.kiln.example, or <b>ask</b> ana@kiln.example.</p>')).toBe(
    '<p>See <a href="https://www.kiln.example">www.kiln.example</a>, or <b>ask</b> <a href="mailto:ana@kiln.example">ana@kiln.example</a>.</p>',
  )
  const linked = '<a href="https://kiln.example/a"><i>https://kiln.example/a</i></a>'
  expect(linkTypedAddresses(linked)).toBe(linked)
})
