import { expect, test } from 'vitest'
import { extensionService } from '~/data/extensions/extension-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { DTOType } from '~/platform/enums/dto-type'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { registerRoutes } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { findLanding } from './landing'

const screen = async () => ({ default: () => null })
const dashboard = { state: 'dashboard', params: {} }

test('people land where they like to, unless a program that shows the client has other plans', async () => {
  registerRoutes([
    { name: 'dashboard', url: '/dashboard', component: screen },
    { name: 'browse', url: '/browse', component: screen },
  ])
  await startInstance({ as: { ...maya, preferences: { landingView: 'EmployeeApp' } } })
  await Promise.all([extensionService.refreshExtensions(), userPreferenceHelper.refreshPreferences()])
  expect(await findLanding()).toBe('browse')

  integrationDetails.write({ sessionData: { type: DTOType.BuiltInIntegrationType.OutlookPlugin } })
  expect(await findLanding()).toEqual(dashboard)
})
