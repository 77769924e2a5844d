import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { audience } from '~instance/people/audience'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '~/parts/targets/dialogs'
import './routes'

registerRoutes(definedRoutes)
beforeEach(() => {
  toasts.clear()
  pretendDesk()
  vi.spyOn(window, 'scrollTo').mockReturnValue()
})

const milling = audience({ name: 'Millers', networkId: millYard.id })
const start = async () => {
  const instance = await startInstance({ locations, people: [hannah, jonas], audiences: [milling], as: maya })
  await act(() => routerService.navigate('audiences'))
  drawScreens()
  return instance
}

test('a new audience says whom it reaches, keeps what is typed when it can’t be saved, and is in the list then', async () => {
  const { data, network } = await start()
  await screen.findByRole('row', { name: /Millers.*Mill Yard.*1 user/ })
  await userEvent.click(screen.getByRole('button', { name: 'New audience' }))
  await userEvent.type(await screen.findByRole('textbox', { name: /Name/ }), 'Designers')
  const save = await screen.findByRole<HTMLButtonElement>('button', { name: 'Save' })
  expect(save.disabled).toBe(true)

  await userEvent.click(screen.getByRole('button', { name: 'Add rule' }))
  await userEvent.type(await screen.findByRole('combobox'), 'Jonas')
  await userEvent.click(await screen.findByRole('option', { name: /Jonas/ }))
  await userEvent.click(within(screen.getByRole('dialog')).getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.getByRole('heading', { level: 1 }).textContent).toContain('1 user'))

  network.troubles = [{ request: 'POST /api/v3/audience', effect: 'fails' }]
  await userEvent.click(await screen.findByRole('button', { name: 'Save' }))
  await waitFor(() => expect(toasts[0]?.type).toBe('error'))
  expect(data.audiences.all()).toHaveLength(1)

  network.troubles = []
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(router.globals.params.path).toBe(data.audiences.all()[1]?.id))
  await act(() => routerService.navigate('audiences'))
  await screen.findByRole('row', { name: /Designers.*Everywhere.*1 user/ })
})

test('what can’t be read has no form, and what is deleted is gone from the list', async () => {
  const { data, network } = await start()
  network.troubles = [{ request: `GET /api/v3/audience/audiences/${milling.id}`, effect: 'fails' }]
  await userEvent.click(await screen.findByText('Millers'))
  const again = await screen.findByRole('button', { name: 'Try again' })
  expect(screen.queryByRole('textbox')).toBeNull()
  network.troubles = []
  await userEvent.click(again)
  expect((await screen.findByRole<HTMLInputElement>('textbox', { name: /Name/ })).value).toBe('Millers')

  await act(() => routerService.navigate('audiences'))
  const row = await screen.findByRole('row', { name: /Millers/ })
  await userEvent.click(within(row).getByRole('button', { name: /More|Actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Delete' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Delete' }))
  await screen.findByText('There are no audiences yet')
  expect(data.audiences.all()).toEqual([])
})
