/*
 * Manages the connectors of an account, their outputs into channels, and the choices offered while
 * one is set up. Most changes to a connector itself go through readSent on the way in and
 * showConnector on the way out, so that stored and shown forms stay apart. Owners handle whole
 * connectors; others work on the outputs of channels where they have the right, with connectors
 * that mayUse lets them have. Lookups by id go through findConnector, which keeps accounts
 * separate.
 */
import type { Connector, ConnectorError, ConnectorPermission, ServerOutputRule } from '~/data/feed-connectors/connector'
import type { FieldQuery, SourceFields } from '~/data/feed-connectors/sources'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { findAnyChannel } from '../channels/channels'
import { insistOn } from '../channels/rights'
import { cursorPageOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call, type Operation } from '../core/service'
import { newRecord, omit, pick } from '../core/table'
import { intranetGroups, intranetItem, readOutside, sharePointItem } from '../outside-service/news'
import { isWorking } from '../passports/passport'
import { listIdOf, searchSources } from '../search/searches'
import {
  connector as newConnector,
  connectorRefusal,
  isPush,
  pushAddress,
  statusOfConnector,
  type StoredConnector,
} from './connector'
import { fieldsOf, itemsIn } from './payloads'
import { takePush } from './push'
import { readSources } from './read-sources'

const { ConnectorType, Status } = FeedConnectorEnums

/** For owners alone. Publishers choose, for their channels, among those that they may use. */
const forOwners =
  (operation: Operation<'/:id'>): Operation =>
  (call) => {
    // The right is checked before the operation runs, so a refused call has read and changed
    // nothing. The cast is for the compiler alone, as some wrapped routes have no id.
    if (!hasRight(call.me, 'connectors.rwd')) throw new Refusal(403)
    return operation(call as Call<'/:id'>)
  }

/**
 * The push route takes no user from the call. It hands the unparsed text and the signature header
 * to takePush, which decides what becomes of them.
 */
