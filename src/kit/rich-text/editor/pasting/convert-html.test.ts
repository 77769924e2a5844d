import { expect, test } from 'vitest'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { convertHtmlToContent } from './convert-html'

const signs: Record<string, string> = {
  'header-one': '# ',
  'header-two': '## ',
  'unordered-list-item': '- ',
  'ordered-list-item': '1. ',
  blockquote: '> ',
}

/** A line for each block: its kind, its words, and "BOLD(words)" for each look. */
const outline = ({ blocks = [], entityMap = {} }: RichTextContent): string[] =>
  blocks.map(({ text, type = '', depth = 0, inlineStyleRanges = [], entityRanges = [] }) => {
    const entities = entityRanges.map(({ key, offset, length }) => {
      const { type = '', data } = entityMap[key] ?? {}
      return `${type}(${type === 'LINK' ? `${text.slice(offset, offset + length)} ${data?.url}` : (data?.images?.[0]?.url ?? data?.url ?? '')})`
    })
    const looks = inlineStyleRanges.map(
      ({ style, offset, length }) => `${style}(${text.slice(offset, offset + length)})`,
    )
    const words = type === 'atomic' ? [] : [`${'  '.repeat(depth)}${signs[type] ?? ''}${text}`]
    return [...words, ...looks, ...entities].join(' ')
  })

test.each([
  [
    'lines in divs, as mail programs write them',
    '<div>Hello</div><div><br></div><div>The kiln is <b>warm</b><br>until ten</div><div>Maya</div>',
    ['Hello', '', 'The kiln is warm\nuntil ten BOLD(warm)', 'Maya'],
  ],
  [
    'an online document, which comes in a <b> that isn’t bold',
    `<meta charset="utf-8"><b style="font-weight:normal;" id="internal-guid-1">
      <h1 dir="ltr"><span style="font-weight:400;">Firing</span></h1>
      <p dir="ltr"><span style="font-weight:400;white-space:pre-wrap;">Open at </span><span style="font-weight:700;">ten</span></p><br>
      <ul><li dir="ltr"><p role="presentation"><span>Gloves</span></p></li>
        <ul><li><p role="presentation"><span>long ones</span></p></li></ul></ul></b>`,
    ['# Firing', 'Open at ten BOLD(ten)', '', '- Gloves', '  - long ones'],
  ],
  [
    'lists of an office program, whose bullets are words',
    `<p class=MsoListParagraph style='text-indent:-18.0pt;mso-list:l0 level1 lfo1'><![if !supportLists]><span
      style='font-family:Symbol'><span style='mso-list:Ignore'>·<span>&nbsp;&nbsp; </span></span></span><![endif]>Gloves<o:p></o:p></p>
     <p style='mso-list:l0 level2 lfo1'><span style='mso-list:Ignore'>1.<span>&nbsp;</span></span>long ones</p>`,
    ['- Gloves', '  1. long ones'],
  ],
  [
    'headings, quotations and blanks',
    '  <h4> Small   print </h4><blockquote><p>Warm</p><p>and dry</p></blockquote><p>&nbsp;a&nbsp;b </p><p></p>',
    ['## Small print', '> Warm\nand dry', 'a b', ''],
  ],
  [
    'links, of which only those that lead somewhere stay',
    `<p><a href="https://kiln.example/a" target="_blank">one</a> <a href="javascript:alert(1)">two</a> <a href="#top">three</a>
      <a href="mailto:maya@kiln.example">four</a></p>`,
    ['one two three four LINK(one https://kiln.example/a) LINK(four mailto:maya@kiln.example)'],
  ],
  [
    'looks',
    `<p><u>a</u> <span style="font-family: monospace">b</span> <span style="text-decoration: line-through">c</span>
      <em style="font-style: normal">d</em> <span class="IntenseEmphasis">e</span></p>`,
    ['a b c d e UNDERLINE(a) CODE(b) ITALIC(e)'],
  ],
  [
    'a picture in a sentence',
    '<p>Before <img src="https://kiln.example/kiln.jpg" alt="Kiln" data-alignment="outsetcenter"> after</p>',
    ['Before', 'image(https://kiln.example/kiln.jpg)', 'after'],
  ],
  [
    'what does harm',
    `<style>p { color: red }</style><p onclick="alert(1)">Free<script>alert(1)</script> kilns</p><p style="display:none">hidden</p>
      <iframe src="javascript:alert(1)"></iframe><iframe src="data:text/html,hi"></iframe><svg><script>alert(1)</script></svg>`,
    ['Free kilns'],
  ],
  [
    'a page that is laid out with tables',
    '<table role="presentation"><tr><td>News</td><td><table><tr><td>Warm</td><td>7</td></tr></table></td></tr></table>',
    ['News', 'table()'],
  ],
  ['a single cell', '<table><tr><td><b>Warm</b></td></tr></table>', ['Warm BOLD(Warm)']],
])('%s', (_, html, lines) => {
  expect(outline(convertHtmlToContent(html))).toEqual(lines)
})

