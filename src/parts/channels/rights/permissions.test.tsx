import { screen, waitFor, within } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { channelService } from '~/data/channels/channel-service'
import type { Permission } from '~/data/users/permission'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, millYard } from '~/testing/people'
import { EditorPage } from '~/parts/editing/editor-page'
import { pretendDesk } from '~/testing/desk'
import { drawWithTexts } from '~/testing/texts'
import type { PermissionsProps } from './permission-field'
import { PermissionForm } from './permission-form'
import { changeHolders, findHolders, roles } from './permission-list'
import { EditChannelGroupPermissionSettings, EditChannelPermissionsSettings } from './permission-settings'

const { User, UserGroup } = RAZEnums.ResourceType

const lunch = channel({ name: 'Lunch', networkId: millYard.id })
const group = channelGroup({ name: 'Salt & Sail', networkId: millYard.id, channelIds: [lunch.id] })
const cooks = ['Bakers', 'Cooks', 'Waiters', 'Buyers', 'Cleaners', 'Drivers'].map((name) =>
  userGroup({ name, rights: [`channels.group.${group.id}.rwd`] }),
)
const reader = person({ firstName: 'Emre', lastName: 'Kaya', rights: [`channels.channel.${lunch.id}.r`] })
const direct = person({ firstName: 'Rosa', lastName: 'Quispe', rights: [`channels.channel.${lunch.id}.rwd`] })
const organisation = {
  channels: [lunch],
  channelGroups: [group],
  userGroups: cooks,
  people: [reader, direct, jonas, maya],
  locations,
  as: maya,
}

function renderForm(Settings: typeof EditChannelPermissionsSettings, start: readonly Permission[]) {
  const newest: { list: PermissionsProps['permissions'] } = { list: start }
  function Form() {
    const [permissions, setPermissions] = useState(start)
    newest.list = permissions
    return <Settings permissions={permissions} onChange={setPermissions} />
  }
  drawWithTexts(<Form />)
  return newest
}

test('whoever adds an editor changes nothing else', async () => {
  const { data, signInAs } = await startInstance(organisation)
  pretendDesk()
  const { items: before } = await channelService.getChannelPermissions(lunch.id)
  const form = renderForm(EditChannelPermissionsSettings, before)
  const user = userEvent.setup()

  // Six groups and the account's owner inherit the right.
  await user.click(screen.getByRole('button', { name: 'Bakers (+6)' }))
  const others = within(await screen.findByRole('dialog')).getAllByRole('listitem')
  expect(others.map(({ textContent }) => textContent)).toEqual(
    expect.arrayContaining([
      'Cooks (Inherited from channel group Salt & Sail)',
      'Maya Okafor (Inherited from account)',
    ]),
  )
  await user.keyboard('{Escape}')
  screen.getByText('Rosa Quispe')
  expect(screen.queryByText(/Emre Kaya/)).toBeNull()

  await user.type(screen.getByRole('combobox', { name: 'Editors' }), 'jon')
  await user.click(await screen.findByRole('option', { name: /Jonas Lindqvist/ }))
  await screen.findByRole('button', { name: 'Remove Jonas Lindqvist' })
  await channelService.updateChannelPermissions(lunch.id, { before, after: form.list })

  const rightsOf = ({ id }: typeof jonas) => data.people.get(id).rights
  expect([rightsOf(reader), rightsOf(direct)]).toEqual([reader.rights, direct.rights])
  expect(cooks.map(({ id }) => data.userGroups.get(id).rights)).toEqual(cooks.map(({ rights }) => rights))
  await signInAs(jonas)
  expect(permissionHelper.isChannelEditor(lunch.id)).toBe(true)
})

test('two publishers who change one list at the same time both get what they want', async () => {
  const { data } = await startInstance(organisation)
  const person = ({ id, displayName: name }: typeof jonas) => ({ id, name, tagType: 'user' })
  const { items: before } = await channelService.getChannelPermissions(lunch.id)
  const withEditor = changeHolders(before, roles.editor, [person(jonas), person(reader)])
  const withoutRosa = changeHolders(
    before,
    roles.publisher,
    findHolders(before, roles.publisher)
      .filter(({ name }) => name !== 'Rosa Quispe')
      .map(({ id, name }) => ({ id, name, tagType: 'user' })),
  )
  await channelService.updateChannelPermissions(lunch.id, { before, after: withEditor })
  await channelService.updateChannelPermissions(lunch.id, { before, after: withoutRosa })
  const rights = [jonas, direct, reader].map(({ id }) => data.people.get(id).rights)
  const right = `channels.channel.${lunch.id}`
  expect(rights).toEqual([[`${right}.rw`], [], [`${right}.r`, `${right}.rw`]])

  // Whoever could look before still can once they no longer edit.
  const { items: later } = await channelService.getChannelPermissions(lunch.id)
  await channelService.updateChannelPermissions(lunch.id, {
    before: later,
    after: changeHolders(later, roles.editor, [person(jonas)]),
  })
  expect(data.people.get(reader.id).rights).toEqual(reader.rights)

  const { items: ofGroup } = await channelGroupService.getChannelGroupPermissions(group.id)
  const [bakers, , ...rest] = findHolders(ofGroup, roles.groupPublisher).map(({ id, name }) => ({
    id,
    name,
    tagType: 'user-group',
  }))
  const change = (tags: typeof rest) => ({ before: ofGroup, after: changeHolders(ofGroup, roles.groupPublisher, tags) })
  await channelGroupService.updatePermissions(group.id, change([bakers!, ...rest]))
  await channelGroupService.updatePermissions(group.id, change([...findTags(ofGroup), person(jonas)]))
  const { items: now } = await channelGroupService.getChannelGroupPermissions(group.id)
  expect(now.map(({ name }) => name)).not.toContain('Buyers')
  expect(now.map(({ name }) => name)).toContain('Jonas Lindqvist')
})

