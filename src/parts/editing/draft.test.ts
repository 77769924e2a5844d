import { expect, test } from 'vitest'
import { RequestFailure } from '~/platform/requests/request-service'
import { toasts } from '~/platform/toasts'
import { createDraft } from './draft'

const request = 'PUT /api/v3/channels/7'

test.each([
  ['somebody has deleted it', new RequestFailure({ status: 404 }, 'Response status not 200', request), /^It is gone/],
  ['no answer came', new RequestFailure(undefined, 'HTTP request failed', request), /try again/],
])('what people have changed stays when %s, and they hear what they can do', async (_, failure, text) => {
  const draft = createDraft({ name: 'Kiln' }, () => Promise.reject(failure))
  draft.model.name = 'Kilns'
  await draft.save()
  expect(draft).toMatchObject({ changes: 1, isSaving: false, model: { name: 'Kilns' } })
  expect(toasts.at(-1)?.message).toMatch(text)
  expect(toasts.at(-1)?.message).not.toContain('Check whether')
})
