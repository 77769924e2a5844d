import type { Stamps } from '~/platform/requests/stamps'
/** An event that the organisation's server tells others about. */
export interface WebhookType {
  id: string
  /** Such as "visitor.checkedin". */
  key: string
  name: string
  description?: string
  category: string
}

/** An address elsewhere that is called at each of some events. */
export interface WebhookSubscription extends Stamps {
  id: string
  name: string
  description?: string
  callbackUrl: string
  webhookTypes: WebhookType[]
  webhookTypeCount: number
  /** How many times the address was called, and how often that failed. */
  totalRequestCount: number
  failedRequestCount: number
  /** What the address said the last time, such as "200". Missing until there was one. */
  lastRequestStatus?: string | number
}

/** As it is sent: events go by their ids. */
export type WrittenWebhook = Pick<WebhookSubscription, 'name' | 'description' | 'callbackUrl'> & {
  webhookTypes: Pick<WebhookType, 'id'>[]
}
