/*
 * Drives `talkWithCard` against an empty iframe whose `postMessage` is replaced by a recorder, so
 * the order and number of messages that reach the page can be checked.
 */
import { fireEvent } from '@testing-library/react'
import { expect, it } from 'vitest'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { createCardForm } from './card-form'
import { findCardPage, talkWithCard } from './card-page'

it('knows a page from the client’s own address by its window, and tells nothing to the next one there', async () => {
  await startInstance({ as: maya })
  const packageAddress = `${window.location.origin}/cards/menu/`
  const page = await findCardPage({ packageAddress, metadata: [], subjectId: '1', subjectType: 'Content' })
  const form = createCardForm({
    packageAddress,
    schema: { schema: { inputs: [] }, panels: [], panelLookup: new Map() },
    model: { inputs: [] },
  })
  const frame = document.body.appendChild(document.createElement('iframe'))
  const heard: string[] = []
  Object.assign(frame.contentWindow!, { postMessage: (data: { message: string }) => heard.push(data.message) })
  const say = (message: string, source: Window | null = frame.contentWindow) =>
    fireEvent(window, new MessageEvent('message', { data: { message }, source, origin: 'null' }))

  const stop = talkWithCard(frame, page, form)
  // The origin fits, but the sender is the test's own window, so the message is dropped.
  say('onapiready', window)
  expect(heard).toEqual([])
  say('onapiready')
  expect(heard).toEqual(['api.init', 'onmodelupdate'])
  // Without an origin a second `onapiready` ends the talk, so neither it nor the `getpassports`
  // after it is answered, and the count stays at two.
  say('onapiready')
  say('getpassports')
  expect(heard).toHaveLength(2)
  stop()
})
