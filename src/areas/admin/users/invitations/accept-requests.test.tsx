import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { idOf } from '~instance/core/ids'
import { userGroup } from '~instance/user-groups/user-group'
import { userActions } from '~/data/users/user-actions'
import { userAdminService } from '~/data/users/user-admin-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { openDialogs } from '~/platform/dialogs'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'

const { Approve } = ApprovalEnums.JoinAccountRequest
const potters = userGroup({ name: 'Potters', networkId: top.id, rights: ['#'] })
const joinRequests = ['Dora', 'Eli', 'Fay'].map((firstName, index) => ({
  id: idOf(firstName),
  firstName,
  lastName: 'East',
  email: `${firstName}@a.example`.toLowerCase(),
  homeNetworkId: index === 0 ? millYard.id : harbourHouse.id,
  createdAt: '2026-01-01T00:00:00.000Z',
  updatedAt: '2026-01-01T00:00:00.000Z',
}))

afterEach(async () => {
  toasts.clear()
  await act(closeDialogs)
})

async function open(...names: string[]) {
  pretendDesk()
  const { data } = await startInstance({ locations, userGroups: [potters], people: [maya], joinRequests, as: maya })
  drawWithTexts(<DialogHost />)
  const { items } = await userAdminService.getUserRequests({ status: 'Pending' })
  const chosen = items.filter(({ firstName = '' }) => names.includes(firstName))
  let refused: unknown
  act(() => {
    const [one] = chosen
    void userActions.processRequest(one && chosen.length === 1 ? one : chosen, Approve).then((ids) => (refused = ids))
  })
  const acceptButton = await screen.findByRole('button', { name: 'Accept' })
  const find = (email: string) => data.people.all().find((person) => person.email === email)
  return { data, acceptButton, find, refused: () => refused }
}

test('whoever is let in lives where they asked to, with the chosen groups and what these may do', async () => {
  const { acceptButton, find } = await open('Dora')
  await userEvent.type(screen.getByLabelText('User groups'), 'Potters')
  await userEvent.click(await screen.findByRole('option', { name: /Potters/ }))
  await screen.findByText('With “Potters” comes a role: Account Owner')
  await userEvent.click(acceptButton)
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(find('dora@a.example')).toMatchObject({ homeNetworkId: millYard.id, rights: [], groupIds: [potters.id] })
  expect(toasts.at(-1)?.message).toBe('You have successfully approved 1 user.')
})

test('a refusal keeps the choices; a request that somebody else has answered ends them', async () => {
  const { data, acceptButton, find } = await open('Dora')
  const { id } = joinRequests[0] ?? { id: '' }
  data.locations.remove(millYard.id)
  await userEvent.click(acceptButton)
  await waitFor(() => expect(toasts.at(-1)?.type).toBe('error'))
  expect(openDialogs).toHaveLength(1)
  expect(find('dora@a.example')).toBeUndefined()

  data.joinRequests.change(id, { answer: { status: 'Rejected', byId: maya.id } })
  await userEvent.click(screen.getByRole('button', { name: 'Accept' }))
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(toasts.at(-1)?.message).toContain('has already declined')
})

test('of several, those whom the server refused are named and stay ticked', async () => {
  const { data, acceptButton, find, refused } = await open('Dora', 'Eli', 'Fay')
  data.joinRequests.change(idOf('Eli'), { answer: { status: 'Approved', byId: maya.id } })
  await userEvent.click(acceptButton)
  await waitFor(() => expect(refused()).toEqual([idOf('Eli')]))
  expect(toasts.at(-1)?.message).toContain('<b>Eli East</b>')
  expect(find('fay@a.example')).toBeDefined()
})
