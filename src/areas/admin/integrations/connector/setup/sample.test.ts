/*
 * Checks that a sample comes through whole: text from a Word archive packs to plain JSON, and a
 * feed over the limit gets shorter while its fields stay.
 */
import { strToU8, zipSync } from 'fflate'
import { expect, test } from 'vitest'
import { readDocument } from './read-document'
import { longestPayload, pack, shortenPayload } from './sample'

test('JSON that Word has written can be read, though Word bends its quotes', async () => {
  const document =
    '<w:document xmlns:w="w"><w:p><w:t>{“title”:</w:t><w:t> “Soup”</w:t></w:p><w:p><w:t>}</w:t></w:p></w:document>'
  const file = new File([zipSync({ 'word/document.xml': strToU8(document) }) as BlobPart], 'Sample.docx')
  expect(pack(await readDocument(file))).toBe('{"title":"Soup"}')
  await expect(readDocument(new File(['no archive'], 'Sample.docx'))).rejects.toBeDefined()
})

test('a long feed becomes a sample with fewer items, and the same fields', () => {
  // At 400 items the JSON exceeds 10,000 characters, and the first length that is tried, 20,
  // already fits. The double blank in each title shows that packing leaves blanks within strings
  // alone.
  const items = Array.from({ length: 400 }, (_, id) => ({ id, title: `Number  ${id}, with a long title`, tags: ['a'] }))
  const json = pack(shortenPayload(JSON.stringify({ items })))
  expect(json.length).toBeLessThanOrEqual(longestPayload)
  expect(JSON.parse(json)).toEqual({ items: items.slice(0, 20) })

  const xml = `<rss><channel><title>News</title>${items.map(({ title }) => `<item><title>${title}</title></item>`).join('')}</channel></rss>`
  const short = shortenPayload(xml)
  // Items are counted per tag name, so the single title beside them survives the cut.
  expect(short.match(/<item>/g)).toHaveLength(20)
  expect(short).toContain('<title>News</title>')
})
