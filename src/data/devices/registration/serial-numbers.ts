import { configurationService } from '~/platform/requests/configuration-service'
import { deviceUIService } from '../device-ui-service'
import { deviceRegistrationService } from './device-registration-service'
import { deviceRegistrationUIService } from './device-registration-ui-service'
import { readRegistrar } from './registrar'
import type { Placement, Registrar, RegistrationRow } from './registration'
import { registrationList, type RefusedDisplay, type RegistrationPlan } from './registration-list'

export interface NewPlacement extends Placement {
  /** Only for displays with one channel. */
  channelId?: string
  deviceDescription?: string | null
  deviceTags?: string[]
}

/** Registers displays by what is built into them, and answers those that were refused. */
export const registerSerialNumbers = (
  serialNumbers: readonly string[],
  placement: NewPlacement,
  registrar: Registrar,
): PromiseLike<readonly RefusedDisplay[]> =>
  deviceRegistrationService.registerWithFingerprints(serialNumbers, {
    ...registrar,
    deviceTags: [],
    ...placement,
    // Each gets a name of its own from the server.
    deviceName: 'device name',
    defaultChannelId: placement.channelId,
    orvantiConsoleVersion: configurationService.getVersion(),
  })

/**
 * Registers the displays of a file, each where the file says. What it can't use has a stand-in, and people see that first.
 * A number that comes twice counts once.
 */
export function importSerialNumbers(rows: readonly RegistrationRow[]): Promise<void> {
  const lookups = deviceRegistrationUIService.createLookups()
  const registrar = readRegistrar()
  const bySerial = new Map(rows.toReversed().map((row) => [row.serialNumber, row]))

  async function plan(serialNumber: string): Promise<RegistrationPlan> {
    const row: RegistrationRow = { ...bySerial.get(serialNumber), serialNumber }
    await Promise.all([lookups.resolveLocation(row), lookups.resolveChannel(row), lookups.resolveDeviceGroup(row)])
    const { locationSource, channelSource, groupSource } = row
    const { label, ...playing } = readChannel(channelSource)
    const isGrouped = groupSource !== undefined && groupSource.id !== none
    const placement: NewPlacement = {
      ...playing,
      networkId: locationSource?.id,
      deviceGroupId: isGrouped ? groupSource.id : null,
    }
    return {
      key: JSON.stringify(placement),
      register: async (ids) => registerSerialNumbers(ids, placement, await registrar),
      name: [locationSource?.name, label, isGrouped && groupSource.name].filter(Boolean).join(' · '),
      reason:
        [locationSource, channelSource, groupSource].flatMap((source) => source?.error ?? []).join(' ') || undefined,
    }
  }
  return registrationList.plan([...new Set(rows.map(({ serialNumber }) => serialNumber))], plan)
}

const none = 'None'

/** A display without a channel of its own plays what is published to it. */
function readChannel(source: RegistrationRow['channelSource']) {
  const { Autoplay, ChannelBrowsing } = deviceUIService.getDeviceChannelModes()
  const word = source?.id.trim().toLowerCase()
  if (word === 'channelbrowsing') {
    return {
      label: ChannelBrowsing.label,
      channelPublishMode: 'Multiple',
      channelPlaybackMode: 'ChannelBrowsing',
    } as const
  }
  if (!source || source.id === none || word === 'autoplay')
    return { label: Autoplay.label, channelPublishMode: 'Multiple', channelPlaybackMode: 'Autoplay' } as const
  return { label: source.name, channelPublishMode: 'Single', channelId: source.id } as const
}
