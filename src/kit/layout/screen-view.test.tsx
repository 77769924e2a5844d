import { UIRouterContext } from '@uirouter/react'
import { act, screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { drawWithTexts } from '~/testing/texts'
import { ScreenView } from './screen-view'

let post: { title: string } | null = null

beforeAll(() => {
  registerRoutes([
    { name: 'dashboard', url: '/home', component: async () => ({ default: () => <h1>Today</h1> }) },
    { name: 'posts', url: '/post', component: async () => ({ default: () => <h1>{post!.title}</h1> }) },
  ])
})

test('a screen that breaks leaves the frame standing, and the next visit starts afresh', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  drawWithTexts(
    <UIRouterContext.Provider value={router}>
      <nav>Menu</nav>
      <ScreenView />
    </UIRouterContext.Provider>,
  )
  const open = (state: 'dashboard' | 'posts') => act(() => routerService.navigate(state))
  await open('posts')
  screen.getByText('Menu')
  screen.getByRole('heading', { name: 'This page can’t be shown' })
  expect(document.title).toBe('This page can’t be shown · Orvanti')

  await open('dashboard')
  screen.getByRole('heading', { name: 'Today' })
  post = { title: 'Noodle week' }
  await open('posts')
  screen.getByRole('heading', { name: 'Noodle week' })
})
