import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import type { SourcePage, SourceQuery } from '~/data/feed-connectors/sources'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { createDomainEvents } from '~/platform/domain-events'
import { address } from '~/platform/requests/address'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { FederatedConnection } from './federated-connection'
import type {
  FederatedConnectionGroup,
  FederatedProvider,
  FederatedSource,
  FederatedSourceGroup,
  NewConnectionGroup,
  ServerConnectionGroup,
} from './federated-connection-group'
import { federatedSearchMapper } from './federated-search-mapper'

/** Searching outside services too. These belong to `universalSearchService`. */
export const federatedSearchClient = {
  getFederatedProviders: (): Task<{ items?: FederatedProvider[] }> =>
    sendHttpRequest({ url: address`${base()}/federatedsearch/providers` }),

  getFederatedConnectionGroups: (): Task<ListPage<FederatedConnectionGroup>> =>
    readPage(
      address`${base()}/federatedsearch/connectiongroups?includeSourceObjects=true`,
      undefined,
      federatedSearchMapper.mapFederatedConnectionGroup,
    ),
  getFederatedConnectionGroup: (id: string): Task<FederatedConnectionGroup> =>
    sendHttpRequest<ServerConnectionGroup>({
      url: address`${base()}/federatedsearch/connectiongroups/${id}?includeSourceObjects=true`,
    }).map(federatedSearchMapper.mapFederatedConnectionGroup),
  getFederatedConnectionGroupUsers: (id: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/federatedsearch/connectiongroups/${id}/users?includeSourceObjects=true` }),
  /** How the signed-in person is connected to each group. */
  getFederatedConnections: (): Task<{ items: FederatedConnection[] }> =>
    sendHttpRequest<{ items?: FederatedConnection[] }>({
      url: address`${base()}/federatedsearch/connectiongroups/me`,
    }).map(({ items = [] }) => ({ items })),

  /** Made once, even when its answer is lost and people try again. */
  createFederatedConnectionGroup: (group: NewConnectionGroup): Task<{ id: string }> =>
    createOneGroup(group).map(announce),
  /** Only what is to be another. */
  updateFederatedConnectionGroup: (id: string, group: Partial<NewConnectionGroup>): Task<unknown> =>
    send('PATCH', address`${base()}/federatedsearch/connectiongroups/${id}`, createBody(group)).map(announce),
  deleteFederatedConnectionGroup: (id: string): Task<void> =>
    deleteOnce(send('DELETE', address`${base()}/federatedsearch/connectiongroups/${id}`), () =>
      federatedSearchClient.getFederatedConnectionGroup(id),
    ).map(() => announce(undefined)),

  /** Connects the signed-in person, who searches there with a passport of their own from then on. */
  createFederatedConnection: (groupId: string, passportId: string): Task<unknown> =>
    send('POST', address`${base()}/federatedsearch/connectiongroups/${groupId}/connections`, { passportId }),
  deleteFederatedConnection: (groupId: string): Task<void> =>
    send('DELETE', address`${base()}/federatedsearch/connectiongroups/${groupId}/connections/me`).map(() => {}),

  getFederatedSearchSourceGroups: (
    provider: FederatedProvider | undefined,
    passportId: string,
    nextPage?: string,
  ): Task<SourcePage<FederatedSourceGroup>> =>
    getChoices(provider, federatedSearchMapper.mapFederatedSearchSourceGroup, () =>
      feedConnectorApiService.getConnectorSourceGroups({ ...sharePoint, passportId, page: nextPage }),
    ),
  getFederatedSearchSources: (
    provider: FederatedProvider | undefined,
    sourceGroupIds: string[],
    passportId: string,
    nextPage?: string,
    keyword?: string,
  ): Task<SourcePage<FederatedSource>> =>
    getChoices(provider, federatedSearchMapper.mapFederatedSearchSource, () =>
      feedConnectorApiService.getSources({ ...sharePoint, page: nextPage, passportId, sourceGroupIds, keyword }),
    ),

  getFederatedSearchJob: (jobId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/federatedsearch/jobs/${jobId}` }),
}

/** Somebody has set up anew what can be searched elsewhere. */
export const connectionGroupEvents = createDomainEvents<void>()

function announce<Answer>(answer: Answer): Answer {
  connectionGroupEvents.fireEvent()
  return answer
}

const base = configurationService.getUniversalSearchUrl

const sharePoint: SourceQuery = { connectorType: FeedConnectorEnums.ConnectorType.SharePoint, limit: 100 }

const send = <Answer = unknown>(method: HttpRequest['method'], url: HttpRequest['url'], data?: object) =>
  sendHttpRequest<Answer>({ method, url, data })

const createOneGroup = createOnce(
  (group: NewConnectionGroup) =>
    send<{ id: string }>('POST', address`${base()}/federatedsearch/connectiongroups`, {
      ...createBody(group),
      sourceGroup: group.sourceGroup && pickSource(group.sourceGroup),
      sources: group.sources?.map(pickSource),
    }),
  async ({ name }, isNew) => {
    const { items } = await federatedSearchClient.getFederatedConnectionGroups()
    return items.find((one) => one.name === name && isNew({ id: one.id, updatedAt: one.updatedAt?.toISOString() }))
  },
)

function createBody({ provider, passport, audiences, ...group }: Partial<NewConnectionGroup>) {
  const { name, passportPreference, sourceGroup, sources, metadata } = group
  return {
    name,
    providerId: provider?.id,
    passportId: passport?.id,
    passportPreference,
    sourceGroup,
    sources,
    metadata,
    audiences: audiences?.map(({ id }) => id),
  }
}

const pickSource = ({ displayName, id }: FederatedSourceGroup) => ({ name: displayName, id })

/** Only SharePoint has any: for other providers nothing is asked. */
function getChoices<Sent, Choice>(
  provider: FederatedProvider | undefined,
  mapChoice: (sent: Sent) => Choice,
  load: () => Task<SourcePage<Sent>>,
): Task<SourcePage<Choice>> {
  if (provider?.passportApplicationName !== 'microsoft-sharepoint')
    return createTask((work) => work.resolve({ items: [] }))
  return load().map((page) => ({ ...page, items: page.items.map(mapChoice) }))
}
