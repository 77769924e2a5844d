import { UIRouterContext } from '@uirouter/react'
import { act, render, screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { registerRoutes, router, routerService } from '~/platform/router/router'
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
  render(
    <UIRouterContext.Provider value={router}>
      <HalcyraTranslationsProvider translate={(text) => text}>
        <nav>Menu</nav>
        <ScreenView />
      </HalcyraTranslationsProvider>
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
