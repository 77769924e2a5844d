import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, expect, test, vi } from 'vitest'
import { post } from '~instance/posts/post'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import './dialogs'
import './routes'

const component = async () => ({ default: () => null })
beforeAll(() =>
  registerRoutes([
    { name: 'browse', url: '/browse' },
    { name: 'browse.home', url: '/home', component },
    { name: 'browsePageEdit', url: '/write/page/{id}', component },
    ...definedRoutes.filter(({ name }) => name.startsWith('browse.')),
  ]),
)

async function openProfile(id: string, sections: string[]) {
  await startInstance({
    as: jonas,
    people: [maya],
    locations,
    sectionMenu: { settings: sections.map((key) => ({ key, name: key })) },
  })
  sectionMenuHelper.clearCache()
  await routerService.navigate('browse.userprofile', { id })
  drawScreens()
}

test.each([
  [jonas, ['Home']],
  [maya, ['Home', 'People']],
])('people see their own page, and those of others with the section for people', async (person, sections) => {
  await openProfile(person.id, sections)
  await screen.findByRole('heading', { name: person.displayName, level: 1 })
  // Where they work leads to those who work there.
  await screen.findByText('Harbour House')
  const countLinks = () => screen.queryAllByRole('link', { name: /Harbour House/ }).length
  await vi.waitFor(() => expect(countLinks()).toBe(sections.includes('People') ? 1 : 0))
})

test('people find the pages again that they have begun to write, and get rid of them', async () => {
  const { data } = await startInstance({
    as: jonas,
    posts: [
      post({ title: 'How to glaze', postType: 'Page', status: 'Draft', authorIds: [jonas.id] }),
      post({ title: '', postType: 'Page', status: 'Draft', authorIds: [jonas.id] }),
      post({ title: 'Out already', authorIds: [jonas.id] }),
    ],
  })
  await routerService.navigate('browse.userprofile', { id: jonas.id })
  drawScreens()
  const draft = await screen.findByRole('link', { name: 'How to glaze' })
  expect(draft.getAttribute('href')).toContain('/write/page/')
  expect(screen.getByRole('link', { name: 'Untitled page' })).not.toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'More for How to glaze' }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Remove' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Remove' }))
  await vi.waitFor(() => expect(data.posts.all().map(({ title }) => title)).toEqual(['', 'Out already']))
})

test('without that section, the page of somebody else leads home', async () => {
  await openProfile(maya.id, ['Home'])
  await vi.waitFor(() => expect(router.globals.current.name).toBe('browse.home'))
})

test('people change what their page says, and nothing that an administrator has changed meanwhile', async () => {
  const [floor, shoes] = ['floor', 'shoes'].map((name) => userAttribute({ propertyName: name, displayName: name }))
  const { data, network } = await startInstance({
    as: { ...jonas, attributes: { floor: ['1'], shoes: ['41'] } },
    accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.NewUserProfile.name]: true } }],
    locations,
    userAttributes: [floor, shoes].flatMap((attribute) => attribute ?? []),
  })
  await featureService.refreshFeatures()
  await routerService.navigate('browse.userprofile', { id: jonas.id })
  drawScreens()
  await userEvent.click(await screen.findByRole('button', { name: 'Edit profile' }))
  const name = await screen.findByRole('textbox', { name: 'Display name' })
  await userEvent.clear(name)
  await userEvent.type(name, 'Jonas L.')
  const field = await screen.findByRole('textbox', { name: 'shoes' })
  await userEvent.clear(field)
  await userEvent.type(field, '42')

  data.people.change(jonas.id, { biography: 'Sits upstairs now', attributes: { floor: ['2'], shoes: ['41'] } })
  network.troubles.push({ request: 'PATCH', effect: 'fails' })
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByRole('alert')
  expect(data.people.get(jonas.id).displayName).toBe(jonas.displayName)

  network.troubles.length = 0
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByRole('heading', { name: 'Jonas L.', level: 1 })
  expect(data.people.get(jonas.id)).toMatchObject({
    displayName: 'Jonas L.',
    biography: 'Sits upstairs now',
    attributes: { floor: ['2'], shoes: ['42'] },
  })
})
