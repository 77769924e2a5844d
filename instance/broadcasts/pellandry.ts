import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow } from '../core/times'
import { broadcast } from './broadcast'

const broadcasts = [
  broadcast(
    {
      title: 'Noodles until two',
      message: '<p>Then the broth is gone.</p><p>Bring your own chopsticks, or borrow ours.</p>',
      contentType: BroadcastEnums.ContentType.Media,
      media: [{ contentId: idOf('content Noodle week'), contentType: 'Image' }],
    },
    { activatedAt: fromNow({ minutes: -95 }) },
  ),
  broadcast(
    {
      title: 'The lift in Mill Yard rests today',
      message: '<p>A new cable. <b>The stairs are good for you.</b></p>',
    },
    { priority: BroadcastEnums.Priority.Critical, activatedAt: fromNow({ minutes: -240 }) },
  ),
  broadcast(
    { title: 'Windows shut, please', message: '<p>A storm is on its way.</p>' },
    { activatedAt: fromNow({ minutes: -3000 }), deactivatedAt: fromNow({ minutes: -2000 }) },
  ),
]

export const records: Organisation = { broadcasts }
