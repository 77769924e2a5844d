import { act, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { OnTheWay } from './on-the-way'

declare module '~/platform/router/states' {
  interface States {
    far: object
  }
}

test('says that a screen is coming until it stands, also where people choose another meanwhile', async () => {
  let arrive = () => {}
  const far = new Promise<void>((resolve) => (arrive = resolve))
  registerRoutes([
    { name: 'console', url: '/', component: async () => ({ default: () => null }) },
    { name: 'far', url: '/far', component: () => far.then(() => ({ default: () => null })) },
  ])
  render(<OnTheWay isDialogComing={false} />)
  expect(screen.queryByRole('status')).toBeNull()

  await act(async () => {
    routerService.navigate('console').catch(() => {})
    void routerService.navigate('far')
    await new Promise((resolve) => setTimeout(resolve, 50))
  })
  expect(screen.queryByRole('status')).not.toBeNull()

  await act(async () => {
    arrive()
    await router.globals.transition?.promise
  })
  expect(screen.queryByRole('status')).toBeNull()
})
