import { afterEach, beforeAll, describe, expect, it, test, vi } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { configurationService } from '~/platform/requests/configuration-service'
import type { RichTextContent } from './rich-text'
import { richTextHelper } from './rich-text-helper'

const post = 'https://pellandry.example/console/#!/browse/post/7'
const postHere = '/console/#!/browse/post/7'
const outside = 'https://www.example.com/a'

beforeAll(() => {
  setGlobalConfigData({ instanceUrl: 'https://pellandry.example' })
  configurationService.refreshUrls()
})
afterEach(() => vi.restoreAllMocks())

const onPhone = () => vi.spyOn(window.navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (iPhone) Mobile')
const linkTo = (url: string, more = {}) => ({ type: 'LINK', mutability: 'MUTABLE', data: { url, ...more } })

describe('addresses that stand in the text', () => {
  it('become links when they lead into the employee app', () => {
    const text = `First ${post}, then ${outside}. Again: ${post}.`
    const content: RichTextContent = { blocks: [{ text }, { text: outside }, { text: 'None' }] }
    richTextHelper.ensureLinkEntityMaps(content)
    expect(content).toEqual({
      blocks: [
        {
          text,
          entityRanges: [
            { offset: 6, length: post.length, key: 0 },
            { offset: text.lastIndexOf(post), length: post.length, key: 1 },
          ],
        },
        { text: outside, entityRanges: [] },
        { text: 'None' },
      ],
      entityMap: { 0: linkTo(post), 1: linkTo(post) },
    })
  })

  it('stay the links that they are, and new ones take nobody’s place', () => {
    const linked = { text: post, entityRanges: [{ offset: 0, length: post.length, key: 4 }] }
    const content = { blocks: [linked, { text: post }], entityMap: { 4: linkTo(post), 0: linkTo(outside) } }
    richTextHelper.ensureLinkEntityMaps(content)
    expect(Object.keys(content.entityMap)).toEqual(['0', '4', '5'])
    expect(content.blocks[1]).toMatchObject({ entityRanges: [{ key: 5 }] })
  })
})

it.each([
  ['a desk', post, { url: postHere, openInNewTab: true }],
  ['a phone', post, { url: postHere, openInNewTab: false }],
  ['a phone', outside, { url: outside, openInNewTab: true }],
])('on %s a link to %s opens as %j', (place, url, expected) => {
  if (place === 'a phone') onPhone()
  const link = linkTo(url, { openInNewTab: url === post })
  richTextHelper.updateLinkEntityMap(link)
  expect(link.data).toEqual(expected)
})

it.each([
  ['https://a.example/contents/1/c7/photo.png', /\/app\/imagepreview\.axd\?mid=c7&profileName=image-mid$/],
  ['https://a.example/contents/1/c7/run.GIF', /run\.GIF$/],
  ['https://a.example/contents/c7', /\/contents\/c7$/],
  ['https://a.example/photo.png', /photo\.png$/],
  ['', /^$/],
])('the picture %j is shown from %s', (address, expected) =>
  expect(richTextHelper.resolveContentImageUrlsToPreviewUrls(address, RAZEnums.ImageProfile.Medium)).toMatch(expected),
)

test('prepares a copy in the form that it got', () => {
  const stored: RichTextContent = {
    blocks: [{ text: post }],
    entityMap: {
      0: { type: 'linkTile', data: { linkTiles: [{ url: post, image: { url: '/contents/1/c7/a.png' } }, {}] } },
      1: { type: 'image', data: { images: [{ url: '/contents/1/c8/b.png' }] } },
      2: { type: 'mention' },
    },
  }
  const before = JSON.stringify(stored)
  const shown = richTextHelper.resolveInternalLinks(stored)
  expect(shown.entityMap).toMatchObject({
    0: { data: { linkTiles: [{ url: postHere, image: { url: expect.stringContaining('mid=c7') } }, {}] } },
    1: { data: { images: [{ url: expect.stringContaining('image-high') }] } },
    3: { data: { url: postHere } },
  })
  expect(JSON.stringify(stored)).toBe(before)
  expect(JSON.parse(richTextHelper.resolveInternalLinks(before))).toEqual(shown)
  expect(['No JSON', '', null].map(richTextHelper.resolveInternalLinks)).toEqual(['No JSON', '', null])
})

it.each([
  ['see https\u200B://a.example', 'see https://a.example'],
  ['soft\u200Bwrap', undefined],
])('copying %j puts %j on the clipboard', (selected, copied) => {
  vi.spyOn(document, 'getSelection').mockReturnValue({ toString: () => selected } as Selection)
  const taken = new Map<string, string>()
  const event = Object.assign(new Event('copy', { cancelable: true }), {
    clipboardData: { setData: (type: string, text: string) => taken.set(type, text) },
  })
  document.dispatchEvent(event)
  expect(taken.get('text/plain')).toBe(copied)
  expect(event.defaultPrevented).toBe(copied !== undefined)
})
