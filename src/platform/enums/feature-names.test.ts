// @vitest-environment node
import { expect, test } from 'vitest'
import { FeatureEnums } from './feature-enums'
import { PlatformEnums } from './platform-enums'

const namedOtherwise = ['ChannelEmailNotification', 'EmployeeAppAnalyticsSpacesInsights']

// A misspelt switch is one that the server never sends, so its feature would quietly stay off.
test('switches are called after their members', () => {
  const platformSwitches = Object.entries(PlatformEnums.Features).map(([member, { name }]) => [member, name] as const)
  const switches = [...Object.entries(FeatureEnums.Feature), ...platformSwitches]

  for (const [member, name] of switches.filter(([member]) => !namedOtherwise.includes(member))) {
    const words = member.replace('EmployeeApp', 'Employeeapp').split(/(?=[A-Z][a-z\d])/)
    expect(name).toBe(['feature', ...words].join('.').toLowerCase())
  }
})