export const service = defineService({
  meanwhile: readSources,
  openOperations: {
    'POST /push/:id': async ({ data, params, request, text }) =>
      takePush(params.id, await text(), request.headers.get('x-orvanti-signature') ?? '', data),
  },
  operations: {
    'GET /connectors': forOwners((call) => {
      // These two switches are taken out of the query, so that pageOf gets only the rest. Only the
      // text 'true' keeps a list; without the switches, sourceMappings and outputs are both left
      // out.
      const { includesources, includeoutputs, ...query } = call.query
      const left = [
        ...(includesources === 'true' ? [] : ['sourceMappings' as const]),
        ...(includeoutputs === 'true' ? [] : ['outputs' as const]),
      ]
      const items = ownConnectors(call).map((one) => omit(showConnector(one, call), left))
      return pageOf(items, { ...call, query }, { search: ['name', 'description'] })
    }),
    'POST /connectors': forOwners((call) => {
      const sent = call.body<Partial<Connector>>()
      const { connectorType } = sent
      if (!connectorType || !(connectorType in ConnectorType)) throw connectorRefusal({ message: 'Of which type?' })
      // The fresh connector also serves as the state before for readSent, so there is no earlier
      // key to keep. What was sent is spread over it, and a sent status therefore wins over
      // Pending. The accountId comes from the caller, and later lookups compare it.
      const made = newConnector({ connectorType, status: Status.Pending, accountId: call.me.accountId })
      const stored = call.data.connectors.add({ ...made, ...readSent(sent, made, call) })
      return showConnector(stored, call)
    }),
    'GET /connectors/:id': forOwners((call) => showConnector(findConnector(call.params.id, call), call)),
    'PATCH /connectors/:id': forOwners((call) => {
      const before = findConnector(call.params.id, call)
      const changes = readSent(call.body<Partial<Connector>>(), before, call)
      // The time moves only with a real change: sending Paused to a paused connector leaves
      // lastStatusUpdate as it was. The comparison is with the stored status, not with the one
      // that showConnector works out.
      const isChanging = changes.status !== undefined && changes.status !== before.status
      return showConnector(
        call.data.connectors.change(before.id, {
          ...changes,
          ...(isChanging && { lastStatusUpdate: new Date().toISOString() }),
        }),
        call,
      )
    }),
    'DELETE /connectors/:id': forOwners((call) => {
      // The lookup comes first, so a connector of another account is refused before any post is
      // touched. With undefined as the channel, removePosts deletes its posts outright instead of
      // taking them out of one channel.
      const { id } = findConnector(call.params.id, call)
      removePosts(id, undefined, call)
      call.data.connectors.remove(id)
      return { result: true }
    }),

    'GET /connectors/:id/postlogs': forOwners((call) => {
      const { id } = findConnector(call.params.id, call)
      return pageOf(
        call.data.connectorLogs.all().filter(({ connectorId }) => connectorId === id),
        call,
        { search: ({ postId, transactionId, feedPost }) => [postId, transactionId, feedPost?.title].join(' ') },
      )
    }),
    'GET /connectors/:id/postlogs/summary': forOwners((call) => {
      const { id } = findConnector(call.params.id, call)
      // Without logs the answer is an empty record, not a count of zero.
      const logsCount = call.data.connectorLogs.all().filter(({ connectorId }) => connectorId === id).length
      return logsCount > 0 ? { logsCount } : {}
    }),

    'GET /connectors/:id/sources': (call) => {
      const connector = findConnector(call.params.id, call)
      // The same 404 as for a connector of another account, so the answer doesn't tell that this
      // one exists.
      if (!mayUse(connector, call)) throw new Refusal(404)
      return sourcesOf(connector)
    },
    'POST /connectors/fields': forOwners(showFields),
    'POST /connectors/:id/fields': forOwners(showFields),
    'POST /verify/endpoint': forOwners((call) => {
      const answer = readOutside(call.body<{ endpoint: string }>().endpoint, call.data)
      if (!answer) throw connectorRefusal(unreachable)
      return answer
    }),
    'POST /verify/passport': forOwners((call) => {
      const { connectorType, passportId } = call.body<{ connectorType: string; passportId: string }>()
      // The same check runs when fields of SharePoint are asked for, so a passport that passes
      // here passes there while its state lasts.
      const problem = findProblem(connectorType, passportId, call)
      if (problem) throw connectorRefusal(problem)
      return { result: true }
    }),

    'GET /connectors/sourcegroups': (call) => {
      const { connectortype: type = '', passportid } = call.query
      const groups = type === ConnectorType.Tovrin ? intranetGroups(call.data) : searchSources(call.data).sites
      return pageOfChoices(
        groups.map(({ id, displayName }) => ({ id, displayName })),
        type,
        passportid,
        call,
      )
    },
    'GET /connectors/sources': (call) => {
      // The group ids are read from the URL because the key may be repeated. Reading searchParams
      // decodes once, and the map decodes again: %252F arrives as %2F and ends as a slash. Without
      // ids, no group is wanted and the page is empty.
      const { connectortype: type = '', passportid } = call.query
      // Clients encode these ids twice.
      const groupIds = new URL(call.request.url).searchParams.getAll('sourceGroupIds').map(decodeURIComponent)
      const isWanted = ({ id }: { id: string }) => groupIds.includes(id)
      // Both branches end in the same shape, with the groupId on each item. Intranet sources bring
      // their own ids, while lists are known by name alone and get an id from the group and that
      // name.
      const items =
        type === ConnectorType.Tovrin
          ? intranetGroups(call.data)
              .filter(isWanted)
              .flatMap(({ id: groupId, sources }) => sources.map((source) => ({ ...source, groupId })))
          : searchSources(call.data)
              .sites.filter(isWanted)
              .flatMap(({ id: groupId, lists }) =>
                lists.map((displayName) => ({
                  id: listIdOf(groupId, displayName),
                  displayName,
                  groupId,
                  type: 'list',
                })),
              )
      return pageOfChoices(items, type, passportid, call)
    },

    'GET /feeds/:feedId/connectors': (call) => {
      insistOn('rw', findAnyChannel(call.params.feedId, call), call)
      // A connector still being set up is not offered. The stored status is compared here, so one
      // that has merely lost its account stays in the list and shows ConnectionLost.
      const offered = ownConnectors(call).filter(
        (connector) => connector.status !== Status.Pending && mayUse(connector, call),
      )
      return pageOf(
        offered.map((one) => omit(showConnector(one, call), ['configuration', 'outputs', 'permissions'])),
        call,
      )
    },
    'GET /feeds/:feedId/outputs': (call) => {
      const { includesources, ...query } = call.query
      const { id } = findAnyChannel(call.params.feedId, call)
      // One row for each output that feeds this channel, so a connector without one adds nothing.
      // The postsCreated in a row is that of the whole connector, not of the output.
      const found = ownConnectors(call).flatMap((connector) => {
        const { connectorType, lastStatusUpdate, lastSourceEvent, postsCreated, name } = connector
        return connector.outputs
          .filter(({ feedIds }) => feedIds.includes(id))
          .map(({ id: outputId, filters = [] }) => ({
            outputId,
            connectorId: connector.id,
            connectorName: name,
            connectorType,
            connectorStatus: statusOfConnector(connector, call.data),
            lastStatusUpdate,
            lastSourceEvent,
            postsCreated,
            filters,
            ...(includesources === 'true' && { sources: sourcesOf(connector) }),
          }))
      })
      return pageOf(found, { ...call, query }, { search: ['connectorName'] })
    },
    'POST /connectors/:id/feedOutputs': (call) => {
      const { feedId, filters = [] } = call.body<{ feedId: string; filters?: ServerOutputRule[] }>()
      const connector = findConnector(call.params.id, call)
      insistOn('rw', findAnyChannel(feedId, call), call)
      if (!mayUse(connector, call)) throw new Refusal(403)
      // A connector feeds a channel through one output at most, so that its filters for that
      // channel are found in one place. Adding the same channel again is refused, also when the
      // existing output serves other channels too.
      if (connector.outputs.some(({ feedIds }) => feedIds.includes(feedId))) {
        throw connectorRefusal({ message: 'The feed output already exists.' })
      }
      const output = { id: newRecord().id, feedIds: [feedId], filters }
      // The list of outputs is stored as a whole, so the earlier ones must be copied into it or
      // they would be lost.
      call.data.connectors.change(connector.id, { outputs: [...connector.outputs, output] })
      return output
    },
    'PATCH /connectors/:id/feedOutputs/:outputId': (call) => {
      const { connector, output } = findOutput(call)
      // The filters hold for all channels of the output, so the caller needs the right in each of
      // them. The first one without it stops the change.
      output.feedIds.forEach((feedId) => insistOn('rw', findAnyChannel(feedId, call), call))
      const { filters } = call.body<{ filters?: ServerOutputRule[] }>()
      // Filters that weren't sent stay as they are, while an empty list counts as sent and clears
      // them.
      const changed = { ...output, ...(filters && { filters }) }
      call.data.connectors.change(connector.id, {
        outputs: connector.outputs.map((one) => (one.id === output.id ? changed : one)),
      })
      return changed
    },
    /** Takes along what came through it. */
    'DELETE /connectors/:id/feedOutputs/:outputId/feeds/:feedId': (call) => {
      const { feedId } = call.params
      insistOn('rw', findAnyChannel(feedId, call), call)
      const { connector, output } = findOutput(call)
      // This must come before the posts are removed, or a wrong pair of output and channel would
      // delete posts and then fail.
      if (!output.feedIds.includes(feedId)) throw new Refusal(404)
      removePosts(connector.id, feedId, call)
      // The channel leaves the output, and an output without channels goes too. With channels A
      // and B, removing A leaves B in place; removing B after that drops the output.
      call.data.connectors.change(connector.id, {
        outputs: connector.outputs
          .map((one) => (one.id === output.id ? { ...one, feedIds: one.feedIds.filter((id) => id !== feedId) } : one))
          .filter(({ feedIds }) => feedIds.length > 0),
      })
      return { result: true }
    },
  },
})

