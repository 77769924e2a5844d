import { expect, test, vi } from 'vitest'
import { channel, type Target } from '~instance/channels/channel'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, ownAccount } from '~/testing/people'
import { channelService } from '~/data/channels/channel-service'
import type { PublishedSource } from './editor-source'
import type { EmailPublishingConfig } from './email-publishing'
import { allUsersTarget, publishingHelper } from './publishing-helper'

const { Account, Audience, Device, Network, User, UserLocation } = RAZEnums.ResourceType

const entry = (targetType: Target['targetType'], { id, name = '' }: { id: string; name?: string }): Target => ({
  targetId: id,
  targetType,
  name,
})
const yardDisplays = entry(Network, millYard)
const yardPeople = entry(UserLocation, millYard)
const account = entry(Account, ownAccount)
const everybody = entry(User, { id: '-1', name: 'All users' })
const cooks = entry(Audience, { id: 'cooks', name: 'Cooks' })
const hannahHerself = entry(User, { id: hannah.id, name: 'Hannah' })

async function open(publishTo: Target[]) {
  const lunch = channel({ name: 'Lunch', publishTo })
  const instance = await startInstance({ channels: [lunch], people: [maya, hannah, jonas], locations, as: maya })
  const sourceObj = await channelService.getChannel(lunch.id)
  if (!sourceObj) throw new Error('There is no channel.')
  const source: PublishedSource = { id: lunch.id, type: 'channel', sourceObj }
  return { source, stored: () => instance.data.channels.get(lunch.id).publishTo, instance }
}

test('taking off the people of a place leaves its displays, though both share an id', async () => {
  const { source, stored } = await open([yardDisplays, yardPeople, everybody])
  await publishingHelper.deletePublishing(source, [yardPeople])
  expect(stored()).toEqual([yardDisplays, everybody])
  // Written in another way, it still means everybody.
  await publishingHelper.deletePublishing(source, [{ targetType: User }])
  expect(stored()).toEqual([yardDisplays])
})

test('replacing one half keeps the other', async () => {
  const { source, stored } = await open([cooks, yardDisplays, account, hannahHerself])
  await publishingHelper.saveDevicePublishing(source, [entry(Network, harbourHouse)], true)
  expect(stored()).toEqual([cooks, account, hannahHerself, entry(Network, harbourHouse)])
  await publishingHelper.saveUserPublishing(source, [allUsersTarget], true)
  expect(stored()).toEqual([entry(Network, harbourHouse), everybody])
})

test('what a colleague has changed meanwhile stands, and nothing is stored twice', async () => {
  const { source, stored } = await open([everybody, cooks])
  await publishingHelper.deletePublishing(source, [everybody])
  // This page still knows of "All users".
  await publishingHelper.saveDevicePublishing(source, [yardDisplays, yardDisplays])
  await publishingHelper.saveUserPublishing(source, [cooks])
  expect(stored()).toEqual([cooks, yardDisplays])
})

test('a refused change comes back in no later save, and an entry without an id is refused', async () => {
  const { source, stored, instance } = await open([yardPeople])
  const before = structuredClone(source.sourceObj.publishTo)
  await instance.signInAs(jonas)
  await expect(publishingHelper.deletePublishing(source, [yardPeople])).rejects.toMatchObject({
    error: { status: 403 },
  })
  expect(source.sourceObj.publishTo).toEqual(before)

  await instance.signInAs(maya)
  const typed = { targetType: User, targetId: '', name: 'Mar' }
  await expect(publishingHelper.saveUserPublishing(source, [typed])).rejects.toBeInstanceOf(Error)
  await publishingHelper.saveDevicePublishing(source, [entry(Device, { id: 'd1' })])
  expect(stored()).toEqual([yardPeople, entry(Device, { id: 'd1' })])
})

test('each target goes out with its id under both names', async () => {
  const { source } = await open([yardPeople])
  const sent = vi.spyOn(globalThis, 'fetch')
  await publishingHelper.saveDevicePublishing(source, [yardDisplays])
  const [, change] = sent.mock.calls.find(([, { method } = {}]) => method === 'PUT') ?? []
  const { publishTo } = JSON.parse(String(change?.body))
  expect(publishTo).toEqual([yardPeople, yardDisplays].map((target) => ({ id: target.targetId, ...target })))
})

test('splits a list into displays and people', () => {
  const list = [yardDisplays, { targetType: User }, cooks, account]
  expect(publishingHelper.getPublishedDevices(list)).toEqual([yardDisplays])
  expect(publishingHelper.getPublishedUsers(list)).toEqual([account, cooks, allUsersTarget])
})

const { Daily, OnDemand, Weekly } = PublishingEnums.EmailFrequency
const digest = { publishTime: '07:30', timeZone: 'Europe/Lisbon' }
test.each<[EmailPublishingConfig | undefined, boolean]>([
  [undefined, false],
  [{}, false],
  [{ schedule: { type: OnDemand } }, true],
  [{ schedule: { type: Daily, publishTime: '07:30' } }, false],
  [{ schedule: { type: Daily, ...digest } }, true],
  [{ schedule: { type: Weekly, ...digest } }, false],
  [{ schedule: { type: Weekly, ...digest, recurrence: { pattern: { daysOfWeek: [] } } } }, true],
])('settings for mails such as %j: %s', (config, isValid) => {
  expect(publishingHelper.validateEmailPublishingConfig(config)).toBe(isValid)
})
