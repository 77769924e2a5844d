/*
 * Reads and saves the account's notification settings, which are spread over the reservation
 * configuration and the messaging service, as one draft. Reading asks both at once and copes
 * without the second. Saving sends both parts at once too, takes over whatever was kept, and
 * reports a failure if either part failed. The options of outside calendars are read here as well
 * but are no part of the draft.
 */
import type { EmailLook } from '~/data/notifications/email-look'
import { enterpriseMessagingService } from '~/data/notifications/enterprise-messaging-service'
import type { MessagingConfiguration } from '~/data/notifications/notification'
import { configurationClient } from '~/data/reservations/settings/configuration-client'
import type { ReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { type Change, findChangedFields, findChangedMembers } from '~/platform/changes'
import { t } from '~/platform/texts/texts'
import { saveReservationSettings } from '../save-settings'
import { readEmailLook, writeAttendance } from './email-settings'

/** What owners settle about notifications for the whole account. Two services keep it. */
export interface AccountNotifications extends ReservationNotifications {
  /** Of the chat that notifications go to as well. Undefined while its service doesn't answer. */
  messagingPassport: { id: string } | null | undefined
}

interface ReservationNotifications extends EmailLook {
  isEmailNotificationEnabled: boolean
  isPushNotificationEnabled: boolean
  isWeeklyDigestEnabled: boolean
  /** Whether e-mails ask people if they come. */
  isEmailAttendanceEnabled: boolean
  /** Until somebody has saved some, all of them go out together: part of them would bring other defaults for the rest. */
  hasEmailSettings: boolean
}

/** What the page begins with. E-mails can be changed without the service for chats. */
export async function readNotificationSettings() {
  const [configuration, messaging] = await Promise.all([
    configurationClient.getConfigurations(),
    enterpriseMessagingService.getConfiguration().catch(() => undefined),
  ])
  const { providerNotificationConfigurations: options = [] } = configuration.notification ?? {}
  return {
    settings: { ...readReservationPart(configuration), messagingPassport: messaging && readPassport(messaging) },
    providerOptions: options.flatMap(({ notificationOption }) => notificationOption ?? []),
  }
}

export function createNotificationDraft(start: AccountNotifications): Draft<AccountNotifications> {
  const draft: Draft<AccountNotifications> = createDraft(
    start,
    async (change) => {
      // Both run to their end whatever happens to the other. `Promise.all` would give up at the
      // first failure and lose the answer of the part that was kept.
      const [reservations, messaging] = await Promise.allSettled([saveReservationPart(change), savePassport(change)])
      // Begins with the old values and lays the kept parts over them. If the digest was switched
      // on and a chat chosen, and the chat's service fails, this has the digest on and the old
      // chat, so one change remains.
      const saved = {
        ...change.before,
        ...(reservations.status === 'fulfilled' && reservations.value),
        ...(messaging.status === 'fulfilled' && messaging.value),
      }
      const failure = [reservations, messaging].find((outcome) => outcome.status === 'rejected')
      if (!failure) return saved
      // Only the rest is still to be saved.
      draft.renew(saved)
      // Thrown once the draft is renewed, so that the failure still gets reported. If both parts
      // fail, it is the reason of the reservations.
      throw failure.reason
    },
    {
      readAnswer: (saved) => saved,
      failure: t('RESERVATIONS.NOTIFICATIONS.NOT_SAVED', 'Failed to save notification configurations'),
    },
  )
  return draft
}

function readReservationPart({ notification }: ReservationConfiguration): ReservationNotifications {
  const { emailConfiguration: email } = notification ?? {}
  // Missing values have different defaults: e-mails and push count as on, the digest as off.
  // Attendance is off without any e-mail settings, but on if there are some that don't mention it.
  return {
    isEmailNotificationEnabled: notification?.isEmailNotificationEnabled ?? true,
    isPushNotificationEnabled: notification?.isPushNotificationEnabled ?? true,
    isWeeklyDigestEnabled: notification?.isWeeklyDigestEnabled === true,
    isEmailAttendanceEnabled:
      email !== undefined && email.attendanceConfirmationConfiguration?.enableForInternalUsers !== false,
    hasEmailSettings: email !== undefined,
    ...readEmailLook(email),
  }
}

const readPassport = ({ passports: [first] = [] }: MessagingConfiguration) => (first ? { id: first.id } : null)

const saveReservationPart = async ({ before, after }: Change<AccountNotifications>) =>
  readReservationPart(
    await saveReservationSettings(
      configurationClient.patchConfigurations({ notification: findChangedNotifications({ before, after }) }),
    ),
  )

function findChangedNotifications({ before, after }: Change<AccountNotifications>) {
  // Leaves the old e-mail settings out if none were saved, so that the new ones count as changed
  // altogether. An accent color kept alone would make attendance read as on afterwards, though the
  // switch had shown off.
  const { emailConfiguration, ...switches } = write(before)
  return findChangedMembers({ ...switches, ...(before.hasEmailSettings && { emailConfiguration }) }, write(after))
}

/**
 * Gives the settings the shape in which reservations keep them, so that before and after can be
 * compared. The chat's passport stays out, as it belongs to the other service.
 */
function write(settings: AccountNotifications) {
  const { isEmailNotificationEnabled, isPushNotificationEnabled, isWeeklyDigestEnabled } = settings
  return {
    isEmailNotificationEnabled,
    isPushNotificationEnabled,
    isWeeklyDigestEnabled,
    emailConfiguration: { ...readEmailLook(settings), ...writeAttendance(settings.isEmailAttendanceEnabled) },
  }
}

/** Nothing is asked of the chat's service while its passport stays. */
async function savePassport({ before, after }: Change<AccountNotifications>) {
  const { messagingPassport } = after
  // Asks for the key and not the value, because null is a change too: it clears the chat. A
  // passport left undefined by a failed reading is unchanged and handed back as it is.
  if (!('messagingPassport' in findChangedFields(before, after))) return { messagingPassport }
  const passportIds = messagingPassport ? [messagingPassport.id] : []
  return { messagingPassport: readPassport(await enterpriseMessagingService.updateConfiguration({ passportIds })) }
}
