import { expect, test } from 'vitest'
import { pellandry as organisation } from '~instance/pellandry'
import { maya } from '~instance/people/pellandry'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { authorizationService } from '~/platform/session/authorization-service'
import { startInstance } from '~/testing/instance'
import { deviceService } from './device-service'

test('takes devices over from the product that opened the console, and from nobody else', async () => {
  const { data } = await startInstance({ ...organisation, as: maya })
  await expect(deviceService.createIntegrationSession()).rejects.toBe('No integration information found.')
  integrationDetails.write({ sessionToken: 'forged' })
  await expect(deviceService.createIntegrationSession()).rejects.toMatchObject({ error: { status: 403 } })

  integrationDetails.write(await authorizationService.linkCurrentAccount('set-up-screens'))
  const { id, name } = await deviceService.createIntegrationSession()
  expect(name).toBe('Meeting room screens')
  const [channel] = data.channels.all()
  const change = { channelId: channel?.id ?? '', playbackMode: null }
  expect(await deviceService.updateIntegrationSessionChannel(id, change)).toMatchObject({ channelId: channel?.id })
})
