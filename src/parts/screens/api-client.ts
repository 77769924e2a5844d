import { useMemo } from 'react'
import type { Environment } from '~/platform/environment'
import { type Address, encodeValues, withQuery } from '~/platform/requests/address'
import { type FilterValue, criteriaHelper, largestPage } from '~/platform/requests/criteria'
import { type HttpRequest, sendHttpRequest } from '~/platform/requests/request-service'
import { apiPath } from '~/platform/requests/api-path'
import type { Task } from '~/platform/requests/task'
import { useOrvantiContext } from './host-context'

/**
 * For requests of mounted screens that no service of the console makes. To be called while a screen draws:
 *
 *     const { apiclient } = useApiClient()
 *     useQuery({
 *       queryKey: ['pollData', pollId],
 *       queryFn: ({ signal }) => apiclient.get<Poll>({ url: path`poll/polls/${pollId}`, signal }),
 *     })
 */
export function useApiClient() {
  const { env } = useOrvantiContext()
  return useMemo(() => ({ apiclient: createApiClient(env) }), [env])
}

/** A path below the API's base in which every value has been encoded. */
export type ApiPath = string & { [brand]: 'path' }
declare const brand: unique symbol

/** path`poll/questions/${id}/bestAnswer` */
export const path = ([start, ...texts]: TemplateStringsArray, ...values: (string | number | string[])[]): ApiPath =>
  `${start}${encodeValues(texts, values, start?.includes('?'))}` as ApiPath

/** Members of the query, sent in their order under their own names. Those without a value are left out. */
export interface ApiCriteria extends Record<string, FilterValue> {
  /** The page size, looked for in this order. */
  maxResults?: number
  limit?: number
  itemsPerPage?: number
  /** Counted from 1; `start` is counted from 0. */
  currentPage?: number
  start?: number | null
  /** The list goes on by cursor, so its position isn't turned into a page number. */
  isCursorApi?: boolean
}

interface Reading {
  url: ApiPath
  criteria?: ApiCriteria
  /** Whether `criteria` asks for a page of a list. */
  hasMaxResults?: boolean
  /** A query's own signal: cancelling the query gives up the request. */
  signal?: AbortSignal
}

interface Writing {
  url: ApiPath
  data?: unknown
}

function createApiClient(env: Environment) {
  const write =
    (method: HttpRequest['method']) =>
    <T>({ url, data }: Writing) =>
      sendHttpRequest<T>({ method, url: buildApiUrl(url, undefined, env), data })

  return {
    get: <T>({ url, criteria, hasMaxResults, signal }: Reading) =>
      cancelledBy(signal, sendHttpRequest<T>({ url: buildApiUrl(url, criteria, env, hasMaxResults) })),
    post: write('POST'),
    put: write('PUT'),
    patch: write('PATCH'),
    remove: <T>({ url }: Pick<Writing, 'url'>) => write('DELETE')<T>({ url }),
  }
}

/** For a query that loads through a service: cancelling the query gives up the service's task. */
export function cancelledBy<T>(signal: AbortSignal | undefined, task: Task<T>): Task<T> {
  signal?.addEventListener('abort', task.cancel, { once: true })
  return task
}

/** A base address, ending in "/", can take the place of the API's own. */
export function buildApiUrl(
  url: ApiPath,
  criteria: ApiCriteria | undefined,
  { apiUrl }: Pick<Environment, 'apiUrl'>,
  hasPaging = false,
  baseAddress = `${apiUrl || window.location.origin}${apiPath}`,
): Address {
  return withQuery(`${baseAddress}${url}` as Address, buildQueryString(criteria, hasPaging))
}

/** The query text of a record, without "?". With paging, number and size of the page are added to it. */
export function buildQueryString(criteria: ApiCriteria | undefined, hasPaging = false): string {
  const members = { ...criteria, ...(criteria && hasPaging ? pageOf(criteria) : {}) }
  const given = Object.entries(members).filter(([, value]) => value !== undefined && value !== null)
  return criteriaHelper.createQueryParamsURL(Object.fromEntries(given))
}

function pageOf({ maxResults, limit, itemsPerPage, currentPage = 0, start, isCursorApi }: ApiCriteria): ApiCriteria {
  const wanted = maxResults ?? limit ?? itemsPerPage ?? -1
  const size = wanted < 0 ? largestPage : wanted
  const sizes = { limit: size, pagecount: size }
  if (currentPage > 0) return { page: currentPage, start: (currentPage - 1) * size, ...sizes }

  const isPosition = typeof start === 'number' && start >= 0
  return isPosition && size > 0 && !isCursorApi ? { page: Math.floor(start / size) + 1, ...sizes } : sizes
}
