/*
 * Runs the connector editor against a pretended instance, from opening the dialog to what is
 * stored after saving. The connector already has a source, a rule about that source and a
 * permission, so the test can show that adding a rule leaves these alone. The steps build on each
 * other: everything must be read before the editing starts, and the stored record is looked at
 * only after the dialog has closed and its promise has given its answer.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { connector } from '~instance/connectors/connector'
import { newRecord } from '~instance/core/table'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { openDialogs } from '~/platform/dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya, zainab } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import './edit-connector'

const quay = channel({ name: 'The quay' })
/**
 * Version 8.0 is just below the 8.1 that the message expected further down asks for.
 */
const account = {
  ...newRecord(),
  name: 'Town hall',
  applicationName: 'tovrin',
  ownerId: maya.id,
  intranetVersion: '8.0',
}
/**
 * This rule limits the output to the one source. It has to survive when another rule is added.
 */
const onlyBoats = { rule: 'Include' as const, property: 'Source', operator: 'Equals' as const, values: ['boats'] }
const intranet = connector({
  connectorType: 'Tovrin',
  name: 'Intranet',
  configuration: { passportId: account.id },
  sourceMappings: [
    {
      ...newRecord(),
      defaultPostType: 'Story',
      configuration: { sourceId: 'boats', sourceDisplayName: 'Boats', groupId: 'harbour', type: 'stories' },
      mappings: [{ titleFields: ["$['title']"], articleFields: ["$['bodyMetadata']", "$['body']"] }],
    },
  ],
  outputs: [{ id: 'out', feedIds: [quay.id], defaultAuthorId: zainab.id, filters: [onlyBoats] }],
  permissions: [{ targetId: zainab.id, targetType: 'user', accessLevel: 'Read' }],
})

// The set of open dialogs is shared by the module, so it is emptied to keep one test's dialogs out
// of the next.
beforeEach(() => {
  pretendDesk()
  openDialogs.clear()
  vi.spyOn(console, 'error').mockReturnValue()
})

test('an intranet that has become too old keeps its sources, and a new rule keeps the one about them', async () => {
  const { data } = await startInstance({
    as: maya,
    people: [zainab],
    channels: [quay],
    passports: [account],
    connectors: [intranet],
  })
  drawWithTexts(<DialogHost />)
  // The promise settles only when the dialog closes, so it is kept here and awaited after saving.
  // The void keeps act from being handed that promise and waiting for it while the dialog is still
  // open.
  let answer!: Promise<true>
  act(() => void (answer = connectorHelper.openEditConnectorModal(intranet)))
  await screen.findByText('Expected environment with version 8.1 or higher. Found 8.0')
  await screen.findByText('Boats')
  await screen.findByText(/^Zainab/)
  // Nothing has been changed yet. Waiting for the source and the person above makes sure that this
  // isn't merely the state before loading.
  expect(screen.getByRole('button', { name: 'Save' })).toHaveProperty('disabled', true)

  await userEvent.click(screen.getByRole('button', { name: 'Output' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Add a rule' }))
  const rule = within(await screen.findByRole('dialog', { name: 'New rule' }))
  await userEvent.type(rule.getByRole('textbox', { name: /^Values/ }), 'ferry')
  // Cancelling with a typed value brings up a question first. Continuing leads back to the same
  // dialog with "ferry" still in it, so Add can be pressed without typing again.
  await userEvent.click(rule.getByRole('button', { name: 'Cancel' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Continue editing' }))
  await userEvent.click(rule.getByRole('button', { name: 'Add' }))
  await screen.findByText('ferry')
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(await answer).toBe(true)

  const { outputs, sourceMappings, permissions } = data.connectors.get(intranet.id)
  expect({ sourceMappings, permissions }).toEqual({
    sourceMappings: intranet.sourceMappings,
    permissions: intranet.permissions,
  })
  // The test typed only the value. Include, titleFields and Contains are what a new rule starts
  // with.
  const noFerries = { rule: 'Include', property: 'titleFields', operator: 'Contains', values: ['ferry'] }
  // The new rule comes after the one about the source, and the rest of the output equals what was
  // there before.
  expect(outputs).toEqual([{ ...intranet.outputs[0], filters: [onlyBoats, noFerries] }])
})
