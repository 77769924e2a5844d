import type { NewSignsChannel, ServerSignsChannel, SignsLayout } from '~/data/channels/signs-channel'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { defineService } from '../core/service'
import { addChannel, changeChannel, copyChannel, deleteChannel } from './changes'
import type { Channel } from './channel'
import { findChannel, showChannel } from './channels'

const { Sign } = RAZEnums.ChannelType

export const service = defineService({
  operations: {
    'GET /:id': (call) => show(findChannel(call.params.id, Sign, call)),
    'POST /': (call) => {
      const type = call.body<Partial<NewSignsChannel>>().SignsType ?? RAZEnums.SignsType.Advanced
      return showChannel(addChannel(Sign, { signs: { type, scheduleEnabled: false, layouts: [] } }, call), call)
    },
    'PATCH /:id': (call) => show(changeChannel(findChannel(call.params.id, Sign, call), {}, call)),
    'POST /:id/copy': (call) => showChannel(copyChannel(call.params.id, Sign, call), call),
    'DELETE /:id': (call) => deleteChannel(call.params.id, Sign, call),
  },
})

const usualLayouts: SignsLayout[] = [{ id: 'whole', name: 'Whole screen', mediaZones: [{ id: 'all', name: 'Screen' }] }]

const show = ({ id, name, signs }: Channel): ServerSignsChannel => ({
  id,
  name,
  type: RAZEnums.SignsType.Advanced,
  scheduleEnabled: false,
  ...signs,
  layouts: signs?.layouts.length ? signs.layouts : usualLayouts,
})
