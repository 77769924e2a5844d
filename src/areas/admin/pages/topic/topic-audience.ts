import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { SubscriptionMode } from '~/data/feeds/feed-configuration'
import type { Topic, TopicTarget } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { everybody, keyOfTopicTarget, toPublishTarget, toTopicTarget } from '~/data/feeds/topic-audience'
import { pagesHelper } from '~/data/pages/pages-helper'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { userService } from '~/data/users/user-service'
import type { Change } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isDeepEqual } from '~/platform/equality'

/** Whom a topic is for, and how they come to follow it. */
export interface TopicAudience {
  reach: 'none' | 'all' | 'specific'
  /** People, groups and locations. They count only for "specific". */
  targets: TargetTag[]
  subscriptionMode: SubscriptionMode
}

const { User, UserGroup, UserLocation } = RAZEnums.ResourceType
const isEverybody = (target: TopicTarget) => keyOfTopicTarget(target) === keyOfTopicTarget(everybody)

export function readAudience(
  { privacyType, publishingTargets }: Topic,
  subscriptionMode: SubscriptionMode,
): TopicAudience {
  const isForAll = privacyType === 'Public' || publishingTargets.some(isEverybody)
  const others = publishingTargets.filter((target) => !isEverybody(target))
  return {
    reach: isForAll ? 'all' : others.length > 0 ? 'specific' : 'none',
    targets: others.flatMap((target) => toTag(target) ?? []),
    subscriptionMode,
  }
}

function toTag(target: TopicTarget): TargetTag | undefined {
  const known = toPublishTarget(target)
  if (!known) return undefined
  const [id, name] = [String(target.targetId), target.name || String(target.targetId)]
  const icon = known.targetType === User ? { name, thumbnail: userService.getUserAvatar(id) } : undefined
  return targetTag({ id, name, type: known.targetType, icon, readOnly: target.isReadOnly })
}

/** Nothing is missing, and no name that nobody knows is among them. */
export const isAudienceComplete = ({ reach, targets }: TopicAudience): boolean =>
  reach !== 'specific' || (targets.length > 0 && targets.every(({ invalid }) => !invalid))

const kinds: Readonly<Record<string, typeof User | typeof UserGroup | typeof UserLocation>> = {
  user: User,
  'user-group': UserGroup,
  network: UserLocation,
}

/** What editors don't touch stays, whatever they choose. */
function writeTargets({ reach, targets }: TopicAudience): TopicTarget[] {
  const chosen = reach === 'specific' ? targets : targets.filter(({ readOnly }) => readOnly)
  const written = chosen.flatMap(({ id, name, tagType, readOnly }): TopicTarget[] => {
    const target = toTopicTarget({ targetId: id, targetType: kinds[tagType] ?? User, name })
    return target ? [{ ...target, ...(readOnly && { isReadOnly: true }) }] : []
  })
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
