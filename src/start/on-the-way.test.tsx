import { act, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { OnTheWay } from './on-the-way'

declare module '~/platform/router/states' {
  interface States {
    far: object
    films: object
    'films.list': { search?: string }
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
  })
  await screen.findByRole('status')

  await act(async () => {
    arrive()
    await router.globals.transition?.promise
  })
  expect(screen.queryByRole('status')).toBeNull()
})

test('no screen is coming where an address leads to the list on show', async () => {
  const component = async () => ({ default: () => null })
  registerRoutes([
    { name: 'films', url: '/films', redirectTo: 'films.list', component },
    { name: 'films.list', url: '/{kind}?search', params: { kind: {} }, hasQuietQuery: true, component },
  ])
  router.urlService.listen()
  render(<OnTheWay isDialogComing={false} />)
  await act(() => routerService.navigate('films.list'))
  await act(async () => {
    await routerService.changeParameters({ search: 'harbour' })
    const isOver = new Promise<void>((resolve) => void router.transitionService.onError({}, () => resolve()))
    router.urlService.sync()
    await isOver
  })
  expect(screen.queryByRole('status')).toBeNull()
})
