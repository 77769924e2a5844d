import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { copyToClipboard } from './clipboard'

/** Also says how it went. */
export async function copyLink(url: string): Promise<void> {
  try {
    await copyToClipboard(new URL(url, location.href).href)
    notificationHelper.showSuccess(t('COMMON.SOCIAL.LINK_COPIED', 'The link is copied.'))
  } catch {
    notificationHelper.showError(t('COMMON.LABELS.NOT_COPIED', 'Your browser doesn’t allow copying.'))
  }
}
