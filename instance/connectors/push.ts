/*
 * Checks a pushed payload against an HMAC-SHA256 made with the connector's own key, then hands its
 * items to `takeItem`. The signature comes before the status, so a wrong one gets 401 whatever
 * state the connector is in, and the items are read only after both checks.
 */
import { createHmac, timingSafeEqual } from 'node:crypto'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { itemsIn } from './payloads'
import { takeItem } from './take-item'

/** What senders put into the header "x-orvanti-signature". */
export const signPayload = (payload: string, key: string): string =>
  createHmac('sha256', key).update(payload).digest('hex')

/** Takes what a system elsewhere has sent to a connector, if it knows the connector's key. */
export function takePush(connectorId: string | undefined, payload: string, signature: string, data: Data) {
  const connector = data.connectors.get(connectorId)
  const expected = Buffer.from(signPayload(payload, connector.configuration?.authKey ?? ''))
  const given = Buffer.from(signature)
  // `timingSafeEqual` throws on buffers of unequal length, so the lengths must be compared before
  // it. A connector without a key refuses every push.
  const isSigned =
    Boolean(connector.configuration?.authKey) && given.length === expected.length && timingSafeEqual(given, expected)
  if (!isSigned) throw new Refusal(401, 'The signature isn’t right.')
  if (connector.status !== FeedConnectorEnums.Status.Active) throw new Refusal(409, 'The connector isn’t active.')
  const [mapping] = connector.sourceMappings
  const items = itemsIn(payload)
  if (mapping) items.forEach((item) => takeItem(connector, mapping, item, data))
  // Counts what the payload held, including items that `takeItem` passes over.
  return { received: items.length }
}
