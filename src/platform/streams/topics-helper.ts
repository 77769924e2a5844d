import { authorizationService } from '~/platform/session/authorization-service'

export const topicsHelper = {
  /** The topic as the messages of the current account carry it. */
  replaceTopicTokens: (topic: string): string =>
    topic.replaceAll('{{accountId}}', String(authorizationService.getCurrentUser()?.accountId ?? '')),
}
