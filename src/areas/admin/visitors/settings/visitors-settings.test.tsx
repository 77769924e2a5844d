import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { watchlistClient } from '~/data/visitors/watchlist-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { __env } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isForbidden } from '~/platform/requests/request-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { createQuestionOnce, editQuestion, saveQuestion } from './questions/edited-question'
import '~/kit/dialogs'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)
beforeEach(() => {
  toasts.clear()
  pretendDesk()
  __env.platformVersion = '99.0.0'
})

const [guest, contractor] = ['Guest', 'Contractor'].map((label, index) => ({
  ...newRecord(),
  key: label.toLowerCase(),
  label,
  isDisabled: false,
  order: index + 1,
})) as [Choice, Choice]
type Choice = ReturnType<typeof newRecord> & { key: string; label: string; isDisabled: boolean; order: number }

async function open(state: StateName, visitors = {}, visitorTypes = [guest, contractor]) {
  const instance = await startInstance({
    as: maya,
    people: [maya, jonas, hannah],
    locations,
    accounts: [{ ...ownAccount, visitors, features: { [PlatformEnums.Features.VisitorsWatchlist.name]: true } }],
    visitorTypes,
  })
  await featureService.refreshFeatures()
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate(state))
  drawScreens()
  const settle = (changed: object) => instance.data.accounts.change(ownAccount.id, { visitors: changed })
  return { ...instance, settle, read: () => instance.data.accounts.get(ownAccount.id).visitors }
}
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))
const choose = async (row: RegExp, entry: string) => {
  await userEvent.click(within(await screen.findByRole('row', { name: row })).getByRole('button', { name: /More|Act/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: entry }))
}
const sayings = () => toasts.map(({ message }) => message)

test('one owner changes how long visitors are kept, another how long invitations: both stand', async () => {
  const visitors = { type: 'Visitor', action: 'Obfuscate', days: 90 }
  const invitations = { type: 'Invitation', action: 'Delete', days: 10 }
  const { settle, read } = await open('visitors.settings.general', { retentionPolicies: [visitors] })
  const days = await screen.findByRole('textbox', { name: 'After how many days' })
  settle({ retentionPolicies: [visitors, invitations], isHostPrivacyEnabled: true })
  await userEvent.clear(days)
  await userEvent.type(days, '60')
  await userEvent.tab()
  // Sooner is stricter, and what is gone can't be had back.
  await press('Save')
  await screen.findByText(/permanently erase or mask all visitor records/)
  expect(read()).toMatchObject({ retentionPolicies: [{ days: 90 }, invitations] })
  await press('Continue')
  await waitFor(() =>
    expect(read()).toMatchObject({
      retentionPolicies: [{ ...visitors, days: 60 }, invitations],
      isHostPrivacyEnabled: true,
    }),
  )
})

test('settings that can’t be read have no form, and what another owner has changed of the e-mails stays', async () => {
  const { network, settle, read } = await open('dashboard')
  network.troubles = [{ request: 'GET /api/v3/visitors/configurations/me', effect: 'fails' }]
  await act(() => routerService.navigate('visitors.settings.notifications'))
  const again = await screen.findByRole('button', { name: 'Try again' })
  expect(screen.queryByRole('switch')).toBeNull()
  network.troubles = []
  await userEvent.click(again)

  await userEvent.type(await screen.findByRole('textbox', { name: 'Name of the sender' }), 'Harbour House')
  const accentColor = '#336699'
  settle({ notification: { isPushNotificationEnabled: false, emailConfiguration: { accentColor } } })
  await press('Save')
  await waitFor(() =>
    expect(read()?.notification).toMatchObject({
      isPushNotificationEnabled: false,
      emailConfiguration: { accentColor, senderName: 'Harbour House' },
    }),
  )
})

test('a new question for contractors is for them alone, is asked once, and keeps its kind', async () => {
  const { data, network } = await open('visitors.settings.preregistration')
  await press('Add question')
  await userEvent.type(await screen.findByRole('textbox', { name: /What do you ask/ }), 'Which tools do you bring?')
  await userEvent.click(screen.getByRole('button', { name: /For which visitors/ }))
  await userEvent.click(await screen.findByRole('option', { name: 'Contractor' }))
  await userEvent.keyboard('{Escape}')
  // The server saves it, and nobody hears of it.
  network.troubles = [
    { request: 'POST /api/v3/visitors/configurations/me/visitorfields', effect: 'is done, but its answer is lost' },
  ]
  await press('Add')
  await screen.findByRole('row', { name: /Which tools/ })
  expect(data.visitorFields.all()).toHaveLength(1)
  const askedOf = async (visitortype: string) => {
    const criteria = criteriaHelper.withFilters({}, { visitortype })
    const { visitorFields } = await visitorSettingsClient.getConfiguration(criteria)
    return visitorFields.some(({ displayName }) => displayName === 'Which tools do you bring?')
  }
  expect([await askedOf('guest'), await askedOf('contractor')]).toEqual([false, true])

  await userEvent.click(screen.getByText('Which tools do you bring?'))
  expect(await screen.findByRole('button', { name: /Kind of answer/ })).toHaveProperty('disabled', true)
  await userEvent.keyboard('{Escape}')
  await choose(/Photo/, 'Make required')
  await waitFor(() => expect(data.accounts.get(ownAccount.id).visitors?.isVisitorPhotoRequired).toBe(true))
  await waitFor(() => expect(sayings()).toContain('Your changes are saved.'))
})

