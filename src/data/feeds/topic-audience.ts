import { keyOfTarget, type PublishTarget } from '~/data/publishing/publish-to'
import { byItem, type Change, repeatChange } from '~/platform/changes'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { TopicTarget } from './topic'

/*
 * Topics have words for the kinds of their targets where channels have numbers.
 */

const { User, UserGroup, UserLocation } = PagesEnums.TargetType
const { ResourceType } = RAZEnums

const kinds = [
  [User, ResourceType.User],
  [UserGroup, ResourceType.UserGroup],
  [UserLocation, ResourceType.UserLocation],
  [UserLocation, ResourceType.Network],
] as const

/** As pickers and lists know targets. Undefined for a kind that we don't know: leave it where it is. */
export function toPublishTarget({ targetId, targetType, name }: TopicTarget): PublishTarget | undefined {
  const [, kind] = kinds.find(([word]) => word === targetType) ?? []
  return kind && { targetId, targetType: kind, ...(name && { name }) }
}

export function toTopicTarget({ targetId, targetType, name }: PublishTarget): TopicTarget | undefined {
  const [word] = kinds.find(([, kind]) => kind === targetType) ?? []
  return word && { targetId: targetId ?? everybody.targetId, targetType: word, ...(name && { name }) }
}

export const everybody: TopicTarget = { targetId: -1, targetType: User, name: 'All users' }

export function keyOfTopicTarget(target: TopicTarget): string {
  const known = toPublishTarget(target)
  return known ? keyOfTarget(known) : `${target.targetType} ${target.targetId}`
}

/** The audience as it is now, with what somebody has changed. What editors don't touch, or don't know, stays. */
export const repeatAudienceChange = (current: readonly TopicTarget[], change: Change<readonly TopicTarget[]>) =>
  repeatChange(current, change, byItem(keyOfTopicTarget))
