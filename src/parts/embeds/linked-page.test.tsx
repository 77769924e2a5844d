import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { RichTextWithMentions } from '~/parts/mentions/rich-text-with-mentions'
import { registerRoutes } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'

registerRoutes([
  { name: 'browse', url: '/browse' },
  { name: 'browse.page', url: '/page/{id}' },
  { name: 'browse.community', url: '/community/{id}' },
])

test('a page of our own is a card in a text, for those who may read it', async () => {
  const desks = post({ title: 'Desks', postType: 'Page' })
  const council = community({ name: 'Works council', privacyType: 'Private', memberIds: [maya.id] })
  await startInstance({ posts: [desks], feeds: [council], people: [maya], as: jonas })

  const addresses = [`page/${desks.id}`, `community/${council.id}`]
  const embeds = addresses.map((path) => ({
    type: 'embed',
    data: { url: `${window.location.origin}/console/#!/browse/${path}` },
  }))
  const content = {
    blocks: embeds.map((_, key) => ({ type: 'atomic', text: ' ', entityRanges: [{ offset: 0, length: 1, key }] })),
    entityMap: Object.fromEntries(embeds.entries()),
  }
  drawWithTexts(<PlacedScreen Screen={RichTextWithMentions} properties={{ content }} />)
  const card = await screen.findByRole<HTMLAnchorElement>('link', { name: /^Desks/ })
  expect(card.href).toContain(`#!/browse/page/${desks.id}`)
  await screen.findByText('It can’t be shown here.')
  expect(screen.queryByText(/Works council/)).toBeNull()
})
