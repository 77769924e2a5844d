import type { Organisation } from '../core/data'
import type { ServerBroadcastContent } from '~/data/broadcasts/broadcast'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import type { Broadcast } from './broadcast'

const { ContentType, DisplayMode, EndType, Priority } = BroadcastEnums

export const broadcasts: Broadcast[] = [
  broadcast('Noodles until two', -95, {
    message: '<p>Then the broth is gone.</p><p>Bring your own chopsticks, or borrow ours.</p>',
    contentType: ContentType.Media,
    media: [{ contentId: idOf('content Noodle week'), contentType: 'Image' }],
  }),
  {
    ...broadcast('The lift in Mill Yard rests today', -240, {
      message: '<p>A new cable. <b>The stairs are good for you.</b></p>',
    }),
    priority: Priority.Critical,
  },
  {
    ...broadcast('Windows shut, please', -3000, { message: '<p>A storm is on its way.</p>' }),
    deactivatedAt: fromNow({ minutes: -2000 }),
  },
]

export const records: Organisation = { broadcasts }

function broadcast(title: string, minutes: number, content: Partial<ServerBroadcastContent>): Broadcast {
  return {
    id: idOf(`broadcast ${title}`),
    priority: Priority.Standard,
    displayMode: DisplayMode.Banner,
    endType: EndType.ManualDeactivation,
    activatedAt: fromNow({ minutes }),
    content: { contentType: ContentType.Text, title, ...content },
    ...madeDaysAgo(4),
  }
}
