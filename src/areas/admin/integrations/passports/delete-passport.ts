import type { Passport } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { sayWhatStops } from './passport-usage'

/** Asks first. Whoever shows passports hears of it. */
export async function deletePassport(passport: Passport): Promise<void> {
  const name = escapeHtml(passport.name)
  const isSure = await modalService.confirm({
    title: t('PASSPORTS.DELETE.TITLE', 'Delete Passport'),
    content: t(
      'PASSPORTS.DELETE.CONFIRM',
      'You are about to delete the passport <strong>{{name}}</strong>.{{stops}} Do you wish to proceed?',
      { name, stops: sayWhatStops(passport) },
    ),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
  if (!isSure) return
  try {
    await passportService.deletePassport(passport.id)
    notificationHelper.showSuccess(
      t('PASSPORTS.DELETE.DONE', 'The passport <strong>{{name}}</strong> has been successfully deleted.', { name }),
    )
  } catch {
    notificationHelper.showError(
      t('PASSPORTS.ERRORS.NOT_DELETED', 'An error has occurred while deleting the passport. Please try again.'),
    )
  }
}
