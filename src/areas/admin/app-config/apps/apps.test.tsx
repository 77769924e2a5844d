/*
 * Tests the admin page for apps from three sides. The address reader is called on its own, the
 * page is driven through the router, the dialog and the search box, and the form object is used
 * without a screen. Each asynchronous test starts its own instance with the places, people and
 * apps it needs, acts as the person given in `as`, and then compares what the instance has stored
 * in `data`. Screen tests navigate first and draw afterwards, then wait for the list before they
 * click.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { appLink, appLinkCategory } from '~instance/app-links/app-link'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { createAppForm } from './app-form'
import { readPageAddress } from './page-address'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)

/**
 * Builds the rules that limit an app to one place: a single rule with a single criterion on the
 * network id. The tests use it both to seed apps and to state what a saved app should hold.
 */
const forPlace = (value: string) => [{ criterias: [{ targetType: 'NetworkId' as const, operator: 'Equals', value }] }]
const lunch = appLink({ name: 'Lunch & more' })
/**
 * Keys is limited to Mill Yard, while Lunch & more has no rules and so stands for an app that
 * everybody sees.
 */
const keys = appLink({ name: 'Keys', rules: forPlace(millYard.id) })

// The second case comes back in lower case and with a slash because the address passes through URL
// parsing. The third is a proper URL, but its host has neither a dot nor a colon, so it yields
// undefined.
test.each([
  ['lunch.example/menu', 'https://lunch.example/menu'],
  ['HTTPS://Lunch.example', 'https://lunch.example/'],
  ['https://lunch', undefined],
  ['javascript:alert(1)//lunch.example', undefined],
  ['ftp://lunch.example', undefined],
])('the address %s leads to %s', (typed, address) => {
  expect(readPageAddress(typed)).toBe(address)
})

test('an owner who works elsewhere makes an app for everybody, and an administrator only for her own people', async () => {
  // Her home is Mill Yard, yet the new app is expected to carry the rule for `top`. That shows the
  // default audience doesn't follow where she works.
  const owner = { ...maya, homeNetworkId: millYard.id }
  const { data, signInAs } = await startInstance({
    locations,
    people: [owner, hannah],
    appLinks: [lunch, keys],
    as: owner,
  })
  await act(() => routerService.navigate('appconfig.apps'))
  drawScreens()
  await screen.findByText('Lunch & more')
  await userEvent.click(screen.getByRole('button', { name: 'Add app' }))
  const dialog = within(await screen.findByRole('dialog'))
  expect(await dialog.findByRole('radio', { name: 'Everybody at Pellandry', checked: true })).toBeTruthy()
  await userEvent.type(dialog.getByRole('textbox', { name: /Address/ }), 'payslips.example')
  await userEvent.type(dialog.getByRole('textbox', { name: /^Name/ }), 'Payslips')
  await userEvent.click(dialog.getByRole('button', { name: 'Add' }))
  await screen.findByText('Payslips')
  const made = data.appLinks.all().find(({ name }) => name === 'Payslips')
  expect(made).toMatchObject({ url: 'https://payslips.example/', isEnabled: true, rules: forPlace(top.id) })

  await signInAs(hannah)
  // The letter “e” occurs in the names Keys and Lunch & more but not in Payslips, so two rows are
  // expected.
  await act(() => routerService.navigate('appconfig.apps', { search: 'e' }))
  await waitFor(() => {
    // Turns each row into its text and whether it holds something that opens a menu. Hannah gets
    // one for Keys, which belongs to Mill Yard, but not for Lunch, which is for everybody.
    const rows = screen
      .getAllByRole('row')
      .map((row) => [row.textContent, row.querySelector('[aria-haspopup]') !== null])
    expect(rows).toEqual([
      [expect.stringContaining('Keys'), true],
      [expect.stringContaining('Lunch'), false],
    ])
  })
  // This call goes round the dialog, so the refusal can't come merely from a choice that the form
  // doesn't offer.
  await expect(appLinksApiService.createAppLink({ name: 'Mine', rules: forPlace(top.id) })).rejects.toThrow()
})

test('who administers two places sees the apps of both, and makes one for either', async () => {
  // One right for each place, put in the stead of Hannah's own, so that she administers two places
  // with neither above the other.
  const rights = [harbourHouse, millYard].map(({ id }) => `networks.${id}.#`)
  pretendDesk()
  const boats = appLink({ name: 'Boats', rules: forPlace(harbourHouse.id) })
  const { data } = await startInstance({ locations, appLinks: [boats, keys], as: { ...hannah, rights } })
  await act(() => routerService.navigate('appconfig.apps', { search: '' }))
  drawScreens()
  await screen.findByText('Boats')
  screen.getByText('Keys')
  await userEvent.click(screen.getByRole('button', { name: 'Add app' }))
  const dialog = within(await screen.findByRole('dialog'))
  // With two places the preset audience names both of them. Choosing Only some further down
  // narrows the app to Mill Yard, and the stored rules must then name that place alone.
  await dialog.findByRole('radio', { name: 'Everybody at Harbour House and Mill Yard', checked: true })
  await userEvent.type(dialog.getByRole('textbox', { name: /Address/ }), 'looms.example')
  await userEvent.type(dialog.getByRole('textbox', { name: /^Name/ }), 'Looms')
  await userEvent.click(dialog.getByRole('radio', { name: 'Only some' }))
  await userEvent.type(dialog.getByRole('combobox', { name: 'Who sees it' }), 'mill')
  await userEvent.click(await screen.findByRole('option', { name: /Mill Yard/ }))
  await userEvent.click(dialog.getByRole('button', { name: 'Add' }))
  await screen.findByText('Looms')
  expect(data.appLinks.all().find(({ name }) => name === 'Looms')?.rules).toEqual(forPlace(millYard.id))
  // Undoes the call at the start of this test, as nothing else in this file does.
  pretendDesk(false)
})