const findTags = (permissions: readonly Permission[]) =>
  findHolders(permissions, roles.groupPublisher).map(({ id, name }) => ({ id, name, tagType: 'user-group' }))

const permission = (name: string, details: Partial<Permission> = {}): Permission => ({
  entitledTo: User,
  entitledToId: name,
  name,
  action: 'rwd',
  ...details,
})
const inherited = (name: string, details: Partial<Permission> = {}) =>
  permission(name, { readOnly: true, origin: { scope: 'Accounts' }, ...details })

test('somebody stands in a list once, and up to five who inherit stand by themselves', () => {
  const five = ['Ada', 'bea', 'Cyd', 'Dan', 'Eve'].map((name) => inherited(name))
  const namesOf = (list: Permission[], role: keyof typeof roles = 'publisher') =>
    findHolders(list, roles[role]).map(({ id, others }) => `${id}${others.length ? ` +${others.length}` : ''}`)
  expect(namesOf([permission('Dan'), permission('Zoe'), permission('Zoe'), ...five])).toEqual(
    'Ada_inherited bea_inherited Cyd_inherited Dan_inherited Eve_inherited Zoe'.split(' '),
  )
  expect(namesOf([permission('Dan'), ...five, inherited('Flo')])).toEqual(['inherited +5', 'Dan'])
  expect(namesOf([permission('Dan', { action: 'rw' }), inherited('Dan', { action: 'rw' })], 'editor')).toEqual([
    'Dan_inherited',
  ])
})

test('“All users” and “Me” are added once, and an unknown name gets no right', async () => {
  await startInstance(organisation)
  pretendDesk()
  const everybody = permission('Everyone', { entitledTo: UserGroup, entitledToId: '-1' })
  const form = renderForm(EditChannelGroupPermissionSettings, [everybody, permission('Ada', { action: 'r' })])
  const user = userEvent.setup()
  expect(screen.getByRole('button', { name: 'All users, add to Publishers' })).toHaveProperty('disabled', true)
  await user.click(screen.getByRole('button', { name: 'Me, add to Publishers' }))
  await screen.findByRole('button', { name: 'Remove Maya Okafor' })

  await user.type(screen.getByRole('combobox', { name: 'Publishers' }), 'Nobody')
  await user.tab()
  await screen.findByText('Invalid user or user group name')
  expect(form.list.map(({ name, action }) => [name, action])).toEqual([
    ['Everyone', 'rwd'],
    ['Ada', 'r'],
    ['Maya Okafor', 'rwd'],
  ])
})

test('a list that didn’t load can’t be saved, and what a colleague has changed shows after saving', async () => {
  const { data, network } = await startInstance(organisation)
  pretendDesk()
  network.troubles.push({ request: `GET /api/v3/channeldirectory/${lunch.id}/permissions`, effect: 'fails' })
  drawWithTexts(
    <EditorPage title="Lunch" list="channels.directory.channels">
      <PermissionForm
        id={lunch.id}
        read={() => channelService.getChannelPermissions(lunch.id)}
        save={(change) => channelService.updateChannelPermissions(lunch.id, change)}
      >
        {(field) => <EditChannelPermissionsSettings {...field} />}
      </PermissionForm>
    </EditorPage>,
  )
  const user = userEvent.setup()
  const tryAgain = await screen.findByRole('button', { name: 'Try again' })
  expect(screen.queryByRole('combobox')).toBeNull()
  network.troubles.length = 0
  await user.click(tryAgain)
  await user.click(await screen.findByRole('button', { name: 'Remove Rosa Quispe' }))

  data.people.change(jonas.id, { rights: [`channels.channel.${lunch.id}.rw`] })
  network.troubles.push({ request: `PUT /api/v3/channeldirectory/${lunch.id}/permissions`, effect: 'fails' })
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(toasts.at(-1)?.type).toBe('error'))
  expect(data.people.get(direct.id).rights).toEqual(direct.rights)
  network.troubles.length = 0
  await user.click(await screen.findByRole('button', { name: 'Save' }))
  await screen.findByRole('button', { name: 'Remove Jonas Lindqvist' })
  expect(screen.queryByText('Rosa Quispe')).toBeNull()
  expect(data.people.get(direct.id).rights).toEqual([])
})
