import { collabProviderService } from '~/data/chats/collab-provider-service'
import { openTab } from '~/platform/browser/windows'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/**
 * Leads to Slack's own page, which comes back to the list of accounts. In the phone's app it opens beside ours, so look
 * again when people come back.
 */
export async function connectSlack(): Promise<void> {
  const { redirectUrl = '' } = await collabProviderService.setUpSlack().catch(() => ({ redirectUrl: undefined }))
  if (!isAllowedAddress(redirectUrl, 'frame')) return tellSlackFailed()
  if (mobileAppHelper.isApp()) openTab(redirectUrl)
  else window.location.assign(redirectUrl)
}

export const tellSlackFailed = (): void =>
  void notificationHelper.showError(t('COLLAB.SLACK.FAILED', 'Slack wasn’t connected. Please try again.'))
