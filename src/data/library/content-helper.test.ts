/*
 * Tests how files and contents are named, typed, measured, previewed and described. Simple cases
 * pass plain values to the helper. Those that need a real address or a file to read start an
 * instance with one content, sign in, and fetch that content through the library service before
 * they hand it over. Pictures are a special case, because the test environment doesn't load them
 * and their events have to be produced by hand.
 */
import { describe, expect, it, test, vi } from 'vitest'
import { content } from '~instance/library/content'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { shrinkTo } from '~/platform/files/pictures'
import { contentHelper } from './content-helper'
import { libraryService } from './library-service'
import { findContentAddress } from './preview-address'

const { Card, Image, PowerPoint, Undefined, Video, Web_Page } = RAZEnums.ContentType

describe('names of files', () => {
  // Only the last dot separates the extension, so "terrace.2027.png" keeps its year. "constructor"
  // is also a property that plain objects inherit, and a careless lookup by extension would find
  // it instead of answering Undefined. A name that is nothing but an extension stays whole, so the
  // bare name isn't empty.
  it.each([
    ['Photo.JPG', 'JPG', 'Photo', Image],
    ['terrace.2027.png', 'png', 'terrace.2027', Image],
    ['talk.constructor', 'constructor', 'talk', Undefined],
    ['notes', '', 'notes', Undefined],
    ['.png', 'png', '.png', Image],
  ])('%s', (name, extension, bareName, type) => {
    expect(contentHelper.getContentExtension(name)).toBe(extension)
    expect(contentHelper.getFilenameWithoutExt(name)).toBe(bareName)
    expect(contentHelper.getContentTypeByFilename(name)).toBe(type)
  })

  // Dots elsewhere in an address must not count: not the one in the query's "1.0", in the host's
  // name, or in a folder such as "v1.2".
  it.each([
    ['https://pellandry.example/contents/1/2/a.b.mp4?v=1.0#t', 'mp4'],
    ['https://pellandry.example', ''],
    ['/contents/v1.2/file', ''],
    [undefined, ''],
  ])('the address %j has the extension %j', (address, extension) =>
    expect(contentHelper.getContentExtension(address)).toBe(extension),
  )

  // Separators and other reserved signs become underscores, while spaces, umlauts and ordinary
  // dots stay. Of two dots the first is replaced, so the result can't mean the parent folder. A
  // missing or empty name still gives one that can be used.
  it.each([
    ['a/b:c?d', 'a_b_c_d'],
    ['..', '_.'],
    ['Menü 5. Mai', 'Menü 5. Mai'],
    [undefined, '_'],
    ['', '_'],
  ])('%j is saved as %j', (name, safe) => expect(contentHelper.getSafeFilename(name)).toBe(safe))
})

test('knows types by their words and extensions', () => {
  // Case doesn't matter, and a space is as good as an underscore. Unknown, empty and missing words
  // give Undefined and don't throw.
  expect(['PPT', 'Web Page', 'web_page', '', undefined, 'hologram'].map(contentHelper.getContentType)).toEqual([
    PowerPoint,
    Web_Page,
    Web_Page,
    Undefined,
    Undefined,
    Undefined,
  ])
  // Extensions count with or without their dot, and a type is listed once: ".png" and "png"
  // together give a single "image".
  expect(contentHelper.convertFileExtensionsToContentTypes(['.png', 'png', 'PDF', 'xls', 'docx'])).toEqual([
    'image',
    'spreadsheet',
    'document',
  ])
  expect(contentHelper.getSupportedFileExtensions()).toContain('.pptx')
  // Both are videos, but only MP4 is marked in the list of known types as one that browsers can
  // take a picture from.
  expect(contentHelper.canGenerateThumbnail('talk.MP4')).toBe(true)
  expect(contentHelper.canGenerateThumbnail('talk.avi')).toBe(false)
  expect(contentHelper.getMediaIconByType(Card)).toBeNull()
  expect(contentHelper.getMediaIconByFilename('what.ever')).toBe('images/file-type/file-generic.svg')
})

