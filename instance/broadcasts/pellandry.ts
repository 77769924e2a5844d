import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow } from '../core/times'
import { harbourHouse } from '../locations/pellandry'
import { type Broadcast, broadcast } from './broadcast'

export const broadcasts = [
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
    {
      title: 'What to do when it smells of gas',
      message: '<p>Two pages. <a href="/console/#!/browse/channels">The safety channels</a> have more.</p>',
      contentType: BroadcastEnums.ContentType.Media,
      media: [
        { contentId: idOf('display Helmets in the workshop'), contentType: 'Image' },
        { contentId: idOf('content Kiln opening'), contentType: 'Video' },
      ],
    },
    { activatedAt: fromNow({ minutes: -300 }) },
  ),
  broadcast(
    {
      title: 'Watch the harbour today',
      message: '<p>The tall ships come in at noon.</p>',
      contentType: BroadcastEnums.ContentType.Channel,
      channelId: idOf('channel Getting here'),
      channelType: 'Playlist',
    },
    { activatedAt: fromNow({ minutes: -360 }) },
  ),
  broadcast(
    { title: 'Windows shut, please', message: '<p>A storm is on its way.</p>' },
    { activatedAt: fromNow({ minutes: -3000 }), deactivatedAt: fromNow({ minutes: -2000 }) },
  ),
]

/** Nobody has started these yet. Each can be by its link. */
export const startedByLink = [
  byLink('Everybody out, please', '<p>Meet at the bollards. Leave your coat.</p>'),
  byLink('The harbour path is under water', '<p>Take the street behind the mill.</p>', { passcode: 'HIGHTIDE' }),
  byLink('Fire drill at ten', '<p>It is only a drill.</p>', { isTokenRequired: true }),
]

export const records: Organisation = { broadcasts: [...broadcasts, ...startedByLink] }

function byLink(title: string, message: string, apiTriggerConfiguration?: Broadcast['apiTriggerConfiguration']) {
  const { NetworkId } = BroadcastEnums.TargetType
  const atHarbourHouse = {
    filters: [{ operator: 'Or', criterias: [{ targetType: NetworkId, operator: 'Equals', value: harbourHouse }] }],
  }
  return broadcast(
    { title, message },
    {
      activatedAt: fromNow({ days: -20 }),
      deactivatedAt: fromNow({ days: -19 }),
      apiTriggerConfiguration,
      deviceTargetConfiguration: { rules: [atHarbourHouse], displayOptions: { mode: 'ScreenTakeover' } },
      userTargetConfiguration: {
        rules: [atHarbourHouse],
        displayOptions: {
          employeeApp: { enabled: true, mode: 'Pinned' },
          enterpriseMessenger: { enabled: false },
          email: { enabled: true },
          sms: { enabled: false },
        },
      },
    },
  )
}
