import { screen, waitFor, within } from '@testing-library/react'
import type { UserEvent } from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { toasts } from '~/platform/toasts'
import { inBirch, invited, openPane } from '~/testing/calendar-pane'

const elif = { name: 'Elif Sarı', email: 'elif@kiln.example' }

const showPeople = async (user: UserEvent) => user.click(await screen.findByRole('button', { name: /\d in person/ }))
const rowOf = async (name: string) => {
  const list = await screen.findByRole('list', { name: 'Who’s coming' })
  return within(list)
    .findByText(name)
    .then((words) => words.closest('li') as HTMLElement)
}
async function choose(user: UserEvent, name: string, entry: string) {
  await user.click(within(await rowOf(name)).getByRole('button'))
  await user.click(await screen.findByRole('menuitemradio', { name: entry }))
}

test('more people than seats are told, and who joins online needs none', async () => {
  const { user } = await openPane({ meeting: { resources: [inBirch], attendees: [...invited, elif] } })
  await showPeople(user)
  await screen.findByText('1 more than Birch seats')
  await choose(user, 'Maya Okafor', 'Online')
  await screen.findByRole('button', { name: /2 in person.*1 online/ })
  expect(screen.queryByText(/more than Birch/)).toBeNull()
})

test('what can’t be stored is told beside the people, and stored by the next try', async () => {
  const { calendar, user } = await openPane({ refuses: 'GetCommonId' })
  await showPeople(user)
  await waitFor(async () => expect((await rowOf('Maya Okafor')).textContent).toContain('In person'))
  await choose(user, 'Maya Okafor', 'Online')
  await screen.findByText(/isn’t saved yet/)
  expect((await rowOf('Maya Okafor')).textContent).toContain('Online')
  calendar.refusing.clear()
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await waitFor(() => expect(screen.queryByText(/isn’t saved yet/)).toBeNull())
  expect((await rowOf('Maya Okafor')).textContent).toContain('Online')
})

test('somebody is invited to a building as a visitor, with the name that the calendar has', async () => {
  const { data, network, user } = await openPane({ meeting: { attendees: [...invited, elif] } })
  await user.type(await screen.findByRole('searchbox'), 'Harbour')
  await user.click(await screen.findByRole('button', { name: /^Harbour House/ }))
  await user.click(await screen.findByRole('button', { name: 'Add Harbour House' }))
  await choose(user, elif.email, 'Invite as a visitor')
  expect((await screen.findByRole<HTMLInputElement>('textbox', { name: /First name/ })).value).toBe('Elif')

  // What was typed isn't lost by a failure, nor without a question.
  network.troubles.push({ request: 'POST /api/v3/visitors', effect: 'fails' })
  await user.click(await screen.findByRole('button', { name: 'Invite' }))
  await vi.waitFor(() => expect(toasts.at(-1)?.message).toContain('couldn’t be entered'))
  await user.click(await screen.findByRole('button', { name: 'Cancel' }))
  await user.click(await screen.findByRole('button', { name: 'Keep editing' }))

  network.troubles.length = 0
  await user.click(await screen.findByRole('button', { name: 'Invite' }))
  await waitFor(async () => expect((await rowOf('Elif Sarı')).textContent).toContain('As a visitor'))
  expect(data.visitors.all()).toMatchObject([{ firstName: 'Elif', lastName: 'Sarı', email: elif.email }])
})

test('nobody is a visitor to a room, and whoever has called the meeting can’t be removed', async () => {
  const { user } = await openPane({ meeting: { resources: [inBirch], attendees: [...invited, elif] } })
  await showPeople(user)
  await user.click(within(await rowOf(elif.email)).getByRole('button'))
  const entries = async () =>
    [...(await screen.findByRole('menu')).querySelectorAll('[role^=menuitem]')].map(({ textContent }) => textContent)
  expect(await entries()).toEqual(['In person', 'Online', 'Change details', 'Remove'])
  await user.keyboard('{Escape}')
  await user.click(within(await rowOf('Jonas Lindqvist')).getByRole('button'))
  expect(await entries()).toEqual(['In person', 'Online', 'Change details'])
})
