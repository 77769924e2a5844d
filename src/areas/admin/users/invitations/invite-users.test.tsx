import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import writeSpreadsheet from 'write-excel-file/browser'
import { userDialogs } from '~/data/users/user-dialogs'
import { userUIService } from '~/data/users/user-ui-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import PaneHost from '~/kit/overlays/pane-host'
import { openDialogs } from '~/platform/dialogs'
import { notificationPaneService, openPanes } from '~/platform/panes'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import './invitation-pane'
import './invitation-status'
import './invite-users'
import { checkTypedInvite, inviteTyped } from './typed-invites'

afterEach(async () => {
  toasts.clear()
  act(() => openPanes.map(({ id }) => id).forEach(notificationPaneService.removePane))
  await act(closeDialogs)
})

async function open() {
  pretendDesk()
  const instance = await startInstance({ locations, people: [maya, jonas], as: maya })
  drawWithTexts(
    <>
      <DialogHost />
      <PaneHost />
    </>,
  )
  act(() => void userDialogs.openInviteUsersModal().catch(() => {}))
  const field = await screen.findByRole('textbox', { name: 'Email addresses' })
  const type = async (text: string) => {
    await userEvent.click(field)
    await userEvent.paste(text)
  }
  const invited = () => instance.data.people.all().filter(({ status }) => status === 'pending')
  return { ...instance, type, invited }
}
const button = (name: string) => screen.findByRole<HTMLButtonElement>('button', { name })

test('people are invited by typing, each once the server knows nobody by that address', async () => {
  const { type, invited } = await open()
  const events: string[] = []
  const stop = userUIService.subscribe(({ type }) => events.push(type))
  await type(`ada@a.example, ${jonas.email}, +44 7700 900123`)
  expect((await button('Send 3 invitations')).disabled).toBe(true)
  await userEvent.click(await screen.findByText('+44 7700 900123'))
  await screen.findByText('Invalid email format')
  await userEvent.keyboard('{Escape}')
  screen.getByText('2 people can’t be invited like this.')
  await userEvent.click(await button('Remove 2 red entries'))
  await userEvent.click(await button('Send 1 invitation'))
  await screen.findByText('1 invitation sent')
  expect(invited()).toMatchObject([{ email: 'ada@a.example', homeNetworkId: top.id, rights: [] }])
  expect(events).toEqual(['Users.BatchInvitations'])
  stop()
})

test('phone numbers count where people sign in with them, with their country’s code', async () => {
  await startInstance({ locations, people: [maya, { ...jonas, phoneNumber: '+442079460115' }], as: maya })
  const ways = { isCustomLoginConfigured: true, isPhoneNumberConfigured: true }
  expect(await checkTypedInvite('+44 20 7946 0116', ways)).toBe(true)
  expect(await checkTypedInvite('+44 20 7946 0115', ways)).toBe('The user already exists')
  expect(await checkTypedInvite('020 7946 0116', ways)).toBe('Invalid email or phone number format')
  expect(inviteTyped('+44 20 7946 0116')).toEqual({ phoneNumber: '+442079460116' })
})

test('people from a spreadsheet are invited too; columns that nobody’s profile has are named, and so are refused rows', async () => {
  const { invited } = await open()
  const sheet = await writeSpreadsheet(
    [
      ['EMAIL', 'Notes', 'JobTitle'],
      ['ada@a.example', 'Starts on Monday', 'Potter'],
      ['', '', 'Nobody knows'],
    ],
    { sheet: 'People' },
  ).toBlob()
  await button('Choose a spreadsheet')
  const chooser = document.querySelector<HTMLInputElement>('input[type=file]')!
  await userEvent.upload(chooser, new File([sheet], 'people.xlsx'), { applyAccept: false })
  await screen.findByText(/has “Notes”, so that was left out/)
  screen.getByText('Nobody knows')
  await userEvent.click(await button('Send 1 invitation'))
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(invited()).toMatchObject([{ email: 'ada@a.example', jobTitle: 'Potter', homeNetworkId: top.id }])
})

test.each([
  ['2', '', /invitations are on their way/],
  ['3', 'cy@a.example,', /3 invitations sent/],
])('nobody is invited twice when the answer got lost, and %s are counted in the end', async (count, another, done) => {
  const { network, type, invited } = await open()
  await type('ada@a.example, bo@a.example')
  network.troubles.push({
    request: 'POST /api/v3/users/invitations/batchinvite',
    effect: 'is done, but its answer is lost',
  })
  network.troubles.push({ request: 'GET /api/v3/users/validate', effect: 'fails' })
  await userEvent.click(await button('Send 2 invitations'))
  await waitFor(() => expect(toasts.at(-1)?.type).toBe('error'))
  network.troubles.length = 0
  await type(another)
  await userEvent.click(await button(`Send ${count} invitations`))
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  await waitFor(() => expect([toasts.at(-1)?.message, document.body.textContent].join(' ')).toMatch(done))
  expect(invited()).toHaveLength(Number(count))
})