const ownConnectors = ({ data, me }: Call) =>
  data.connectors.all().filter(({ accountId }) => accountId === me.accountId)

function findConnector(id: string, call: Call): StoredConnector {
  // A connector of another account is answered with 404, as if it weren't there. Operations that
  // take an id from the path rely on this check and don't repeat it.
  const connector = call.data.connectors.get(id)
  if (connector.accountId !== call.me.accountId) throw new Refusal(404)
  return connector
}

/**
 * The output is searched within the connector of the path, so an output id that belongs to another
 * connector gives 404.
 */
function findOutput(call: Call<'/:id/:outputId'>) {
  const connector = findConnector(call.params.id, call)
  const output = connector.outputs.find(({ id }) => id === call.params.outputId)
  if (!output) throw new Refusal(404)
  return { connector, output }
}

/**
 * Owners may use all of them. For others a permission must name the person or one of their groups,
 * and a connector without permissions is left to owners.
 */
const mayUse = ({ permissions = [] }: StoredConnector, { me }: Call) =>
  hasRight(me, 'connectors.rwd') ||
  permissions.some(({ targetId }: ConnectorPermission) => targetId === me.id || me.groupIds.includes(targetId))

/**
 * What was sent, as it is kept: settings and lists are replaced, and what is new in them gets an id. Only the key stays,
 * since nobody can send back what never goes out.
 */
