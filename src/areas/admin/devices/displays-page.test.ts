import { beforeAll, expect, test } from 'vitest'
import { extensionService } from '~/data/extensions/extension-service'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { registerRoutes } from '~/platform/router/router'
import { holdAccessToken } from '~/testing/access-token'
import { startInstance } from '~/testing/instance'
import { maya, ownAccount } from '~/testing/people'
import { findDisplaysPage } from './displays-page'

const { DevicesLegacy, DevicesModernization } = PlatformEnums.Features
const older = [{ Id: 'Devices', Name: 'Displays (old)', Type: 'ext-legacy', ExtensionURL: '/app/devices.aspx' }]

beforeAll(() =>
  registerRoutes([
    { name: 'devices', url: '/devices' },
    { name: 'ext', url: '/ext/{name}', params: { id: {} } },
  ]),
)

test.each([
  [{}, older, 'ext'],
  [{ [DevicesModernization.name]: true }, older, 'devices'],
  [{ [DevicesModernization.name]: true, [DevicesLegacy.name]: true }, older, 'ext'],
  [{}, [], 'devices'],
])('with %o and the older pages %o displays are found in "%s"', async (features, extensions, state) => {
  await startInstance({ accounts: [{ ...ownAccount, features }], as: maya })
  await featureService.refreshFeatures()
  holdAccessToken({ permissions: ['A.#'], extensions })
  await extensionService.refreshExtensions()
  expect(findDisplaysPage()).toMatchObject({ state })
})
