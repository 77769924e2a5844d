import { UIRouterContext } from '@uirouter/react'
import { act, screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { drawWithTexts } from '~/testing/texts'
import { ScreenView } from './screen-view'

const loadCode = vi
  .fn<() => Promise<{ default: () => string }>>()
  .mockRejectedValueOnce(new TypeError('Failed to fetch dynamically imported module: /code.js'))
  .mockResolvedValue({ default: () => 'Your code' })
const Code = lazyPart(loadCode)

let post: { title: string } | null = null

beforeAll(() => {
  registerRoutes([
    { name: 'dashboard', url: '/home', component: async () => ({ default: () => <h1>Today</h1> }) },
    { name: 'posts', url: '/post', component: async () => ({ default: () => <h1>{post!.title}</h1> }) },
    { name: 'browse', url: '/browse', component: async () => ({ default: () => <Code /> }) },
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

test('a screen of which a piece didn’t come is there as soon as the line is back', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  drawWithTexts(
    <UIRouterContext.Provider value={router}>
      <ScreenView />
    </UIRouterContext.Provider>,
  )
  await act(() => routerService.navigate('browse'))
  await screen.findByText(/Check your connection/)
  const comeBack = () => window.dispatchEvent(new Event('online'))
  await expect.poll(() => comeBack() && screen.queryByText('Your code')).not.toBeNull()
})
