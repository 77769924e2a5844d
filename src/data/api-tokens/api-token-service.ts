/*
 * Lists, makes, changes and revokes API tokens through requests to the authorization service.
 * Answers that carry a token pass through `apiTokenMapper`, and changes end in `announce`, which
 * tells listeners of `apiTokenEvents` which token it was. Making, revoking and deleting are
 * wrapped so that a lost answer can be checked against what the server has now.
 */
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { createDomainEvents, type DomainEvent } from '~/platform/domain-events'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce, unlessDone } from '~/platform/requests/lost-answers'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ApiToken, NewApiToken, ServerApiToken } from './api-token'

const { TokenUpdate } = ConsoleEventEnums.ApiTokens

/** With them, programs use the API in somebody's name. Nothing of them is kept here. */
export const apiTokenService = {
  /** Takes the filter "status". */
  getTokens: (criteria?: Criteria): Task<ListPage<ApiToken>> =>
    readPage(address`${base()}/apitokens`, criteria, apiTokenMapper.mapToken),
  getToken: (id: string): Task<ApiToken> =>
    sendHttpRequest<ServerApiToken>({ url: address`${base()}/apitokens/${id}` }).map(apiTokenMapper.mapToken),
  /** Made once, even when its answer is lost and people try again. */
  createToken: (token: NewApiToken): Task<ApiToken> => createOneToken(token).map(announce),
  /** Only what is to be another. */
  updateToken: (
    id: string,
    changes: Partial<Pick<ApiToken, 'applicationName' | 'description' | 'isApiKeyEnabled'>>,
  ): Task<ApiToken> =>
    sendHttpRequest<ServerApiToken>({ url: address`${base()}/apitokens/${id}`, method: 'PATCH', data: changes })
      .map(apiTokenMapper.mapToken)
      .map(announce),
  // The status on the server tells whether a revoking without an answer was done after all:
  // "Revoked" gives true, anything else undefined.
  revokeToken: (id: string): Task<unknown> =>
    unlessDone<unknown>(sendHttpRequest({ url: address`${base()}/apitokens/${id}/revoke`, method: 'POST' }), async () =>
      (await apiTokenService.getToken(id)).status === 'Revoked' ? true : undefined,
    ).map(() => announce({ id })),
  deleteToken: (id: string): Task<unknown> =>
    deleteOnce(sendHttpRequest({ url: address`${base()}/apitokens/${id}`, method: 'DELETE' }), () =>
      apiTokenService.getToken(id),
    ).map(() => announce({ id })),
}

export const apiTokenMapper = {
  // A token that was never refreshed counts as refreshed when it was made. The spread comes first,
  // so that these two values replace what was sent.
  mapToken: (sent: ServerApiToken): ApiToken => ({
    ...sent,
    refreshedAt: sent.refreshedAt ?? sent.createdAt,
    isApiKeyEnabled: Boolean(sent.isApiKeyEnabled),
  }),
}

/** What happened to tokens. */
export const apiTokenEvents = createDomainEvents<DomainEvent<typeof TokenUpdate, { id: string }>>()

/**
 * Hands the token back, so that it can stand in a `map`. The event carries nothing but the id,
 * which keeps token and key away from listeners; they have to fetch what they show.
 */
function announce<Token extends { id: string }>(token: Token): Token {
  apiTokenEvents.fireEvent({ type: TokenUpdate, state: 'success', item: { id: token.id } })
  return token
}

/**
 * The function itself, not its result: the address is asked for at each request.
 */
const base = configurationService.getAuthorizationBaseUrl

const createOneToken = createOnce(
  (data: NewApiToken) =>
    sendHttpRequest<ServerApiToken>({ url: address`${base()}/apitokens`, method: 'POST', data }).map(
      apiTokenMapper.mapToken,
    ),
  async ({ name, userId }, isNew) => {
    // The newest come first, so a token made a moment ago is among these 20 unless many others
    // were made since.
    const { items } = await apiTokenService.getTokens({ start: 0, limit: 20, sortBy: '-createdAt' })
    // Names can repeat, even for one person, so `isNew` has to agree as well. What is sent as
    // `name` comes back as `applicationName`.
    return items.find((one) => one.applicationName === name && one.userId === userId && isNew(one))
  },
)
