import { beforeEach, expect, test } from 'vitest'
import {
  calendarPassport,
  type CalendarAccount,
  type CalendarProvider,
} from '~instance/calendar-providers/calendar-provider'
import { newRecord } from '~instance/core/table'
import { floor } from '~instance/places/floor'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type { ProviderFilter, ProviderMapping } from '~/data/reservations/outside-calendars/reservation-provider'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { chooseFloor, chooseImport, chooseLocation } from './mapping/building-choice'
import { createProviderDraft, readProvider } from './provider-draft'

const names = ['mill', 'harbour', 'R&D']
const account: CalendarAccount = {
  ...newRecord(),
  type: 'almanac',
  appDisplayName: 'Almanac',
  syncType: 'Resource',
  buildings: names.map((id) => ({ id, name: id, floors: [{ id: `${id}-0`, name: 'Ground', number: 0 }] })),
  rooms: names.map((id) => ({ id, name: id, email: `${id}@a.example`, buildingId: id, floorId: `${id}-0` })),
}
const ground = floor({ name: 'Ground floor', locationId: millYard.id })

const into = (id: string, targetId: string): ProviderMapping[] => [
  {
    providerResourceId: id,
    providerResourceType: 'Building',
    targetType: 'Location',
    targetId,
    targetOption: 'ImportToExistingTarget',
  },
  {
    providerResourceId: `${id}-0`,
    providerResourceType: 'Floor',
    targetType: 'Location',
    targetId,
    targetOption: 'ImportWithoutTarget',
  },
]
const provider = (details: Partial<CalendarProvider>): CalendarProvider => ({
  ...newRecord(),
  id: 'almanac',
  name: 'Almanac',
  type: 'almanac',
  syncType: 'Resource',
  passportId: account.id,
  ...details,
})

let instance: Awaited<ReturnType<typeof startInstance>>
const start = async (details: Partial<CalendarProvider>) => {
  instance = await startInstance({
    people: [maya, hannah],
    as: maya,
    locations,
    floors: [ground],
    passports: [calendarPassport(account)],
    calendarProviders: [provider(details)],
  })
}
beforeEach(() => start({ mappings: into('mill', millYard.id) }))

/** As somebody finds it who opens its settings. */
async function open(reached: readonly { id: string; name: string }[] = locations) {
  const draft = createProviderDraft(await readProvider('almanac'))
  const { mapping } = draft
  mapping.takeTree(new Map(reached.map((one) => [one.id, one])))
  const buildings = await mapping.readBuildings()
  const find = (id: string) => buildings.find((one) => one.id === id)!
  return {
    ...draft,
    find,
    choose: (id: string, option: 'newLocation' | 'existingLocation', locationId: string) =>
      mapping.choose(find(id), chooseLocation(chooseImport(find(id), option), locationId)),
    leaveOut: (id: string) => mapping.choose(find(id), chooseImport(find(id), 'dontImport')),
  }
}
const readTargets = async () => {
  const { mappings } = await readProvider('almanac')
  return mappings
    .filter(({ providerResourceType }) => providerResourceType === 'Building')
    .map(({ providerResourceId, targetId }) => [providerResourceId, targetId])
}

test('two people map different buildings at the same time, and nobody touches those of others', async () => {
  const owner = await open()
  await instance.signInAs(hannah)
  const administrator = await open()
  owner.choose('harbour', 'existingLocation', harbourHouse.id)
  administrator.leaveOut('mill')

  await administrator.save(await administrator.prepare())
  await instance.signInAs(maya)
  await owner.save(await owner.prepare())
  expect(await readTargets()).toEqual([['harbour', harbourHouse.id]])

  await instance.signInAs(hannah)
  const later = await open()
  expect(later.mapping.findLock(later.find('harbour'))).toBe('others')
  expect(later.mayChangeAll).toBe(false)
})

test('a building that was made meanwhile isn’t made again', async () => {
  const first = await open()
  first.choose('R&D', 'newLocation', top.id)
  const setup = await first.prepare()
  await first.save(setup)
  await providerClient.resyncProvider('almanac')
  // The answer got lost, and they leave out another building before they try again.
  first.leaveOut('mill')
  await first.save(await first.prepare())
  await providerClient.resyncProvider('almanac')
  const [[id, made] = []] = await readTargets()
  expect([id, instance.data.locations.get(made).name]).toEqual(['R&D', 'R&D'])
  expect(instance.data.locations.all().filter(({ name }) => name === 'R&D')).toHaveLength(1)
})

test('rooms go when their location is gone, but not when it merely can’t be read', async () => {
  const others = locations.filter((one) => one !== millYard)
  const request = `GET /api/v3/networks/${millYard.id}`
  instance.network.troubles.push({ request, effect: 'fails' })
  const unread = await open(others)
  await expect.poll(() => unread.mapping.findLock(unread.find('mill'))).toBe('unread')
  unread.choose('harbour', 'existingLocation', harbourHouse.id)
  expect((await unread.prepare()).mappings).toEqual([...into('mill', millYard.id), ...into('harbour', harbourHouse.id)])

  instance.network.troubles.length = 0
  instance.data.locations.remove(millYard.id)
  const gone = await open(others)
  await expect.poll(() => gone.mapping.isGone(gone.find('mill'))).toBe(true)
  expect(gone.isDirty()).toBe(false)
  expect((await gone.prepare()).mappings).toEqual([])
})

test('only what somebody has changed counts, and going back is no change', async () => {
  const draft = await open()
  const mill = draft.find('mill')
  const before = draft.mapping.findChoice(mill)
  draft.leaveOut('mill')
  expect(draft.isDirty()).toBe(true)
  draft.choose('mill', 'existingLocation', millYard.id)
  expect(draft.isDirty()).toBe(false)
  // A building without any floor brings nothing.
  draft.mapping.choose(mill, chooseFloor(before, 'mill-0', { importOption: 'dontImport' }))
  expect(draft.mapping.findChoice(mill).importOption).toBe('dontImport')

  draft.mapping.choose(mill, chooseImport(mill, 'newLocation'))
  expect([draft.mapping.check(), draft.mapping.list.wanted]).toEqual([false, 'mill'])
})

test('filters of a rule that is switched off stay off', async () => {
  const filter = (word: string): ProviderFilter => ({ operator: 'Contains', propertyName: 'roomName', values: [word] })
  const off = { isDisabled: true, priority: 2, filters: [filter('old')] }
  const rules = [
    { isDisabled: false, priority: 1, filters: [filter('mill')] },
    { isDisabled: false, priority: 3, filters: [] },
    off,
  ]
  await start({ mappings: [], rules })
  const draft = await open()
  expect(draft.state.filters).toEqual([filter('mill')])
  draft.setFilters([filter('mill'), filter('harbour')])
  // Somebody else takes the first one away meanwhile.
  await providerClient.updateProvider({ id: 'almanac', rules: [off] })
  expect((await draft.prepare()).rules).toEqual([{ isDisabled: false, priority: 1, filters: [filter('harbour')] }, off])
})