function readSent(sent: Partial<Connector>, before: StoredConnector, call: Call): Partial<StoredConnector> {
  // An empty id counts as missing too. Ids that were sent are kept, so links to an output survive
  // a save.
  const withId = <Item extends { id?: string }>(item: Item) => ({ ...item, id: item.id || newRecord().id })
  const { configuration, sourceMappings, outputs } = sent
  // All channels are checked before anything is returned, so one unknown id rejects the whole
  // change and nothing is stored.
  const unknown = outputs?.flatMap(({ feedIds }) => feedIds).find((id) => !call.data.channels.find(id))
  if (unknown) throw connectorRefusal({ message: 'One of the channels isn’t there any more.' })
  // The old key is spread first, so a newly sent one replaces it. Other settings aren't merged: if
  // payload and authKey were kept and only endpoint is sent, endpoint and authKey remain. The
  // feeds of an output are dropped because showConnector derives them from feedIds.
  return {
    ...pick<StoredConnector>(sent as Partial<StoredConnector>, [
      'name',
      'description',
      'status',
      'postEditingRule',
      'permissions',
    ]),
    ...(configuration && { configuration: { ...pick(before.configuration ?? {}, ['authKey']), ...configuration } }),
    ...(sourceMappings && { sourceMappings: sourceMappings.map(withId) }),
    ...(outputs && { outputs: outputs.map((output) => omit(withId(output), ['feeds'])) }),
  }
}

/** Its key never goes out again. */
function showConnector(connector: StoredConnector, call: Call): Connector {
  const { configuration = {}, outputs } = connector
  // The derived values must follow the spread, or the stored ones would win. The status is worked
  // out for the answer and not written back, so a connector shows as active again once its account
  // works.
  return {
    ...omit(connector, ['readAt', 'accountId']),
    permissions: connector.permissions ?? [],
    status: statusOfConnector(connector, call.data),
    configuration: {
      ...omit(configuration, ['authKey']),
      ...(isPush(connector) && { triggerUrl: pushAddress(connector, call) }),
    },
    outputs: outputs.map((output) => ({
      ...output,
      feeds: output.feedIds.flatMap((id) => {
        // A channel that is gone is missing from feeds, while its id stays in feedIds.
        const channel = call.data.channels.find(id)
        return channel ? [{ id, name: channel.name }] : []
      }),
    })),
  }
}

