import { expect, it } from 'vitest'
import { escapeHtml, markupCleaner, parseInlineMarkup } from './markup'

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
  ['what runs', '<p style="color: red">Hi</p><script>alert(1)</script>', '<p style="color: red">Hi</p>'],
  ['styles', '<style>body { display: none }</style><img src="x" onerror="alert(1)">', '<img src="x">'],
  ['forms', '<form action="https://evil.example"><b>Password</b><input type="password"></form>', '<b>Password</b>'],
  [
    'what lies on top',
    '<button popovertarget="p" commandfor="d" command="show-modal">a</button><p popover id="p">b</p><dialog id="d">c</dialog>',
    'a<p id="user-content-p">b</p>c',
  ],
  ['links that run', '<a href="javascript:alert(1)">a</a>', '<a>a</a>'],
  ['links of apps', '<a href="msteams://l/chat" target="_blank">a</a>', '<a href="msteams://l/chat">a</a>'],
  [
    'links to other sites',
    '<a href="https://evil.example" target="home" rel="opener">a</a>',
    '<a href="https://evil.example" rel="noopener" target="_blank">a</a>',
  ],
  [
    'links to what people have put on our site',
    '<a href="/contents/7/page.html">a</a>',
    '<a href="/contents/7/page.html" target="_blank" rel="noopener">a</a>',
  ],
  [
    'links that bring another login',
    '<a href="/console/?authorizationcode=7#!/browse">a</a>',
    '<a href="/console/?authorizationcode=7#!/browse" target="_blank" rel="noopener">a</a>',
  ],
  [
    'links that bring one with the next load',
    '<a href="#!/channels?%61uthorizationcode=7">a</a>',
    '<a href="#!/channels?%61uthorizationcode=7" target="_blank" rel="noopener">a</a>',
  ],
  ['our own links', '<a href="#!/browse/home">a</a>', '<a href="#!/browse/home">a</a>'],
  [
    'names, which would be our globals',
    '<a href="#news">a</a><h2 id="news">b</h2><img name="ovQueryClient">',
    '<a href="#user-content-news">a</a><h2 id="user-content-news">b</h2><img name="user-content-ovQueryClient">',
  ],
])('cleans %s', async (_, markup, clean) => {
  const { cleanMarkup } = await markupCleaner.load()
  expect(cleanMarkup(markup)).toBe(clean)
})

it('leaves names and fields to the scripts of older pages', async () => {
  const { cleanOlderPage } = await markupCleaner.load()
  const question = '<label for="why">Why?</label><input id="why">'
  expect(cleanOlderPage(`${question}<script>alert(1)</script>`)).toBe(question)
})

it('cleans drawings', async () => {
  const { cleanSvg } = await markupCleaner.load()
  const drawing =
    '<svg viewBox="0 0 8 8" onload="alert(1)"><script>alert(1)</script><style>* { fill: red }</style>' +
    '<a xlink:href="javascript:alert(1)"><path id="sea" fill="url(#blue)" d="M0 0h8"></path></a></svg>'
  expect(cleanSvg(drawing)).toBe(
    '<svg viewBox="0 0 8 8"><a><path fill="url(#user-content-blue)" d="M0 0h8" id="user-content-sea"></path></a></svg>',
  )
})
