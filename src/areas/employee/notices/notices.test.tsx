import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, expect, test } from 'vitest'
import { broadcast } from '~instance/broadcasts/broadcast'
import { newRecord } from '~instance/core/table'
import { content } from '~instance/library/content'
import type { NotificationPreview } from '~/data/notifications/notification'
import { activeBroadcastClient } from '~/data/broadcasts/active-broadcast-client'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
import { EaNotificationItem, showsTitle } from './notification-item'
import { NotificationList } from './notification-list'

beforeAll(() => void import('./broadcast-notification-modal'))

test('notices open with the one that was chosen, else with the first, and ask for each picture once', async () => {
  const kiln = content({ name: 'Kiln' })
  const media = [{ contentId: kiln.id }, { contentId: kiln.id }]
  await startInstance({
    as: jonas,
    contents: [kiln],
    broadcasts: [
      broadcast({ title: 'Windows shut', message: '<p onclick="steal()">A storm<script>steal()</script></p>' }),
      broadcast({ title: 'The kiln opens', contentType: 'Media', media }),
    ],
  })
  const { items } = await activeBroadcastClient.getMyActiveBroadcasts()
  const asked: string[] = []
  const { fetch } = globalThis
  globalThis.fetch = (input, init) => {
    const { url } = new Request(input, init)
    if (url.includes(kiln.id)) asked.push(url)
    return fetch(input, init)
  }
  drawWithTexts(<DialogHost />)
  void broadcastsHelper.openBroadcast(items, 'gone')
  await screen.findByRole('dialog', { name: items[0]?.content?.title ?? '' })
  await userEvent.click(await screen.findByRole('button', { name: 'Next notice' }))
  await userEvent.click(screen.getByRole('button', { name: 'Next notice' }))
  await userEvent.click(screen.getByRole('button', { name: 'Previous notice' }))
  await screen.findByRole('dialog', { name: items[1]?.content?.title ?? '' })
  await waitFor(() => expect(asked).toHaveLength(1))
  expect(document.querySelector('[onclick], script')).toBeNull()
})

const withBlocks = (types: string[], showTitle?: boolean): NotificationPreview => ({
  showTitle,
  body: { payload: { blocks: types.map((type) => ({ type })) } },
})
test.each([
  [withBlocks(['text', 'card']), false],
  [withBlocks(['card', 'text']), true],
  [withBlocks(['text'], false), false],
  [withBlocks([]), true],
])('a card says itself what it is: %j', (preview, isShown) => {
  expect(showsTitle(preview)).toBe(isShown)
})

test('a notification reads as in the chat, and links of others stay theirs', async () => {
  const payload = {
    titleUrl: 'https://parcels.example/console/#!/browse/home',
    blocks: [
      { type: 'text', text: '<<B>>Two<<B>> boxes. <https://lifts.example|Which lift?> <img src=x onerror=steal()>' },
      { type: 'image', contentId: 'box' },
      { type: 'divider' },
    ],
  }
  const attachments = [{ ContentId: 'box', Url: 'https://parcels.example/console/box.png' }]
  drawWithTexts(
    <EaNotificationItem item={{ id: 'n1', previews: [{ title: 'A parcel', body: { payload } }], attachments }} />,
  )
  expect(screen.getByRole('link', { name: 'A parcel' }).getAttribute('href')).toBe(payload.titleUrl)
  expect((await screen.findByText('Two')).tagName).toBe('STRONG')
  expect(screen.getByRole('link', { name: 'Which lift?' }).getAttribute('href')).toBe('https://lifts.example')
  expect(document.querySelector('[onerror]')).toBeNull()
  expect(screen.getByRole('img', { name: 'A parcel' }).getAttribute('src')).toBe(attachments[0]?.Url)
})

test('screen readers hear what a notification is about', async () => {
  const lift = { ...newRecord(), previews: [{ title: 'The lift runs again' }], attachments: [], mediums: ['Email'] }
  await startInstance({ as: jonas, notifications: [lift] })
  drawWithTexts(<NotificationList />)
  await screen.findByRole('row', { name: 'The lift runs again' })
})
