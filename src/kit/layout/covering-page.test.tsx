import { afterEach, expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { CoveringPage } from './covering-page'

afterEach(() => document.getElementById('console')?.remove())

test('the page below is out of reach, while people can still answer its messages', () => {
  document.body.insertAdjacentHTML(
    'afterbegin',
    '<div id="console"><div id="below"></div><div id="messages" data-react-aria-top-layer></div></div>',
  )
  const areDead = () => ['below', 'messages', 'console'].map((id) => Boolean(document.getElementById(id)?.inert))
  const { unmount } = drawWithTexts(<CoveringPage title="Editor">Text</CoveringPage>)
  expect(areDead()).toEqual([true, false, false])
  unmount()
  expect(areDead()).toEqual([false, false, false])
})
