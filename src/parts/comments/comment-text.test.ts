// @vitest-environment node
import { expect, test } from 'vitest'
import { plainTextOf, readRichText, writeLines } from '~/platform/texts/rich-text'
import { isEditableComment, readComment, splitComment, writeComment } from './comment-text'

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
  expect(isEditableComment(body)).toBe(true)
})

test('what the field would lose can’t be changed in it', () => {
  const [block] = writeLines('Read this').blocks!
  const withBlock = (changes: object) => JSON.stringify({ blocks: [{ ...block, ...changes }], entityMap: {} })
  expect(isEditableComment(withBlock({}))).toBe(true)
  expect(isEditableComment('From the days of plain text')).toBe(true)
  expect(isEditableComment(withBlock({ type: 'header-one' }))).toBe(false)
  expect(isEditableComment(withBlock({ inlineStyleRanges: [{ offset: 0, length: 4, style: 'BOLD' }] }))).toBe(false)
  expect(isEditableComment(withBlock({ entityRanges: [{ offset: 0, length: 4, key: 0 }] }))).toBe(false)
})

test('a comment that only looks like JSON is its own text', () => {
  expect(plainTextOf(readComment('{"not": "ours"}'))).toBe('{"not": "ours"}')
  expect(plainTextOf(readComment('42\nis the answer'))).toBe('42\nis the answer')
})
