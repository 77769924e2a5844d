import type { NotificationBlock } from '~/data/notifications/notification'
import type { Organisation } from '../core/data'
import { UserNotificationEnums } from '~/platform/enums/user-notification-enums'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { Notification } from './notification'

const { EnterpriseMessaging } = UserNotificationEnums.Mediums
const noodleWeek = idOf('content Noodle week')
const chalkBoard = idOf('content Lunch menu')
const home = '/console/#!/browse'

export const notifications: Notification[] = [
  notification('Noodle week starts Monday', 1, home, {
    mediums: [EnterpriseMessaging],
    previews: [{ type: 'text', text: '<<B>>Five broths<<B>>, one for each day.' }, picture('image', noodleWeek)],
  }),
  notification('Today on the chalk board', 1, '/console/#!/browse/channels', {
    mediums: [EnterpriseMessaging],
    // The card says itself what it is.
    previews: [picture('card', chalkBoard)],
  }),
  notification('The lift in the mill runs again', 2, home, {
    previews: [
      { type: 'text', text: 'Thank you for taking the stairs. <https://lifts.example/mill|How it was mended>' },
    ],
  }),
  notification('Your parcel waits at the port', 3, 'https://parcels.example/console/#!/pickup', {
    previews: [{ type: 'text', text: 'Bring the number, and a trolley.' }, { type: 'divider' }],
  }),
  notification('Fire drill on Thursday at ten', 6, home, { previews: [{ type: 'text', text: 'Leave your coat.' }] }),
]

export const records: Organisation = { notifications }

function notification(
  title: string,
  daysAgo: number,
  titleUrl: string,
  { mediums = [], previews: blocks }: { mediums?: string[]; previews: NotificationBlock[] },
): Notification {
  return {
    id: idOf(`notification ${title}`),
    previews: [{ title, body: { payload: { titleUrl, blocks } } }],
    attachments: blocks.flatMap(({ contentId }) =>
      contentId ? { ContentId: contentId, Url: `/app/imagepreview.axd?mid=${contentId}&profileName=image-mid` } : [],
    ),
    mediums,
    ...madeDaysAgo(daysAgo),
  }
}

function picture(type: 'image' | 'card', contentId: string): NotificationBlock {
  return { type, contentId }
}
