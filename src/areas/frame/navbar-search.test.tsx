import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { extensionService } from '~/data/extensions/extension-service'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { registerRoutes, routerService } from '~/platform/router/router'
import { holdAccessToken } from '~/testing/access-token'
import { ConsoleSidebar } from './console-sidebar'

const component = async () => ({ default: () => null })

test('an area that can be searched has a field, which follows the address', async () => {
  registerRoutes([
    { name: 'audiences', url: '/audiences', component },
    { name: 'clm', url: '/library', component },
    { name: 'clm.contentlibrary' },
    { name: 'clm.contentlibrary.browser', url: '?q', component },
  ])
  holdAccessToken({ permissions: ['A.#'] })
  await extensionService.refreshExtensions()
  render(
    <HalcyraTranslationsProvider translate={(text) => text}>
      <ConsoleSidebar header={null} />
    </HalcyraTranslationsProvider>,
  )
  await act(() => routerService.navigate('audiences'))
  expect(screen.queryByRole('searchbox')).toBeNull()

  await act(() => routerService.navigate('clm.contentlibrary.browser', { q: 'roof type:Image' }))
  const field = await screen.findByRole<HTMLInputElement>('searchbox')
  expect(field.value).toBe('roof')
  fireEvent.change(field, { target: { value: 'roof party' } })
  fireEvent.keyDown(field, { key: 'Enter' })
  await waitFor(() => expect(routerService.stateParams.q).toBe('roof party type:Image'))
  expect(field.value).toBe('roof party')

  await act(() => routerService.navigate('clm.contentlibrary.browser', { q: null }))
  expect(field.value).toBe('')
})
