import type { EmailLook } from '~/data/notifications/email-look'
import type { VisitorConfig, VisitorNotification } from '~/data/visitors/visitor-settings'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { byField, type Change, repeatChange } from '~/platform/changes'
import { t } from '~/platform/texts/texts'

export interface NotificationSettings extends EmailLook {
  isEmailNotificationEnabled: boolean
  isPushNotificationEnabled: boolean
  senderName: string
}

export const createVisitorNotificationDraft = (configuration: VisitorConfig): Draft<NotificationSettings> =>
  createDraft(readNotificationSettings(configuration), saveNotificationSettings, {
    readAnswer: readNotificationSettings,
    failure: t('VISITORS.NOTIFICATIONS.NOT_SAVED', 'Failed to save notification configurations'),
  })

function readNotificationSettings({ notification }: VisitorConfig): NotificationSettings {
  const { isEmailNotificationEnabled = false, isPushNotificationEnabled = true, emailConfiguration } = notification
  return {
    isEmailNotificationEnabled,
    isPushNotificationEnabled,
    ...emailConfiguration,
    senderName: emailConfiguration.senderName ?? '',
  }
}

/** The server keeps it as one record, of which another owner may have changed the rest meanwhile. */
async function saveNotificationSettings({ before, after }: Change<NotificationSettings>): Promise<VisitorConfig> {
  const { notification } = await visitorSettingsClient.getConfiguration()
  return visitorSettingsClient.patchConfiguration({
    notification: repeatChange(
      notification,
      { before: write(before), after: write(after) },
      byField({ emailConfiguration: byField() }),
    ),
  })
}

const write = (settings: NotificationSettings): VisitorNotification => ({
  isEmailNotificationEnabled: settings.isEmailNotificationEnabled,
  isPushNotificationEnabled: settings.isPushNotificationEnabled,
  emailConfiguration: {
    senderName: settings.senderName.trim() || null,
    logoContentId: settings.logoContentId ?? null,
    accentColor: settings.accentColor ?? null,
    additionalText: settings.additionalText || null,
    additionalTextPosition: settings.additionalTextPosition || 'None',
  },
})
