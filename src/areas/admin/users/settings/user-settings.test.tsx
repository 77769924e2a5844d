import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { scim } from '~instance/accounts/scim'
import { singleSignOn } from '~instance/accounts/single-sign-on'
import type { Organisation } from '~instance/core/data'
import { generalConfiguration } from '~instance/people/general-configuration'
import { loginConfiguration } from '~instance/sign-in/login-configuration'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { userGroup } from '~instance/user-groups/user-group'
import '~/kit/dialogs'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'
import { validateRoutePermission } from '~/platform/router/permissions'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, top } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'

const listen = openPort()
const nothing = async () => ({ default: () => null })

beforeAll(() => {
  registerRoutes([...definedRoutes, { name: 'elsewhere', url: '/elsewhere', component: nothing }])
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
afterEach(() => toasts.clear())

async function start(organisation: Organisation = {}) {
  const instance = await startInstance({ locations, people: [jonas, hannah], ...organisation, as: maya })
  await act(async () => void (await router.stateService.go('elsewhere')))
  drawScreens()
  return instance
}
const open = (state: StateName) => act(async () => void (await routerService.navigate(state)))

const click = async (name: string | RegExp, role = 'button') => userEvent.click(await screen.findByRole(role, { name }))
const findButton = (name: string) => screen.findByRole<HTMLButtonElement>('button', { name })

test('only those who look after the whole account settle what holds for everybody', async () => {
  const { data, network, signInAs } = await start()
  const isAllowed = () => validateRoutePermission(router.stateRegistry.get('users.settings.general')!)
  await signInAs(hannah)
  expect(isAllowed()).toBe(false)
  await signInAs(maya)
  expect(isAllowed()).toBe(true)

  network.troubles = [{ request: 'GET /api/v3/users/configuration/general', effect: 'fails' }]
  await open('users.settings')
  // What nobody has read can't be saved either.
  expect(await screen.findByText('These settings didn’t load.')).toBeTruthy()
  expect(screen.queryByRole('switch')).toBeNull()

  network.troubles = []
  await click('Try again')
  await click(/their own home location/, 'switch')
  await click('Save')
  await waitFor(() =>
    expect(generalConfiguration(data)).toEqual({ homeLocationConfig: { canChangeHomeLocation: false } }),
  )
})

test('people sign in by one or two ways, the required ones first', async () => {
  const { data } = await start()
  await open('users.settings.signinsettings')
  await click('Phone number', 'checkbox')
  await click('User name', 'checkbox')
  expect(screen.getByText(/Two are the most/)).toBeTruthy()
  expect(screen.getByRole<HTMLInputElement>('checkbox', { name: 'User name' }).checked).toBe(false)
  expect(screen.getByRole<HTMLInputElement>('checkbox', { name: 'E-mail' }).disabled).toBe(true)

  // What they will find on the sign-in page can be tried.
  const preview = screen.getByRole('textbox', { name: 'E-mail or Phone number' })
  await userEvent.type(preview, '0151 2')
  expect(screen.getByRole('combobox', { name: 'Country' })).toBeTruthy()
  await userEvent.tab()
  expect(await screen.findByText('This isn’t a phone number.')).toBeTruthy()

  await userEvent.clear(screen.getByRole('textbox', { name: /asks for: E-mail/ }))
  await click('Save')
  await waitFor(() =>
    expect(loginConfiguration(data).currentConfigurations.loginOptions).toEqual([
      { type: 'Email', displayName: 'E-mail', isRequired: true },
      { type: 'PhoneNumber', displayName: 'Phone number' },
    ]),
  )
})

test('what another owner has settled meanwhile stays', async () => {
  const { data } = await start()
  await open('users.settings.signinsettings')
  const field = await screen.findByRole('textbox', { name: /asks for: E-mail/ })
  const { currentConfigurations } = loginConfiguration(data)
  const phone = { type: 'PhoneNumber', displayName: 'Phone number' }
  currentConfigurations.loginOptions = [...currentConfigurations.loginOptions, phone]
  await userEvent.clear(field)
  await userEvent.type(field, 'Your address')
  await click('Save')
  await waitFor(() =>
    expect(loginConfiguration(data).currentConfigurations.loginOptions).toMatchObject([
      { type: 'Email', loginPrompt: 'Your address' },
      { type: 'PhoneNumber' },
    ]),
  )
})

test('nobody can save that there is no way to sign in', async () => {
  const { data } = await start()
  Object.assign(loginConfiguration(data), { availableOptions: [{ type: 'Email', displayName: 'E-mail' }] })
  await open('users.settings.signinsettings')
  await click('E-mail', 'checkbox')
  expect((await findButton('Save')).disabled).toBe(true)
})

test('attributes are made and moved among each other, and the built-in ones stay in place', async () => {
  const system = ['firstname', 'department'].map((propertyName) =>
    userAttribute({ propertyName, displayName: propertyName, isBuiltIn: true }),
  )
  const own = ['Languages', 'Shoe size'].map((displayName, index) =>
    userAttribute({ propertyName: `own${index}`, displayName, order: index + 1 }),
  )
  const { data } = await start({ userAttributes: [...system, ...own] })
  await open('users.settings.userprofile')
  const readNames = () =>
    screen.getAllByRole('row').flatMap((row) => /Languages|Shoe size|Badge/.exec(row.textContent) ?? [])
  const placeOf = (name: string) => screen.findByRole('textbox', { name: `Position of ${name}` })
  await placeOf('Languages')
  expect(screen.queryByRole('button', { name: /Move (firstname|department)/ })).toBeNull()
  expect(screen.queryByRole('textbox', { name: 'Position of department' })).toBeNull()

  await userEvent.type(await placeOf('Shoe size'), '1{Enter}')
  await waitFor(() =>
    expect([...toasts].map(({ message }) => message)).toEqual([expect.stringContaining('before system')]),
  )
  await waitFor(() => expect(readNames()).toEqual(['Languages', 'Shoe size']))
  // A colleague has hidden it meanwhile.
  data.userAttributes.change(own[1]!.id, { isVisible: false })
  await userEvent.type(await placeOf('Shoe size'), '3{Enter}')
  await waitFor(() => expect(data.userAttributes.get(own[1]!.id)).toMatchObject({ order: 1, isVisible: false }))
  await waitFor(() => expect(readNames()).toEqual(['Shoe size', 'Languages']))

  await click('Add attribute')
  await userEvent.type(await screen.findByRole('textbox', { name: /Name/ }), 'Badge')
  const key = screen.getByRole('textbox', { name: /Key/ })
  await userEvent.type(key, 'own0')
  await click('Add')
  await waitFor(() => expect([...toasts].at(-1)?.message).toBe('An attribute needs a key of its own.'))
  await userEvent.type(key, '9')
  await click('Add')
  await waitFor(() => expect(readNames()).toEqual(['Shoe size', 'Languages', 'Badge']))
})

test('the provider’s file fills in single sign-on, which can’t be saved without its certificate', async () => {
  const { data } = await start()
  await listen()
  await open('users.settings.accountauthentication')
  await click(/identity provider/, 'radio')
  screen.getByRole('button', { name: /HTTP-Redirect/ })
  expect((await findButton('Save')).disabled).toBe(true)

  const chooser = document.querySelector<HTMLInputElement>('input[type=file]')!
  await userEvent.upload(chooser, new File(['<feed/>'], 'news.xml', { type: 'text/xml' }))
  expect(await screen.findByText('This file doesn’t come from an identity provider.')).toBeTruthy()
  await userEvent.upload(chooser, new File([providerFile], 'idp.xml', { type: 'text/xml' }))
  const certificate = await screen.findByDisplayValue('MIIC4jCCAcqg')
  await userEvent.clear(certificate)
  expect((await findButton('Save')).disabled).toBe(true)
  await userEvent.type(certificate, 'MIIC')

  // Meanwhile a colleague has said how people come in.
  const jitConfiguration = { isEnabled: true, userGroupId: 'potters' }
  Object.assign(singleSignOn(data), { jitConfiguration })
  await click('Save')
  await screen.findByText('Is idp.example the only way in from now on?')
  expect(singleSignOn(data).authentication).not.toBe('Required')
  await click('OK')
  await waitFor(() =>
    expect(singleSignOn(data)).toMatchObject({
      authentication: 'Required',
      bindingType: 'HTTP-POST',
      url: 'https://idp.example/sso?a=1&b=2',
      idpCertificates: [{ idpCertificateValue: 'MIIC' }],
      jitConfiguration,
    }),
  )
  await click('View metadata')
  expect(await screen.findByText(/^<EntityDescriptor/)).toBeTruthy()
  await act(closeDialogs)

  await click(/own sign-in page/, 'radio')
  await click('Save')
  await waitFor(() =>
    expect(singleSignOn(data)).toMatchObject({ authentication: 'Off', jitConfiguration: { isEnabled: false } }),
  )
})

test('people come in one way at a time, and an old page brings back nothing that others have changed', async () => {
  const [newcomers, potters] = ['Newcomers', 'Potters'].map((name) =>
    userGroup({
      name,
      networkId: top.id,
      ...(name === 'Newcomers' && { isDefaultJitUserGroup: true, type: 'System' }),
    }),
  )
  const { data, network } = await start({ userGroups: [newcomers!, potters!] })
  setGlobalConfigData({ scimUrl: '/scim' })
  configurationService.refreshUrls()
  const messages = () => [...toasts].map(({ message }) => message)
  const sso = singleSignOn(data)
  await open('users.settings.userprovisioning')
  await click(/Just in time/, 'radio')
  screen.getByText(/Single sign-on is off/)
  await click('Save')
  await waitFor(() => expect(messages()).toEqual(['Unable to turn on JIT because SSO is not enabled.']))

  // Somebody sets up single sign-on meanwhile.
  Object.assign(sso, { authentication: 'Optional', url: 'https://idp.example' })
  await click('Save')
  await waitFor(() =>
    expect(sso).toMatchObject({
      authentication: 'Optional',
      url: 'https://idp.example',
      jitConfiguration: { isEnabled: true, firstName: 'firstName', userGroupId: newcomers!.id },
    }),
  )

  // Whoever corrects a field here doesn't take back that a colleague has ended it.
  sso.jitConfiguration = { ...sso.jitConfiguration, isEnabled: false }
  await userEvent.type(await screen.findByRole('textbox', { name: /first name/ }), '2')
  await click('Save')
  await waitFor(() => expect(messages().at(-1)).toContain('somebody else has changed how people come in'))
  expect(sso.jitConfiguration).toMatchObject({ isEnabled: false, firstName: 'firstName' })
  await click(/Just in time/, 'radio')
  await click('Save')
  await waitFor(() => expect(sso.jitConfiguration).toMatchObject({ isEnabled: true, firstName: 'firstName2' }))

  // Now both are on, and the second step fails at first.
  Object.assign(scim(data), { isEnabled: true })
  network.troubles = [{ request: 'POST /scim/admin/configuration', effect: 'fails' }]
  await click(/^SCIM/, 'radio')
  expect(screen.queryByDisplayValue(scim(data).token)).toBeNull()
  await click('Save')
  await waitFor(() => expect(messages()).toContain('Failed to set user provisioning to SCIM.'))
  expect(sso.jitConfiguration?.isEnabled).toBe(false)

  network.troubles = []
  await click('Show the token')
  const before = scim(data).token
  expect(await screen.findByDisplayValue(before)).toBeTruthy()
  await click('Generate a new token')
  await click('OK')
  await waitFor(() => expect(scim(data).token).not.toBe(before))
  expect(await screen.findByDisplayValue(scim(data).token)).toBeTruthy()

  // A group that can't be read now isn't gone.
  Object.assign(sso, { jitConfiguration: { isEnabled: true, userGroupId: potters!.id } })
  network.troubles = [{ request: `GET /api/v3/users/usergroups/${potters!.id}`, effect: 'fails' }]
  await open('users.settings.general')
  await open('users.settings.userprovisioning')
  expect(await screen.findByText('These settings didn’t load.')).toBeTruthy()
  expect(screen.queryByRole('radio')).toBeNull()
})

const providerFile = `<md:EntityDescriptor><md:IDPSSODescriptor>
  <ds:X509Certificate>
    MIIC4jCC Acqg
  </ds:X509Certificate>
  <md:SingleSignOnService Binding="urn:oasis:names:tc:SAML:2.0:bindings:HTTP-POST" Location="https://idp.example/sso?a=1&amp;b=2"/>
</md:IDPSSODescriptor></md:EntityDescriptor>`
