import { deepCopy, withoutNulls } from '~/platform/records'
import { noteFailedRequest, noteNextTry } from '~/platform/toasts'
import { encodeValue, withQuery, type Address } from './address'
import { dropFirstAnswers } from './asked-first'
import { configurationService } from './configuration-service'
import { fetchInTime } from './fetch-in-time'
import { createTask, type Progress, type Task } from './task'

export interface HttpRequest {
  url: Address
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  /** Sent as JSON, unless it is a form or a file. */
  data?: unknown
  headers?: Record<string, string>
  params?: Record<string, string | number | boolean>
  responseType?: 'json' | 'text' | 'blob'
  /** Sends the request without the login's credentials, for guests. Addresses outside the instance never get them. */
  excludeToken?: boolean
  /** Lets a request that isn't a GET share an identical one that is under way. */
  multiplex?: boolean
  /** Serves the answer at once, also when it says that the login token has changed. */
  ignoreJWTUpdate?: boolean
  /** The status of a refusal that is an answer like others, such as 409 for a place that is taken. No error is logged. */
  expectedRefusal?: number
  /** In milliseconds. It can't arrive later than that. */
  takeBackAfter?: number
}

/** What the server said when it refused; callers read its `status` and, in `data`, `message`, `code` and `errors`. */
export interface HttpResponse<T = unknown> {
  status: number
  data: T
  headers: Headers
}

export class RequestFailure extends Error {
  readonly error: Partial<HttpResponse<{ message?: string; code?: string; errors?: unknown } | undefined>>
  readonly status: 'Response status not 200' | 'HTTP request failed'

  /** What was asked, such as "PUT /api/v3/channels/7". */
  readonly request: string | undefined

  constructor(error: unknown, status: RequestFailure['status'], request?: string) {
    super(status, { cause: error })
    this.error = (error ?? {}) as RequestFailure['error']
    this.status = status
    this.request = request
  }
}

/** What was asked for isn't there, or the server is too old to know of it. */
export const isNotFound = (failure: unknown): boolean =>
  failure instanceof RequestFailure && failure.error.status === 404

/** The server has nothing to say, and no fault to tell of. */
export const isEmptyAnswer = (failure: unknown): boolean =>
  failure instanceof RequestFailure && failure.error.status === 200

/** There is no such record for this person. People also lose sight of some, such as private ones. */
export const isGone = (failure: unknown): boolean =>
  failure instanceof RequestFailure && [403, 404, 410].includes(failure.error.status ?? 0)

/** The person may not have it. Some servers say that it isn't there. */
export const isForbidden = (failure: unknown): boolean =>
  failure instanceof RequestFailure && failure.error.status === 403

/** Somebody was faster, and now there is none left. */
export const isConflict = (failure: unknown): boolean =>
  failure instanceof RequestFailure && failure.error.status === 409

/** The server has understood and said no, so asking again changes nothing. */
export const isRefusal = (failure: unknown): boolean =>
  failure instanceof RequestFailure && Math.floor((failure.error.status ?? 0) / 100) === 4

interface Session {
  /** The header that proves who asks; rejects when nobody is signed in. */
  credentials(): Promise<Record<string, string>>
  /** Fetches the login token again when the server says that it has changed. */
  validateToken(stamp: string): Promise<void>
  /** Where the program around the client has another login at once, the header that proves it. */
  renewLogin?(): Promise<Record<string, string> | undefined>
  /** The server no longer accepts the login. Answers whether people stay on the page all the same. */
  leaveRefusedLogin(isSaving: boolean): Promise<boolean>
}

interface Caller {
  serve(data: unknown): void
  reject(failure: unknown): void
  report(progress: Progress): void
  isCancelled: boolean
}

const notConnected = () => Promise.reject(new Error('Token is null.'))
let session: Session = {
  credentials: notConnected,
  validateToken: () => Promise.resolve(),
  leaveRefusedLogin: async () => false,
}

/** Called once by start-up: requests need the session, and the session needs requests. */
export function connectRequests(parts: Session): void {
  session = parts
}

/** The requests under way, each with those who wait for its answer. */
const underWay = new Map<string, Caller[]>()
let lastSingleRequest = 0

/**
 * Asks the instance. Identical requests under way at the same time are sent once, and each caller gets a copy of
 * the answer. A refusal rejects with a `RequestFailure`. A refused login leads to the sign-in page, and only settles
 * when people stay.
 */
