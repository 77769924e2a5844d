import { byField, byItem, type Change, type Join, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { withoutNulls } from '~/platform/records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { createOnce, unlessDone } from '~/platform/requests/lost-answers'
import { recordMembers, toSentRules } from '~/data/targets/rule-converter'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { completeAddress } from '~/platform/texts/addresses'
import type { BroadcastFullItem } from './broadcast'
import type { BroadcastConnector, BroadcastConnectorRequest } from './broadcast-connector'
import { broadcastConnectorClient } from './broadcast-connector-client'
import { announcingBroadcasts } from './broadcast-events'
import { type BroadcastRequest, toBroadcastRequest } from './broadcast-request'
import { broadcastsApiService } from './broadcasts-api-service'

const { BroadcastCreate, BroadcastUpdate } = ConsoleEventEnums.Broadcasts

/**
 * Puts one's own changes on the broadcast as it is now, so that those of others stay. `before` is `toBroadcastRequest` of
 * what the editor has read. After a failure call it again with the same.
 */
export async function saveBroadcast(
  id: string,
  { before, after }: Change<BroadcastRequest>,
): Promise<BroadcastFullItem> {
  const read = async () => broadcastsApiService.getBroadcast(id)
  const current = arrange(toBroadcastRequest(await read()))
  const saved = flatten(repeatChange(current, { before: arrange(before), after: arrange(after) }, byPart))
  // Servers may not say where it belongs, and want to hear it all the same.
  const networkId = saved.networkId ?? after.networkId
  return unlessDone(broadcastsApiService.updateBroadcast({ ...saved, networkId, id }), async () => {
    const latest = await read()
    const isSaved = isDeepEqual(asStored(toBroadcastRequest(latest)), asStored(saved))
    return isSaved ? announcingBroadcasts(BroadcastUpdate, [id])(latest) : undefined
  })
}

/**
 * Makes a new one for one opening of the editor. When only the answer gets lost, the next try finds it, and corrects it if
 * people have written something else by then: a second one would go on after the first is stopped.
 */
export const createBroadcastOnce = () =>
  createOnce(
    broadcastsApiService.createBroadcast,
    async ({ content, type, networkId }, isNew) => {
      const { items } = await broadcastsApiService.getBroadcasts(
        criteriaHelper.createCriteria({ limit: 10, sortBy: '-updatedat', filters: { networkid: networkId } }),
      )
      const alike = items.filter((one) => one.title === content.title && one.triggerType === type)
      const found = await Promise.all(alike.map(({ id }) => broadcastsApiService.getBroadcast(id)))
      const own = found.find((one) => one.createdByUserId === permissionHelper.getCurrentUserId() && isNew(one))
      return own && announcingBroadcasts(BroadcastCreate, [own.id])(own)
    },
    ({ id }, change) => saveBroadcast(id, change),
  )

/** The same for a connector. Its outputs are told apart by their addresses. */
export async function saveConnector({ before, after }: Change<BroadcastConnector>): Promise<BroadcastConnector | null> {
  const current = await broadcastConnectorClient.getConnector(before.id)
  const joined = current ? repeatChange(current, { before, after }, byOutput) : after
  return broadcastConnectorClient.updateConnector({ ...toConnectorRequest(joined), id: before.id })
}

/** Two of the same would say everything twice. */
export const createConnectorOnce = () =>
  createOnce(
    (connector: BroadcastConnectorRequest) => broadcastConnectorClient.createConnector(toConnectorRequest(connector)),
    async ({ name }, isNew) => {
      const { items } = await broadcastConnectorClient.getConnectors({ limit: -1, keywords: name })
      return items.find((one) => one.name === name && isNew(one))
    },
    async (found, { before, after }) => {
      if (!found) return found
      const complete = (sent: BroadcastConnectorRequest) => ({
        ...found,
        ...sent,
        id: found.id,
        outputs: sent.outputs ?? [],
      })
      return saveConnector({ before: complete(before), after: complete(after) })
    },
  )

const byOutput = byField<BroadcastConnector>({ outputs: byItem(({ address }) => address ?? '') })

function toConnectorRequest(connector: BroadcastConnectorRequest): BroadcastConnectorRequest {
  const { name, description, connectionType, connectorType, template, interval, outputs, authentication } = connector
  const url = connector.url?.trim()
  return {
    name,
    description,
    url: connectionType === 'Push' || !url ? null : completeAddress(url),
    connectionType,
    connectorType: connectorType ?? 'Cap',
    template,
    interval: interval ?? 120,
    outputs,
    authentication: authentication ?? null,
  }
}

/** What goes together, since half of one and half of the other would reach people whom neither has chosen. */
const arrange = ({ type, schedule, immediateEnd, content, ...rest }: BroadcastRequest) => {
  const { title, message, ...shown } = content
  return { ...rest, title, message, shown, time: { type, schedule, immediateEnd } }
}

const flatten = ({ title, message, shown, time, ...rest }: Readonly<ReturnType<typeof arrange>>): BroadcastRequest => ({
  ...rest,
  ...time,
  content: { ...shown, title, message },
})

/** Another mode doesn't bring back those whom somebody has taken out meanwhile. */
const byTargets =
  <Configuration extends { rules?: unknown }>(): Join<Configuration> =>
  (sides, onClash) => {
    const isSameChoice = isDeepEqual(sides.before?.rules, sides.mine?.rules)
    return isSameChoice && !sides.theirs ? sides.theirs : byField<Configuration>()(sides, onClash)
  }

const byPart = byField<ReturnType<typeof arrange>>({
  deviceTargetConfiguration: byTargets(),
  userTargetConfiguration: byTargets(),
})

/**
 * For comparing. Servers leave out what is empty, and the records that rules name; what was uploaded has another name once it
 * is stored.
 */
const asStored = ({ content, ...rest }: BroadcastRequest): unknown =>
  withoutNulls(
    JSON.parse(
      JSON.stringify({
        ...rest,
        content: { ...content, media: content.media?.length },
        deviceTargetConfiguration: withoutRecords(rest.deviceTargetConfiguration),
        userTargetConfiguration: withoutRecords(rest.userTargetConfiguration),
      }),
    ),
  )

const withoutRecords = (configuration: { rules?: RulesCriteria | null } | null | undefined) =>
  configuration && { ...configuration, rules: toSentRules(configuration.rules ?? [], recordMembers) }
