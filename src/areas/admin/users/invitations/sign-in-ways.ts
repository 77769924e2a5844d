import { userIdentityService } from '~/data/users/user-identity-service'
import { LoginConfigurationEnums } from '~/platform/enums/login-configuration-enums'
import { phoneNumbers } from '~/platform/texts/typed-texts'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** By what people can be invited: by an email address always, by the rest only where the account has its own sign-in. */
export interface SignInWays {
  isCustomLoginConfigured: boolean
  isPhoneNumberConfigured: boolean
}

/** Never rejects: whoever doesn't know may still use email addresses. */
export async function readSignInWays(): Promise<SignInWays> {
  try {
    const configuration = await userIdentityService.getLoginConfiguration()
    const { isEnabled = false, loginOptions = [] } = configuration?.currentConfigurations ?? {}
    const isPhoneNumberConfigured = loginOptions.some(
      ({ type }) => type === LoginConfigurationEnums.Methods.PhoneNumber,
    )
    // Numbers are judged by their shape until the rules are there.
    if (isEnabled) void phoneNumbers.load().catch(() => {})
    return { isCustomLoginConfigured: isEnabled, isPhoneNumberConfigured }
  } catch {
    notificationHelper.showError(t('USERS.INVITE.NO_LOGIN', 'Error getting the login configuration.'))
    return { isCustomLoginConfigured: false, isPhoneNumberConfigured: false }
  }
}

export const takesPhoneNumbers = ({ isCustomLoginConfigured, isPhoneNumberConfigured }: SignInWays): boolean =>
  isCustomLoginConfigured && isPhoneNumberConfigured
