import { beforeEach, expect, test, vi } from 'vitest'
import { getLoginDetails } from '~/platform/session/login-details'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { address } from './address'
import { configurationService } from './configuration-service'
import { sendHttpRequest, sendOnce } from './request-service'

const url = address`${configurationService.getUserBaseUrl()}/me`
const read = () => sendHttpRequest<{ displayName: string }>({ url }).map(({ displayName }) => displayName)

beforeEach(() => startInstance({ as: jonas }))

/** As the page's first script leaves it. */
function answerFirst(headers: Record<string, string>, answer: Response | undefined): void {
  globalThis.askedFirst = new Map([[url, { headers, answer: Promise.resolve(answer) }]])
}
const early = () => Response.json({ displayName: 'Early bird' })

test('an answer that has come before the client serves once, and only whoever asked for it', async () => {
  const { session_token: token = '' } = getLoginDetails()
  const asked = vi.spyOn(globalThis, 'fetch')
  answerFirst({ token }, early())
  expect(await Promise.all([read(), read()])).toEqual(['Early bird', 'Early bird'])
  expect(asked).not.toHaveBeenCalled()
  expect(await read()).toBe('Jonas Lindqvist')

  answerFirst({ token: 'of somebody else' }, early())
  expect(await read()).toBe('Jonas Lindqvist')
  answerFirst({ token }, undefined)
  expect(await read()).toBe('Jonas Lindqvist')

  answerFirst({ token }, early())
  await sendOnce({ url, method: 'PATCH', data: {} }).catch(() => {})
  expect(await read()).toBe('Jonas Lindqvist')
})
