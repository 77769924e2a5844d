import { fireEvent, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { post } from '~instance/posts/post'
import { postClient } from '~/data/posts/post-client'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { PostSocialBar, type PostSocialBarProps } from './post-social-bar'

const news = post({ title: 'We are moving', authorIds: [maya.id] })
const byMaya = { id: 'r1', contentId: news.id, personId: maya.id, reactionType: 'like', createdAt: '', updatedAt: '' }

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ posts: [news], reactions: [byMaya], people: [maya], as: jonas })
})
afterEach(() => ovQueryClient.clear())

const draw = async (properties: Partial<PostSocialBarProps> = {}) =>
  drawWithTexts(
    <PlacedScreen
      Screen={PostSocialBar}
      properties={{ post: await postClient.getPost(news.id), layoutMode: 'wide', ...properties }}
    />,
  )
const mine = () => instance.data.reactions.all().find(({ personId }) => personId === jonas.id)?.reactionType
const button = (name: string) => screen.getByRole('button', { name })

test('a tap likes, and takes any reaction back', async () => {
  await draw()
  await userEvent.click(button('Like'))
  expect(button('Like').getAttribute('aria-pressed')).toBe('true')
  expect(button('2 reactions').textContent).toContain('2')
  await expect.poll(mine).toBe('like')
  await userEvent.click(button('Like'))
  expect(button('1 reaction')).toBeDefined()
  await expect.poll(mine).toBeUndefined()
})

test('the keyboard alone chooses among all reactions, and never loses its place', async () => {
  await draw()
  await userEvent.tab()
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  const picker = screen.getByRole('list', { name: 'Reactions' })
  expect(
    within(picker)
      .getAllByRole('button')
      .map((option) => option.getAttribute('aria-label')),
  ).toEqual(['Like', 'Love', 'Laugh', 'Celebrate', 'Surprise', 'Sad'])
  await userEvent.keyboard('{ArrowLeft}{ArrowRight}{ArrowRight}{Enter}')
  expect(document.activeElement).toBe(button('Laugh'))
  expect(screen.queryByRole('list', { name: 'Reactions' })).toBeNull()
  await expect.poll(mine).toBe('laugh')

  await userEvent.tab()
  await userEvent.keyboard('{Enter}{Escape}')
  expect(document.activeElement).toBe(button('All reactions'))
})

test('a held finger chooses where it lets go, and scrolling chooses nothing', async () => {
  await draw()
  const at = (clientX: number) => ({ touches: [{ clientX, clientY: 0 }] })
  const like = button('Like')
  vi.useFakeTimers()
  fireEvent.touchStart(like, at(0))
  fireEvent.touchMove(like, at(40))
  vi.advanceTimersByTime(1000)
  expect(screen.queryByRole('list', { name: 'Reactions' })).toBeNull()
  vi.useRealTimers()

  fireEvent.touchStart(like, at(0))
  const sad = await screen.findByRole('button', { name: 'Sad' })
  document.elementFromPoint = () => sad
  fireEvent.touchMove(like, at(40))
  // Prevented, or the browser would click.
  expect(fireEvent.touchEnd(like)).toBe(false)
  await expect.poll(mine).toBe('sad')
})

test('who reacted stands in a list, by what they feel', async () => {
  await draw({ isReadOnly: true })
  expect(screen.queryByRole('button', { name: 'Like' })).toBeNull()
  await userEvent.click(button('1 reaction'))
  expect(await screen.findByText('Maya Okafor')).toBeDefined()
})
