import { modalHelper } from '~/data/dialogs/modal-helper'
import type { PlacePermission } from '~/data/reservations/places/resource'
import type { UserTargetOptions } from '~/data/targets/target-directory'
import type { PickedUser } from '~/parts/targets/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** Lets people choose more of them. Answers all, and nothing when they think better of it. */
export async function addPeople(
  people: readonly PlacePermission[],
  options: UserTargetOptions & { title: string },
): Promise<PlacePermission[] | undefined> {
  const selectedItems: PickedUser[] = []
  try {
    await modalHelper.openUserPicker({ selectedItems, options })
  } catch {
    return undefined
  }
  return selectedItems.reduce<PlacePermission[]>(addPermission, [...people])
}

function addPermission(people: PlacePermission[], { id, name, resourceType }: PickedUser): PlacePermission[] {
  const targetType = resourceType === RAZEnums.ResourceType.User ? 'User' : 'UserGroup'
  const person: PlacePermission = { name, targetId: id, targetType }
  return people.some((one) => isSamePerson(one, person)) ? people : [...people, person]
}

export const removePerson = (people: readonly PlacePermission[], person: PlacePermission): PlacePermission[] =>
  people.filter((one) => !isSamePerson(one, person))

const isSamePerson = (one: PlacePermission, other: PlacePermission) =>
  one.targetId === other.targetId && one.targetType === other.targetType

/** People may have another name by now. */
export function namePlacePerson({ user, userGroup, name }: PlacePermission): string {
  const target = user ?? userGroup
  const current = isRecord(target) ? target.name : undefined
  return (typeof current === 'string' && current) || name || t('RESERVATIONS.PEOPLE.UNKNOWN', 'Somebody who has left')
}
