import { Hono, type Context } from 'hono'
import { apiPath } from '~/platform/requests/api-path'
import { describeService } from './api-document'
import { logCalls } from './call-log'
import { type Addresses, addressesFor } from './host-names'
import { type GuestPass, type Login, findLogin } from './logins'
import { findProgramLogin } from './program'
import { atWork } from './accounts'
import type { Data } from './data'
import { readQuery, type Query } from './lists'
import { answerError, Refusal } from './refusal'
import type { Person } from './person'
import { withSharedRights } from './shared-rights'

/** What an operation hears about its request. */
export interface Call<Path extends string = string> extends OpenCall<Path> {
  /** Who asks. */
  me: Person
  login: Login
}

export interface OpenCall<Path extends string = string> extends Addresses {
  data: Data
  /** The values in the path, by the names that follow a colon in the route. */
  params: Record<ParameterOf<Path>, string>
  /** What a list should hold, for `pageOf`. It stands in the address, or in the body of a search. */
  query: Query
  /** What was sent as JSON. It is trusted to look as the client's own types say. */
  body<Body>(): Body
  /** The same as it came, for whoever looks at its signature. */
  text(): Promise<string>
  request: Request
}

/**
 * Answers a request with what it returns: as JSON, or as it is when that is a page or a `Response`. Nothing means that
 * all went well. Refuses by throwing a `Refusal`.
 */
export type Operation<Path extends string = string> = (call: Call<Path>) => unknown

/** What an operation hears when a guest asks, who is nobody in the organisation. */
export interface GuestCall extends OpenCall {
  guest: GuestPass
  login: Login
}

/** The same call as if something else had been sent, for operations that do what another does. */
export const withBody = (call: Call, sent: unknown): Call => ({ ...call, body: <Body>() => sent as Body })

/** By method and path, such as "GET /me" or "DELETE /feeds/:feedId/pins/:postId". */
export type Operations = Record<string, Operation>

/** What answers by which method and path. */
export type Service = [route: string, answer: Answer][] & { meanwhile?: Meanwhile; needsNoLogin: Set<string> }

/** What has gone on by itself since somebody last asked. It is told before each answer at the service's address. */
type Meanwhile = (data: Data) => void

/**
 * Declares a service: its collections, by their path, and what is more than theirs. It stands in a file that is named
 * after its address: `posts/userpost.service.ts` answers under "/api/v3/userpost".
 */
export function defineService<Path extends string, OpenPath extends string>({
  collections = {},
  operations,
  guestOperations = {},
  openOperations,
  meanwhile,
}: {
  collections?: Record<string, { operations: Operations }>
  /** These go before a collection's own. */
  operations?: { [Each in Path]: Operation<Each> }
  /** What guests get by the same method and path. They are refused everywhere else. */
  guestOperations?: Record<string, (call: GuestCall) => unknown>
  /** Operations that need no login. */
  openOperations?: { [Each in OpenPath]: (call: OpenCall<Each>) => unknown }
  meanwhile?: Meanwhile
}): Service {
  const ofCollections = Object.entries(collections).flatMap(([place, collection]) =>
    Object.entries(collection.operations).map(([route, operation]) => [putUnder(place, route), operation]),
  )
  const needLogin: Operations = { ...Object.fromEntries(ofCollections), ...operations }
  const needNone = { ...openOperations } as Record<string, (call: OpenCall) => unknown>
  const answers: [string, Answer][] = [
    ...Object.entries(needLogin).map(([route, operation]): [string, Answer] => [
      route,
      signedIn(operation, guestOperations[route]),
    ]),
    ...Object.entries(needNone),
  ]
  return Object.assign(answers, { meanwhile, needsNoLogin: new Set(Object.keys(needNone)) })
}

