import type { TargetCriterion } from '~/data/app-links/app-link'
import { mayChangeFor } from '~/data/locations/own-places'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { byTarget, type Join } from '~/platform/changes'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'

const { NetworkId, UserGroupId, UserId, AudienceId } = AppLinksEnums.TargetType
const { ResourceType } = RAZEnums

/** Whom an app or an entry of the menu is for. */
export interface ChosenReach {
  /** Everybody at the highest places for which the signed-in person may change something. */
  isForAll: boolean
  targets: TargetTag[]
}

interface Place {
  id: string
}

/** What names nobody is for everybody, too. */
export function readReach(criteria: readonly TargetCriterion[], places: readonly Place[]): ChosenReach {
  const areAll =
    criteria.length === places.length && places.every(({ id }) => criteria.some(({ value }) => value === id))
  const isForAll = criteria.length === 0 || areAll
  return { isForAll, targets: isForAll ? [] : criteria.map(toTag) }
}

export const writeReach = ({ isForAll, targets }: ChosenReach, places: readonly Place[]): TargetCriterion[] =>
  isForAll
    ? places.map(({ id }) => ({ targetType: NetworkId, operator: 'Equals', value: id }))
    : targets.map((target) => ({ targetType: findKind(target), operator: 'Equals', value: target.id }))

/** Two people may each add somebody. */
export const joinReach: Join<ChosenReach> = ({ theirs, before, mine }, onClash) => {
  const read = (reach: ChosenReach | undefined) => (reach?.isForAll ? [] : reach?.targets)
  const sides = { theirs: read(theirs), before: read(before), mine: read(mine) }
  const targets = byTarget<TargetTag>(({ id }) => id)(sides, onClash) ?? []
  return { isForAll: targets.length === 0, targets: [...targets] }
}

export const isReachComplete = ({ isForAll, targets }: ChosenReach): boolean => isForAll || targets.length > 0

/**
 * Whether the signed-in person may change what is for these. People, groups and audiences can be anywhere, so they belong to
 * those who look after the whole organisation.
 */
export function mayChangeReach(criteria: readonly TargetCriterion[]): boolean {
  const arePlaces = criteria.length > 0 && criteria.every(({ targetType }) => targetType === NetworkId)
  return arePlaces ? mayChangeFor(criteria.map(({ value }) => value)) : mayChangeForEverybody()
}

export const mayChangeForEverybody = (): boolean =>
  mayChangeFor([String(permissionHelper.getCurrentUser().rootNetworkId)])

const kinds = [
  { targetType: NetworkId, tagType: 'network', type: ResourceType.Network },
  { targetType: UserGroupId, tagType: 'user-group', type: ResourceType.UserGroup },
  { targetType: UserId, tagType: 'user', type: ResourceType.User },
  { targetType: AudienceId, tagType: 'audience', type: ResourceType.Audience },
] as const

/** Some servers say no names. `useNamedTargets` finds them. */
function toTag({ targetType, value, name = '', sourceObject }: TargetCriterion): TargetTag {
  const kind = kinds.find((one) => one.targetType === targetType)
  return targetTag({ id: value, name: sourceObject?.name ?? name, type: kind?.type, tagType: kind?.tagType })
}

const findKind = ({ tagType }: TargetTag) => kinds.find((kind) => kind.tagType === tagType)?.targetType ?? UserId
