import type { EmailLook } from '~/data/notifications/email-look'
import type { EmailConfiguration } from '~/data/reservations/settings/reservation-configuration'

/** Without what else stands beside it. */
export const readEmailLook = ({
  logoContentId,
  logoContentUrl,
  accentColor,
  additionalText,
  additionalTextPosition,
}: EmailLook = {}): EmailLook => ({
  logoContentId,
  logoContentUrl,
  accentColor,
  additionalText,
  additionalTextPosition,
})

/** One switch stands for colleagues and guests. */
export const writeAttendance = (isOn: boolean): Pick<EmailConfiguration, 'attendanceConfirmationConfiguration'> => ({
  attendanceConfirmationConfiguration: { enableForInternalUsers: isOn, enableForExternalUsers: isOn },
})
