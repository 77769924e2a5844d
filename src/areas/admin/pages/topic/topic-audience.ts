import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { SubscriptionMode } from '~/data/feeds/feed-configuration'
import type { Topic, TopicTarget } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { everybody } from '~/data/feeds/topic-audience'
import { isForEverybody, tagOfTopicTarget, topicTargetOfTag } from '~/data/feeds/topic-tags'
import { pagesHelper } from '~/data/pages/pages-helper'
import type { TargetTag } from '~/data/targets/target'
import type { Change } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isDeepEqual } from '~/platform/equality'

/** Whom a topic is for, and how they come to follow it. */
export interface TopicAudience {
  reach: 'none' | 'all' | 'specific'
  /** People, groups and locations. They count only for "specific". */
  targets: TargetTag[]
  subscriptionMode: SubscriptionMode
}

export function readAudience(
  { privacyType, publishingTargets }: Topic,
  subscriptionMode: SubscriptionMode,
): TopicAudience {
  const isForAll = privacyType === 'Public' || publishingTargets.some(isForEverybody)
  const others = publishingTargets.filter((target) => !isForEverybody(target))
  return {
    reach: isForAll ? 'all' : others.length > 0 ? 'specific' : 'none',
    targets: others.flatMap((target) => tagOfTopicTarget(target) ?? []),
    subscriptionMode,
  }
}

export const isAudienceComplete = ({ reach, targets }: TopicAudience): boolean =>
  reach !== 'specific' || targets.length > 0

/** What editors don't touch stays, whatever they choose. */
function writeTargets({ reach, targets }: TopicAudience): TopicTarget[] {
  const chosen = reach === 'specific' ? targets : targets.filter(({ readOnly }) => readOnly)
  const written = chosen.flatMap((tag) => topicTargetOfTag(tag) ?? [])
  return reach === 'all' ? [...written, everybody] : written
}

/** Both go side by side. Only what somebody has changed is sent, and what others have changed meanwhile stays. */
export async function saveAudience(id: string, { before, after }: Change<TopicAudience>): Promise<void> {
  const change = { before: writeTargets(before), after: writeTargets(after) }
  const isNowForAll = after.reach === 'all'
  const saves = await Promise.allSettled([
    !isDeepEqual(change.before, change.after) &&
      topicApiService.changeAudience(id, change, {
        ...(isNowForAll !== (before.reach === 'all') && { privacyType: isNowForAll ? 'Public' : 'Private' }),
      }),
    after.subscriptionMode !== before.subscriptionMode &&
      feedConfigurationClient.updateFeedConfiguration(id, { subscriptionMode: after.subscriptionMode }),
  ])
  pagesHelper.fireEvent({ type: ConsoleEventEnums.Pages.TopicUpdate, state: 'success', items: [{ id }] })
  const failed = saves.find((save) => save.status === 'rejected')
  if (failed) throw failed.reason
}
