import { cleanup, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { openDialogs } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { jonas, locations, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import './visitors-invite-sidebar'

afterEach(async () => {
  await closeDialogs()
  cleanup()
})

test('the keyboard goes on with the next one, whether people come or go', async () => {
  const features = { [PlatformEnums.Features.GuestRegistrationWithoutEmail.name]: true }
  await startInstance({ as: jonas, locations, accounts: [{ ...ownAccount, features }] })
  await featureService.refreshFeatures()
  drawWithTexts(<DialogHost />)
  const visitors = ['Ann', 'Ben', 'Cid'].map((firstName) => ({ firstName, lastName: '', visitorType: 'Guest' }))
  visitorsSidebarHelper.openInviteSidebar({ isImport: true, visitors, isVisitorEmailRequired: false })

  const user = userEvent.setup()
  await user.click(await screen.findByRole('button', { name: 'Remove Ann' }))
  await waitFor(() => expect(screen.queryByText('Ann')).toBeNull())
  expect(document.activeElement?.textContent).toContain('Ben')
  const add = screen.getByRole('button', { name: 'Add another' })
  for (const _ of ['once', 'twice']) {
    await user.click(add)
    await waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText('Visitor')))
  }

  // As the phone's button does.
  await openDialogs[0]?.props.dismiss('back')
  await screen.findByText('2 visitors')
  await user.keyboard('{Escape}')
  await user.click(await screen.findByRole('button', { name: 'Leave without saving' }))
})
