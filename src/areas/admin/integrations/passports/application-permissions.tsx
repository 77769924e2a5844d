import type { Passport } from '~/data/passports/passport'
import { TextButton } from '~/kit/buttons/text-button'
import { PageSection } from '~/kit/layout/page-parts'
import { sayConnected, sayNotAuthenticated } from '~/parts/passports/sign-in'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { findQuestions, nameApplicationPermissions, nameScope } from './passport-access'

/** What the application lets us do with the account. */
export function PassportApplicationPermissions({ passport, isReadOnly }: { passport: Passport; isReadOnly: boolean }) {
  const permissions = nameApplicationPermissions(passport)
  return (
    <PageSection
      title={t('PASSPORTS.ACCESS.TITLE', 'What it may do there')}
      action={
        !isReadOnly &&
        passport.isActive &&
        findQuestions(passport).length > 0 && (
          <TextButton onClick={() => void editPermission(passport)}>{t('COMMON.ACTIONS.CHANGE', 'Change')}</TextButton>
        )
      }
    >
      <p>
        {nameScope(passport)}
        {permissions && <br />}
        {permissions}
      </p>
    </PageSection>
  )
}

/** Also connects an account for which the application has questions. The page hears by itself what has changed. */
export async function editPermission(passport: Passport): Promise<void> {
  const answer = await modalService.ask({
    component: 'passportEditPermissionModal',
    size: 'md',
    resolve: { model: { passport } },
  })
  if (answer?.status === 'failed')
    notificationHelper.showError(
      passport.isActive
        ? t(
            'PASSPORTS.ERRORS.ACCESS',
            'An error has occurred while updating the passport app permissions. Please try again.',
          )
        : sayNotAuthenticated(),
    )
  if (answer?.status === 'success') notificationHelper.showSuccess(sayConnected())
}
