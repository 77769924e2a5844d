import { act, screen, waitFor, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { leaveTopLayer } from '~/platform/layers'
import { isLoggedIn } from '~/platform/session/login-details'
import { tokenExchange } from '~/platform/session/token-exchange'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { toasts } from '~/platform/toasts'
import { inBirch, invited, openPane, skipGetStarted } from '~/testing/calendar-pane'

const button = (name: string | RegExp) => screen.findByRole('button', { name })
const meetingOnShow = () => screen.findByRole('region', { name: 'Your meeting' })

// The first one: what has arrived once stays known.
test('without the settings nobody can say what may be booked, until the next try', async () => {
  const request = 'GET /api/v3/reservation/configurations'
  const { network, user } = await openPane({
    prepare: ({ network }) => network.troubles.push({ request, effect: 'fails' }),
  })
  await screen.findByText(/can’t look for places/)
  network.troubles.length = 0
  await user.click(await button('Try again'))
  expect(await meetingOnShow()).toBeTruthy()
})

test('a meeting that the calendar doesn’t tell is read by the next try', async () => {
  const { calendar, user } = await openPane({ refuses: 'GetCurrentEvent' })
  await screen.findByText(/doesn’t tell us about this meeting/)
  calendar.refusing.clear()
  await user.click(await button('Try again'))
  expect(await meetingOnShow()).toBeTruthy()
})

test('the pane says when and where the meeting is, and how many come', async () => {
  await openPane({ meeting: { resources: [inBirch] } })
  const meeting = await meetingOnShow()
  await waitFor(() => expect(within(meeting).getByRole('button').textContent).toContain('BirchFree then'))
  expect(await button('2 in person')).toBeTruthy()
})

test('whatever the calendar reports, view and focus stay; people go back the way they came', async () => {
  const { calendar, user } = await openPane()
  await user.click(await button('2 in person'))
  const people = await screen.findByRole('region', { name: 'Who’s coming' })
  const letter = await button(/Change how Maya/)
  letter.focus()
  calendar.meeting.resources = [inBirch]
  calendar.report('OnResourcesChanged', [inBirch])
  calendar.report('OnAttendeesChanged', [...invited, { name: 'Elif Sarı', email: 'elif@kiln.example' }])
  await button('3 in person')
  await waitFor(async () => expect((await meetingOnShow()).textContent).toContain('Birch'))
  expect(people.checkVisibility?.() ?? people.isConnected).toBe(true)
  expect(document.activeElement).toBe(letter)

  act(() => void leaveTopLayer('back'))
  expect(screen.queryByRole('region', { name: 'Who’s coming' })).toBeNull()
  expect(leaveTopLayer('back')).toBe(false)
})

test('a room that couldn’t be looked up is shown once it could', async () => {
  const request = 'providers/resources'
  const { network, user } = await openPane({
    meeting: { resources: [inBirch] },
    prepare: ({ network }) => network.troubles.push({ request, effect: 'fails' }),
  })
  await screen.findByText(/can’t look up the meeting’s room/)
  network.troubles.length = 0
  await user.click(await button('Try again'))
  expect(await button('Take Birch out')).toBeTruthy()
})

test('what the pane is for is said until people have seen enough of it', async () => {
  const { user } = await openPane({ prepare: () => userPreferencesService.setPreference(skipGetStarted, undefined) })
  await user.click(await button('Get started'))
  expect(userPreferencesService.getPreference(skipGetStarted)).toBe(true)
  await user.click(await button('To the beginning'))
  expect(screen.queryByRole('button', { name: 'Get started' })).toBeNull()

  userPreferencesService.setPreference(skipGetStarted, false)
  await user.click(await button('To the beginning'))
  expect((await screen.findByRole<HTMLInputElement>('switch')).checked).toBe(false)
})

test.each<[string, Parameters<typeof openPane>[0], RegExp]>([
  ['nothing can be booked', { kinds: {} }, /nothing to book/],
  [
    'the page around it isn’t listed',
    { prepare: () => sessionStorage.setItem('containerOrigin', 'https://elsewhere.example') },
    /isn’t connected/,
  ],
])('the pane says what is in its way: %s', async (_, setting, words) => {
  await openPane(setting)
  await screen.findByText(words)
  expect(screen.queryByRole('button', { name: /in person/ })).toBeNull()
})

// The last one: the page stays signed out.
test('signing out asks; when it fails people are still signed in, and afterwards the pane says so', async () => {
  const { calendar, network, user } = await openPane()
  const { sessionToken } = await tokenExchange.requestTokenByAuthorizationCode('book-a-room')
  integrationDetails.write({ ...integrationDetails.read(), sessionToken })
  const signOut = async () => {
    await user.click(await button(/your account/))
    await user.click(await button('Sign out'))
    const question = await screen.findByRole('dialog', { name: 'Sign out here?' })
    await user.click(within(question).getByRole('button', { name: 'Sign out' }))
  }
  network.troubles.push({ request: 'integrations/unlink', effect: 'fails' })
  await signOut()
  await waitFor(() => expect(toasts.at(-1)?.message).toContain('still signed in'))
  expect([isLoggedIn(), calendar.heard('Unlink')]).toEqual([true, []])

  network.troubles.length = 0
  await signOut()
  await screen.findByText('You have been signed out')
  expect([isLoggedIn(), calendar.heard('Unlink').length]).toEqual([false, 1])
})
