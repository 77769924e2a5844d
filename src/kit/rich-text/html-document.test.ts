import { expect, test } from 'vitest'
import { createEditorState, setLink, switchFormat } from './html-editor'
import { htmlSchema, readHtml, writeHtml } from './html-document'

const table = '<table class="wide"><tbody><tr><td onclick="go()">1,220 °C</td></tr></tbody></table>'
const styled = '<p style="color: red">Mind the <a href="javascript:alert(1)">glaze</a></p>'

test.each([
  [
    'paragraphs with marks',
    '<p>Hot <strong>and <em>red</em></strong><br>until <u>May</u></p>',
    'Hot and red\nuntil May',
  ],
  ['lists in lists', '<ol><li>One<ul><li>Half</li></ul></li><li>Two</li></ol>', 'One\nHalf\nTwo'],
  ['a link', '<p>See <a href="https://pellandry.example/">there</a></p>', 'See there'],
  ['what it doesn’t know, exactly as it came', `<p>Today</p>${table}${styled}<p>Bye</p>`, 'Today\nBye'],
  ['nothing', '', ''],
])('keeps %s', (_, html, text) => {
  const written = writeHtml(readHtml(html))
  expect(written.html).toBe(html)
  expect(written.text.replaceAll(/\n+/g, '\n')).toBe(text)
})

test('reads words without a paragraph, and calls blank ones nothing', () => {
  expect(writeHtml(readHtml('Just <b>words</b>'))).toEqual({
    html: '<p>Just <strong>words</strong></p>',
    text: 'Just words',
  })
  expect(writeHtml(readHtml('<p> </p><p></p>'))).toEqual({ html: '', text: '' })
})

test('makes links of addresses that may be opened, and lists of paragraphs', () => {
  let state = createEditorState('')
  const run = (command: ReturnType<typeof setLink>) => command(state, (change) => (state = state.apply(change)))
  expect(run(setLink('javascript:alert(1)'))).toBe(false)
  run(setLink('pellandry.example'))
  run(switchFormat('bulletList'))
  expect(writeHtml(state.doc).html).toBe('<ul><li><a href="https://pellandry.example">pellandry.example</a></li></ul>')
  run(switchFormat('orderedList'))
  expect(state.doc.firstChild?.type).toBe(htmlSchema.nodes.orderedList)
})
