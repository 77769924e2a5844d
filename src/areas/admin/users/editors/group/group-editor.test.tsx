import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { person } from '~instance/people/person'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { userGroup } from '~instance/user-groups/user-group'
import { userDialogs } from '~/data/users/user-dialogs'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { change } from '~/platform/records'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { locations, maya, millYard, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../../dialogs'
import './delete-library'
import './edit-group'
import { createGroupEditor } from './group-editor'
import { newGroup, readGroup } from './group-record'

const department = userAttribute({ propertyName: 'department', displayName: 'Department', isBuiltIn: true })
const kofi = person({ firstName: 'Kofi', lastName: 'Mensah', homeNetworkId: millYard.id, department: 'Workshop' })
const rule = (value: string) => ({ property: 'department', operator: 'Equal', type: 'User', values: [value] })

test('a group whose rules weren’t saved gets them with the next try, and isn’t made twice', async () => {
  const { data, network } = await startInstance({ locations, userAttributes: [department], people: [kofi], as: maya })
  const made: string[] = []
  const editor = createGroupEditor(newGroup({ networkId: top.id }), ({ id }) => made.push(id))
  change(editor.draft.model, { name: 'Makers', rules: [rule('Workshop')] })

  network.troubles = [{ request: '/rules', effect: 'fails' }]
  expect(await editor.save()).toBeUndefined()
  expect(toasts.at(-1)?.message).toBe('Failed to save the SAML mappings')
  network.troubles = []
  expect(await editor.save()).toMatchObject({ id: made[0], name: 'Makers', userCount: 1 })
  expect(data.userGroups.all()).toMatchObject([{ id: made[0], name: 'Makers', rules: [rule('Workshop')] }])
})

test('two administrators change a group, its roles and its rules without undoing each other', async () => {
  const rights = [`networks.${millYard.id}.#`, `network.${top.id}.channels.#`]
  const makers = userGroup({ name: 'Makers', networkId: top.id, rights, rules: [rule('Workshop')] })
  const { data } = await startInstance({ locations, userAttributes: [department], userGroups: [makers], as: maya })
  const [mine, theirs] = (await Promise.all([readGroup(makers.id), readGroup(makers.id)])).map((read) =>
    createGroupEditor(read, () => {}),
  )
  if (!mine || !theirs) throw new Error('There are two.')
  change(theirs.draft.model, {
    description: 'Whoever makes things',
    roles: theirs.draft.model.roles.filter(({ value }) => value !== 'networkadmin'),
    rules: [...theirs.draft.model.rules, rule('Kiln')],
  })
  await theirs.save()
  change(mine.draft.model, { name: 'Potters', rules: [] })
  await mine.save()
  expect(data.userGroups.get(makers.id)).toMatchObject({
    name: 'Potters',
    description: 'Whoever makes things',
    rights: [`network.${top.id}.channels.#`],
    rules: [rule('Kiln')],
  })
})

test('a library goes at once without what else was edited, and rules that nobody could read stay', async () => {
  const makers = userGroup({ name: 'Makers', networkId: top.id, isLibraryEnabled: true, rules: [rule('Workshop')] })
  const { data, network } = await startInstance({ locations, userGroups: [makers], as: maya })
  data.libraries.add({ id: makers.id, name: 'Makers', createdAt: '', updatedAt: '' })
  network.troubles = [{ request: '/rules', effect: 'fails' }]
  drawWithTexts(<DialogHost />)
  act(() => void userDialogs.openEditUserGroupModal(makers).catch(() => {}))
  fireEvent.change(await screen.findByLabelText(/^Name/), { target: { value: 'Potters' } })
  screen.getByText(/They stay as they are/)
  fireEvent.click(screen.getByRole('switch', { name: /A library of its own/ }))
  const question = await screen.findByRole('dialog', { name: 'Delete the library of “Makers”?' })
  await waitFor(() =>
    expect(within(question).getByRole('button', { name: 'Delete' })).toHaveProperty('disabled', false),
  )
  fireEvent.click(within(question).getByRole('button', { name: 'Delete' }))
  await waitFor(() => expect(data.userGroups.get(makers.id).isLibraryEnabled).toBe(false))
  expect(data.userGroups.get(makers.id).name).toBe('Makers')

  fireEvent.click(await screen.findByRole('button', { name: 'Save' }))
  await waitFor(() => expect(data.userGroups.get(makers.id).name).toBe('Potters'))
  expect(data.userGroups.get(makers.id)).toMatchObject({ isLibraryEnabled: false, rules: [rule('Workshop')] })
})