export function sendHttpRequest<T>(request: HttpRequest): Task<T> {
  const askedAt = Date.now()
  return createTask<T>((work) => {
    const caller: Caller = {
      serve: (data) => work.resolve(data as T),
      reject: work.reject,
      report: work.report,
      isCancelled: false,
    }
    const credentials = isAuthenticated(request) ? session.credentials() : Promise.resolve({})
    credentials
      .then((headers) => {
        const takeBackAfter = findTimeLeft(request, askedAt)
        return join({ ...request, takeBackAfter, headers: { ...request.headers, ...headers } }, caller)
      })
      .catch(work.reject)
    return () => {
      caller.isCancelled = true
    }
  })
}

/** The login may have taken its time. */
function findTimeLeft({ takeBackAfter }: HttpRequest, askedAt: number): number | undefined {
  if (takeBackAfter === undefined) return undefined
  const left = takeBackAfter - (Date.now() - askedAt)
  if (left <= 0) throw new Error('It is too late to send it.')
  return left
}

/** Answers that came before anybody needed them. */
const early = new Map<string, Promise<HttpResponse>>()

/**
 * Asks for something that is needed soon, such as a screen's data while its code is on the way. Whoever then asks for the
 * same gets this answer.
 */
export async function askAhead(url: Address): Promise<void> {
  const headers = await session.credentials().catch(() => undefined)
  if (!headers) return
  const key = mergeKey({ url, headers })
  const answer = sendDirectly({ url, headers })
  early.set(key, answer)
  // Only those who asked meanwhile hear of a failure.
  if (!(await answer.then(isSuccess, () => false))) early.delete(key)
  // By and by the answer grows old.
  setTimeout(() => early.delete(key), 10_000)
}

/** Several parts of a screen may need it. Who asks later wants to know whether something has changed. */
function takeEarly(key: string): Promise<HttpResponse> | undefined {
  const answer = early.get(key)
  if (answer) setTimeout(() => early.delete(key), 2000)
  return answer
}

/** People want to know what is new: whoever asks from now on gets no answer from before. */
export function forgetEarlyAnswers(): void {
  early.clear()
  dropFirstAnswers()
}

export const apiRequestService = { sendHttpRequest }

/** Who taps twice sends one request, and both hear how it went. */
export const sendOnce = <T = unknown>(request: HttpRequest): Task<T> => sendHttpRequest({ ...request, multiplex: true })

/** Some services refuse a change by a record whose `result` is "false". It rejects as any other refusal does. */
export const sendChange = <T = unknown>(request: HttpRequest): Task<T> =>
  sendHttpRequest<T>(request).map((answer) => {
    if ((Object(answer) as { result?: unknown }).result !== false) return answer
    const name = nameOf(request)
    noteFailedRequest(name)
    throw new RequestFailure({ status: 400, data: answer }, 'Response status not 200', name)
  })

/** For services that answer with a record of which only `result` counts. What is only asked may well be "false". */
export const sendForResult = <T = unknown>(request: HttpRequest): Task<T> =>
  (isSaving(request) ? sendChange : sendHttpRequest)<{ result: T }>(request).map(({ result }) => result)

const isSaving = ({ method = 'GET' }: HttpRequest) => method !== 'GET'

const isAuthenticated = ({ url, excludeToken }: HttpRequest) =>
  !excludeToken && (configurationService.isOurs(url) || configurationService.isScim(url))

/** Waits for an identical request that is under way, or sends it and tells all who wait for it by then how it went. */
async function join(request: HttpRequest, caller: Caller): Promise<void> {
  const isChange = isSaving(request)
  if (caller.isCancelled && !isChange) return
  const key = mergeKey(request)
  const others = underWay.get(key)
  // A list that everybody has given up may be older than what the new caller just saved. What is saved goes out once.
  if (others && (isChange || others.some(({ isCancelled }) => !isCancelled))) {
    others.push(caller)
    return
  }

  if (isChange) forgetEarlyAnswers()
  const callers = [caller]
  underWay.set(key, callers)
  const name = nameOf(request)
  noteNextTry(name)
  const waiting = () => callers.filter(({ isCancelled }) => !isCancelled)
  const fail = (failure: RequestFailure) => {
    noteFailedRequest(name)
    waiting().forEach(({ reject }) => reject(failure))
  }

  let response: HttpResponse
  const ahead = takeEarly(key)
  const send = (one: HttpRequest) =>
    sendDirectly(one, (progress) => waiting().forEach(({ report }) => report(progress)))
  try {
    response = await (ahead ?? send(request))
    const headers = response.status === 401 && isAuthenticated(request) && (await session.renewLogin?.())
    if (headers) response = await send({ ...request, headers: { ...request.headers, ...headers } })
  } catch (error) {
    return fail(new RequestFailure(error, 'HTTP request failed', name))
  } finally {
    if (underWay.get(key) === callers) underWay.delete(key)
    // What is being read may be older than the change. Whoever asks from now on wants to see it.
    if (isChange) [...underWay.keys()].filter(isReading).forEach((reading) => underWay.delete(reading))
  }

  const fault = await findFault(request, response)
  if (fault === 'left') return
  if (fault) return fail(fault)
  const served = waiting()
  // Nobody may change what others have, too. To copy hundreds of records for one caller holds up the page.
  const isShared = ahead !== undefined || served.length > 1
  served.forEach(({ serve }) => serve(isShared ? deepCopy(response.data) : response.data))
}

