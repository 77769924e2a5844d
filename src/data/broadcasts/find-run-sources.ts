import { channelService } from '~/data/channels/channel-service'
import { libraryService } from '~/data/library/library-service'
import { findTargets } from '~/data/targets/find-targets'
import type { BroadcastContent } from './broadcast'
import type { BroadcastHistoryItem } from './broadcast-list-item'

/** A run with the files, the channel and the targets that it names: lists have only their ids. */
export async function findRunSources(run: BroadcastHistoryItem): Promise<BroadcastHistoryItem> {
  const [content, deviceTargetRules, userTargetRules] = await Promise.all([
    run.content && findContentSources(run.content),
    findTargets(run.deviceTargetRules),
    findTargets(run.userTargetRules),
  ])
  return { ...run, content, deviceTargetRules, userTargetRules }
}

async function findContentSources(content: BroadcastContent): Promise<BroadcastContent> {
  const { channelId, channel, media = [] } = content
  const unlessGone = <Found>(task: Promise<Found>) => task.catch(() => null)
  const [foundChannel, ...files] = await Promise.all([
    channel ?? (channelId ? unlessGone(channelService.getChannel(channelId)) : null),
    ...media.map(async (one) => ({
      ...one,
      content: one.content ?? (await unlessGone(libraryService.getContent(one.contentId))),
    })),
  ])
  return { ...content, channel: foundChannel ?? undefined, media: files }
}
