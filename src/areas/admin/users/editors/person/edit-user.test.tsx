import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { person } from '~instance/people/person'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { userGroup } from '~instance/user-groups/user-group'
import { userUIService } from '~/data/users/user-ui-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawWithTexts } from '~/testing/texts'
import '../../dialogs'
import './edit-user'

const publishers = userGroup({ name: 'Publishers', networkId: top.id, rights: [`network.${top.id}.channels.#`] })
const kofi = person({
  firstName: 'Kofi',
  lastName: 'Mensah',
  homeNetworkId: millYard.id,
  rights: [`networks.${millYard.id}.#`],
  groupIds: [publishers.id],
  attributes: { languages: ['Twi', 'English', 'Ga'], badge: ['7'] },
  picture: 'people/jonas.svg',
})
const wren = person({ firstName: 'Wren', lastName: 'Holloway', status: 'pending', homeNetworkId: harbourHouse.id })

/** For files that are uploaded. */
const listen = openPort()

async function edit({ id }: { id: string }) {
  const started = await startInstance({
    locations,
    people: [kofi, wren],
    userGroups: [publishers],
    userAttributes: [
      userAttribute({ propertyName: 'languages', displayName: 'Languages' }),
      userAttribute({ propertyName: 'badge', displayName: 'Badge' }),
    ],
    as: maya,
  })
  drawWithTexts(<DialogHost />)
  const ended = { answer: undefined as unknown }
  act(
    () =>
      void userUIService.openUserEditModal({ id }).then(
        (answer) => (ended.answer = answer),
        () => {},
      ),
  )
  await screen.findByRole('tab', { name: 'General' })
  return { ...started, ended }
}

const press = async (name: string, role = 'button') => fireEvent.click(await screen.findByRole(role, { name }))
const type = (label: string | RegExp, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } })
/** Answers a question with no. */
async function stay(question: string, no = 'Cancel') {
  const dialog = await screen.findByRole('dialog', { name: question })
  fireEvent.click(within(dialog).getByRole('button', { name: no }))
  await waitFor(() => expect(screen.queryByRole('dialog', { name: question })).toBeNull())
}

test('two administrators don’t undo each other, and nothing else changes', async () => {
  const { data, ended } = await edit(kofi)
  // Somebody else takes a role away meanwhile.
  data.people.change(kofi.id, { rights: [], department: 'Workshop' })
  type('Job title', 'Carpenter')
  await press('Save')
  await waitFor(() => expect(ended.answer).toMatchObject({ id: kofi.id, roles: [] }))
  expect(data.people.get(kofi.id)).toMatchObject({
    ...kofi,
    rights: [],
    department: 'Workshop',
    jobTitle: 'Carpenter',
    updatedAt: expect.any(String),
  })
})

test('nothing can be saved while a new picture is on its way, so it isn’t lost', async () => {
  const { data, ended } = await edit(kofi)
  await listen()
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(function choose(this: HTMLInputElement) {
    Object.defineProperty(this, 'files', { value: [new File(['face'], 'kofi.png', { type: 'image/png' })] })
    this.dispatchEvent(new Event('change'))
  })
  type('Job title', 'Carpenter')
  await press('Change picture')
  const save = screen.getByRole<HTMLButtonElement>('button', { name: 'Save' })
  await waitFor(() => expect(save.disabled).toBe(true))
  await waitFor(() => expect(save.disabled).toBe(false))
  await press('Save')
  await waitFor(() => expect(ended.answer).toBeTruthy())
  expect(data.people.get(kofi.id).picture).not.toBe(kofi.picture)
})

test('people are known by a new name, unless they have chosen one themselves', async () => {
  const { data, ended } = await edit(kofi)
  type(/Last name/, 'Boateng')
  await press('Save')
  await waitFor(() => expect(ended.answer).toBeDefined())
  expect(data.people.get(kofi.id).displayName).toBe('Kofi Boateng')
})

test('what somebody types while their changes are being saved isn’t lost', async () => {
  const { data, ended } = await edit(kofi)
  type('Job title', 'Carpenter')
  await press('Save')
  type('Job title', 'Master carpenter')
  await waitFor(() => expect(data.people.get(kofi.id).jobTitle).toBe('Carpenter'))
  await waitFor(() => expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Save' }).disabled).toBe(false))
  expect(ended.answer).toBeUndefined()
  await press('Save')
  await waitFor(() => expect(ended.answer).toBeDefined())
  expect(data.people.get(kofi.id).jobTitle).toBe('Master carpenter')
})

test('an edited attribute changes its first value only, and another tab opens once people give up their changes', async () => {
  const { data, ended } = await edit(kofi)
  await press('Attributes', 'tab')
  type('Badge', '9')
  await press('Roles', 'tab')
  await stay('You have unsaved changes', 'Continue editing')
  type('Languages', 'Ewe')
  await press('Save')
  await waitFor(() => expect(ended.answer).toBeDefined())
  expect(data.people.get(kofi.id).attributes).toEqual({ languages: ['Ewe', 'English', 'Ga'], badge: ['9'] })
})

test('the corrected address of an invited person gets the invitation, and an answer about an earlier one says nothing', async () => {
  const { data, ended, network } = await edit(wren)
  const save = screen.getByRole<HTMLButtonElement>('button', { name: 'Save' })
  expect(save.disabled).toBe(false)
  type('Email', 'wren@pellandry.exam')
  type('Email', 'wren@')
  await waitFor(() => expect(save.disabled).toBe(true))
  type('Email', kofi.email)
  await screen.findByText('The user already exists')

  type('Email', 'wren@pellandry.example')
  await waitFor(() => expect(save.disabled).toBe(false))
  network.troubles = [{ request: 'invitations/resend', effect: 'fails' }]
  await press('Save')
  await waitFor(() => expect(network.troubles[0]?.times).toBe(1))
  await waitFor(() => expect(save.disabled).toBe(false))
  expect(ended.answer).toBeUndefined()

  network.troubles = []
  await press('Save')
  await waitFor(() => expect(ended.answer).toBeDefined())
  expect(data.people.get(wren.id).email).toBe('wren@pellandry.example')
  expect(data.mails.all().map(({ recipients }) => recipients)).toEqual([['wren@pellandry.example']])
})

test('whoever changes their mind about withdrawing an invitation keeps what they have edited', async () => {
  const { data, ended } = await edit(wren)
  type('Department', 'Workshop')
  await press('Withdraw invitation')
  await stay('Withdraw Invitation')
  expect(await screen.findByLabelText('Department')).toHaveProperty('value', 'Workshop')
  await press('Invite again')
  await waitFor(() => expect(ended.answer).toMatchObject({ id: wren.id }))
  expect(data.people.get(wren.id).department).toBe('Workshop')
  expect(data.mails.all()).toHaveLength(1)
})
