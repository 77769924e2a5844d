// @vitest-environment node
import { expect, test } from 'vitest'
import { plainTextOf, readRichText, writeLines } from '~/platform/texts/rich-text'
import { hasWords, readComment, splitComment, writeComment } from './comment-text'

const tomas = { id: 'tomas', name: 'Tomás 😀 Ferreira' }

test('a reply names whom it is for, and can be taken apart and changed', () => {
  const body = writeComment({ content: writeLines('There’s a pump too.\nBehind the lift.'), addressee: tomas })
  const stored = readRichText(body)
  expect(plainTextOf(stored!)).toBe('@Tomás 😀 Ferreira There’s a pump too.\nBehind the lift.')
  const [{ offset, length, key }] = stored!.blocks![0]!.entityRanges as [
    { offset: number; length: number; key: number },
  ]
  expect(stored!.blocks![0]!.text.slice(offset, offset + length)).toBe('@Tomás 😀 Ferreira')
  expect(stored!.entityMap![key]?.data?.mention).toEqual({ resource: { ...tomas, type: 'User' } })

  const { content, addressee } = splitComment(body)
  expect(addressee).toEqual(tomas)
  expect(plainTextOf(content)).toBe('There’s a pump too.\nBehind the lift.')
})

test('blanks are nothing to send, and a film is', () => {
  expect(hasWords(writeLines(' \n'))).toBe(false)
  expect(hasWords({ blocks: [{ type: 'atomic', text: ' ' }] })).toBe(true)
})

test('a comment that only looks like JSON is its own text', () => {
  expect(plainTextOf(readComment('{"not": "ours"}'))).toBe('{"not": "ours"}')
  expect(plainTextOf(readComment('42\nis the answer'))).toBe('42\nis the answer')
})
