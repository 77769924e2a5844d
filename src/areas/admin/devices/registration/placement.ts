/*
 * Holds where displays go and what they play while people edit it, and turns it into the fields of
 * a request. It starts with the location of the session and autoplay; form fields then change it
 * in place. `isPlaced` tells whether it is complete, and `readPlacement` takes the values out when
 * a request is made.
 */
import { observable } from 'mobx'
import type { ChannelMode } from '~/data/devices/device-ui-service'
import { deviceUIService } from '~/data/devices/device-ui-service'
import type { AdvancedOptions, Placement } from '~/data/devices/registration/registration'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { sessionService } from '~/platform/session/session-service'
import type { ChosenChannel } from '~/parts/feeds/pickers/channel-typeahead'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'

/** Where new displays will belong and what they will play, as people choose it in a form. */
export interface PlacementChoice extends AdvancedOptions {
  network: ChosenNetwork | null
  mode: ChannelMode
  /** Only counts where somebody assigns one. */
  channel: ChosenChannel | null
}

export function createPlacement(): PlacementChoice {
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  // With `deep: false` only the properties themselves are observed. Groups and tags therefore have
  // to be replaced as whole arrays; pushing into one would go unnoticed.
  return observable(
    {
      network: currentNetworkId ? { id: String(currentNetworkId), name: currentNetworkName } : null,
      mode: RAZEnums.ChannelMode.Autoplay,
      channel: null,
      description: '',
      groups: [],
      tags: [],
    },
    {},
    { deep: false },
  )
}

/** Whether nothing is missing. */
export const isPlaced = ({ network, mode, channel }: PlacementChoice): boolean =>
  Boolean(network?.id) && (mode !== RAZEnums.ChannelMode.SingleChannel || Boolean(channel?.source))

/** The same as requests have it. */
export function readPlacement({ network, mode, channel, description, groups, tags }: PlacementChoice): Placement & {
  channelId: string | undefined
  deviceDescription: string | null
  deviceTags: string[]
} {
  const { channelPublishMode } = deviceUIService.getDeviceChannelModes()[mode]
  // A channel is sent only if the mode is published as `Single`, so one that was chosen before
  // switching to another kind of mode is left out. A description of mere spaces becomes null.
  return {
    networkId: network?.id ? String(network.id) : null,
    channelPublishMode,
    ...(mode !== RAZEnums.ChannelMode.SingleChannel && { channelPlaybackMode: mode }),
    channelId: channelPublishMode === 'Single' ? channel?.source?.id : undefined,
    deviceGroupId: groups[0]?.id ?? null,
    deviceDescription: description?.trim() || null,
    deviceTags: [...tags],
  }
}
