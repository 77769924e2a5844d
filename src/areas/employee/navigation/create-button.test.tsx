import { fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { community } from '~instance/feeds/feed'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import CreateButton from './create-button'

test('everybody is offered what they may create, and nothing while that isn’t known', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const kitchen = community({ name: 'Kitchen', memberIds: [jonas.id] })
  const { network, signInAs } = await startInstance({ feeds: [kitchen], people: [maya], as: jonas })
  network.troubles.push({ request: 'postablefeeds', effect: 'is done, but its answer is lost' })
  const { unmount } = drawWithTexts(<CreateButton />)
  await vi.waitFor(() => expect(log).toHaveBeenCalledWith('Error getting the permissions'))
  expect(screen.queryByRole('button')).toBeNull()
  network.troubles = []
  window.dispatchEvent(new Event('online'))
  await screen.findByRole('button', { name: 'Create' })
  unmount()

  const listOffers = async () => {
    const { unmount } = drawWithTexts(<CreateButton />)
    fireEvent.click(await screen.findByRole('button', { name: 'Create' }))
    const names = (await screen.findAllByRole('menuitem')).map(({ textContent }) => textContent)
    unmount()
    return names
  }
  expect(await listOffers()).toEqual(['Post', 'Page', 'Story'])
  await signInAs(maya)
  expect(await listOffers()).toEqual(['Post', 'Page', 'Story', 'Space'])
})
