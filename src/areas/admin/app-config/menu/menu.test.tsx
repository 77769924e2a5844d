import { act, screen, waitFor, within } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { appLink } from '~instance/app-links/app-link'
import type { SectionMenuItem } from '~/data/navigation/section-menu'
import { themeService } from '~/data/theme/theme-service'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { createMenuEntryForm } from './menu-entry-form'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'
import '~/kit/dialogs'

const forPlace = (value: string) => [{ criteria: [{ targetType: 'NetworkId' as const, operator: 'Equals', value }] }]
const { AppSection, PrimaryNavigation } = AppLinksEnums.PromotionType
const lunch = appLink({ name: 'Lunch', promotedTo: [PrimaryNavigation, AppSection] })
const sectionMenu = {
  settings: [
    { key: 'Home', name: 'Home' },
    { key: 'Places', name: 'Places', rules: forPlace(harbourHouse.id) },
    { key: 'Channels', name: 'Channels' },
    { key: 'People', name: 'People', rules: forPlace(millYard.id) },
    { key: lunch.id },
  ],
}

const readEntry = async (key: string): Promise<SectionMenuItem> => {
  const { items } = await themeService.getAdminSectionMenus({ limit: 100 })
  return items.find((entry) => entry.key === key)!
}

test('a translated entry stays for everybody, and an app keeps its own name', async () => {
  vi.spyOn(featureService, 'isFeatureSupported').mockReturnValue(true)
  const { data } = await startInstance({ locations, appLinks: [lunch], sectionMenu, as: maya })
  for (const key of ['Channels', lunch.id]) {
    const form = createMenuEntryForm(await readEntry(key), [top])
    expect(form.isChanged).toBe(false)
    form.model.variations = [{ languageKey: 'de', name: 'Neu' }]
    await form.save()
  }
  const settings = data.settings.sectionMenu?.settings
  expect(settings?.[2]).toMatchObject({ name: 'Channels', variations: [{ name: 'Channels' }, { name: 'Neu' }] })
  expect(settings?.[4]?.variations).toEqual([{ languageKey: 'de', name: 'Neu' }])
  expect([settings?.[2]?.rules, settings?.[4]?.rules]).toEqual([undefined, undefined])
  vi.restoreAllMocks()
})

test('of two people who translate an entry and add those who have it, neither undoes the other’s work', async () => {
  vi.spyOn(featureService, 'isFeatureSupported').mockReturnValue(true)
  const { data } = await startInstance({ locations, sectionMenu, as: maya })
  const entry = await readEntry('Places')
  const [first, second] = [createMenuEntryForm(entry, [top]), createMenuEntryForm(entry, [top])]
  first.model.variations = [{ languageKey: 'de', name: 'Orte' }]
  first.model.reach.targets.push({ id: millYard.id, name: 'Mill Yard', tagType: 'network' })
  second.model.variations = [{ languageKey: 'fr', name: 'Lieux' }]
  second.model.reach.targets.push({ id: hannah.id, name: 'Hannah Vogt', tagType: 'user' })
  await first.save()
  await second.save()
  const { rules, variations } = data.settings.sectionMenu!.settings[1]!
  expect(rules?.[0]?.criteria.map(({ value }) => value)).toEqual([harbourHouse.id, millYard.id, hannah.id])
  expect(variations?.map(({ languageKey }) => languageKey)).toEqual(['en', 'de', 'fr'])
  vi.restoreAllMocks()
})

test('in a narrowed list, an entry takes the place of the one that stands there', async () => {
  registerRoutes(definedRoutes)
  const { data, signInAs } = await startInstance({
    locations,
    appLinks: [lunch],
    people: [hannah],
    sectionMenu,
    as: maya,
  })
  const keys = () => data.settings.sectionMenu?.settings.map(({ key }) => key)
  await act(() => routerService.navigate('appconfig.menu', { location: millYard.id }))
  drawScreens()
  await screen.findByText('Lunch')
  expect(screen.queryByText('Places')).toBeNull()
  const handle = screen.getByRole('button', { name: 'Move Lunch' })
  handle.focus()
  await userEvent.keyboard('[Space][ArrowUp][Space]')
  await waitFor(() => expect(keys()).toEqual(['Home', 'Places', 'Channels', lunch.id, 'People']))

  // It leaves the menu, and stays among the apps.
  const row = screen.getByText('Lunch').closest<HTMLElement>('[role=row], tr')!
  await userEvent.click(within(row).getAllByRole('button').at(-1)!)
  await userEvent.click(await screen.findByText('Remove'))
  await userEvent.click(await screen.findByRole('button', { name: 'Remove' }))
  await waitFor(() => expect(data.appLinks.get(lunch.id).promotedTo).toEqual([AppSection]))

  // No server searches the menu.
  await userEvent.type(screen.getByRole('searchbox'), 'peop')
  await waitFor(() => expect(screen.queryByText('Home')).toBeNull())
  screen.getByText('People')

  await signInAs(hannah)
  const people = await readEntry('People')
  await themeService.patchSectionMenu(people.id, { isDisabled: true })
  await expect(themeService.patchSectionMenu(people.id, { rules: forPlace(top.id) })).rejects.toThrow()
  await expect(themeService.patchSectionMenu(people.id, { order: 1 })).rejects.toThrow()
})
