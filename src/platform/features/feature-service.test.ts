/*
 * Checks how the server's version and an account's switches together decide what `featureService`
 * offers, and how versions are ordered. `useSwitches` puts the switches into the access token, and
 * the refresh then copies them into the one record that the service keeps between tests. Tests
 * that ask about switches therefore set their own first.
 */
import { beforeEach, expect, test } from 'vitest'
import { __env } from '~/platform/environment'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { compareVersions } from '~/platform/versions'
import { holdAccessToken } from '~/testing/access-token'
import { featureService, type Features, type PlatformFeature } from './feature-service'

const name = PlatformEnums.Features.EventRsvp.name

async function useSwitches(features: Features): Promise<void> {
  holdAccessToken({ features })
  await featureService.refreshFeatures()
}

beforeEach(() => {
  __env.platformVersion = '8.2.0-ac.3'
})

// A server at `8.2.0-ac.3` is still before `8.2.0`, so that release leaves the decision to the
// switch. `8.2.0-ac.10` is later too, since 10 counts as a number, and there even a switch at true
// doesn't help.
test.each<[PlatformFeature, value: unknown, isSupported: boolean, isOn: boolean]>([
  [{ name }, true, true, true],
  [{ name }, 'true', false, false],
  [{ name }, undefined, false, false],
  [{ name, releaseVersion: '8.2.0-ac.3' }, undefined, true, true],
  [{ name, releaseVersion: '8.2.0-ac.3' }, false, true, false],
  [{ name, releaseVersion: '8.2.0-ac.3', isReleaseFeatureFlagEnabled: true }, undefined, false, false],
  [{ name, releaseVersion: '8.2.0' }, undefined, false, false],
  [{ name, minVersion: '8.2.0-ac.10' }, true, false, false],
  [{ minVersion: '8.1.0' }, undefined, true, true],
])('%o with the switch at %s', async (feature, value, isSupported, isOn) => {
  await useSwitches(value === undefined ? {} : { [name]: value })
  expect(featureService.isFeatureSupported(feature)).toBe(isSupported)
  expect(featureService.isFeatureOn(feature)).toBe(isOn)
})

test('a feature goes by the name of its switch and of its member, and no other', async () => {
  await useSwitches({ [name]: true })
  expect([name, 'EventRsvp', 'feature.nobody.knows'].map(featureService.isFeatureSupported)).toEqual([
    true,
    true,
    false,
  ])
})

test('the switches of another account replace those before, also for pages in frames', async () => {
  await useSwitches({ 'feature.one': 'image,video' })
  expect(window.orvanti?.flags).toEqual({ 'feature.one': 'image,video' })
  await useSwitches({ 'feature.two': true })
  // The refresh publishes nothing: the window holds the service's own record, which is emptied and
  // refilled in place.
  expect(window.orvanti?.flags).toEqual({ 'feature.two': true })

  featureService.clearFeatures()
  expect(window.orvanti?.flags).toEqual({})
  expect(featureService.isFeaturesRefreshed()).toBe(false)
})

test('versions are ordered by their numbers, and a pre-release comes before its release', () => {
  const ordered = ['8.1.0-ac.57', '8.1.0-ac.58', '8.1.0', '8.2.0-ac.3', '8.2.0-ac.10', '8.2.0', '8.10.0']
  // Reversed first, so that a comparison that finds everything equal would fail.
  expect(ordered.toReversed().toSorted(compareVersions)).toEqual(ordered)
})
