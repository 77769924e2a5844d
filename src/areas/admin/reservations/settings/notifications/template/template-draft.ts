import type { EmailLook } from '~/data/notifications/email-look'
import type {
  NetworkNotificationConfiguration,
  NetworkNotificationConfigurationChange,
} from '~/data/reservations/settings/notification-configuration'
import { notificationConfigurationClient } from '~/data/reservations/settings/notification-configuration-client'
import { byItem, type Change, findChangedFields, findChangedMembers, repeatChange } from '~/platform/changes'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { largestPage } from '~/platform/requests/criteria'
import { saveOnce } from '~/platform/requests/lost-answers'
import { isNotFound } from '~/platform/requests/request-service'
import { readEmailLook, writeAttendance } from '../email-settings'

const { None } = ReservationEnums.AdditionalTextPosition

/** What somebody makes of the notifications of a location. */
export interface TemplateDraft extends EmailLook {
  applyToSublocations: boolean
  isEmailNotificationEnabled: boolean
  isWeeklyDigestEnabled: boolean
  isEnterpriseMessagingEnabled: boolean
  isAttendanceEnabled: boolean
  events: readonly EventTexts[]
}

/** What an e-mail about one event has in place of the usual. */
export interface EventTexts {
  /** Servers may send others than `NotificationEvent` has. They stay as they came. */
  templateGroupKey: string
  title?: string
  /** Markup. */
  additionalText?: string
  additionalTextPosition?: string
}

/** Where a template belongs. */
export interface TemplatePlace {
  id: string
  /** The location itself, or the building of a floor. */
  networkId: string
  /** "Floor", or the type of the location. */
  type: string
}

export function readTemplateDraft(template: NetworkNotificationConfiguration | undefined): TemplateDraft {
  const { emailConfiguration: email, eventConfigurations = [] } = template ?? {}
  return {
    applyToSublocations: template?.applyToSublocations === true,
    isEmailNotificationEnabled: template ? template.isEmailNotificationEnabled === true : true,
    isWeeklyDigestEnabled: template?.isWeeklyDigestEnabled === true,
    isEnterpriseMessagingEnabled: template?.isEnterpriseMessagingEnabled === true,
    isAttendanceEnabled: email?.attendanceConfirmationConfiguration?.enableForInternalUsers === true,
    ...readEmailLook(email),
    events: eventConfigurations,
  }
}

/** Whoever has tried something and put it back has changed nothing. */
export const isTemplateChanged = ({ before, after }: Change<TemplateDraft>): boolean =>
  Object.keys(findChangedFields(write('', before).notificationTemplate, write('', after).notificationTemplate)).length >
  0

/** Whether somebody has given the event texts of its own. */
export const hasOwnTexts = ({ title, additionalText }: EventTexts): boolean => Boolean(title || additionalText)

/** A location has only one. */
export const createTemplateOnce = () =>
  saveOnce(
    ({ place: { id, type }, draft }: { place: TemplatePlace; draft: TemplateDraft }) =>
      notificationConfigurationClient.createNetworkNotificationConfiguration(id, write(type, draft)),
    ({ place }) => findTemplate(place),
  )

/** Sends what differs. Of the texts all go out, so others' are read again first. */
export async function changeTemplate(template: TemplatePlace, { before, after }: Change<TemplateDraft>) {
  const { id, type } = template
  const { notificationTemplate, ...place } = write(type, after)
  const changed = findChangedMembers(write(type, before).notificationTemplate, notificationTemplate)
  if (changed.eventConfigurations) {
    const current = (await findTemplate(template))?.eventConfigurations ?? before.events
    changed.eventConfigurations = [
      ...repeatChange(
        writeEvents(current),
        { before: writeEvents(before.events), after: writeEvents(after.events) },
        byItem(({ templateGroupKey }) => templateGroupKey),
      ),
    ]
  }
  return notificationConfigurationClient.patchNetworkNotificationConfiguration(id, {
    ...place,
    notificationTemplate: changed,
  })
}

/** Only locations have a list, in which their floors stand too. Nothing where the server doesn't list it. */
async function findTemplate({ id, networkId }: TemplatePlace) {
  const { getNetworkNotificationConfigurations } = notificationConfigurationClient
  try {
    const { items } = await getNetworkNotificationConfigurations(networkId, { limit: largestPage })
    return items.find((template) => template.networkId === id)
  } catch (reason) {
    if (isNotFound(reason)) return undefined
    throw reason
  }
}

function write(networkType: string, draft: TemplateDraft): NetworkNotificationConfigurationChange {
  const { applyToSublocations, isEmailNotificationEnabled, isWeeklyDigestEnabled, isEnterpriseMessagingEnabled } = draft
  return {
    networkType,
    ...(networkType === RAZEnums.NetworkType.Floor && { resourceType: networkType }),
    notificationTemplate: {
      applyToSublocations,
      isEmailNotificationEnabled,
      isWeeklyDigestEnabled,
      isEnterpriseMessagingEnabled,
      emailConfiguration: {
        ...readEmailLook(draft),
        ...writeAttendance(draft.isAttendanceEnabled),
        audienceBlock: draft.isAttendanceEnabled,
      },
      eventConfigurations: writeEvents(draft.events),
    },
  }
}

/** Each event that there is, in its order, and then those that only the server knows. */
function writeEvents(events: readonly EventTexts[]): EventTexts[] {
  const known: readonly string[] = Object.values(ReservationEnums.NotificationEvent)
  return [
    ...known.map(
      (key) =>
        events.find(({ templateGroupKey }) => templateGroupKey === key) ?? {
          templateGroupKey: key,
          additionalTextPosition: None,
        },
    ),
    ...events.filter(({ templateGroupKey }) => !known.includes(templateGroupKey)),
  ]
}
