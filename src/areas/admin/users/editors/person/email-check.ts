import { observable } from 'mobx'
import type { NameCheck } from '~/data/users/invitation'
import { userAdminService } from '~/data/users/user-admin-service'
import { change } from '~/platform/records'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { validateEmail } from '~/platform/texts/typed-texts'

export type EmailCheck = ReturnType<typeof createEmailCheck>

/** Whether somebody can be invited at another address than the present one. */
export function createEmailCheck(present = '') {
  let asked: Task<NameCheck | undefined> | undefined
  const check = observable({
    fault: undefined as string | undefined,
    isPending: false,
    look(email: string): void {
      // The answer about an earlier address says nothing about this one.
      asked?.cancel()
      const isSame = email === present
      const isMalformed = !isSame && !validateEmail(email)
      change(check, {
        fault: isMalformed ? t('COMMON.ERRORS.NO_EMAIL', 'That isn’t a complete email address.') : undefined,
        isPending: !isSame && !isMalformed,
      })
      if (!check.isPending) return
      asked = userAdminService.validateUsername(email)
      asked.then(
        (answer) => change(check, { fault: getNameWarning(answer), isPending: false }),
        // The server looks again when the invitation goes out.
        () => change(check, { isPending: false }),
      )
    },
  })
  return check
}

/** Why somebody can't be invited by a name; nothing while they can, or when the answer isn't known here. */
export const getNameWarning = (answer: NameCheck | undefined): string | undefined => {
  const warnings: Partial<Record<NameCheck, string>> = {
    exists: t('USERS.NAMES.EXISTS', 'The user already exists'),
    pending: t('USERS.NAMES.PENDING', 'The user has a pending invitation in the system'),
    pendingjoinaccountrequest: t(
      'USERS.NAMES.ASKS_ELSEWHERE',
      'The user has join account request with another account.',
    ),
    disabled: t('USERS.NAMES.DISABLED', 'The user exists in the system but is disabled'),
  }
  return answer && warnings[answer]
}
