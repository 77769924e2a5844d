/*
 * Checks which profiles open with which permissions, and how the helper's promises settle once a
 * dialog is answered. The dialogs are registered with empty components, so the tests play the
 * person themselves: they call `close` on the topmost entry of `openDialogs` and then look at the
 * promise, the toasts or the record.
 */
import { beforeEach, expect, it, test } from 'vitest'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { holdAccessToken } from '~/testing/access-token'
import { modalHelper } from './modal-helper'

const dialog = async () => ({ default: () => null })
registerDialogs({ profileModal: dialog, passportCreateModal: dialog, clmCreateBrowseModal: dialog })

// Both lists outlive a test, so a dialog left open by one would be counted in the next.
beforeEach(() => {
  openDialogs.clear()
  toasts.clear()
})

const close = (answer: unknown) => openDialogs.at(-1)?.props.close(answer as never)

// The `id` is "L2" in each row. Rights on network L1 therefore open a device's profile, where no
// particular network is asked for, but not that of network L2.
it.each([
  ['device', [], false],
  ['device', ['A.networks.L1.#'], true],
  ['usergroup', ['A.channels.group.G.rwd'], true],
  ['network', ['A.networks.L1.#'], false],
  ['network', ['A.networks.L2.#'], true],
  ['channel', ['A.channels.channel.L2.rw'], true],
  ['channelgroup', ['A.channels.channel.L2.rwd'], false],
  ['poster', [], true],
])('shows the profile of a %s with the rights %j: %j', (type, permissions, isShown) => {
  holdAccessToken({ permissions })
  const answer = modalHelper.openProfileModal({ type, id: 'L2' })
  expect([answer !== null, openDialogs.length > 0]).toEqual([isShown, isShown])
  expect(toasts.map(({ message }) => message)).toEqual(
    isShown ? [] : [`Current user does not have permission to view the ${type} profile`],
  )
})

test('hands over a new passport, and says when it could not be made', async () => {
  const passport = { id: 'P' }
  const made = modalHelper.openCreatePassportModal('publishing')
  expect(openDialogs.at(-1)?.props.resolve).toEqual({ model: { categories: ['publishing'], application: null } })
  close({ status: 'success', passport })
  await expect(made).resolves.toBe(passport)

  const failed = modalHelper.openCreatePassportModal('publishing', 'slack')
  close({ status: 'failed' })
  await expect(failed).rejects.toBeUndefined()
  // One toast after both calls, so the success added none.
  expect(toasts).toHaveLength(1)
})

test('a new card lands in the record of whoever asked for it; without one the dialog counts as dismissed', async () => {
  const model = { libraryId: 'L', folderId: 0, items: undefined }
  const made = modalHelper.openCreateCardModal({ model })
  close({ content: [{ id: 'card' }] })
  await made
  expect(model.items).toEqual([{ id: 'card' }])

  const left = modalHelper.openCreateCardModal({ model })
  close('cancel')
  await expect(left).rejects.toBeUndefined()
})
