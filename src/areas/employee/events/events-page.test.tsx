import { cleanup, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { post } from '~instance/posts/post'
import { ovQueryClient } from '~/parts/screens/query-client'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../posts/routes'
import './routes'

const [choir, firing] = ['Choir', 'Firing'].map((title, index) =>
  post({
    title,
    postType: 'Event',
    authorIds: [maya.id],
    postSettings: {
      startAt: fromNow({ days: index + 1 }),
      endAt: fromNow({ days: index + 2 }),
      isRsvpEnabled: title === 'Choir',
    },
  }),
)

beforeAll(() => {
  registerRoutes([{ name: 'browse', url: '/browse' }, ...definedRoutes])
})
afterEach(() => {
  cleanup()
  ovQueryClient.clear()
})

test('people say in the list whether they come, where that is asked; an address without its event leads there', async () => {
  const posts = [choir, firing].flatMap((event) => event ?? [])
  const { data } = await startInstance({ as: jonas, people: [maya], posts })
  await routerService.goTo({ state: 'browse.events.article', params: { pid: '' } })
  expect(router.globals.current.name).toBe('browse.eventdirectory')
  drawScreens()
  const [first, second] = await screen.findAllByRole('article')
  await userEvent.click(within(first!).getByRole('button', { name: 'Attend' }))
  await within(first!).findByRole('button', { name: 'Attending' })
  await within(first!).findByText('You')
  expect(within(second!).queryByRole('button')).toBeNull()
  expect(data.attendances.all()).toMatchObject([{ postId: choir?.id, status: 'Accepted' }])
  expect(router.globals.current.name).toBe('browse.eventdirectory')
})
