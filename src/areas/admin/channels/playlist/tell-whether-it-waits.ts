import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Says whether a change holds, or waits for somebody's yes: the server's answer knows. */
export function tellWhetherItWaits(answer: unknown): void {
  if (isRecord(answer) && answer.approvalRequired)
    notificationHelper.showInfo(t('PLAYLISTS.ITEMS.NOW_WAITS', 'This waits for a publisher’s yes now.'))
  else notificationHelper.showSuccess()
}