describe('sizes', () => {
  // The longer side is brought down to 250 and the other follows in proportion: 1000 by 500 is
  // divided by 4, which gives 250 by 125. A picture that already fits, such as 200 by 100, isn't
  // enlarged.
  it.each([
    [
      { width: 1000, height: 500 },
      { width: 250, height: 125 },
    ],
    [
      { width: 500, height: 1000 },
      { width: 125, height: 250 },
    ],
    [
      { width: 400, height: 400 },
      { width: 250, height: 250 },
    ],
    [
      { width: 200, height: 100 },
      { width: 200, height: 100 },
    ],
  ])('a thumbnail of %j has %j', (size, small) => expect(shrinkTo(250, size)).toEqual(small))

  // Units are dropped, so "20mm" counts as 20. Percentages say nothing about size, so the last two
  // numbers of the viewBox take over, as they do when just one side is given. Those numbers may be
  // parted by spaces, commas or both.
  it.each([
    ['width="20mm" height="10mm" viewBox="0 0 1 1"', { width: 20, height: 10 }],
    ['width="100%" height="100%" viewBox="0 0 300 150"', { width: 300, height: 150 }],
    ['width="20" viewBox="0,0, 300,150"', { width: 300, height: 150 }],
    ['width="100%" height="100%"', undefined],
  ])('a drawing with %s has %j', (attributes, size) => {
    const drawing = new DOMParser().parseFromString(`<svg ${attributes}/>`, 'image/svg+xml').documentElement
    expect(contentHelper.getSvgDimensions(drawing)).toEqual(size)
  })

  it('rejects a drawing that isn’t there or has no size', async () => {
    await startInstance({
      contents: [content({ name: 'Terrace', libraryId: 'house', picture: 'terrace.svg' })],
      as: maya,
    })
    const [terrace] = (await libraryService.getContents()).items
    expect(await contentHelper.getImageSize(terrace?.contentUrl ?? '')).toMatchObject({ width: expect.any(Number) })
    // Nothing lies at this address, and the caller has to learn of it by a rejection, not by an
    // empty size.
    await expect(contentHelper.getImageSize('/contents/1/2/gone.svg')).rejects.toThrow()
  })
})

test('shows the file itself, or an icon', async () => {
  // The content "x" is what the faked loading below recognises, so this file alone counts as an
  // intact picture.
  const photo = new File(['x'], 'photo.png', { type: 'image/png' })
  // jsdom loads no pictures.
  vi.spyOn(HTMLImageElement.prototype, 'src', 'set').mockImplementation(function load(this: HTMLImageElement, address) {
    // A data address ends with the encoded content, which decides between the two events. The
    // event fires during the assignment of `src`, so the code under test must have its handlers in
    // place before it.
    this.dispatchEvent(new Event(address.endsWith(btoa('x')) ? 'load' : 'error'))
  })
  expect(await contentHelper.getFilePreview(photo)).toEqual({
    file: photo,
    url: expect.stringMatching(/^data:image\/png/),
  })
  // The mark is set on the file object itself, so whoever holds the file later can see that its
  // preview is its own picture.
  expect(photo).toHaveProperty('generatedThumbnail', true)
  // When no picture can be shown, both names lead to the same icon for images, and the file stays
  // unmarked.
  for (const name of ['scan.tiff', 'damaged.png']) {
    const file = new File(['no picture'], name)
    expect(await contentHelper.getFilePreview(file)).toEqual({ file, url: 'images/file-type/file-image.svg' })
    expect(file).not.toHaveProperty('generatedThumbnail')
  }
})

