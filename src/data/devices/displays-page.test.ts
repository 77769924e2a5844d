/*
 * Shows that displays are found in `devices` when modernization is on and legacy is off, while
 * with neither or with both the answer is `ext`.
 */
import { expect, test } from 'vitest'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { maya, ownAccount } from '~/testing/people'
import { findDisplaysPage } from './displays-page'

const { DevicesLegacy, DevicesModernization } = PlatformEnums.Features

test.each([
  [{}, 'ext'],
  [{ [DevicesModernization.name]: true }, 'devices'],
  [{ [DevicesModernization.name]: true, [DevicesLegacy.name]: true }, 'ext'],
])('with %o displays are found in "%s"', async (features, state) => {
  await startInstance({ accounts: [{ ...ownAccount, features }], as: maya })
  // `findDisplaysPage` answers at once and can't wait, so the account's features have to be loaded
  // before it is called.
  await featureService.refreshFeatures()
  expect(findDisplaysPage()).toMatchObject({ state })
})
