import { observable } from 'mobx'
import type {
  Connector,
  ConnectorOutput,
  ConnectorPostType,
  ConnectorSourceMapping,
  ConnectorType,
  FieldMappings,
  SourceFilter,
} from '~/data/feed-connectors/connector'
import { editConnectorHelper, type PropertyId, readsSamples } from '~/data/feed-connectors/edit-connector-helper'
import { byField, byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { isDeepEqual } from '~/platform/equality'
import { change, deepCopy } from '~/platform/records'

/** All that people can change in a connector, as the server keeps it. What nobody touches goes back as it came. */
export interface ConnectorEditSession extends Required<
  Pick<Connector, 'name' | 'configuration' | 'sourceMappings' | 'permissions'>
> {
  outputs: ConnectorSessionOutput[]
  postEditingRule: Connector['postEditingRule']
}

export interface ConnectorSessionOutput extends ConnectorOutput {
  /** One that isn't saved yet has one of our own. */
  id: string
}

const { ConnectorType: Type, PayloadType, PostFormat, PostType, Status } = FeedConnectorEnums

export const initConnectorSession = (
  connector: Pick<Connector, 'connectorType'> & Partial<Connector>,
): ConnectorEditSession => {
  const { sourceMappings, ...saved } = pickSaved(connector)
  const isUnfinished = sourceMappings.length === 0 && readsSamples(connector.connectorType)
  return observable({
    ...deepCopy(saved),
    outputs: deepCopy((connector.outputs ?? []).map((output) => ({ ...output, id: output.id ?? createLocalId() }))),
    sourceMappings: isUnfinished ? [createSampleSource(connector.connectorType)] : deepCopy(sourceMappings),
  })
}

/** The one source of a connector that others push to, or that reads an address. */
export const createSampleSource = (connectorType: ConnectorType): ConnectorSourceMapping => ({
  defaultPostType: PostType.UserPost,
  configuration: {
    payloadType: PayloadType.JSON,
    ...(connectorType === Type.Poll && { frequencyInMinutes: 60 }),
  },
})

/** Without what is there only to be shown. */
export const pickSaved = ({
  name = '',
  configuration = {},
  sourceMappings = [],
  outputs = [],
  permissions = [],
  postEditingRule,
}: Partial<Connector | ConnectorEditSession>) => ({
  name: name.trim(),
  configuration,
  sourceMappings,
  outputs: outputs.map(({ feeds: _feeds, ...output }: ConnectorOutput): ConnectorOutput => output),
  permissions,
  postEditingRule,
})
export type SavedConnector = ReturnType<typeof pickSaved>

/**
 * What has to be sent to make of a connector, as it is now, what somebody wants of it. Publishers may have changed the
 * rules of their channels meanwhile: those stand.
 */
export function findConnectorChanges(current: Connector, edit: Change<SavedConnector>): Partial<Connector> {
  const now = pickSaved(current)
  const wanted = repeatChange(
    now,
    { ...edit, after: { ...edit.after, outputs: recogniseOutputs(now.outputs, edit) } },
    byField({
      configuration: byField(),
      sourceMappings: byItem(idOfSource),
      outputs: byItem(
        ({ id = '' }) => id,
        byField({ feedIds: byItem((id) => id), filters: byItem((rule) => JSON.stringify(rule)) }),
      ),
      permissions: byItem(({ targetId }) => targetId),
    }),
  )
  const { outputs, ...changes } = findChangedFields(now, wanted)
  return {
    ...changes,
    ...(outputs && { outputs: outputs.filter(({ feedIds }) => feedIds.length > 0).map(withoutLocalId) }),
    // Until now somebody has only begun it.
    ...(current.status === Status.Pending && { status: Status.Active }),
  }
}

/**
 * What somebody adds may be there already: the answer to an earlier try got lost, or a publisher has been faster. A second
 * output would bring the channel all that the rules of the first keep out.
 */
function recogniseOutputs(current: readonly ConnectorOutput[], { before, after }: Change<SavedConnector>) {
  const added = current.filter(({ id }) => !before.outputs.some((output) => output.id === id))
  return after.outputs.map((output) => {
    const place = added.findIndex(({ feedIds }) => feedIds.some((id) => output.feedIds.includes(id)))
    if (!output.id?.startsWith(localId) || place < 0) return output
    const [found] = added.splice(place, 1)
    return { ...output, id: found?.id }
  })
}

const localId = 'new-'
export const createLocalId = (): string => `${localId}${crypto.randomUUID()}`
const withoutLocalId = ({ id, ...output }: ConnectorOutput): ConnectorOutput =>
  id?.startsWith(localId) ? output : { id, ...output }

/** Of a list, a channel or a topic elsewhere. The one source of other connectors has no name. */
export const idOfSource = ({ id, configuration }: ConnectorSourceMapping): string =>
  configuration?.sourceId ?? id ?? 'sample'
export const nameSource = (source: ConnectorSourceMapping): string =>
  source.configuration?.sourceDisplayName || idOfSource(source)

/** Where a connector reads. Older ones say it in their settings, too. */
export const readEndpoint = ({ configuration, sourceMappings: [source] }: ConnectorEditSession): string =>
  configuration.endpoint ?? source?.configuration?.triggerUrl ?? ''

export function writeEndpoint(
  { configuration, sourceMappings: [source] }: ConnectorEditSession,
  address: string,
): void {
  change(configuration, { endpoint: address })
  if (source) change(source, { configuration: { ...source.configuration, triggerUrl: address } })
}

/** The sample of what will come. */
export const readPayload = ({ configuration, sourceMappings: [source] }: ConnectorEditSession): string =>
  configuration.payload ?? source?.configuration?.payload ?? ''

export function writePayload(
  { configuration, sourceMappings: [source] }: ConnectorEditSession,
  payload: string,
  payloadType: PayloadKind,
): void {
  change(configuration, { payload })
  if (source) change(source, { configuration: { ...source.configuration, payload, payloadType } })
}
export type PayloadKind = NonNullable<ConnectorSourceMapping['configuration']>['payloadType']

export const fieldsOf = ({ mappings }: ConnectorSourceMapping): FieldMappings => mappings?.[0] ?? {}
export const filtersOf = ({ postTypeMappings }: ConnectorSourceMapping) => postTypeMappings?.[0]?.filters ?? []

/** Takes one property from another field, or from none. The others stay as they are, also those with several. */
export function mapField(source: ConnectorSourceMapping, property: PropertyId, field: string | null): void {
  writeFields(source, { [property]: field === null ? null : [field] })
}

export function writeFields(source: ConnectorSourceMapping, fields: FieldMappings): void {
  const { defaultPostType: postType = PostType.UserPost, mappings = [] } = source
  change(source, { mappings: [{ ...mappings[0], postType, ...fields }, ...mappings.slice(1)] })
}

/** Articles of pages and stories are rich text. */
const formatOf = (postType: ConnectorPostType) =>
  postType === PostType.Page || postType === PostType.Story ? PostFormat.RichText : undefined

export function setPostType(source: ConnectorSourceMapping, postType: ConnectorPostType): void {
  const [types] = source.postTypeMappings ?? []
  change(source, {
    defaultPostType: postType,
    postTypeMappings: types ? [{ ...types, postType, postFormat: formatOf(postType) ?? types.postFormat }] : [],
  })
  writeFields(source, { postType })
}

export function setFilters(source: ConnectorSourceMapping, filters: readonly SourceFilter[]): void {
  const { defaultPostType: postType = PostType.UserPost, postTypeMappings: [types] = [] } = source
  const postFormat = types?.postFormat ?? formatOf(postType) ?? PostFormat.PlainText
  const sent = filters.map(({ operator, property, values }) => ({ operator, property, values }))
  change(source, { postTypeMappings: sent.length > 0 ? [{ postType, postFormat, filters: sent }] : [] })
}

/** What a post of this source can't do without, and has no field yet. */
export const findMissingProperties = (source: ConnectorSourceMapping) =>
  editConnectorHelper
    .getPostProperties(source.defaultPostType)
    .filter(({ id, required }) => required && !fieldsOf(source)[id])

/**
 * Outputs have a card template for each type of post. The first one's goes to all of them when somebody has chosen another,
 * or when posts have become of another type.
 */
export function alignTemplates(saved: SavedConnector, before: SavedConnector): SavedConnector {
  const types = listPostTypes(saved)
  const hasSameTypes = isDeepEqual(types, listPostTypes(before))
  return {
    ...saved,
    outputs: saved.outputs.map((output) => {
      const { id, templatesByType = [] } = output
      const [template] = templatesByType
      const earlier = before.outputs.find((one) => one.id === id)?.templatesByType ?? []
      return !template || (hasSameTypes && isDeepEqual(templatesByType, earlier))
        ? output
        : { ...output, templatesByType: types.map((postType) => ({ ...template, postType })) }
    }),
  }
}

const listPostTypes = ({ sourceMappings }: SavedConnector): ConnectorPostType[] => [
  ...new Set(sourceMappings.flatMap(({ defaultPostType }) => defaultPostType ?? [])),
]
