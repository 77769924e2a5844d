import type { WebhookSubscription, WebhookType } from '~/data/webhooks/webhook'
import type { Data, Records } from '../core/data'
import { newRecord, type Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    webhooks: Webhook
    webhookCalls: WebhookCall
  }
}

/** An address elsewhere that hears of what happens here. */
export interface Webhook
  extends Stored, Pick<WebhookSubscription, 'name' | 'description' | 'callbackUrl' | 'createdBy' | 'updatedBy'> {
  typeIds: string[]
  totalRequestCount: number
  failedRequestCount: number
  lastRequestStatus?: string
  /** Of what happened before that, it has heard. */
  toldAt: string
}

/** What the pretended service has heard. */
export interface WebhookCall extends Stored {
  webhookId: string
  event: string
  recordId: string
}

/** With the table in which something new is such an event. */
export const webhookTypes: (WebhookType & { kind: keyof Records })[] = [
  type('posts', 'post.published', 'A post is published', 'News'),
  type('pins', 'post.pinned', 'A post is pinned', 'News'),
  type('bookings', 'reservation.created', 'Somebody books a place', 'Reservations'),
  type('visitors', 'visitor.added', 'Somebody new comes to visit', 'Visitors'),
  type('people', 'user.added', 'Somebody joins the organisation', 'People'),
]

/** Only the pretended service answers. */
const isAnswered = (callbackUrl: string) =>
  URL.canParse(callbackUrl) && new URL(callbackUrl).pathname.startsWith('/demo/outside-service/hook')

/** Calls each address for what has happened since the last time. */
export function callWebhooks(data: Data): void {
  for (const { id, typeIds, toldAt, callbackUrl, accountId, ...counted } of data.webhooks.all()) {
    const news = webhookTypes
      .filter((one) => typeIds.includes(one.id))
      .flatMap(({ kind, key }) =>
        (data[kind].all() as Stored[])
          .filter((record) => record.createdAt > toldAt && record.accountId === accountId)
          .map(({ id: recordId, createdAt }) => ({ event: key, recordId, createdAt })),
      )
    if (news.length === 0) continue
    if (isAnswered(callbackUrl)) {
      news.forEach(({ event, recordId }) => data.webhookCalls.add({ ...newRecord(), webhookId: id, event, recordId }))
    }
    data.webhooks.change(id, {
      // The clock may be behind the newest one, which would be told again.
      toldAt: news
        .map(({ createdAt }) => createdAt)
        .toSorted()
        .at(-1),
      totalRequestCount: counted.totalRequestCount + news.length,
      failedRequestCount: counted.failedRequestCount + (isAnswered(callbackUrl) ? 0 : news.length),
      lastRequestStatus: isAnswered(callbackUrl) ? '200' : '404',
    })
  }
}

function type(kind: keyof Records, key: string, name: string, category: string) {
  return { id: key, key, name, category, kind }
}
