import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { userService } from '~/data/users/user-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { TopicTarget } from './topic'
import { everybody, keyOfTopicTarget, toPublishTarget, toTopicTarget } from './topic-audience'

/*
 * The people, groups and locations for whom a topic is, as fields show them.
 */

const { User, UserGroup, UserLocation } = RAZEnums.ResourceType

export const isForEverybody = (target: TopicTarget): boolean => keyOfTopicTarget(target) === keyOfTopicTarget(everybody)

/** Undefined for a kind that we don't know: leave it where it is. */
export function tagOfTopicTarget(target: TopicTarget): TargetTag | undefined {
  const known = toPublishTarget(target)
  if (!known) return undefined
  const [id, name] = [String(target.targetId), target.name || String(target.targetId)]
  const icon = known.targetType === User ? { name, thumbnail: userService.getUserAvatar(id) } : undefined
  return targetTag({ id, name, type: known.targetType, icon, readOnly: target.isReadOnly })
}

const kinds: Readonly<Record<string, typeof User | typeof UserGroup | typeof UserLocation>> = {
  user: User,
  'user-group': UserGroup,
  network: UserLocation,
}

export function topicTargetOfTag({ id, name, tagType, readOnly }: TargetTag): TopicTarget | undefined {
  const target = toTopicTarget({ targetId: id, targetType: kinds[tagType] ?? User, name })
  return target && { ...target, ...(readOnly && { isReadOnly: true }) }
}
