import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest } from '~/platform/requests/request-service'

/** How many mails about posts somebody may send. */
export interface MailLimits {
  /** For a day. */
  dailyLimit?: number
  /** Today. */
  dailyCount?: number
}

const lifetime = 300_000
let kept: { value: MailLimits; lastFetchedAt: number } | undefined

export const postNotificationService = {
  /** Of the signed-in person. Good for five minutes. */
  async getConfigurations(): Promise<MailLimits> {
    if (kept && Date.now() <= kept.lastFetchedAt + lifetime) return kept.value
    kept = undefined
    const url = address`${configurationService.getPostNotificationUrl()}/configurations/me`
    const value = await sendHttpRequest<MailLimits>({ url })
    kept = { value, lastFetchedAt: Date.now() }
    return value
  },

  /** No, too, when nobody can tell. */
  getIfUserCanSendEmailDaily: (): Promise<boolean> =>
    postNotificationService.getConfigurations().then(
      ({ dailyLimit = 0 }) => dailyLimit > 0,
      () => false,
    ),

  /** Whether there is one left for today. */
  getIfUserHasLessThanDailyLimit: (): Promise<boolean> =>
    postNotificationService.getConfigurations().then(
      ({ dailyLimit = 0, dailyCount = 0 }) => dailyCount < dailyLimit,
      () => false,
    ),
}
