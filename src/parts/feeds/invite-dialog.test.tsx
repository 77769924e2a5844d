import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { communityApiService } from '~/data/feeds/community-api-service'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard, zainab } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

test('members of a private community let in only those for whom it is', async () => {
  pretendDesk()
  const wardens = community({
    name: 'Fire wardens',
    networkId: millYard.id,
    privacyType: 'Private',
    memberIds: [zainab.id, jonas.id],
  })
  const { data } = await startInstance({ as: jonas, people: [hannah, maya, zainab], locations, feeds: [wardens] })
  const { id, name, subType, privacyType } = wardens
  const invited = modalService.ask({
    component: 'feedInviteModal',
    resolve: { feed: { id, name, subType, privacyType } },
  })
  drawWithTexts(<DialogHost />)
  const dialog = within(await screen.findByRole('dialog', { name: 'Invite people' }))
  await userEvent.type(dialog.getByRole('combobox'), 'a')
  // Maya works elsewhere, and Zainab is there already.
  await waitFor(() =>
    expect(screen.getAllByRole('option').map(({ textContent }) => textContent)).toEqual(['Hannah Vogt']),
  )
  await userEvent.click(screen.getByRole('option'))
  await userEvent.click(dialog.getByRole('button', { name: 'Invite' }))
  expect(await invited).toEqual([hannah.id])
  expect(data.communityInvitations.all()).toMatchObject([{ personId: hannah.id }])

  await expect(communityApiService.inviteUsers(id, [maya.id])).rejects.toMatchObject({ error: { status: 403 } })
})