/**
 * A mapping without a source of its own, as for a polled feed, appears under the mapping's id and
 * the connector's name.
 */
const sourcesOf = ({ sourceMappings, name = '' }: StoredConnector) =>
  sourceMappings.map(({ id, configuration: { sourceId = id, sourceDisplayName = name, type } = {} }) => ({
    id: sourceId,
    displayName: sourceDisplayName,
    type,
  }))

function removePosts(connectorId: string, feedId: string | undefined, { data }: Call): void {
  for (const { id, broughtBy, feedIds } of data.posts.all()) {
    if (broughtBy?.connectorId !== connectorId) continue
    // A post can be in several channels: taken out of A, one in A and B lives on in B, and one in
    // A alone is removed. Without a feedId nothing is left, so the post goes from everywhere.
    const left = feedId ? feedIds.filter((one) => one !== feedId) : []
    if (left.length > 0) data.posts.change(id, { feedIds: left })
    else data.posts.remove(id)
  }
}

function showFields(call: Call): { cursor: null; items: SourceFields[] } {
  // SharePoint and the intranet are described by a built-in sample item, and other types by the
  // payload that was sent. SharePoint also needs a working passport.
  const { connectorType, payload = '', passportId, sources = [] } = call.body<FieldQuery>()
  if (connectorType === ConnectorType.SharePoint) {
    const problem = findProblem(connectorType, passportId, call)
    if (problem) throw connectorRefusal(problem)
    // SharePoint names an author's address in a way of its own.
    const fields = fieldsOf(sharePointItem).map((field) =>
      field.id === "$['Author']['EMail']" ? { ...field, id: `${field.id}['..']` } : field,
    )
    // Every source asked for gets the same fields, as they come from one sample.
    return {
      cursor: null,
      items: sources.map(({ groupId: sourceGroupId, sourceId }) => ({ sourceGroupId, sourceId, fields })),
    }
  }
  // Only the first item is looked at, so a field that appears first in a later item isn't offered.
  // A payload without items gives an empty list of fields.
  const [item = {}] = connectorType === ConnectorType.Tovrin ? [intranetItem] : itemsIn(payload)
  return { cursor: null, items: [{ fields: fieldsOf(item) }] }
}

/**
 * Shared by the check of an endpoint, the check of a passport and the lists of choices, so that a
 * client sees one error for all three.
 */
const unreachable: ConnectorError = {
  code: 'FCS-C0020',
  exception: '{}',
  message: 'The service elsewhere has answered with 401.',
}

/** Why an account can't be read. The intranet of the old town is too old. */
function findProblem(
  connectorType: string,
  passportId: string | undefined,
  { data }: Call,
): ConnectorError | undefined {
  const passport = data.passports.find(passportId)
  // The second test is for the compiler, which can't tell from isWorking that the passport is
  // there. Scope matters for the intranet only, so other types are done after this.
  if (!isWorking(passport) || !passport) return unreachable
  if (connectorType !== ConnectorType.Tovrin) return undefined
  if (passport.applicationName !== 'tovrin')
    return { code: 'FCS-C0101', exception: '{}', message: 'The passport has another scope.' }
  const { intranetVersion: version = '8.2' } = passport
  return version < '8.1'
    ? { code: 'FCS-C0111', exception: JSON.stringify({ minVersion: '8.1', version }), message: 'Too old.' }
    : undefined
}

function pageOfChoices<Item extends { id: string; displayName: string }>(
  items: Item[],
  type: string,
  passportId: string | undefined,
  call: Call,
) {
  // An unknown or missing passport gives an empty page, but one that is there and doesn't work is
  // refused. The search runs on the names in the items, after they have been put together.
  const passport = call.data.passports.find(passportId)
  if (passport && !isWorking(passport)) throw connectorRefusal(unreachable)
  const isReadable = passport !== undefined && (type === ConnectorType.SharePoint || type === ConnectorType.Tovrin)
  return cursorPageOf(isReadable ? items : [], call, { search: ['displayName'] }, 'nextPage')
}
