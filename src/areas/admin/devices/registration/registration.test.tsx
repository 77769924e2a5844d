import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import writeWorkbook from 'write-excel-file/browser'
import { fromNow } from '~instance/core/times'
import { device } from '~instance/devices/device'
import { player } from '~instance/player/player'
import { registrationList } from '~/data/devices/registration/registration-list'
import DialogHost from '~/kit/overlays/dialog-host'
import PaneHost from '~/kit/overlays/pane-host'
import { modalService } from '~/platform/dialogs'
import { registerRoutes } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { hannah, locations, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { CodeFile } from './code-file'
import { createPlacement } from './placement'

const gate = device({ name: 'Gate', networkId: millYard.id })
const players = [
  player('K7M2QX'),
  player('012345'),
  player('LATE00', { codeExpiresAt: fromNow({ minutes: -1 }) }),
  player('TAKEN0', { deviceId: gate.id }),
]

async function start() {
  const instance = await startInstance({ locations, devices: [gate], players, as: hannah })
  const content = <CodeFile placement={createPlacement()} />
  drawWithTexts(
    <>
      {content}
      <DialogHost />
      <PaneHost />
    </>,
  )
  return { ...instance, user: userEvent.setup() }
}

afterEach(async () => {
  registrationList.close()
  toasts.clear()
  await closeDialogs()
})

test('a code counts only as the server has seen it, and its display goes to the person’s own location', async () => {
  const { data, user } = await start()
  registerRoutes([{ name: 'devices' }, { name: 'devices.edit', url: '/devices/{id}' }])
  const registered = modalService.ask({ component: 'dvcRegisterDeviceModal', resolve: { code: 'late00' } })
  const dialog = await screen.findByRole('dialog', { name: 'Add display' })
  await within(dialog).findByText('This code is expired.')
  const code = within(dialog).getByRole('textbox', { name: /Code on the display/ })
  await user.click(within(dialog).getByRole('radio', { name: 'Admin assigns a single channel' }))
  await within(dialog).findByText(/There is no channel that you may change/)
  await user.click(within(dialog).getByRole('radio', { name: 'Autoplay published channels' }))
  const button = within(dialog).getByRole<HTMLButtonElement>('button', { name: 'Register display' })
  await user.type(within(dialog).getByRole('textbox', { name: /Name/ }), 'By the kiln')

  for (const [typed, answer] of [
    ['taken0', 'This code was already claimed.'],
    ['zzzzzz', 'Invalid registration code.'],
    ['k7m-2qx', 'A display is waiting for you.'],
  ] as const) {
    await user.clear(code)
    await user.paste(typed)
    await within(dialog).findByText(answer)
  }
  expect(button.disabled).toBe(false)
  await user.type(code, '{Backspace}')
  expect(button.disabled).toBe(true)
  await user.type(code, 'x')
  await within(dialog).findByText('A display is waiting for you.')
  await user.click(button)
  await registered
  const { id, networkId, config } = data.devices.all().find(({ name }) => name === 'By the kiln') ?? {}
  await waitFor(() => expect(toasts[0]?.message).toBe(`<a href="#!/devices/${id}">By the kiln</a> is registered.`))
  expect(networkId).toBe(millYard.id)
  expect(config?.channelConfiguration).toEqual({ publishMode: 'Multiple', playbackMode: 'Autoplay', channelId: null })
})

test('all good codes of a workbook are registered once, though a line breaks, and the others say why', async () => {
  const { data, network, user } = await start()
  const rows = ['Code', 'k7m 2qx', 12345, 'K7M2QX', 'LATE00', 'TAKEN0'].map((code) => [code])
  const workbook = await writeWorkbook(rows).toBlob()
  const input = document.querySelector<HTMLInputElement>('input[type=file]')!
  await user.upload(input, new File([workbook], 'displays.xlsx'))
  await screen.findByText('2 of 4 codes are good.')
  screen.getByText('This code is expired.')
  screen.getByText('This code was already claimed.')

  network.troubles.push({ request: 'POST /api/v3/devices/registrations', effect: 'is done, but its answer is lost' })
  await user.click(await screen.findByRole('button', { name: 'Register 2 displays' }))
  await screen.findByText('2/2 displays registered')
  expect(data.devices.all().map(({ name }) => name)).toEqual(['Gate', 'Display 1', 'Display 2'])
})
