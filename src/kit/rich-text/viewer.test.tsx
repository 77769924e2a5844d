import { screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { EntityData, RichTextBlock, RichTextContent } from '~/platform/texts/rich-text'
import { drawWithTexts } from '~/testing/texts'
import { addressInMarkup, embedProviders, matchEmbedSnippet } from './embed-snippets'
import { RichTextViewer } from './viewer'

const show = (content: RichTextContent) => drawWithTexts(<RichTextViewer content={content} />).container

const object = (type: string, data: EntityData): RichTextContent => ({
  blocks: [{ type: 'atomic', text: ' ', entityRanges: [{ offset: 0, length: 1, key: 0 }] }],
  entityMap: { 0: { type, data } },
})

test('looks and links stand where they were put, also behind an emoji and over each other', () => {
  const text = '🌾 Mill opens at www.mill.example.'
  const { innerHTML } = show({
    blocks: [
      {
        text,
        inlineStyleRanges: [
          { offset: 3, length: 10, style: 'BOLD' },
          { offset: 8, length: 8, style: 'ITALIC' },
        ],
        entityRanges: [{ offset: 3, length: 4, key: 0 }],
      },
    ],
    entityMap: { 0: { type: 'LINK', data: { url: 'https://mill.example/' } } },
  })
  const plain = innerHTML.replaceAll(/ (class|rel|dir|role)="[^"]*"/g, '')
  expect(plain).toContain('🌾 <a href="https://mill.example/"><strong>Mill</strong></a><strong> </strong>')
  expect(plain).toContain('<em><strong>opens</strong></em><em> at</em> <a href="https://www.mill.example"')
  expect(document.body.textContent).toContain('www.mill.example (opens new browser tab).')
})

test('items stand in the list that they belong to', () => {
  const item = (text: string, depth = 0, type = 'unordered-list-item'): RichTextBlock => ({ type, depth, text })
  show({
    blocks: [item('Bring'), item('a cup', 1), item('a towel', 1), item('Leave'), item('First', 0, 'ordered-list-item')],
  })
  const [outer, inner, numbered] = screen.getAllByRole('list')
  expect(outer?.children).toHaveLength(2)
  expect(
    inner &&
      within(inner)
        .getAllByRole('listitem')
        .map((one) => one.textContent),
  ).toEqual(['a cup', 'a towel'])
  expect(numbered?.tagName).toBe('OL')
})

test('of blocks and entities that nobody knows the text stays', () => {
  show({
    blocks: [
      { type: 'poem', text: 'Rose', entityRanges: [{ offset: 0, length: 4, key: 5 }] },
      { type: 'atomic', text: 'Hologram', entityRanges: [{ offset: 0, length: 8, key: 0 }] },
    ],
    entityMap: { 0: { type: 'hologram' } },
  })
  expect(screen.getByText('Rose')).toBeDefined()
  expect(screen.getByText('Hologram')).toBeDefined()
})

/* oxlint-disable no-script-url -- nobody may run what others write */
test.each<[string, RichTextContent]>([
  [
    'a link',
    {
      ...object('LINK', { url: 'java\nscript:alert(1)' }),
      blocks: [{ text: 'x', entityRanges: [{ offset: 0, length: 1, key: 0 }] }],
    },
  ],
  ['a picture', object('image', { images: [{ url: 'data:text/html,<script>alert(1)</script>' }] })],
  ['a tile', object('linkTile', { linkTiles: [{ title: '<b onclick=alert(1)>', url: 'javascript:alert(1)' }] })],
  ['a file', object('file', { files: [{ filename: 'x', url: 'javascript:alert(1)' }] })],
  ['a page', object('embed', { url: 'javascript:alert(1)' })],
  ['a player', object('video', { embed: { html: '<iframe src="javascript:alert(1)" onload="alert(1)"></iframe>' } })],
])('%s runs nothing', (_, content) => {
  const shown = show(content)
  expect(shown.querySelectorAll('script, iframe, a, img, [onclick], [onload]')).toHaveLength(0)
})

test.each([
  ['/contents/7/page.html', '_blank', 'noopener'],
  ['/console/?authorizationcode=7#!/channels', '_blank', 'noopener'],
  ['/console/#!/channels', '', 'noopener'],
])('only screens of the client open in its tab, where other pages could take the login: %s', (url, ...expected) => {
  const content = object('LINK', { url, openInNewTab: false })
  show({ ...content, blocks: [{ text: 'Menu', entityRanges: [{ offset: 0, length: 4, key: 0 }] }] })
  const { target, rel } = screen.getByRole<HTMLAnchorElement>('link')
  expect([target, rel]).toEqual(expected)
})

test('a player from a web page is framed by its address alone, without the rights of the app', async () => {
  const html = '<iframe src="//films.example/7" onload="alert(1)" srcdoc="<script>alert(1)</script>"></iframe>'
  expect(addressInMarkup(html)).toBe('https://films.example/7')
  show(object('video', { url: 'https://films.example/watch/7', embed: { html } }))
  const frame = await screen.findByTitle('films.example')
  expect(frame.getAttribute('src')).toBe('https://films.example/7')
  expect(frame.getAttribute('onload') ?? frame.getAttribute('srcdoc')).toBeNull()
  expect(frame.getAttribute('sandbox')).not.toContain('top-navigation')
})

test.each([
  [
    'https://FORMS.office.com/pages/responsepage.aspx?id=a%2Fb',
    'https://forms.office.com/Pages/ResponsePage.aspx?id=a%2Fb&embed=true',
  ],
  [
    'https://mill.sharepoint.com/portals/hub/_layouts/15/PointPublishing.aspx?app=video&p=p&chid=1&vid=2',
    'https://mill.sharepoint.com/portals/hub/_layouts/15/VideoEmbedHost.aspx?chId=1&vId=2&width=640&height=360&autoPlay=false&showInfo=true',
  ],
  ['https://forms.office.com.evil.example/Pages/ResponsePage.aspx?id=1', undefined],
  ['https://evil.example/?forms.office.com/Pages/ResponsePage.aspx?id=1', undefined],
  [
    'https://evil.example#.sharepoint.com/portals/hub/_layouts/15/PointPublishing.aspx?app=video&p=p&chid=1&vid=2',
    undefined,
  ],
])('%s is shown as %s', (address, shown) => expect(matchEmbedSnippet(address, embedProviders)?.url).toBe(shown))

test('headings follow that of the page, also when an author begins with a smaller one', () => {
  const heading = (type: string) => ({ type, text: type })
  const { blocks = [], entityMap } = object('callout', { description: { blocks: [heading('header-one')] } })
  show({ blocks: [heading('header-two'), heading('header-three'), heading('header-two'), ...blocks], entityMap })
  // The largest one of all stands inside.
  expect(screen.getAllByRole('heading').map(({ tagName }) => tagName)).toEqual(['H2', 'H3', 'H2', 'H2'])
})
