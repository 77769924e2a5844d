/** The ways in which notifications reach people. */
export const UserNotificationEnums = {
  Mediums: { EnterpriseMessaging: 'EnterpriseMessaging' },
} as const