test('among a thousand apps, typing finds the last one', async () => {
  // Names count from 1, so index 0 becomes App 1 and index 999 becomes App 1000.
  const appLinks = Array.from({ length: 1000 }, (_, index) => appLink({ name: `App ${index + 1}` }))
  await startInstance({ locations, appLinks, as: maya })
  await act(() => routerService.navigate('appconfig.apps', { search: '' }))
  drawScreens()
  await screen.findByText('App 1')
  // The list has loaded by now, yet App 999 isn't drawn. Finding it afterwards is therefore owed
  // to the search and not to the first page. Text queries match whole strings, so App 1 isn't
  // confused with App 10.
  expect(screen.queryByText('App 999')).toBeNull()
  await userEvent.type(screen.getByRole('searchbox'), 'App 999{Enter}')
  expect(await screen.findByText('App 999')).toBeTruthy()
})

test('only what was changed is sent, and what names nobody stays for everybody', async () => {
  // Makes each feature count as supported, which the variations need in order to be sent. It holds
  // until `mockRestore` below.
  const languages = vi.spyOn(featureService, 'isFeatureSupported').mockReturnValue(true)
  const { data } = await startInstance({ locations, appLinks: [lunch], appLinkCategories: [], as: maya })
  const form = createAppForm(await appLinksApiService.getAppLink(lunch.id), [top])
  // Loading an app and filling in the form's defaults must not count as a change.
  expect(form.isChanged).toBe(false)
  form.model.variations = [{ languageKey: 'de', name: 'Essen' }]
  // The category has a name but no id, and the instance starts with none. Saving has to create it
  // and then store its id on the app.
  form.model.category = { name: 'Food' }
  await form.save()
  const { rules, variations, categoryId } = data.appLinks.get(lunch.id)
  // The rules are still undefined although the form was given `top` as its place. The German entry
  // is looked for at index 1, since another entry comes before it.
  expect([rules, variations?.[1]]).toEqual([undefined, { languageKey: 'de', name: 'Essen' }])
  expect(data.appLinkCategories.get(categoryId ?? '').name).toBe('Food')

  // A server that knows no other languages isn't told of any.
  languages.mockRestore()
  const other = createAppForm(null, [top])
  Object.assign(other.model, { name: 'Dinner', url: 'https://dinner.example/' })
  const { id } = await other.save()
  // Checks that the key itself is absent; a key holding undefined would fail here.
  expect(data.appLinks.get(id)).not.toHaveProperty('variations')
})

test('another site brings its name, but not one that can’t be read, and a page may refuse to be framed', async () => {
  const category = appLinkCategory({ name: 'Food' })
  await startInstance({ locations, appLinks: [lunch], appLinkCategories: [category], as: maya })
  const form = createAppForm(null, [top])
  // Sets the address, waits until the form has dealt with it, and answers the name that the form
  // then has.
  const type = async (url: string) => {
    form.model.url = url
    await form.leaveAddress()
    return form.model.name
  }
  // Starts with Inline so that the switch to NewTab, once a page refuses frames, can be seen.
  form.model.openLinkIn = 'Inline'
  expect(await type('ferry.example/demo/outside-service/pages/ferry')).toBe('Ferry timetable')
  form.model.name = 'Boats'
  expect(form.refusesFrames).toBe(false)
  expect(await type('nowhere.example')).toBe('Boats')
  // This page is on the same host as the last address that could be read, so the name given by
  // hand stays. Only the refusal to be framed is new. The bank on its own host, two lines on, does
  // bring its name.
  expect(await type('ferry.example/demo/outside-service/pages/bank')).toBe('Boats')
  expect([form.refusesFrames, form.model.openLinkIn]).toEqual([true, 'NewTab'])
  expect(await type('bank.example/demo/outside-service/pages/bank')).toBe('Potters’ bank')

  form.model.url = 'ferry.example/demo/outside-service/pages/ferry'
  // Not awaited yet, so that the name can change while the page is still being read. The typed
  // name must win, while the description, which nobody touched, is still filled in.
  const reading = form.leaveAddress()
  form.model.name = 'Typed meanwhile'
  await reading
  expect([form.model.name, form.model.description]).toEqual(['Typed meanwhile', expect.stringMatching(/\w/)])
})
