import { expect, it } from 'vitest'
import { escapeHtml, loadMarkupCleaner, parseInlineMarkup } from './markup'

it.each([
  ['Saved.<br>Try again.', ['Saved.', { tag: 'br' }, 'Try again.']],
  ['The channel <strong>Lunch &amp; more</strong>', ['The channel ', { tag: 'b', children: ['Lunch & more'] }]],
  [
    '<a href="#!/channels/5/edit">Lunch</a> was copied.',
    [{ tag: 'a', href: '#!/channels/5/edit', children: ['Lunch'] }, ' was copied.'],
  ],
  ['<a href="javascript:alert(1)">Lunch</a>', ['Lunch']],
  ['<img src=x onerror=alert(1)><div>one <i>two</i></div>', ['one ', { tag: 'i', children: ['two'] }]],
  ['<script>alert(1)</script><!-- no -->', []],
])('reads %s', (markup, nodes) => expect(parseInlineMarkup(markup)).toEqual(nodes))

it('shows a name exactly as it was typed', () => {
  const name = `<b>x</b> & "Söhne" 'n' &amp;`
  expect(parseInlineMarkup(`<b>${escapeHtml(name)}</b>`)).toEqual([{ tag: 'b', children: [name] }])
})

it.each([
  ['<p style="color: red">Hi</p><script>alert(1)</script>', '<p style="color: red">Hi</p>'],
  ['<style>body { display: none }</style><img src="x" onerror="alert(1)">', '<img src="x">'],
  ['<form action="https://evil.example"><b>Password</b></form>', '<b>Password</b>'],
  ['<a href="javascript:alert(1)">a</a>', '<a>a</a>'],
  ['<a href="msteams://l/chat" target="_blank">a</a>', '<a href="msteams://l/chat" target="_blank">a</a>'],
])('cleans %s', async (markup, clean) => {
  const { cleanMarkup } = await loadMarkupCleaner()
  expect(cleanMarkup(markup)).toBe(clean)
})

it('cleans drawings', async () => {
  const { cleanSvg } = await loadMarkupCleaner()
  const drawing =
    '<svg viewBox="0 0 8 8" onload="alert(1)"><script>alert(1)</script><style>* { fill: red }</style>' +
    '<a xlink:href="javascript:alert(1)"><path d="M0 0h8"></path></a></svg>'
  expect(cleanSvg(drawing)).toBe('<svg viewBox="0 0 8 8"><a><path d="M0 0h8"></path></a></svg>')
})
