import { expect, test, vi } from 'vitest'
import { postUIService } from '~/data/posts/post-ui-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { pageEvents } from './page-events'

const { Pages, Posts } = ConsoleEventEnums

test('a changed page is told once to the lists of pages and of posts, whoever tells it', () => {
  const [pages, posts] = [vi.fn(), vi.fn()]
  pageEvents.subscribe(pages)
  postUIService.subscribe(posts)
  const page = { id: '1', postType: 'Page' as const }

  pageEvents.fireEvent({ type: Pages.PageDelete, state: 'success', items: [{ id: '1' }] })
  postUIService.fireEvent({ type: Posts.PostDelete, state: 'success', items: [{ id: '2', postType: 'Poll' }, page] })
  const gone = { type: Pages.PageDelete, state: 'success', items: [page] }
  expect(pages.mock.calls).toEqual([[gone], [gone]])
  expect(posts).toHaveBeenCalledTimes(2)

  pageEvents.fireEvent({ type: Pages.TopicUpdate, state: 'success', items: [{ id: '3' }] })
  expect([pages.mock.calls.length, posts.mock.calls.length]).toEqual([3, 2])
})
