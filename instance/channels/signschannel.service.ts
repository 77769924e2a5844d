/*
 * Serves sign channels, whose own settings lie under signs in the channel record. Each operation
 * passes the Sign type along with the id or the new record, and leaves storing to the shared
 * functions for channels. Missing settings are filled in from usualSigns when a channel is shown
 * or changed.
 */
import { randomUUID } from 'node:crypto'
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
      return showChannel(addChannel(Sign, { signs: { ...usualSigns, type } }, call), call)
    },
    /** Its own pages also add a layout by its name. */
    'PATCH /:id': (call) => {
      // Layouts are only ever added here, after those already stored. Defaults come first in the
      // spread, so a channel without signs still gets a complete record.
      const channel = findChannel(call.params.id, Sign, call)
      const { layout: name, scheduleEnabled } = call.body<{ layout?: string; scheduleEnabled?: boolean }>()
      const { layouts, ...signs } = { ...usualSigns, ...channel.signs }
      const added = name ? [{ id: randomUUID(), name, mediaZones: [{ id: 'all', name: 'Screen' }] }] : []
      // The test is against undefined so that false is written as well, while a request that
      // leaves the field out keeps the stored value.
      const changed = {
        ...signs,
        layouts: [...layouts, ...added],
        ...(scheduleEnabled !== undefined && { scheduleEnabled }),
      }
      return show(changeChannel(channel, { signs: changed }, call))
    },
    'POST /:id/copy': (call) => showChannel(copyChannel(call.params.id, Sign, call), call),
    'DELETE /:id': (call) => deleteChannel(call.params.id, Sign, call),
  },
})

const usualSigns: NonNullable<Channel['signs']> = {
  type: RAZEnums.SignsType.Advanced,
  scheduleEnabled: false,
  layouts: [],
}
/** Whoever makes an advanced sign draws its layouts first. The others come with one. */
const usualLayouts: SignsLayout[] = [{ id: 'whole', name: 'Whole screen', mediaZones: [{ id: 'all', name: 'Screen' }] }]

const show = ({ id, name, signs }: Channel): ServerSignsChannel => ({
  id,
  name,
  ...usualSigns,
  ...signs,
  layouts: getLayouts(signs ?? usualSigns),
})

/**
 * An advanced sign may show an empty list. For other types the whole-screen layout is filled in
 * for the answer alone, and the PATCH operation builds on the stored list.
 */
const getLayouts = ({ type, layouts }: NonNullable<Channel['signs']>): SignsLayout[] =>
  layouts.length > 0 || type === RAZEnums.SignsType.Advanced ? layouts : usualLayouts
