import type { RegistrationPolicy, RegistrationRequest } from '~/data/devices/registration/registration'
import { apiKeyOf } from '../accounts/account'
import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { device, type Device } from '../devices/device'
import { administers } from '../locations/location-tree'
import { isExpired, type Player } from './player'
import { noteReport } from './reports'

type Wanted = Pick<RegistrationRequest, 'networkId' | 'channelPublishMode' | 'deviceGroupId'> &
  Partial<Pick<RegistrationRequest, 'channelPlaybackMode' | 'deviceTags' | 'deviceDescription'>> & {
    channelId?: string | null
  }

/** Why a code is no good any more, as clients know it. */
const gone = { expired: 'KZ23003', claimed: 'KZ23004' } as const

/** The player that waits with this code, or with this serial number. Nothing for one that nobody has ever seen. */
export function findWaiting(codeOrSerial: string, data: Data): Player | keyof typeof gone | undefined {
  const players = data.players.all()
  const found = players.find(({ code, serialNumber }) => [code, serialNumber].includes(codeOrSerial))
  if (!found) return players.some(({ formerCodes }) => formerCodes.includes(codeOrSerial)) ? 'expired' : undefined
  if (data.devices.find(found.deviceId)) return 'claimed'
  return found.code === codeOrSerial && isExpired(found) ? 'expired' : found
}

export const answerGone = (reason: keyof typeof gone): Response =>
  new Response(JSON.stringify({ error: { code: gone[reason] } }), {
    status: 410,
    headers: { 'Content-Type': 'application/json' },
  })

/** Makes a device of a player, or of nothing yet. */
export function addDevice(name: string, wanted: Wanted, call: Pick<Call, 'data' | 'me'>, found?: Player): Device {
  const { data, me } = call
  const networkId = insistOnPlace(wanted, call)
  const { channelPublishMode, channelPlaybackMode, channelId, deviceGroupId, deviceTags = [] } = wanted
  const added = data.devices.add({
    ...device({ name, networkId }),
    ...newRecord(),
    accountId: me.accountId,
    type: found?.type ?? 'android',
    tags: deviceTags,
    groupId: data.deviceGroups.find(deviceGroupId ?? undefined)?.id,
    status: found ? 'Online' : 'Offline',
    statusTimestamp: new Date().toISOString(),
    isReporting: found?.isReporting,
    config: {
      channelConfiguration: {
        publishMode: channelPublishMode,
        playbackMode: channelPlaybackMode ?? null,
        channelId: channelId ?? null,
      },
    },
  })
  if (found) data.players.change(found.id, { deviceId: added.id })
  if (found?.isReporting) noteReport(added.id, 'Online', data)
  return added
}

/** New devices stand where somebody administers, and play a channel that there is. */
export function insistOnPlace(
  {
    networkId,
    channelId,
    channelPublishMode,
  }: Pick<RegistrationPolicy, 'networkId' | 'channelId' | 'channelPublishMode'> | Wanted,
  { data, me }: Pick<Call, 'data' | 'me'>,
): string {
  const { id } = data.locations.get(networkId ?? undefined)
  if (!administers(me, id, data)) throw new Refusal(403, 'You don’t look after this location.')
  if (channelPublishMode === 'Single' && !data.channels.find(channelId ?? undefined))
    throw new Refusal(400, 'Choose the channel that the display will play.')
  return id
}

/** Devices that come without the account's key would be strangers. */
export function insistOnKey(
  { apiKey }: Pick<RegistrationRequest, 'apiKey'>,
  { data, me }: Pick<Call, 'data' | 'me'>,
): void {
  if (apiKey !== apiKeyOf(accountOf(me, data))) throw new Refusal(400, 'The key of the account is missing.')
}
