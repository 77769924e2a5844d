import { screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import './routes'

const component = async () => ({ default: () => null })
beforeAll(() =>
  registerRoutes([
    { name: 'browse', url: '/browse' },
    { name: 'browse.home', url: '/home', component },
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

test('without that section, the page of somebody else leads home', async () => {
  await openProfile(maya.id, ['Home'])
  await vi.waitFor(() => expect(router.globals.current.name).toBe('browse.home'))
})
