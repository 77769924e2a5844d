import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { WebhookSubscription, WebhookType, WrittenWebhook } from './webhook'

const { SubscriptionUpdate } = ConsoleEventEnums.Webhooks

/** Addresses elsewhere that hear of what happens here. */
export const webhookService = {
  getTypes: (): Task<ListPage<WebhookType>> =>
    readPage<WebhookType>(address`${base()}/types`, { start: 0, limit: 500 }),

  getSubscriptions: (criteria?: Criteria): Task<ListPage<WebhookSubscription>> =>
    readPage<WebhookSubscription>(address`${base()}/subscriptions`, criteria),
  getSubscription: (id: string): Task<WebhookSubscription> =>
    sendHttpRequest({ url: address`${base()}/subscriptions/${id}` }),
  /** Made once, even when its answer is lost and people try again. */
  createSubscription: (webhook: WrittenWebhook): Task<WebhookSubscription> => createOneWebhook(webhook).map(announce),
  /** Only what is to be another. */
  updateSubscription: (id: string, changes: Partial<WrittenWebhook>): Task<WebhookSubscription> =>
    sendHttpRequest<WebhookSubscription>({
      url: address`${base()}/subscriptions/${id}`,
      method: 'PATCH',
      data: changes,
    }).map(announce),
  deleteSubscription: (id: string): Task<unknown> =>
    deleteOnce(sendHttpRequest({ url: address`${base()}/subscriptions/${id}`, method: 'DELETE' }), () =>
      webhookService.getSubscription(id),
    ).map(() => announce({ id })),
}

/** What happened to subscriptions. */
export const webhookEvents = createDomainEvents<DomainEvent<typeof SubscriptionUpdate, { id: string }>>()

function announce<Subscription extends { id: string }>(subscription: Subscription): Subscription {
  webhookEvents.fireEvent({ type: SubscriptionUpdate, state: 'success', item: { id: subscription.id } })
  return subscription
}

const base = configurationService.getWebhookUrl

const createOneWebhook = createOnce(
  (data: WrittenWebhook) =>
    sendHttpRequest<WebhookSubscription>({ url: address`${base()}/subscriptions`, method: 'POST', data }),
  async ({ name, callbackUrl }, isNew) => {
    const { items } = await webhookService.getSubscriptions({ start: 0, limit: 20, sortBy: '-createdAt' })
    return items.find((one) => one.name === name && one.callbackUrl === callbackUrl && isNew(one))
  },
)
