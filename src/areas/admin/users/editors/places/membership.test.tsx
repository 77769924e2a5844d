import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import { userAdminService } from '~/data/users/user-admin-service'
import { userDialogs } from '~/data/users/user-dialogs'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../../dialogs'
import '../group/edit-group'
import './membership'

const group = (name: string) => userGroup({ name, networkId: top.id })
const potters = group('Potters')
const readers = group('Readers')
const singers = group('Singers')
const kofi = person({ firstName: 'Kofi', lastName: 'Mensah', homeNetworkId: millYard.id, groupIds: [potters.id] })
const ines = person({ firstName: 'Inês', lastName: 'Duarte', homeNetworkId: harbourHouse.id, groupIds: [readers.id] })

test('whoever leaves a group is told what goes with it, and nobody deletes one of their own', async () => {
  pretendDesk()
  const board = userGroup({ name: 'Board', networkId: top.id, rights: ['#'] })
  await startInstance({ locations, userGroups: [board], people: [], as: { ...maya, groupIds: [board.id] } })
  drawWithTexts(<DialogHost />)
  const me = await userAdminService.getUser(maya.id)
  act(() => void userDialogs.openMembershipModal(me).catch(() => {}))
  await userEvent.click(await screen.findByRole('button', { name: 'Remove Board' }))
  await screen.findByText(/You are leaving a group yourself/)
  await act(closeDialogs)

  act(() => void userDialogs.openEditUserGroupModal(board).catch(() => {}))
  await screen.findByLabelText(/^Name/)
  expect(screen.queryByRole('button', { name: 'Delete this group' })).toBeNull()
  await act(closeDialogs)
})

test('several people join and leave groups together, and of both the later choice counts', async () => {
  pretendDesk()
  const { data } = await startInstance({
    locations,
    userGroups: [potters, readers, singers],
    people: [kofi, ines, jonas],
    as: maya,
  })
  drawWithTexts(<DialogHost />)
  const people = await Promise.all([kofi, ines].map(({ id }) => userAdminService.getUser(id)))
  let answer: unknown
  act(() => void userDialogs.openMembershipModal(people).then((refused) => (answer = refused)))

  await userEvent.click(await screen.findByRole('button', { name: 'Take them out of “Potters”' }))
  await userEvent.click(screen.getByRole('button', { name: 'Take them out of “Readers”' }))
  for (const name of ['Potters', 'Singers']) {
    // oxlint-disable-next-line no-await-in-loop
    await userEvent.type(screen.getByLabelText('User groups'), name)
    // oxlint-disable-next-line no-await-in-loop
    await userEvent.click(await screen.findByRole('option', { name: new RegExp(name) }))
  }
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(answer).toEqual([]))
  for (const { id } of people) expect(new Set(data.people.get(id).groupIds)).toEqual(new Set([potters.id, singers.id]))
  expect(toasts.at(-1)?.type).toBe('success')
})
