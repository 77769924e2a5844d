// @vitest-environment node
import { expect, test } from 'vitest'
import { blockToMarkup, collectTextSegments } from './text-segments'

const styled = (text: string, ...ranges: [offset: number, length: number, style: string][]) => ({
  text,
  inlineStyleRanges: ranges.map(([offset, length, style]) => ({ offset, length, style })),
})

test.each([
  ['plain', styled('R&D <b>'), '<p>R&amp;D &lt;b&gt;</p>'],
  [
    'bold and italic in the same place',
    styled('one two', [0, 3, 'BOLD'], [0, 3, 'ITALIC']),
    '<p><span id="0|3" data-styles="b-i">one</span> two</p>',
  ],
  [
    'italic right behind bold',
    styled('onetwo!', [0, 3, 'BOLD'], [3, 3, 'ITALIC']),
    '<p><span id="0|3" data-styles="b">one</span><span id="3|3" data-styles="i">two</span>!</p>',
  ],
  [
    'bold that reaches into italic',
    styled('0123456789abcde', [0, 10, 'BOLD'], [5, 10, 'ITALIC']),
    '<p><span id="0|10" data-styles="b">01234<span id="5|5" data-styles="i">56789</span></span>' +
      '<span id="10|5" data-styles="i">abcde</span></p>',
  ],
  [
    'the second of two words that are the same',
    styled('so so', [0, 5, 'BOLD'], [3, 2, 'ITALIC']),
    '<p><span id="0|5" data-styles="b">so <span id="3|2" data-styles="i">so</span></span></p>',
  ],
  [
    'a link',
    { text: 'see it', entityRanges: [{ offset: 4, length: 2, key: 7 }] },
    '<p>see <span id="4|2" data-styles="l" data-key="7">it</span></p>',
  ],
])('marks %s', (_, block, markup) => expect(blockToMarkup(block)).toBe(markup))

test('finds every text, and where it came from', () => {
  const says = (key: string, text: string) => ({ blocks: [{ key, text }] })
  const objects = [
    { type: 'image', data: { caption: 'The mill', images: [{ url: '1' }, { alt: 'Door' }, { caption: 'Yard' }] } },
    {
      type: 'table',
      data: { rows: [{ columns: [{ content: says('cell', 'Monday') }, { content: says('empty', '') }] }] },
    },
    { type: 'linkTile', data: { linkTiles: [{ id: 'tile', title: 'Ferry' }] } },
    { type: 'toggleList', data: { id: 'dog', header: 'Dogs?', description: says('yes', 'Yes') } },
    { type: 'callout', data: { description: says('ice', 'Slippery') } },
  ]
  const segments = collectTextSegments({
    blocks: [
      { key: 'a', text: 'Hello' },
      ...objects.map((_, key) => ({ type: 'atomic', text: ' ', entityRanges: [{ offset: 0, length: 1, key }] })),
    ],
    entityMap: Object.fromEntries(objects.entries()),
  })
  expect(segments.map(({ key, text }) => `${key}: ${text}`)).toEqual([
    'a: Hello',
    '0|caption: The mill',
    '0|alt|0: Door',
    '0|caption|1: Yard',
    'cell: Monday',
    'tile: Ferry',
    'dog: Dogs?',
    'yes: Yes',
    'ice: Slippery',
  ])
})
