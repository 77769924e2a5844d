/*
 * Gives the demo organisation two webhooks to begin with, one that mostly succeeds and one that
 * mostly fails.
 */
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import type { Webhook } from './webhook'

/**
 * The id comes from the name, so each name may be used only once. `details` go last and replace
 * the defaults.
 */
const webhook = (name: string, callbackUrl: string, details: Partial<Webhook>): Webhook => ({
  id: idOf(`webhook ${name}`),
  name,
  callbackUrl,
  typeIds: [],
  totalRequestCount: 0,
  failedRequestCount: 0,
  toldAt: fromNow({}),
  createdBy: 'Maya Okafor',
  ...madeDaysAgo(80),
  ...details,
})

/**
 * `isAnswered` accepts the path of the first but not of the second, so new calls end with 200 and
 * 404 respectively.
 */
const webhooks: Webhook[] = [
  webhook('Coffee for visitors', 'https://kitchen.example/demo/outside-service/hook', {
    description: 'Puts the kettle on.',
    typeIds: ['visitor.added', 'reservation.created'],
    totalRequestCount: 412,
    failedRequestCount: 3,
    lastRequestStatus: '200',
  }),
  webhook('Old statistics', 'https://numbers.example/hook', {
    typeIds: ['post.published'],
    totalRequestCount: 96,
    failedRequestCount: 90,
    lastRequestStatus: '404',
  }),
]

export const records: Organisation = { webhooks }
