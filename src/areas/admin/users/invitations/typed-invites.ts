import type { Invitation } from '~/data/users/invitation'
import { userAdminService } from '~/data/users/user-admin-service'
import { askTwice } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { validateEmail, validatePhoneNumber } from '~/platform/texts/typed-texts'
import { getNameWarning } from '../editors/person/email-check'
import { type SignInWays, takesPhoneNumbers } from './sign-in-ways'

/** Whether somebody can be invited by what was typed, or why not. Only what has the right shape goes to the server. */
export async function checkTypedInvite(text: string, ways: SignInWays): Promise<true | string> {
  const withPhones = takesPhoneNumbers(ways)
  if (!validateEmail(text) && !(withPhones && validatePhoneNumber(text))) {
    return withPhones
      ? t('USERS.INVITE.BAD_FORMAT', 'Invalid email or phone number format')
      : t('USERS.INVITE.BAD_EMAIL_FORMAT', 'Invalid email format')
  }
  const answer = await askTwice(() => userAdminService.validateUsername(text)).catch(() => undefined)
  if (answer === 'notfound') return true
  return getNameWarning(answer) ?? t('USERS.INVITE.NOT_CHECKED', 'Error validating the user')
}

export const inviteTyped = (text: string): Pick<Invitation, 'email' | 'phoneNumber'> =>
  validateEmail(text) ? { email: text } : { phoneNumber: text.replaceAll(/[\s().-]/g, '') }
