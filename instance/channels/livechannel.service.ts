import type { ServerLiveChannel } from '~/data/channels/live-channel'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { defineService } from '../core/service'
import { findChannel } from './channels'

export const service = defineService({
  operations: {
    'GET /:id': (call): ServerLiveChannel => {
      const { id, name, streams } = findChannel(call.params.id, RAZEnums.ChannelType.Live, call)
      return { id, name, streams }
    },
  },
})
