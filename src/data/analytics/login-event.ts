import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { __env } from '~/platform/environment'
import { isInMobileContainer } from '~/platform/session/surroundings'
import type { AnalyticsEvent } from './analytics-service'

/** Says that somebody has signed in: from where ("mobile", an integration's type), and how. Sending it is up to you. */
export const generateLoginEvent = (loginSource?: string, loginType?: string): AnalyticsEvent => ({
  eventName: AnalyticsEnum.UserEvent.Login,
  origin: 'connect',
  metaData: [
    { key: 'loginType', value: loginType },
    { key: 'loginSource', value: loginSource },
    { key: 'loginPlatform', value: loginSource === 'mobile' ? 'mobile' : isInMobileContainer() ? 'pwa' : 'desktop' },
    { key: 'version', value: __env.platform },
  ],
})