describe('what to show of a content', () => {
  // Builds a file with a heading row and one data row, whose name contains doubled quotes. The
  // page goes in as it is, so a case can bring its own quotes or even a further row.
  const wpg = (page: string) => ({ fileName: 'page.wpg', file: `name,address\n"A ""page""",${page}\n` })

  // In turn: a comma inside quotes belongs to the address; the old folder is swapped for the
  // instance's own path, with slashes turned round; an address that a frame may not show becomes
  // empty; and a third row makes the file unfit, so its own address is the answer.
  it.each([
    ['"https://tides.example/harbour?days=3,4"', 'https://tides.example/harbour?days=3,4'],
    ['C:\\DorrowV2\\UG Media\\news\\today.html', `${window.location.origin}/app/dorrowdata/ug%20media/news/today.html`],
    ['javascript:alert(1)', ''],
    ['https://a.example\nmore,https://b.example', expect.stringMatching(/page\.wpg$/)],
  ])('a web page with the address %j leads to %j', async (page, expected) => {
    await startInstance({
      contents: [content({ name: 'Tides', libraryId: 'house', type: Web_Page, ...wpg(page) })],
      as: maya,
    })
    const [shown] = (await libraryService.getContents()).items
    expect(shown && (await contentHelper.getContentPreview(shown))).toEqual({ type: 'web_page', url: expected })
    // A rejection is counted as an empty address, which holds the preview and the new tab to the
    // same expectation.
    const inNewTab = shown && (await findContentAddress(shown).catch(() => ''))
    expect(inNewTab).toEqual(expected)
  })

  it('is the file, the content’s own address, or a picture', async () => {
    const preview = (type: string) => contentHelper.getContentPreview({ id: '7', type, contentUrl: '/card.html' })
    // A video is addressed by its id, although the content brings an address of its own; cards and
    // dynamic media use the one they bring.
    expect(await preview('Video')).toEqual({ type: 'video', url: expect.stringMatching(/\/contents\/7$/) })
    expect(await preview('card')).toEqual({ type: 'card', url: '/card.html' })
    expect(await preview('dynamic')).toEqual({ type: 'dynamic_media', url: '/card.html' })
    // Types without a viewer of their own end at the default, a large picture.
    expect(await preview('PDF')).toEqual({ type: 'image', url: expect.stringContaining('image-high') })
  })
})

describe('details', () => {
  // The entries keep the order in which they are written, which the test of the card relies on.
  const metadata = (values: Record<string, string>) => Object.entries(values).map(([key, value]) => ({ key, value }))
  // Drops the translated labels, so that the expectations compare values only.
  const textOf = (content: Parameters<typeof contentHelper.getCodecInfo>[0]) =>
    Object.fromEntries(Object.entries(contentHelper.getCodecInfo(content)).map(([name, { value }]) => [name, value]))

  it('of a video', () => {
    // The first key is in mixed case on purpose of the comparison: it must be found all the same.
    const values = { Content_Video_Codec: 'h264', content_video_duration: '1500', content_video_bitrate: '800' }
    const size = { width: 640, height: 360 }
    expect(textOf({ originalType: Video, contentUrl: '/a.mp4', ...size, metadata: metadata(values) })).toEqual({
      fileType: 'MP4',
      resolution: '640 X 360',
      codec: 'h264',
      bitrate: '800 KB/s',
      duration: '2s',
    })
  })

  it('of a card, whose base theme has no name', () => {
    // The same two entries are given in both orders, because the base theme wipes a name found
    // before it but not one that follows.
    const name = { 'card.name': 'Room' }
    const theme = { content_cardtheme_name: 'Base Theme' }
    expect(textOf({ originalType: Card, metadata: metadata({ ...theme, ...name }) })).toMatchObject({
      template: 'Room',
    })
    expect(textOf({ originalType: Card, metadata: metadata({ ...name, ...theme }) })).toEqual({
      fileType: 'CARD',
      codec: 'CARD',
    })
  })

  // A size of zero gives no resolution, and without a file type there is nothing to fill in for
  // the codec.
  it('of nothing are none', () => expect(textOf({ width: 0, height: 0 })).toEqual({}))
})
