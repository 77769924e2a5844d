/*
 * Drives one opening of the connector editor, from choosing a type to saving. Edits collect in
 * state.session, and a snapshot called opened is kept beside it to tell whether anything has
 * changed. Something new moves through its sections with next, which stops at the first gap and
 * makes the connector on the server at the step where its type needs it. The answer then starts a
 * new session, so code that runs after a wait has to look in state again instead of holding on to
 * an older session. Saving reads the connector afresh and sends only what differs.
 */
import { observable, runInAction, toJS } from 'mobx'
import type { Connector, ConnectorSourceMapping, ConnectorType, SourceField } from '~/data/feed-connectors/connector'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { editConnectorHelper, readsSamples } from '~/data/feed-connectors/edit-connector-helper'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import type { FieldQuery, Source, SourceGroup } from '~/data/feed-connectors/sources'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { isDeepEqual } from '~/platform/equality'
import { change } from '~/platform/records'
import { isNotFound } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import {
  alignTemplates,
  type ConnectorEditSession,
  fieldsOf,
  findConnectorChanges,
  findMissingProperties,
  idOfSource,
  initConnectorSession,
  pickSaved,
  readEndpoint,
  readPayload,
  writeFields,
  writePayload,
} from './connector-session'
import { createSampleStore } from './setup/sample-store'
import { createFieldReader } from './source-fields'

export type EditorSection = 'type' | 'setup' | 'properties' | 'output' | 'logs'
export type ConnectorEditor = ReturnType<typeof createConnectorEditor>

const { ConnectorType: Type, PayloadType, PostType, Status } = FeedConnectorEnums

