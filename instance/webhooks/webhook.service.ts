/*
 * Lets those with the right to webhooks list, add, change and remove the ones of their own
 * account. Stored webhooks hold only the ids of their event types, while callers send and receive
 * whole types: `read` turns the one form into the other on the way in, and `show` turns it back on
 * the way out. The telling itself is left to `callWebhooks`, handed over as `meanwhile`.
 */
import type { WebhookSubscription, WrittenWebhook } from '~/data/webhooks/webhook'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call, type Operations } from '../core/service'
import { newRecord, omit } from '../core/table'
import { callWebhooks, type Webhook, webhookTypes } from './webhook'

const operations: Operations = {
  'GET /types': (call) =>
    pageOf(
      webhookTypes.map((type) => omit(type, ['kind'])),
      call,
    ),
  'GET /subscriptions': (call) => pageOf(ownWebhooks(call).map(show), call, { search: ['name', 'callbackUrl'] }),
  'GET /subscriptions/:id': (call) => show(find(call)),
  'POST /subscriptions': (call) => {
    const { displayName: createdBy, accountId } = call.me
    const sent = read(call.body<WrittenWebhook>())
    const { name = '', callbackUrl = '', typeIds = [] } = sent
    // `read` leaves out what wasn't sent, so missing details arrive here as empty ones and are
    // refused alike.
    if (!name || !callbackUrl || typeIds.length === 0) throw new Refusal(400, 'Name, address and events are needed.')
    const record = newRecord()
    // `toldAt` begins at its own creation, so it hears only of what is created later, not of
    // yesterday's posts.
    const counts = { totalRequestCount: 0, failedRequestCount: 0, toldAt: record.createdAt }
    return show(
      call.data.webhooks.add({ ...record, ...counts, ...sent, name, callbackUrl, typeIds, createdBy, accountId }),
    )
  },
  'PATCH /subscriptions/:id': (call) =>
    show(
      call.data.webhooks.change(find(call).id, {
        ...read(call.body<Partial<WrittenWebhook>>()),
        updatedBy: call.me.displayName,
      }),
    ),
  'DELETE /subscriptions/:id': (call) => call.data.webhooks.remove(find(call).id),
}

/** For owners alone. */
export const service = defineService({
  meanwhile: callWebhooks,
  operations: Object.fromEntries(
    Object.entries(operations).map(([route, operation]) => [
      route,
      (call: Call) => {
        // Wrapped around the whole table, so an operation added there is checked too.
        if (!hasRight(call.me, 'webhooks.rwd')) throw new Refusal(403)
        return operation(call)
      },
    ]),
  ),
})

const ownWebhooks = ({ data, me }: Call) => data.webhooks.all().filter(({ accountId }) => accountId === me.accountId)

/**
 * One that belongs to another account gets the same 404 as one that doesn't exist.
 */
function find(call: Call): Webhook {
  const webhook = ownWebhooks(call).find(({ id }) => id === call.params.id)
  if (!webhook) throw new Refusal(404)
  return webhook
}

function read({ name, description, callbackUrl, webhookTypes: types }: Partial<WrittenWebhook>): Partial<Webhook> {
  if (callbackUrl !== undefined && !/^https?:\/\/./.test(callbackUrl)) {
    throw new Refusal(400, { errors: { callbackUrl: 'This is no address of a web page.' } })
  }
  // Only what was sent becomes a key, so a change names nothing that it doesn't mean to touch.
  return {
    ...(name !== undefined && { name }),
    ...(description !== undefined && { description }),
    ...(callbackUrl !== undefined && { callbackUrl }),
    ...(types && { typeIds: types.map(({ id }) => id) }),
  }
}

function show(webhook: Webhook): WebhookSubscription {
  // Goes through the known types, so an id without one drops out of both the list and its count.
  // `kind` only serves to find the table.
  const types = webhookTypes.filter(({ id }) => webhook.typeIds.includes(id)).map((type) => omit(type, ['kind']))
  return { ...omit(webhook, ['typeIds', 'toldAt']), webhookTypes: types, webhookTypeCount: types.length }
}
