import { expect, test } from 'vitest'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import { readProperties } from '../properties/property-files'
import { chooseUpdateMode, findChangedGroups, isIncomplete, readConfiguration } from './configuration-model'

const weekly: DeviceConfig['softwareUpdatesConfiguration'] = {
  isAutomaticUpdatesEnabled: true,
  schedule: { updateType: 'Recurring', updateTime: 'Weekly' },
}

test('another way to update begins anew, and the stored one has what is stored', () => {
  const saved = readConfiguration({ softwareUpdatesConfiguration: weekly })
  const knows = { hasFrequencies: true }
  expect(chooseUpdateMode('Manual', saved, knows).softwareUpdatesSchedule).toBeNull()
  expect(chooseUpdateMode('Automatic', saved, knows).softwareUpdatesSchedule).toEqual(weekly.schedule)
  const inherited = readConfiguration({})
  expect(inherited.softwareUpdates).toBe('Inherited')
  expect(chooseUpdateMode('Automatic', inherited, knows).softwareUpdatesSchedule).toMatchObject({ updateTime: 'Daily' })
  expect(chooseUpdateMode('Automatic', inherited, { hasFrequencies: false }).softwareUpdatesSchedule).toBeNull()
})

test('only changed groups are sent, and none that lacks something', () => {
  const saved = readConfiguration({ softwareUpdatesConfiguration: weekly })
  expect(findChangedGroups(saved, { ...saved, deviceAlerts: true })).toEqual({
    alertConfiguration: { deviceAlerts: true, deviceAlertsSchedule: null },
  })
  const incomplete = [
    { deviceAlerts: true, deviceAlertsSchedule: { startTime: '08:00' } },
    { autoSync: false },
    { autoDetectIp: false, ipAddress: ' ' },
  ]
  incomplete.forEach((change) => expect(isIncomplete({ ...saved, ...change }, saved)).toBe(true))
  // Nobody has assigned it a channel yet, which is no reason against other changes.
  expect(isIncomplete({ ...saved, deviceAlertsSchedule: {} }, saved)).toBe(false)
  const playing = readConfiguration({ channelConfiguration: { publishMode: 'Multiple' } })
  expect(isIncomplete({ ...playing, channelMode: 'SingleChannel' }, playing)).toBe(true)
})

test('inherited properties in a spreadsheet don’t become the display’s own', () => {
  const rows = [
    { Property: 'zone', Value: 'north', Type: 'Inherited', Disabled: false },
    { Property: 'volume', Value: 40, Type: 'Local', Disabled: true },
    { Property: 'volume', Value: 50, Type: 'Local' },
    { Property: 'night', Value: false, Disabled: 'False' },
    { Value: 'without a name' },
  ]
  expect(readProperties(rows)).toEqual([
    { key: 'volume', value: '50', disabled: false },
    { key: 'night', value: 'false', disabled: false },
  ])
})
