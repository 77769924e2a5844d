// @vitest-environment node
import { expect, test } from 'vitest'
import { readProviderMetadata } from '../accounts/provider-metadata'
import { createInstance } from '../instance'
import { location } from '../locations/location'
import { person } from '../people/person'
import { userGroup } from '../user-groups/user-group'
import { providerPerson } from './provider-person'

const origin = 'https://pellandry.example'
const house = location({ name: 'Harbour House' })
const maya = person({ firstName: 'Maya', lastName: 'Okafor', rights: ['#'], homeNetworkId: house.id })
const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist', homeNetworkId: house.id })
const designers = userGroup({ name: 'Designers', networkId: house.id })
/**
 * The organisation starts without Ines and Tomasz. The other two are the provider's own records of
 * Jonas and Maya, with ids of their own, and are matched to people by email.
 */
const ines = providerPerson('Ines', 'Barroso', 'Design')
const tomasz = providerPerson('Tomasz', 'Wilk', 'Canteen')
const knownJonas = providerPerson('Jonas', 'Lindqvist', 'Design')
const knownMaya = providerPerson('Maya', 'Okafor', 'House')

function start() {
  const { fetch, data } = createInstance({
    locations: [house],
    people: [maya, jonas],
    userGroups: [designers],
    providerPeople: [ines, tomasz, knownJonas, knownMaya],
    scim: { isEnabled: true, token: 'first' },
  })
  const get = (address: string) => fetch(new Request(new URL(address, origin)))
  const post = (address: string, form: Record<string, string>) =>
    fetch(new Request(new URL(address, origin), { method: 'POST', body: new URLSearchParams(form) }))
  return { data, get, post }
}

/** With what the provider's own file says. */
async function startWithProvider(authentication: 'Optional' | 'Required') {
  // The settings come from the metadata file, as they would for an owner who uploads it, so
  // writing and reading that file are tested along the way.
  const instance = start()
  const file = await (await instance.get('/demo/identity-provider/metadata.xml')).text()
  const { url = '', bindingType = '', signingCertificate = '' } = readProviderMetadata(file)
  const jitConfiguration = {
    isEnabled: true,
    attributeName: 'department',
    attributeValue: 'Design',
    userGroupId: designers.id,
  }
  const idpCertificates = [{ idpCertificateValue: signingCertificate }]
  const singleSignOn = { authentication, url, bindingType, idpCertificates, jitConfiguration }
  // The settings hold this very object, and it is returned too. A test can therefore change it
  // later, and the instance sees the change.
  Object.assign(instance.data.settings, { singleSignOn })
  // Takes both steps that a browser would: it chooses a person at the provider, then follows the
  // redirect to the login page. The relay state reads /console/#!/browse once decoded.
  const comeFromProvider = async ({ id }: { id: string }) => {
    const answer = await instance.post(`${url}?RelayState=%2Fconsole%2F%23!%2Fbrowse`, { person: id })
    return instance.get(answer.headers.get('Location') ?? '')
  }
  return { ...instance, singleSignOn, comeFromProvider }
}

test('the provider signs in whom the organisation knows, and newcomers by its rules', async () => {
  const { data, singleSignOn, comeFromProvider } = await startWithProvider('Optional')
  const answer = await comeFromProvider(knownJonas)
  expect(answer.headers.get('Location')).toMatch(/^https:\/\/pellandry.example\/console\/\?coretoken=.*#!\/browse$/)
  // Jonas was found by his email, so there are still only the two people from the start.
  expect(data.people.all()).toHaveLength(2)

  expect((await comeFromProvider(ines)).status).toBe(303)
  // Her department is “Design”, so the rule lets her in and puts her in the designers' group. Her
  // home is that group's location.
  expect(data.people.all().at(-1)).toMatchObject({
    displayName: 'Ines Barroso',
    homeNetworkId: house.id,
    groupIds: [designers.id],
    rights: [],
  })
  expect(await (await comeFromProvider(tomasz)).text()).toContain('Only people whose “department” is “Design”')

  data.people.change(jonas.id, { status: 'suspended' })
  expect(await (await comeFromProvider(knownJonas)).text()).toContain('Jonas Lindqvist is suspended')
  // The certificate is compared before anybody is looked up, so even Ines, who is active by now,
  // is turned away.
  singleSignOn.idpCertificates = [{ idpCertificateValue: 'another' }]
  expect(await (await comeFromProvider(ines)).text()).toContain('another certificate')
})

test('once the provider is required there is no other way in, until somebody switches it off behind the scenes', async () => {
  const { data, get, post, comeFromProvider } = await startWithProvider('Required')
  const page = await (await get('/app/login.aspx')).text()
  expect(page).toContain('/demo/identity-provider/sign-in')
  expect(page).not.toContain('name="person"')
  // Here 200 means that the sign-in page came back instead of the redirect, so nobody was signed
  // in.
  expect((await post('/app/login.aspx', { person: jonas.id })).status).toBe(200)
  expect((await post('/app/login.aspx', { username: jonas.email })).status).toBe(200)

  // Ines has the same email here as at the provider, which is how her invitation is found later.
  const invited = { email: ines.email, status: 'pending' as const, invitationCode: 'link' }
  const { id } = data.people.add(person({ firstName: '', lastName: '', ...invited }))
  const link = '/app/join.aspx?code=link'
  const answers = [await get(link), await post(link, { firstName: 'Ines' })]
  expect(answers.map(({ headers }) => headers.get('Location'))).toEqual(['/app/login.aspx', '/app/login.aspx'])
  expect(data.people.get(id).status).toBe('pending')
  // The provider's word takes the place of the invitation link: the pending person becomes active
  // under the same id, and no second one is added.
  await comeFromProvider(ines)
  expect(data.people.get(id).status).toBe('active')

  // This switches the requirement off, and the attempts that got 200 above now get 303. The email
  // in capitals shows that case doesn't matter.
  await post('/demo/single-sign-on', {})
  expect((await post('/app/login.aspx', { person: jonas.id })).status).toBe(303)
  expect((await post('/app/login.aspx', { username: jonas.email.toUpperCase() })).status).toBe(303)
  expect(await (await post('/app/login.aspx', { username: 'nobody' })).text()).toContain('Nobody here is called that')
})

test('by SCIM the provider adds and suspends people, as long as its token is good', async () => {
  const { data, post } = start()
  const change = async (form: Record<string, string>) => (await post('/demo/identity-provider/people', form)).text()
  await post('/demo/identity-provider/access', { address: `${origin}/scim/v2`, token: 'first' })
  // Nobody has her address yet, so provision creates her. The suspension below finds her and
  // changes the same record.
  expect(await change({ add: ines.id })).toContain('is active now')
  expect(data.people.all().at(-1)).toMatchObject({ displayName: 'Ines Barroso', status: 'active' })
  await change({ suspend: ines.id })
  expect(data.people.all().at(-1)).toMatchObject({ status: 'suspended' })
  // Maya was given the right “#”, and withOwnerKept stands around the change, so she stays active.
  await change({ suspend: knownMaya.id })
  expect(data.people.get(maya.id).status).toBe('active')

  // The organisation now wants another token while the provider still sends “first”. The search
  // for Tomasz is already refused, so the count stays at Maya, Jonas and Ines.
  Object.assign(data.settings, { scim: { isEnabled: true, token: 'second' } })
  expect(await change({ add: tomasz.id })).toContain('This token is no longer good')
  expect(data.people.all()).toHaveLength(3)
})
