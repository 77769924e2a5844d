import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { apiPath } from '~/platform/requests/api-path'
import { openData, type Organisation } from './core/data'
import { isAnsweredAt } from './core/host-names'
import { networkOf, passNetwork } from './core/network'
import { answerError, Refusal } from './core/refusal'
import { openServices, type Service } from './core/service'
import { isUnder, ownPaths } from './paths'

/** The files that answer at each path. They load when somebody first asks there. */
const files = new Map<string, (() => Promise<Service>)[]>()
for (const [file, load] of Object.entries(import.meta.glob<Service>('./*/*.service.ts', { import: 'service' }))) {
  const name = /([^/]+)\.service\.ts$/.exec(file)?.[1]
  const path = ownPaths.find((own) => own.endsWith(`/${name}`)) ?? `${apiPath}${name}`
  files.set(path, [...(files.get(path) ?? []), load])
}

/**
 * A server of an organisation, in memory, with just the records that are given. `data` is what it keeps, to look into
 * from tests, and `network` can make requests fail.
 */
export function createInstance(organisation: Organisation = {}) {
  const data = openData(organisation)
  const network = networkOf(data)
  const services = new Map<string, Promise<Hono>>()
  const open = async (path: string) =>
    openServices(path, await Promise.all((files.get(path) ?? []).map((load) => load())), data)

  const app = new Hono({ strict: false })
  // The phone app's own page is of another origin.
  app.use(cors({ origin: '*', exposeHeaders: ['x-orvanti-jwt-updateddate'] }))
  app.use(passNetwork(network))
  app.use(async ({ req }, next) => {
    if (!isAnsweredAt(req.url, data)) throw new Refusal(404, `There is no ${req.method} ${req.path} at this address.`)
    await next()
  })
  app.all('*', async ({ req }) => {
    const path = [...files.keys()].find((one) => isUnder(req.path, one))
    if (!path) throw new Refusal(404, `There is no ${req.method} ${req.path}.`)
    const service = services.get(path) ?? open(path)
    services.set(path, service)
    return (await service).fetch(req.raw)
  })
  app.onError(answerError)
  return { fetch: (request: Request) => app.fetch(request), data, network }
}