test('of two owners who change the same question, neither undoes the other’s choices', async () => {
  const { data } = await open('dashboard')
  const create = createQuestionOnce()
  await create({ ...editQuestion({ type: 'Dropdown' }), displayName: 'Lunch?', choices: [{ value: 'Soup' }] })
  const [question] = (await visitorSettingsClient.getConfiguration()).visitorFields.slice(-1)
  const edited = editQuestion(question)
  await saveQuestion(question!, { ...edited, choices: [{ value: 'Soup' }, { value: 'Salad' }] })
  await saveQuestion(question!, {
    ...edited,
    choices: [{ value: 'Bread' }, { value: 'Soup' }],
    visitorTypes: ['guest'],
  })
  const [{ options, visitorTypes } = {}] = data.visitorFields.all()
  expect([options?.items?.map(({ value }) => value), visitorTypes]).toEqual([['Bread', 'Soup', 'Salad'], ['guest']])
})

test('a short answer has to fit the pattern that the question brings', async () => {
  const { data } = await open('visitors.settings.preregistration')
  await press('Add question')
  await userEvent.type(await screen.findByRole('textbox', { name: /What do you ask/ }), 'Your number plate?')
  await userEvent.type(screen.getByRole('textbox', { name: 'Placeholder' }), 'AB 123')
  const pattern = screen.getByRole('textbox', { name: 'Pattern' })
  await userEvent.type(pattern, '(A')
  expect(screen.getByRole('button', { name: 'Add' })).toHaveProperty('disabled', true)
  await userEvent.clear(pattern)
  await userEvent.type(pattern, '^A')
  await press('Add')
  await screen.findByRole('row', { name: /number plate/ })
  expect(data.visitorFields.all()[0]?.options).toMatchObject({ placeholder: 'AB 123', regex: '^A' })
})

test('the last type that is offered can neither be switched off nor deleted', async () => {
  const { data, network } = await open('visitors.settings.typepurpose')
  await choose(/Contractor/, 'Disable')
  await press('Disable')
  await waitFor(() => expect(data.visitorTypes.get(contractor.id).isDisabled).toBe(true))
  await screen.findByText('Disabled')
  await choose(/Guest/, 'Disable')
  await choose(/Guest/, 'Delete')
  const warning = 'You must have at least one visitor type enabled.'
  expect(sayings().filter((message) => message === warning)).toHaveLength(2)
  expect(data.visitorTypes.all().map(({ isDisabled }) => isDisabled)).toEqual([false, true])

  network.troubles = [{ request: 'DELETE /api/v3/visitors', effect: 'is done, but its answer is lost' }]
  await choose(/Contractor/, 'Delete')
  await press('Delete')
  await waitFor(() => expect(sayings().at(-1)).toBe('Your changes are saved.'))
  expect(data.visitorTypes.all()).toHaveLength(1)
})

test('who is on the watchlist is found by what is known of them', async () => {
  const { data } = await open('visitors.settings.watchlist')
  await press('Add person')
  await userEvent.type(await screen.findByRole('textbox', { name: 'Phone' }), '+44 20 7946 0000')
  await press('Add')
  await choose(/7946/, 'Delete')
  await press('Delete')
  await waitFor(() => expect(data.watchedPeople.all()).toEqual([]))
})

test('a location’s administrator finds no settings, also by address, and the server refuses every change', async () => {
  const { signInAs } = await open('dashboard')
  await act(() => signInAs(hannah))
  await act(() => routerService.navigate('visitors.settings.watchlist'))
  expect(router.globals.current.name).toBe('visitors.visitors')
  const refusals = await Promise.allSettled([
    visitorSettingsClient.patchConfiguration({ isHostPrivacyEnabled: true }),
    visitorSettingsClient.createVisitorField({ displayName: 'Mine' }),
    visitorSettingsClient.createVisitorType({ label: 'Mine' }),
    watchlistClient.createEntry({ firstName: 'Mine' }),
  ])
  expect(refusals.map((one) => one.status === 'rejected' && isForbidden(one.reason))).toEqual([true, true, true, true])
})
