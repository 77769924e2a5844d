import { expect, test } from 'vitest'
import { readSaveFailure } from './failure-texts'
import { RequestFailure } from './request-service'

test.each([
  ['PATCH', undefined],
  ['GET', undefined],
  ['POST', 'No answer came. Check whether it worked before you try again.'],
])('in a form, people only have to look first where a second %s would do something else', (method, text) => {
  const failure = new RequestFailure(undefined, 'HTTP request failed', `${method} /api/v3/channels/7`)
  expect(readSaveFailure(failure)).toBe(text)
})
