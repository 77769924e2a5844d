import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { player } from '~instance/player/player'
import { startInstance } from '~/testing/instance'
import { locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { createFleetForm } from './fleet-form'
import { SerialNumbers } from './serial-numbers'

test('people see of which serial numbers nothing is heard', async () => {
  await startInstance({ locations, players: [player('AAA111', { serialNumber: 'S-AAA111' })], as: maya })
  drawWithTexts(<SerialNumbers state={createFleetForm('serialnumber').state} />)
  const user = userEvent.setup()
  const field = screen.getByRole('textbox', { name: /Serial numbers/ })
  await user.type(field, 'S-AAA111{Enter}')
  await screen.findByRole('button', { name: 'Remove S-AAA111' })
  expect(screen.queryByText('Display is offline')).toBeNull()
  await user.type(field, 'S-XXX{Enter}')
  await screen.findByText('Display is offline')
})
