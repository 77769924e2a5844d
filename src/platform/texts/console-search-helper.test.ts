// @vitest-environment node
import { expect, test } from 'vitest'
import { consoleSearchHelper } from './console-search-helper'

const param = (key: string, value: string) => ({ key, value, label: value })

test.each([
  ['report type:Image', { keywords: 'report', params: [param('type', 'Image')] }],
  ['tags:summer|sale,promo', { params: [param('tags', 'summer sale,promo')] }],
  [':abc  a:b:c', { keywords: ':abc a:b:c', params: [] }],
  ['key: x://y key:2', { params: [param('key', ''), param('x', '//y'), param('key', '2')] }],
  ['a type:x b', { keywords: 'a b', params: [param('type', 'x')] }],
  ['a\u00a0b\tc', { keywords: 'a\u00a0b\tc', params: [] }],
  ['   ', { params: [] }],
  ['', undefined],
  [null, undefined],
])('%j is read as %j', (text, query) => {
  expect(consoleSearchHelper.processSearchQueryString(text)).toEqual(query)
})
