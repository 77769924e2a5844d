import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { copyToClipboard } from './clipboard'

/** Also says how it went. */
export const copyLink = (url: string): Promise<void> =>
  copyText(new URL(url, location.href).href, t('COMMON.SOCIAL.LINK_COPIED', 'The link is copied.'))

/** The same for any other text. */
export async function copyText(text: string, done = t('COMMON.LABELS.COPIED', 'Copied.')): Promise<void> {
  try {
    await copyToClipboard(text)
    notificationHelper.showSuccess(done)
  } catch {
    notificationHelper.showError(t('COMMON.LABELS.NOT_COPIED', 'Your browser doesn’t allow copying.'))
  }
}