/** Why an answer can't be served. Whoever has left for the sign-in page needs none. */
async function findFault(request: HttpRequest, response: HttpResponse): Promise<RequestFailure | 'left' | undefined> {
  const name = nameOf(request)
  const refuse = () => new RequestFailure(response, 'Response status not 200', name)
  if (response.status === 401 && isAuthenticated(request)) {
    return (await session.leaveRefusedLogin(isSaving(request))) ? refuse() : 'left'
  }
  if (!isSuccess(response)) {
    if (response.status !== request.expectedRefusal) {
      console.error('http error', request.method ?? 'GET', new URL(request.url).pathname, response.status)
    }
    return refuse()
  }
  const stamp = response.headers.get('x-orvanti-jwt-updateddate')
  if (!stamp || request.ignoreJWTUpdate) return undefined
  return session.validateToken(stamp).then(
    () => undefined,
    (error: unknown) => new RequestFailure(error, 'HTTP request failed', name),
  )
}

const nameOf = ({ method = 'GET', url }: HttpRequest) => `${method} ${new URL(url).pathname}`

function mergeKey(request: HttpRequest): string {
  const { method = 'GET', url, params, headers, responseType, multiplex, data } = request
  if (method === 'GET') return `${method} ${JSON.stringify([url, params, headers, responseType])}`
  // Two files look the same as JSON.
  return multiplex && !isFile(data) ? JSON.stringify([method, request]) : `single ${++lastSingleRequest}`
}

const isReading = (key: string) => key.startsWith('GET ')

const isFile = (data: unknown) => data instanceof FormData || data instanceof Blob

const isSuccess = ({ status, data }: HttpResponse) =>
  status >= 200 && status < 400 && data !== null && data !== undefined

/**
 * One plain HTTP call: no credentials added, nothing merged, any status resolves. The session asks for its tokens
 * this way; everybody else uses `sendHttpRequest`.
 */
export async function sendDirectly<T = unknown>(
  { url, method = 'GET', data, headers, params, responseType = 'json', takeBackAfter }: HttpRequest,
  report?: (progress: Progress) => void,
): Promise<HttpResponse<T>> {
  const query = Object.entries(params ?? {}).map(([key, value]) => `${encodeValue(key)}=${encodeValue(value)}`)
  const isRaw = isFile(data) || typeof data === 'string'
  const response = await fetchInTime(withQuery(url, query.join('&')), {
    method,
    isSendingFile: isFile(data),
    longestSilence: takeBackAfter,
    headers: { ...(data === undefined || isRaw ? {} : { 'Content-Type': 'application/json' }), ...headers },
    ...(data === undefined ? {} : { body: isRaw ? data : JSON.stringify(data) }),
  })
  const body = await readBody(response, responseType, report)
  return { status: response.status, headers: response.headers, data: body as T }
}

async function readBody(response: Response, type: HttpRequest['responseType'], report?: (progress: Progress) => void) {
  if (type === 'blob' && response.ok) return readFile(response, report)
  const text = await response.text()
  if (type === 'text' || !text) return text
  try {
    return withoutNulls(JSON.parse(text))
  } catch {
    if (response.ok && isWebPage(text, response.headers.get('Content-Type')))
      throw new TypeError('A web page came in place of data.')
    return text
  }
}

/** What a gateway or a hotel's network answers for the server, as if all had gone well. */
export function isWebPage(text: string, type: string | null = null): boolean {
  // Some begin in the middle, with a script or a <meta> that leads on to their sign-in.
  const isMarkup = type?.startsWith('text/html') && /^\s*</.test(text)
  return isMarkup || /^\s*<(!doctype html|html)\b/i.test(text)
}

async function readFile(response: Response, report?: (progress: Progress) => void): Promise<Blob> {
  const total = Number(response.headers.get('Content-Length')) || undefined
  const pieces: BlobPart[] = []
  let loaded = 0
  const reader = response.body?.getReader()
  for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
    pieces.push(piece.value)
    loaded += piece.value.length
    report?.({ loaded, ...(total ? { total } : {}) })
  }
  return new Blob(pieces, { type: response.headers.get('Content-Type') ?? '' })
}
