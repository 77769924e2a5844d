import { screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { UIRouter, UIView } from '@uirouter/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { content, library } from '~instance/library/content'
import DialogHost from '~/kit/overlays/dialog-host'
import '~/kit/dialogs'
import { setGlobalConfigData } from '~/platform/environment'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'

const house = library({ name: 'House' })
const terrace = content({ name: 'Terrace', libraryId: house.id })
const post = vi.fn<(message: { message: string; content?: { name: string } | null }, origin: string) => void>()
const host = 'https://intranet.example'

beforeEach(async () => {
  pretendDesk()
  await startInstance({ libraries: [house], contents: [terrace], as: maya })
  window.opener = { postMessage: post }
  sessionStorage.setItem('containerOrigin', host)
})
afterEach(() => {
  window.opener = null
  sessionStorage.clear()
})

const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))
const openInfo = async () => userEvent.click(await screen.findByRole('tab', { name: 'Info' }))

test('a listed host hears of leaving, and of a new name once it is saved; others hear nothing', async () => {
  const component = () => import('./content-editor-page')
  registerRoutes([{ name: 'contenteditor', url: '/contenteditor?contentid', component }])
  await routerService.navigate('contenteditor', { contentid: terrace.id })
  drawWithTexts(
    <>
      <UIRouter router={router}>
        <UIView />
      </UIRouter>
      <DialogHost />
    </>,
  )
  setGlobalConfigData({ containerOrigins: [] })
  await press('Close')
  await press('Go on editing')
  expect(post).not.toHaveBeenCalled()

  setGlobalConfigData({ containerOrigins: [host] })
  await press('Close')
  expect(post).toHaveBeenLastCalledWith({ message: 'contenteditorcancel' }, host)
  await press('Go on editing')

  await openInfo()
  await userEvent.type(await screen.findByRole('combobox', { name: 'Tags' }), 'roof{Enter}')
  const [title] = screen.getAllByRole('textbox', { name: 'Name' })
  await userEvent.type(title!, ' garden{Enter}')
  // The tag isn't saved.
  await press('Leave without saving')
  await screen.findByText('You are done here')
  expect(post.mock.lastCall).toMatchObject([
    { message: 'contenteditor', content: { id: terrace.id, name: 'Terrace garden' } },
    host,
  ])
})
