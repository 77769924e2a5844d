import { expect, test } from 'vitest'
import { articlesHtmlHelper } from './articles-html-helper'

const { resolveInternalLinks } = articlesHtmlHelper
const here = `${window.location.origin}/console/`

test('links to the employee app open inside it; the rest stays as it was written', () => {
  const path = '#!/browse/page?id=1&tab=2'
  expect(
    resolveInternalLinks(`<P>See <a target="_blank" href="${here}${path.replace('&', '&amp;')}">this</a></P>`),
  ).toBe(`<p>See <a href="${window.location.pathname}${path.replace('&', '&amp;')}">this</a></p>`)
  const others = `<P>To <a href=https://example.com>elsewhere</a>, <a href="${here}#!/console">the console</a> & <img src=a.png>`
  expect(resolveInternalLinks(others)).toBe(others)
})
