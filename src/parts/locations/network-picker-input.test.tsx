import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import DialogHost from '~/kit/overlays/dialog-host'
import { startInstance } from '~/testing/instance'
import { harbourHouse, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
import { NetworkPickerInput } from './network-picker-input'
import type { ChosenNetwork } from './chosen-network'

/** Nothing lies above them. */
const houses = [harbourHouse, millYard].map((house) => ({ ...house, parentId: undefined }))

function draw(given: ChosenNetwork | null = null, allowEmptyValue = false) {
  const reported: (string | undefined)[] = []
  function Host() {
    const [network, setNetwork] = useState(given)
    const take = (choice: { network: ChosenNetwork | null }) => {
      reported.push(choice.network?.name)
      setNetwork(choice.network)
    }
    const field = { network, allowEmptyValue, onLoad: take, onChange: take }
    return <NetworkPickerInput label="Place" {...field} />
  }
  drawWithTexts(
    <>
      <Host />
      <DialogHost />
    </>,
  )
  return { reported, user: userEvent.setup() }
}

const field = () => screen.getByRole<HTMLButtonElement>('button', { name: /^Place/ })

test('begins with the current location, hands that over, and changes only when people confirm', async () => {
  await startInstance({ locations: houses, as: maya })
  const { reported, user } = draw()
  await waitFor(() => expect(reported).toEqual(['Harbour House']))

  for (const [way, shown] of [
    ['Cancel', 'Harbour House'],
    ['Choose location', 'Mill Yard'],
  ] as const) {
    await user.click(field())
    await user.click(await screen.findByRole('treeitem', { name: 'Mill Yard' }))
    await user.click(screen.getByRole('button', { name: way }))
    await waitFor(() => expect(field().textContent).toBe(shown))
  }
  expect(reported).toEqual(['Harbour House', 'Mill Yard'])
})

test('has nothing to open for people with a single location', async () => {
  await startInstance({ locations: houses.slice(0, 1), as: maya })
  draw()
  await waitFor(() => expect([field().textContent, field().disabled]).toEqual(['Harbour House', true]))
})

test('one that may stay empty finds the name of an id, and can be cleared', async () => {
  await startInstance({ locations: houses, as: maya })
  const { user } = draw({ id: millYard.id }, true)
  await waitFor(() => expect(field().textContent).toBe('Mill Yard'))
  await user.click(screen.getByRole('button', { name: 'Clear' }))
  expect(field().textContent).toBe('Choose a location')
})

test('says when the locations can’t be had, and is alive again after the next tap', async () => {
  const { network } = await startInstance({ locations: houses, as: maya })
  network.troubles.push({ request: 'GET /api/v3/networks', effect: 'fails' })
  const { reported, user } = draw()
  await screen.findByText(/Failed to get your networks/)
  network.troubles.length = 0
  await user.click(field())
  await user.click(await screen.findByRole('treeitem', { name: 'Mill Yard' }))
  await user.click(screen.getByRole('button', { name: 'Choose location' }))
  await waitFor(() => expect(screen.queryByText(/Failed to get your networks/)).toBeNull())
  expect([field().textContent, reported.at(-1)]).toEqual(['Mill Yard', 'Mill Yard'])
})
