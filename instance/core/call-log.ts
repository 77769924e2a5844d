import { randomUUID } from 'node:crypto'
import type { MiddlewareHandler } from 'hono'
import type { Data } from './data'
import type { Login } from './logins'

declare module 'hono' {
  interface ContextVariableMap {
    /** Who asks, as soon as that is known. */
    caller?: Caller
  }
}

interface Caller {
  token?: string
  login?: Login
}

/** A call to a service, without what was sent or answered. */
export interface LoggedCall extends Caller {
  id: string
  method: string
  url: string
  startedAt: Date
  /** In milliseconds. */
  elapsed: number
  status: number
  /** The jobs that it began, with how many messages each is to send. */
  jobs: Job[]
}

interface Job {
  jobId: string
  messageCount: number
}

const longestLog = 2000
const logs = new WeakMap<Data, LoggedCall[]>()
const jobsOf = new WeakMap<Request, Job[]>()

/** The last calls to an instance, from the oldest on. */
export function callsTo(data: Data): LoggedCall[] {
  const log = logs.get(data) ?? []
  logs.set(data, log)
  return log
}

export const noteJob = (request: Request, job: Job): void =>
  void jobsOf.set(request, [...(jobsOf.get(request) ?? []), job])

/** Notes each call once it is answered, also those that were refused. */
export const logCalls =
  (data: Data): MiddlewareHandler =>
  async (context, next) => {
    const [startedAt, start] = [new Date(), performance.now()]
    await next()
    const { method, url, raw } = context.req
    const log = callsTo(data)
    log.push({
      ...context.get('caller'),
      id: randomUUID(),
      method,
      url,
      startedAt,
      elapsed: Math.round(performance.now() - start),
      status: context.res.status,
      jobs: jobsOf.get(raw) ?? [],
    })
    if (log.length > longestLog) log.shift()
  }
