/*
 * Turns a stored trigger into a flat draft for editing, and the draft back into a trigger. The
 * draft has one event where the record has two lists, and keeps people and address apart where the
 * record has one list of targets. Choosing an event or a way of notifying goes through functions
 * that adjust the fields depending on it. They return new drafts and leave the given one
 * unchanged.
 */
import type { CheckpointTrigger } from '~/data/reservations/rules/reservation-rule'
import type { PickedPerson } from '~/parts/users/person-rows'
import { generateGuid } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import { addScheme, isOnWeb } from './web-address'

/** Something that can happen at a checkpoint, or to its reservation. */
export type TriggerEvent = 'Pass' | 'Fail' | 'Both' | 'Updated' | 'Cancelled'

export interface TriggerDraft {
  /**
   * Missing until writeTrigger makes one for a new trigger.
   */
  id?: string
  name: string
  event: TriggerEvent
  operator: NonNullable<CheckpointTrigger['operator']>
  customLabels: readonly string[]
  notificationType: CheckpointTrigger['notificationType']
  userNotificationMediums: readonly string[]
  users: readonly PickedPerson[]
  url: string
}

/**
 * Without a trigger this gives the draft of a new one: it follows a pass, goes to people by both
 * mediums, and names nobody yet. Depending on the type, the targets are read either as people or
 * as one address, and the other stays empty.
 */
export function readTrigger(trigger?: CheckpointTrigger): TriggerDraft {
  const { notificationType = 'UserNotification', targets = [] } = trigger ?? {}
  const isForUsers = notificationType === 'UserNotification'
  return {
    id: trigger?.id,
    name: trigger?.name ?? '',
    event: readEvent(trigger),
    operator: trigger?.operator ?? 'Contains',
    customLabels: trigger?.customLabels ?? [],
    notificationType,
    userNotificationMediums: trigger?.userNotificationMediums ?? mediums,
    users: isForUsers ? targets.map(readUser) : [],
    url: isForUsers ? '' : (targets.at(-1)?.value ?? ''),
  }
}

/**
 * Stands in for a missing list only. A stored empty list stays empty, and a draft for people is
 * then incomplete.
 */
export const mediums = ['Email', 'EnterpriseMessaging']

function readEvent({ commandTypes = [], checkpointResults = [] }: Partial<CheckpointTrigger> = {}): TriggerEvent {
  // Command types come first, so ['Cancelled'] reads as Cancelled whatever the results are.
  // ['Pass', 'Fail'] alone starts with Pass but has two results, which makes it Both. With two
  // empty lists it is Pass.
  const [event = 'Pass'] = [...commandTypes, ...checkpointResults]
  return commandTypes.length === 0 && checkpointResults.length > 1 ? 'Both' : (event as TriggerEvent)
}

const readUser = ({ value: id, sourceObject: user }: CheckpointTrigger['targets'][number]): PickedPerson => ({
  id,
  name: isRecord(user) && typeof user.name === 'string' ? user.name : '…',
})

/** Changes of the reservation have no answers with labels, and only people hear of them. */
export const isChangeOfReservation = (event: TriggerEvent): boolean => event === 'Updated' || event === 'Cancelled'

/**
 * Going to a change of the reservation resets operator, labels and type, and going back to a
 * result doesn't restore them. The people stay.
 */
export function chooseEvent(draft: TriggerDraft, event: TriggerEvent): TriggerDraft {
  if (!isChangeOfReservation(event)) return { ...draft, event }
  return chooseNotificationType({ ...draft, event, operator: 'Contains', customLabels: [] }, 'UserNotification')
}

/**
 * Without a medium a draft for people can't be complete, so both are filled in again. People and
 * address both stay in the draft when the type changes; writeTrigger uses the one that fits.
 */
export const chooseNotificationType = (
  draft: TriggerDraft,
  notificationType: TriggerDraft['notificationType'],
): TriggerDraft => ({
  ...draft,
  notificationType,
  ...(notificationType === 'UserNotification' &&
    draft.userNotificationMediums.length === 0 && { userNotificationMediums: mediums }),
})

export function isTriggerComplete({ name, notificationType, users, userNotificationMediums, url }: TriggerDraft) {
  if (!name.trim()) return false
  return notificationType === 'UserNotification'
    ? users.length > 0 && users.every(({ id }) => id) && userNotificationMediums.length > 0
    : isOnWeb(url)
}

/** People who were there already stay as the record has them. */
export function writeTrigger(draft: TriggerDraft, stored?: CheckpointTrigger): CheckpointTrigger {
  const { id = `new_${generateGuid()}`, name, event, operator, notificationType, users, url } = draft
  const isChange = isChangeOfReservation(event)
  // Somebody newly picked gets a source object with a name, because readUser finds the name there
  // when the trigger is opened again.
  const targetOf = ({ id: value = '', name: userName, user }: PickedPerson): CheckpointTrigger['targets'][number] =>
    stored?.targets.find((target) => target.value === value) ?? {
      type: 'User',
      value,
      sourceObject: user ?? { id: value, name: userName },
    }
  // The stored trigger is spread first, so fields that the draft doesn't have survive and those it
  // has win. One of the two event lists is always empty, which readEvent relies on.
  return {
    ...stored,
    id,
    name: name.trim(),
    customLabels: [...draft.customLabels],
    notificationType,
    operator,
    checkpointResults: event === 'Both' ? ['Pass', 'Fail'] : isChange ? [] : [event],
    commandTypes: isChange ? [event] : [],
    userNotificationMediums: [...draft.userNotificationMediums],
    targets:
      notificationType === 'UserNotification' ? users.map(targetOf) : [{ type: 'Url', value: addScheme(url, 'http') }],
  }
}
