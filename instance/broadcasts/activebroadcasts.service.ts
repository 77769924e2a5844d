import type { ServerActiveBroadcast } from '~/data/broadcasts/broadcast'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { defineService, type Call } from '../core/service'
import type { Broadcast } from './broadcast'

/** The messages that reach somebody now, the critical ones first. */
export const service = defineService({
  operations: {
    'GET /users/me/broadcasts': (call) => {
      const active = call.data.broadcasts
        .all()
        .filter((one) => !one.deactivatedAt && isOfSameAccount(one, call.me))
        .toSorted((one, two) => orderOf(one) - orderOf(two) || two.activatedAt.localeCompare(one.activatedAt))
      return pageOf(
        active.map((broadcast) => showBroadcast(broadcast, call)),
        call,
      )
    },
  },
})

const orderOf = ({ priority }: Broadcast): number => (priority === BroadcastEnums.Priority.Critical ? 0 : 1)

function showBroadcast(broadcast: Broadcast, { origin }: Call): ServerActiveBroadcast {
  const { id, priority, displayMode, endType, activatedAt, updatedAt, content } = broadcast
  const media = content.media?.map((one) => ({
    ...one,
    thumbnailUrl: `${origin}/app/imagepreview.axd?mid=${one.contentId}&profileName=image-high`,
  }))
  return {
    id,
    priority,
    priorityOrder: orderOf(broadcast),
    displayMode,
    endType,
    activatedAt,
    updatedAt,
    ...(media?.[0] && { thumbnailUrl: media[0].thumbnailUrl }),
    content: { ...content, ...(media && { media }) },
  }
}