/** One opening of the editor: what people make of a connector, how far they are, and the way to the server. */
export function createConnectorEditor(existing?: Connector) {
  // With deep off, only replacing one of these fields is noticed, and the connector stays a plain
  // object. The session is still tracked in depth, because initConnectorSession returns an
  // observable of its own.
  const state = observable(
    {
      section: (existing ? 'setup' : 'type') as EditorSection,
      /** Fixed as soon as the server has the connector. */
      connectorType: existing?.connectorType,
      /** As it was read; missing until it is made. */
      connector: existing,
      session: initConnectorSession(existing ?? { connectorType: Type.SharePoint }),
      /** The site, or the group of an intranet, whose sources people choose. */
      sourceGroup: undefined as SourceGroup | undefined,
      /** Shown until the editor closes: nobody can read it again. */
      authKey: undefined as string | undefined,
      isCreating: false,
      hasCreationFailed: false,
      isSaving: false,
      hasLogs: false,
    },
    {},
    { deep: false },
  )
  /** How people have found it, with what was filled in for them. */
  let opened = pickSaved(toJS(state.session))

  // The query is described inside the callback, so it follows the type, passport and sample of the
  // moment it is asked for.
  const fields = createFieldReader((sourceId) => ({
    connectorId: state.connector?.id,
    query: describeFields(sourceId),
  }))
  // Looks up state.session with each write. A session passed in here would be the wrong one after
  // begin has replaced it.
  const sample = createSampleStore(fields, (payload, type) => writePayload(state.session, payload, type))

  // Replaces session and snapshot together, or isDirty would compare with an earlier session. The
  // snapshot is a plain copy taken by toJS, so later edits don't reach it. The sample is shown
  // last, when state already has the new session that the callbacks above read.
  function begin(connector: Pick<Connector, 'connectorType'> & Partial<Connector>): void {
    const session = initConnectorSession(connector)
    opened = pickSaved(toJS(session))
    change(state, { session, connectorType: connector.connectorType, sourceGroup: findGroup(session) })
    sample.show(readPayload(session))
  }
  if (existing) begin(existing)

  function describeFields(sourceId: string): FieldQuery {
    const { connectorType = Type.Push, session } = state
    if (connectorType === Type.SharePoint) {
      // A source that isn't in the session gives no groupId, and the query then goes out with the
      // sourceId alone.
      const groupId = session.sourceMappings.find((source) => idOfSource(source) === sourceId)?.configuration?.groupId
      const { passportId } = session.configuration
      return { connectorType, passportId, payloadType: PayloadType.Autodetect, sources: [{ groupId, sourceId }] }
    }
    if (!readsSamples(connectorType)) return { connectorType }
    const payload = readPayload(session)
    // A payload whose type can't be told, such as an empty one, is described as JSON.
    const payloadType = editConnectorHelper.validateAndGetPayloadType(payload) ?? PayloadType.JSON
    return { connectorType, payload, payloadType }
  }

  /** New lists get their usual columns as soon as somebody knows which they have. */
  const newLists = new Set<string>()
  async function readFields(source: ConnectorSourceMapping): Promise<readonly SourceField[]> {
    const id = sourceKey(source)
    const found = await fields.getConnectorFields(id)
    // The server may have made the connector meanwhile, so it is another record.
    const current = state.session.sourceMappings.find((one) => idOfSource(one) === id)
    // Columns are filled in only where nobody has mapped a field during the wait; a source removed
    // meanwhile isn't found at all. The id stays in newLists, so a read that follows a failed one
    // can still fill them in.
    if (current && newLists.has(id) && !hasFields(current)) {
      writeFields(current, editConnectorHelper.getSharePointAutoFieldMappings(found))
    }
    return found
  }
  // Types that read samples have a single source, whose fields are kept under the id of the
  // sample. Others are kept under the id of each source.
  const sourceKey = (source: ConnectorSourceMapping) =>
    readsSamples(state.connectorType) ? sample.sourceId : idOfSource(source)

  const isSetupSectionValid = (): boolean => {
    const { connectorType, session, sourceGroup } = state
    if (!session.name.trim()) return false
    if (!readsSamples(connectorType)) return sourceGroup !== undefined && session.sourceMappings.length > 0
    // Only Poll has an address that people enter. A Push connector takes triggerUrl from its
    // settings, which come with the created connector, so its setup can't be valid before that.
    const address = connectorType === Type.Poll ? readEndpoint(session) : session.configuration.triggerUrl
    return Boolean(address && readPayload(session)) && sample.isReady()
  }
  // An empty list would pass every, hence the check of its length. The first mapping is checked as
  // well, because fieldsOf turns a missing one into an empty object, which has no gaps if the type
  // of post requires nothing.
  const isPropertiesSectionValid = (): boolean =>
    state.session.sourceMappings.length > 0 &&
    state.session.sourceMappings.every(
      (source) => source.mappings?.[0] !== undefined && findMissingProperties(source).length === 0,
    )
  // A connector without outputs passes, while a single output without a channel holds up the save.
  const isOutputSectionValid = (): boolean => state.session.outputs.every(({ feedIds }) => feedIds.length > 0)
  const isSectionValid = (section: EditorSection): boolean => {
    if (section === 'type') return state.connectorType !== undefined
    if (section === 'setup') return isSetupSectionValid()
    if (section === 'properties') return isPropertiesSectionValid()
    return section === 'logs' || isOutputSectionValid()
  }
  // Logs are left out on purpose of this order: indexOf gives -1 for them, so findGap looks at an
  // empty slice and finds no gap.
  const sections: readonly EditorSection[] = existing
    ? ['setup', 'properties', 'output']
    : ['type', 'setup', 'properties', 'output']
  /** The first section up to this one in which something is missing. */
  const findGap = (section: EditorSection): EditorSection | undefined =>
    sections.slice(0, sections.indexOf(section) + 1).find((one) => !isSectionValid(one))

  /** Answers whether the server has it now. From then on its type is fixed, and there is never a second one. */
  async function createConnector(): Promise<boolean> {
    const { connectorType, session } = state
    // A second call during the first request ends here, which keeps two quick clicks from making
    // two connectors.
    if (!connectorType || state.isCreating) return false
    const authKey = connectorType === Type.Push ? generateKey() : undefined
    change(state, { isCreating: true, hasCreationFailed: false })
    try {
      const connector = await feedConnectorApiService.createConnector(describeNew(connectorType, session, authKey))
      change(state, { connector, authKey })
      // Starts again from the answer, so that isDirty compares with what the server has, including
      // anything it added.
      begin(connector)
      return true
    } catch (failure) {
      change(state, { hasCreationFailed: true })
      // A failed Push connector is reported through hasCreationFailed alone; the other types get a
      // message too.
      if (connectorType !== Type.Push) {
        const reason = connectorHelper.readConnectorFailure(failure)
        notificationHelper.showError(reason ? escapeHtml(reason) : sayNotCreated())
      }
      return false
    } finally {
      change(state, { isCreating: false })
    }
  }

  const editor = {
    state,
    listSections: (): readonly EditorSection[] => (state.hasLogs ? [...sections, 'logs'] : sections),
    sample,
    isNew: existing === undefined,
    findGap,
    isSectionValid,
    findFields: (source: ConnectorSourceMapping) => fields.findFields(sourceKey(source)),
    readFields,
    createConnector,
    /** What has only been begun starts with its first save. */
    canSave: () => !findGap('output') && (state.connector?.status === Status.Pending || editor.isDirty()),
    // Both sides go through pickSaved, so a name changed from "News" to "News " is no change. A
    // sample with a problem counts as one even if the session is equal.
    isDirty: () => sample.hasProblem() || !isDeepEqual(pickSaved(toJS(state.session)), opened),

    selectType(connectorType: ConnectorType): void {
      const { name } = state.session
      // Choosing the same type again keeps what has been set up. Another type starts over and
      // carries only the name along.
      if (!state.connector && connectorType !== state.connectorType) begin({ connectorType, name })
    },
    /** Something new is made step by step. */
    isTabEnabled(section: EditorSection): boolean {
      if (existing || section === state.section) return true
      if (section === 'type') return !state.connector
      const earlier = sections[sections.indexOf(section) - 1]
      // Opens a section once all before it are complete: output needs type, setup and properties
      // without a gap. Setup needs only the connector, since type comes right before it.
      return state.connector !== undefined && (earlier === 'type' || findGap(earlier ?? 'type') === undefined)
    },
    goTo: (section: EditorSection): void => change(state, { section }),
    findPrevious(): EditorSection | undefined {
      const previous = sections[sections.indexOf(state.section) - 1]
      return previous && editor.isTabEnabled(previous) ? previous : undefined
    },
    async next(): Promise<void> {
      const { section, connector, connectorType } = state
      if (findGap(section)) return
      const following = sections[sections.indexOf(section) + 1]
      // Others have to know where to send to before anything else can be set up.
      const isDue = !connector && (section === 'setup' || connectorType === Type.Push)
      // Moves on before the request, so a Push connector is made while setup is already showing.
      // SharePoint only changes section here and is made on leaving setup.
      if (section === 'type') change(state, { section: 'setup' })
      if (isDue && !(await createConnector())) return
      // People may have opened another section during the wait; they are not pulled away from it.
      if (section !== 'type' && following && state.section === section) change(state, { section: following })
    },

    // The passport is one setting for all sources, so the group and the sources chosen with the
    // earlier one are dropped.
    setPassport(passportId: string | undefined): void {
      change(state.session, { configuration: { ...state.session.configuration, passportId } })
      editor.setSourceGroup(undefined)
    },
    setSourceGroup(sourceGroup: SourceGroup | undefined): void {
      change(state.session, { sourceMappings: [] })
      change(state, { sourceGroup })
    },
    addSource(source: Source): void {
      const { connectorType, session, sourceGroup } = state
      const isIntranet = connectorType === Type.Tovrin
      const postType = !isIntranet ? PostType.UserPost : source.type === 'pages' ? PostType.Page : PostType.Story
      const [first] = session.sourceMappings
      // A further intranet source starts with the fields of the first. toJS copies them, so that
      // editing one source leaves the other alone.
      const mapped = first ? toJS(fieldsOf(first)) : editConnectorHelper.getTovrinAutoFieldMappings()
      const added: ConnectorSourceMapping = {
        defaultPostType: postType,
        configuration: {
          sourceId: source.id,
          sourceDisplayName: source.displayName,
          groupId: source.groupId ?? sourceGroup?.id,
          groupDisplayName: sourceGroup?.displayName,
          type: source.type,
        },
        mappings: [{ ...(isIntranet && mapped), postType }],
        postTypeMappings: [],
      }
      // The observable list keeps its own observable version of this plain object. Changes to
      // added would not show, which is why readFields finds the source by its id.
      runInAction(() => session.sourceMappings.push(added))
      if (isIntranet) return
      newLists.add(source.id)
      // The next section says so if it fails, and tries again.
      readFields(added).catch(() => {})
    },
    removeSource(id: string): void {
      const { session } = state
      // A read still under way for this source finds nothing to fill in afterwards.
      change(session, { sourceMappings: session.sourceMappings.filter((source) => idOfSource(source) !== id) })
    },

    /** Only a connector that has tried something has any. */
    async findLogs(): Promise<void> {
      if (!existing) return
      try {
        const { logsCount = 0 } = await feedConnectorApiService.getLogsSummaryByConnectorId(existing.id)
        change(state, { hasLogs: logsCount > 0 })
      } catch {
        notificationHelper.showError(
          t('CONNECTORS.ERRORS.LOGS_SUMMARY', 'An error occurred while retrieving the logs summary. Please try again.'),
        )
      }
    },

    /** Ends the old one, but not before it is saved. */
    renewKey(): void {
      const authKey = generateKey()
      change(state, { authKey })
      // The key in state is the one shown; the one in the session makes the editor dirty and goes
      // out with the next save.
      change(state.session, { configuration: { ...state.session.configuration, authKey } })
    },

    /** Answers whether it is saved. People are told why it isn't. */
    async save(): Promise<boolean> {
      const { connector, session } = state
      if (!connector || state.isSaving || findGap('output')) return false
      change(state, { isSaving: true })
      try {
        // Compares with the connector as read, not with opened: opened already holds what was
        // filled in, such as the first sample source, and that would never be sent.
        const before = pickSaved(connector)
        const after = alignTemplates(pickSaved(toJS(session)), opened)
        const current = await feedConnectorApiService.getConnector(connector.id)
        const changes = findConnectorChanges(current, { before, after })
        // The key kept in state comes first in the spread, so a key in the changed settings wins.
        // Without changed settings nothing is added.
        const { configuration } = changes
        // Settings are replaced as a whole, and no answer has the key again.
        if (configuration && state.authKey) changes.configuration = { authKey: state.authKey, ...configuration }
        // With nothing to send, the save still counts as done. A pending connector has at least
        // its new status to send.
        if (Object.keys(changes).length > 0) await feedConnectorApiService.patchConnector(connector.id, changes)
        return true
      } catch (failure) {
        const reason = isNotFound(failure)
          ? t('CONNECTORS.ERRORS.GONE', 'That connector isn’t there anymore.')
          : connectorHelper.readConnectorFailure(failure)
        notificationHelper.showError(
          reason
            ? escapeHtml(reason)
            : t('CONNECTORS.ERRORS.NOT_SAVED', 'There was an error saving the connector. Please try again.'),
        )
        return false
      } finally {
        change(state, { isSaving: false })
      }
    },
  }
  return editor
}

