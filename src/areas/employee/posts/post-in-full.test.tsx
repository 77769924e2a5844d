import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { link, richText, says } from '~instance/core/rich-text'
import { newRecord } from '~instance/core/table'
import { community, topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { analyticsUIService } from '~/data/analytics/analytics-ui-service'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { PostInFull } from './post-in-full'

const craft = topic({ name: 'Craft', memberIds: [maya.id] })
const runners = community({ name: 'Runners', memberIds: [maya.id] })
const guide = post({
  title: 'From clay to cup',
  postType: 'Page',
  content: richText(says('Every cup begins grey. ', link('Where from?', 'https://clay.example/'))),
  feedIds: [craft.id],
  authorIds: [maya.id],
  variations: [{ id: 'german', languageKey: 'de', title: 'Vom Ton zur Tasse', caption: 'Jede Tasse beginnt grau.' }],
})
const rules = post({ title: 'Read this first', feedIds: [runners.id], authorIds: [maya.id] })
const plan = post({ title: 'A second kiln', postType: 'Page', status: 'Draft', authorIds: [maya.id] })
const run = post({
  title: 'Lauf am Hafen',
  postType: 'Event',
  caption: 'Bringt eine Lampe mit.',
  postSettings: { startAt: '2099-05-01T09:00:00Z', endAt: '2099-05-01T10:00:00Z' },
  baseLanguage: 'de',
  variations: [{ id: 'english', languageKey: 'en', title: 'Run by the harbour', caption: 'Bring a lamp.' }],
  feedIds: [runners.id],
  authorIds: [maya.id],
})
const forGood = { startAt: null, endAt: null, timeZone: 'Europe/London' }

afterEach(() => ovQueryClient.clear())

async function open(postId: string, as = jonas) {
  const { AiEmployeeAppTranslationUsercontent, EmployeeAppPinnedContent, MultiLanguage } = PlatformEnums.Features
  const switchedOn = [AiEmployeeAppTranslationUsercontent, EmployeeAppPinnedContent, MultiLanguage]
  const features = Object.fromEntries(switchedOn.map(({ name }) => [name, true]))
  const started = await startInstance({
    as,
    accounts: [{ ...ownAccount, features }],
    people: [maya, jonas],
    feeds: [craft, runners],
    posts: [guide, rules, plan, run],
    pins: [{ ...newRecord(), feedId: runners.id, postId: rules.id, schedule: forGood }],
  })
  await featureService.refreshFeatures()
  started.network.troubles.push({ request: 'GET /api/v3/topicfeed', effect: 'fails' })
  drawWithTexts(<PlacedScreen Screen={PostInFull} properties={{ postId }} />)
  return started
}

test('a page shows without those beside it, and in the language that somebody chooses', async () => {
  await open(guide.id)
  await screen.findByText(/Every cup begins grey/)
  await userEvent.click(await screen.findByRole('button', { name: 'English' }))
  await userEvent.click(await screen.findByRole('menuitemradio', { name: 'German' }))
  await screen.findByRole('heading', { name: 'Vom Ton zur Tasse', level: 1 })
  await screen.findByText('Jede Tasse beginnt grau.')
})

test('what isn’t out yet says so to those who write it', async () => {
  await open(plan.id, maya)
  await screen.findByText('Only those who work on it can read it so far.')
  expect(screen.getByRole('button', { name: 'Edit' })).not.toBeNull()
})

test('who writes a page hears which of its links people follow', async () => {
  const record = vi.spyOn(analyticsUIService, 'createContentFeedAnalytic')
  await open(guide.id)
  await userEvent.click(await screen.findByRole('link', { name: 'Where from?' }))
  const metaData = { postId: guide.id, linkUrl: 'https://clay.example/' }
  expect(record.mock.lastCall?.[0]).toMatchObject({ eventName: 'PostLinkClick', metaData })
})

test('an event in another language can be translated', async () => {
  await open(run.id)
  await userEvent.click(await screen.findByRole('button', { name: 'See translation' }))
  await screen.findByRole('heading', { name: 'Run by the harbour', level: 1 })
  expect(screen.getByText('Bring a lamp.')).toBeDefined()
})

test('whoever runs a feed can unpin a post that was pinned for good', async () => {
  const { data } = await open(rules.id, maya)
  await userEvent.click(await screen.findByRole('button', { name: 'More about this post' }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Unpin' }))
  await waitFor(() => expect(data.pins.all()).toEqual([]))
})
