/*
 * Drives the theme page through its controls, against an instance started anew for each test, and
 * checks what that instance has stored. It begins with three layers and an account theme of two
 * colours, signed in as somebody who may change them. Troubles set on the network make requests
 * fail or lose their answers, and the tests empty the list before they go on. What follows a save
 * is waited for, as answers come later.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { type MapTheme, mapLayer } from '~instance/maps/layer'
import { newRecord } from '~instance/core/table'
import { mapService } from '~/data/maps/map-service'
import { themeHelper } from '~/data/maps/theme-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, locations, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '~/kit/dialogs'
import '../dialogs'
import MapThemePage from './theme-page'

const features = { [PlatformEnums.Features.ReservationMultiLayerFloor.name]: true }
const services = mapLayer({ name: 'Services', position: 2 })
const cables = mapLayer({ name: 'Cables', position: 3 })
/**
 * No layer is named here: these colours are the account's, and layers inherit them.
 */
const theme: MapTheme = {
  ...newRecord(),
  name: '',
  properties: [
    { key: 'status.checkin.color', value: '#b0762b' },
    { key: 'room.trainingroom.color', value: '#f3dcbc' },
  ],
}

let instance: Awaited<ReturnType<typeof startInstance>>
const user = userEvent.setup()
beforeEach(async () => {
  instance = await startInstance({
    accounts: [{ ...ownAccount, features }],
    locations,
    mapLayers: [mapLayer({ position: 1 }), services, cables],
    mapThemes: [theme],
    people: [hannah],
    as: maya,
  })
  await featureService.refreshFeatures()
  drawWithTexts(
    <>
      <MapThemePage />
      <DialogHost />
    </>,
  )
  // Once this shows, the layers have loaded and a test can start typing.
  await screen.findByDisplayValue('Cables')
})

const chooseLayer = async (name: string) => {
  await user.click(screen.getByRole('button', { name: /Layer/ }))
  await user.click(await screen.findByRole('option', { name }))
}
/**
 * Undefined while the layer has no theme of its own, and an empty list once its settings have been
 * taken away.
 */
const themeOfServices = () => instance.data.mapThemes.all().find(({ layerId }) => layerId === services.id)?.properties

test('one colour is changed on a layer, and the account’s others still reach it later', async () => {
  await chooseLayer('Services')
  await user.click(await screen.findByRole('button', { name: 'Edit Training room' }))
  const dialog = within(await screen.findByRole('dialog'))
  // Nothing of it is the layer's own yet.
  expect(await dialog.findAllByRole('radio', { checked: true })).toHaveLength(3)
  // The inherited colour isn't in a field until Custom is chosen. Then it is the one to start
  // from.
  expect(dialog.queryByDisplayValue('#f3dcbc')).toBeNull()
  expect(dialog.getByRole<HTMLButtonElement>('button', { name: 'Save' }).disabled).toBe(true)
  await user.click(dialog.getAllByRole('radio', { name: /Custom/ })[0]!)
  fireEvent.change(dialog.getByDisplayValue('#f3dcbc'), { target: { value: '#112233' } })
  await user.click(dialog.getByRole('button', { name: 'Save' }))
  // Just the changed key is stored. Copying the inherited ones along would cut the layer off from
  // later changes to the account.
  await waitFor(() => expect(themeOfServices()).toEqual([{ key: 'room.trainingroom.color', value: '#112233' }]))

  await themeHelper.saveTheme([
    { key: 'status.checkin.color', value: '#445566' },
    { key: 'room.trainingroom.color', value: '#778899' },
  ])
  // The check-in colour comes through from the account, while the layer's own colour wins for
  // training rooms.
  expect(await mapService.getTheme(services.id)).toMatchObject({
    status: { checkin: { color: '#445566' } },
    room: { trainingroom: { color: '#112233' } },
  })

  // The first click is on the card, the second in the confirmation.
  await user.click(await screen.findByRole('button', { name: 'Revert to global: Training room' }))
  await user.click(await screen.findByRole('button', { name: 'Revert' }))
  await waitFor(() => expect(themeOfServices()).toEqual([]))
})