const sayNotCreated = () =>
  t('CONNECTORS.ERRORS.NOT_CREATED', 'There was an error creating the feed connector. Please try again.')

/** That of the last source stands for all. */
function findGroup({ sourceMappings }: ConnectorEditSession): SourceGroup | undefined {
  // Without a source or a groupId there is no group, and setup stays incomplete for types that
  // choose sources. A group without a name is shown by its id.
  const { groupId, groupDisplayName } = sourceMappings.at(-1)?.configuration ?? {}
  return groupId ? { id: groupId, displayName: groupDisplayName || groupId } : undefined
}

/**
 * The type of post is passed over because writeFields and addSource set it without anybody mapping
 * a field. A property set to null counts as unmapped.
 */
const hasFields = (source: ConnectorSourceMapping): boolean =>
  Object.entries(fieldsOf(source)).some(([name, value]) => name !== 'postType' && value)

function describeNew(connectorType: ConnectorType, session: ConnectorEditSession, authKey: string | undefined) {
  const { name, configuration, sourceMappings, permissions, postEditingRule } = pickSaved(toJS(session))
  // The name may still be blank, as a Push connector is made before setup, and is then left out.
  // Outputs aren't part of this request. The configuration spreads replace each other and don't
  // merge.
  return {
    connectorType,
    name: name || undefined,
    status: Status.Pending,
    postEditingRule: postEditingRule ?? PostOriginEnums.EditingRule.Editable,
    ...(permissions.length > 0 && { permissions }),
    sourceMappings,
    ...(authKey && { configuration: { authType: 'hash' as const, authKey } }),
    ...(!readsSamples(connectorType) && { configuration: { passportId: configuration.passportId } }),
  }
}

/**
 * Gives 64 hexadecimal digits for 32 random bytes. Padding turns 7 into "07"; without it the
 * length would vary and different bytes could give the same text.
 */
const generateKey = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(32)), (byte) => byte.toString(16).padStart(2, '0')).join('')