test('tables keep their columns, also with widths, a header and cells that reach over others', () => {
  const { entityMap } = convertHtmlToContent(`<table><colgroup><col width="90"></colgroup>
    <thead><tr><th>Day</th><th colspan="2">Degrees</th></tr></thead>
    <tbody><tr><td rowspan="2">Monday</td><td style="text-decoration: underline">900</td><td>cone 10</td></tr>
      <tr><td><ul><li>warm</li></ul></td><td></td></tr></tbody></table>`)
  const { rows, alignment } = entityMap?.[0]?.data ?? {}
  expect(alignment).toBe('center')
  expect(
    rows?.map(({ id, columns }) => [id, ...(columns ?? []).map((cell) => `${cell.id} ${outline(cell.content!)}`)]),
  ).toEqual([
    ['1', '1 Day BOLD(Day)', '2 Degrees BOLD(Degrees)', '3 '],
    ['2', '4 Monday', '5 900 UNDERLINE(900)', '6 cone 10'],
    ['3', '7 ', '8 - warm', '9 '],
  ])
})

test('players keep the size and address of their page', () => {
  const { entityMap } = convertHtmlToContent(
    `<video data-mediatitle='The "kiln"'><source src="https://kiln.example/a.mp4"></video>
     <iframe src="https://films.example/embed/1" width="800" height="450"></iframe>
     <audio src="https://kiln.example/b.mp3"></audio>`,
  )
  expect(
    Object.values(entityMap ?? {}).map(({ data }) => [data?.type, data?.width, data?.height, data?.embed?.html]),
  ).toEqual([
    [
      'video',
      '640',
      '360',
      '<iframe width="640" height="360" src="https://kiln.example/a.mp4" title="The &quot;kiln&quot;" frameborder="0" allowfullscreen=""></iframe>',
    ],
    [
      'embed',
      '800',
      '450',
      '<iframe width="800" height="450" src="https://films.example/embed/1" frameborder="0" allowfullscreen=""></iframe>',
    ],
  ])
})

test('tags and mentions are found, and links around them stay', () => {
  const content = convertHtmlToContent(
    '<p>@[Maya](17) and @[Nobody](9) fire #kiln #1 at <a href="https://kiln.example/#kiln">#kiln</a> <b>today</b></p>',
    true,
    [{ id: 't1', name: 'kiln' }],
    [{ id: 17, fullName: 'Maya Okafor' }],
  )
  const [block] = content.blocks ?? []
  const words = ({ offset, length }: { offset: number; length: number }) => block?.text.slice(offset, offset + length)
  expect(block?.text).toBe('@Maya Okafor and @Nobody fire #kiln #1 at #kiln today')
  expect(block?.inlineStyleRanges?.map(words)).toEqual(['today'])
  expect(
    block?.entityRanges?.map((range) => {
      const { type, data } = content.entityMap?.[range.key] ?? {}
      return [words(range), type, data?.mention?.resource?.id ?? data?.url]
    }),
  ).toEqual([
    ['#kiln', 'LINK', 'https://kiln.example/#kiln'],
    ['@Maya Okafor', 'mention', '17'],
    ['#kiln', '#mention', 't1'],
  ])
})