test('a dragged colour ends as it was left, and can be taken away again', async () => {
  const field = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Available' })
  await screen.findByText('Status colors')
  const colors = ['#000001', '#000002', '#000003', '#000004']
  // Nothing is waited for in between, as when dragging: the last colour has to win, whatever
  // became of the others.
  for (const value of colors) fireEvent.change(field(), { target: { value } })
  fireEvent.blur(field())
  const stored = () =>
    instance.data.mapThemes.get(theme.id).properties.find(({ key }) => key === 'status.available.color')
  await waitFor(() => expect(stored()?.value).toBe('#000004'))
  const told = () => toasts.filter(({ message }) => message.includes('status color'))
  // One message is left after four quick changes, since a new one closes the one before.
  await waitFor(() => expect(told()).toHaveLength(1))

  instance.network.troubles = [{ request: 'PUT /api/v3/maps/themes', effect: 'fails' }]
  fireEvent.change(field(), { target: { value: '#000005' } })
  fireEvent.blur(field())
  // Back to the colour stored last, not to the inherited one.
  await waitFor(() => expect(field().value).toBe('#000004'))
  instance.network.troubles = []
  fireEvent.change(field(), { target: { value: '' } })
  await waitFor(() => expect(stored()).toBeUndefined())
})

test('removing a layer keeps the unsaved names of the others, and a lost answer stores none twice', async () => {
  const nameOf = (position: number) => screen.getByRole('textbox', { name: `Name of layer ${position}` })
  // Typed but not saved, to see that it outlives the loading that follows the removal.
  await user.type(nameOf(2), ' & more')
  await user.click(screen.getByRole('button', { name: 'Remove Cables' }))
  await user.click(await screen.findByRole('button', { name: 'Remove layer' }))
  await waitFor(() => expect(screen.queryByDisplayValue('Cables')).toBeNull())
  expect(nameOf(2)).toHaveProperty('value', 'Services & more')

  await user.click(screen.getByRole('button', { name: 'Add layer' }))
  const save = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Save' })
  // The new layer has no name yet, and that blocks saving for the whole list.
  expect(save().disabled).toBe(true)
  await user.type(nameOf(3), 'Fire <exits>')
  instance.network.troubles = [{ request: 'batchupsert', effect: 'is done, but its answer is lost' }]
  await user.click(save())
  await waitFor(() => expect([...toasts.values()].some(({ type }) => type === 'error')).toBe(true))
  instance.network.troubles = []
  // The first save did store the layer. This one reads before it sends, finds a layer of the same
  // name and drops the row without an id.
  await user.click(save())
  // The bar goes once no row differs from what is stored.
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save' })).toBeNull())
  expect(instance.data.mapLayers.all().map(({ name }) => name)).toEqual(['', 'Services & more', 'Fire <exits>'])
})

test('a layer that somebody else has removed stays away, and its new name is not lost in silence', async () => {
  await user.type(screen.getByRole('textbox', { name: 'Name of layer 3' }), ' below')
  instance.data.mapLayers.remove(cables.id)
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.queryByDisplayValue('Cables below')).toBeNull())
  // The warning comes before the message of success, so it is the last but one. It gives the
  // stored name, not the one just typed.
  expect(toasts.at(-2)?.message).toContain('<b>Cables</b>')
  expect(instance.data.mapLayers.all()).toHaveLength(2)
})

test('who doesn’t own the account changes neither colours nor layers', async () => {
  await instance.signInAs(hannah)
  await expect(themeHelper.saveTheme([{ key: 'status.available.color', value: '#000000' }])).rejects.toThrow()
  // Refused for a layer too, even with nothing to change.
  await expect(themeHelper.saveTheme([], services.id)).rejects.toThrow()
})
