import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { extensionService } from '~/data/extensions/extension-service'
import { registerRoutes, routerService } from '~/platform/router/router'
import { holdAccessToken } from '~/testing/access-token'
import { drawWithTexts } from '~/testing/texts'
import { ConsoleSidebar } from './console-sidebar'

const component = async () => ({ default: () => null })

test('an area that can be searched has a field, which follows the address', async () => {
  registerRoutes([
    { name: 'clm', url: '/library?q', component },
    { name: 'posts', url: '/posts?q', component },
  ])
  holdAccessToken({ permissions: ['A.#'] })
  await extensionService.refreshExtensions()
  drawWithTexts(<ConsoleSidebar header={null} />)
  // The library's page has a field of its own.
  await act(() => routerService.navigate('clm'))
  expect(screen.queryByRole('searchbox')).toBeNull()

  await act(() => routerService.navigate('posts'))
  await act(() => routerService.changeParameters({ q: 'roof type:Image' }))
  const field = await screen.findByRole<HTMLInputElement>('searchbox')
  expect(field.value).toBe('roof')
  fireEvent.change(field, { target: { value: 'roof party' } })
  fireEvent.keyDown(field, { key: 'Enter' })
  await waitFor(() => expect(routerService.stateParams.q).toBe('roof party type:Image'))
  expect(field.value).toBe('roof party')

  await act(() => routerService.changeParameters({ q: null }))
  expect(field.value).toBe('')
})