/** Lets services answer under a path, with what an instance keeps. */
export function openServices(path: string, services: Service[], data: Data): Hono {
  const app = new Hono({ strict: false }).basePath(path)
  app.onError(answerError)
  if (path.startsWith('/api/')) app.use(logCalls(data))
  app.use(async (_, next) => {
    services.forEach(({ meanwhile }) => meanwhile?.(data))
    await next()
  })
  if (path.startsWith(apiPath)) {
    const routes = services.flatMap((service) =>
      service.map(([route]) => ({ route, needsLogin: !service.needsNoLogin.has(route) })),
    )
    app.get('/openapi', ({ json }) => json(describeService(path, routes)))
  }
  for (const [route, answer] of services.flat().toSorted(fixedPathsFirst)) {
    const [method = 'GET', place = '/'] = route.split(' ')
    app.on(method, place, (context) => respond(context, data, answer))
  }
  app.all('*', ({ req }) => {
    throw new Refusal(404, `There is no ${req.method} ${req.path}.`)
  })
  return app
}

/** A collection's "GET /:id" as the service's "GET /profiles/:id". */
function putUnder(place: string, route: string): string {
  const [method, path] = route.split(' ')
  return `${method} ${`${place}${path}`.replace('//', '/').replace(/(?<=.)\/$/, '')}`
}

type Answer = (call: OpenCall, login: Login | undefined) => unknown

/** The names after the colons in "GET /feeds/:feedId/members/:id". */
type ParameterOf<Path extends string> = string extends Path
  ? string
  : Path extends `${string}:${infer Name}/${infer Rest}`
    ? Name | ParameterOf<`/${Rest}`>
    : Path extends `${string}:${infer Name}`
      ? Name
      : never

const signedIn =
  (operation: Operation, forGuests?: (call: GuestCall) => unknown): Answer =>
  (call, login) => {
    if (login?.guest) {
      if (!forGuests) throw new Refusal(403, 'This isn’t for guests.')
      return forGuests({ ...call, login, guest: login.guest })
    }
    const me = call.data.people.find(login?.personId)
    if (!login || me?.status !== 'active') throw new Refusal(401)
    return operation({ ...call, me: withSharedRights(atWork(me, login), call.data), login })
  }

/** So that "/me" isn't taken for somebody's id. */
function fixedPathsFirst([one]: [string, Answer], [two]: [string, Answer]): number {
  const [first, second] = [one, two].map((route) => route.replaceAll(/:[^/]+/g, '~'))
  return (first ?? '') < (second ?? '') ? -1 : 1
}

async function respond(context: Context, data: Data, answer: Answer): Promise<Response> {
  const { req: request } = context
  const token = request.header('token') ?? request.header('Authorization')?.replace('Bearer ', '')
  const apiKey = request.header('x-orvanti-api-key')
  const login = apiKey ? findProgramLogin(apiKey, true, data) : findLogin(token, data)
  context.set('caller', { token: apiKey ?? token, login })
  const body = request.header('Content-Type')?.includes('json') ? readJson(await request.text()) : undefined

  const result = await answer(
    {
      data,
      params: request.param(),
      query: readQuery(request.url, request.method === 'POST' ? body : undefined),
      body: <Body>() => body as Body,
      text: () => request.text(),
      request: request.raw,
      ...addressesFor(request.url, data),
    },
    login,
  )
  // Clients fetch their access token again when this changes. Served by Node, a response takes no header once it is made.
  const changedAt = data.people.find(login?.personId)?.updatedAt
  if (changedAt) context.header('x-orvanti-jwt-updateddate', changedAt)
  return write(result, context)
}

function write(result: unknown, context: Context): Response {
  if (result instanceof Response) return result
  if (result === undefined) return context.body(null, 204)
  if (isPage(result)) return context.html(result)
  return context.body(JSON.stringify(result, writeNothingAsNull), 200, { 'Content-Type': 'application/json' })
}

/** As many servers do. Others leave such fields out, so clients have to stand both. */
const writeNothingAsNull = (_name: string, value: unknown) => value ?? null

/** `html` writes texts that say they are markup. */
const isPage = (result: unknown): result is string =>
  typeof result === 'object' && result !== null && 'isEscaped' in result

function readJson(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined
  } catch {
    throw new Refusal(400, 'This isn’t JSON.')
  }
}
