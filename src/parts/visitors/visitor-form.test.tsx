import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
// As a value too, so that no test waits for its code.
import './visitor-form'

test('knows who has an address, and lets nobody come twice', async () => {
  const ann = visitor({ firstName: 'Ann', lastName: 'Lee', email: 'ann@lee.example', visitorType: 'contractor' })
  const joann = visitor({ firstName: 'Jo', lastName: 'Ann', email: 'joann@lee.example' })
  const visitorIds = [joann.id, ann.id]
  const visits = [visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds })]
  await startInstance({ as: jonas, locations, visitors: [joann, ann], visits })
  drawWithTexts(<DialogHost />)
  const answer = modalService.ask({
    component: 'visitorFormModal',
    resolve: { model: { visitor: {}, isEditing: false, takenEmails: ['ida@kiln.example'] } },
  })
  const user = userEvent.setup()
  const email = await screen.findByLabelText('Email')
  await user.type(email, 'IDA@kiln.example')
  screen.getByText('They are on the list already.')
  await user.clear(email)
  await user.type(email, 'ann@lee.example{Tab}')
  await waitFor(() => screen.getByDisplayValue('Ann'))
  await user.click(screen.getByRole('button', { name: 'Add' }))
  expect(await answer).toMatchObject({
    id: ann.id,
    lastName: 'Lee',
    visitorType: 'contractor',
    visitorPurpose: 'Meeting',
    attendanceType: 'Visitor',
    isNewVisitor: false,
  })
})
