/*
 * Runs a change between two readings of the playlist and keeps an event for each content that the
 * edits concern. Both readings leave out what still waits, so they show what is really played.
 */
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { keepEvent } from '../analytics/analytics-event'
import type { Channel } from '../channels/channel'
import type { Call } from '../core/service'
import { describeContent } from '../library/happenings'
import type { Edit } from './edits'
import { playlistOf } from './playlist-items'

const { ApprovalAction } = RAZEnums
const { ContentAdd, ContentRemove, ContentUpdate } = AnalyticsEnum.ChannelEvent

/** Changes a playlist, and notes what comes of it for each content: a folder brings all that lies in it. */
export function notingChanges(edits: Edit[], channel: Channel, call: Pick<Call, 'data' | 'me'>, change: () => void) {
  const { data } = call
  // This must come before the change, because a deleted item can no longer be found afterwards.
  const before = playlistOf(channel, { data })
  change()
  const after = playlistOf(data.channels.get(channel.id), { data })
  for (const { action, targetId } of edits) {
    if (action === ApprovalAction.Sort) continue
    const isNew = action === ApprovalAction.Add
    // Disabling counts as an update.
    const eventName = isNew ? ContentAdd : action === ApprovalAction.Delete ? ContentRemove : ContentUpdate
    // An edit on a folder matches all its items by their source, so a folder with five contents
    // gives five events.
    const items = (isNew ? after : before).filter(({ id, source }) => id === targetId || source?.id === targetId)
    for (const { content, contentId, type: contentType } of items) {
      const fields = content ? describeContent(content, data) : { contentId, contentType }
      keepEvent(call, { eventName, channelId: channel.id, ...fields })
    }
  }
}
