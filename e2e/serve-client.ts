import { afterAll, beforeAll, beforeEach } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { serveClient } from '~instance/serve'
import { neighbours, organisation } from './organisation'

/** Another build can be measured beside this one. */
const folder = process.env.CLIENT ?? 'dist'

/**
 * The origins at which the built client is served, as organisations would: with a demo instance each. Every test file
 * has its own, since some end sessions or take the server off the net.
 */
export const served = { client: '', neighbour: '' }

export function serveForThisFile(more: Organisation, firstScript?: string): void {
  let servers: Awaited<ReturnType<typeof serveClient>>[] = []
  beforeAll(async () => {
    const own = await serveClient({ folder, port: 0, organisation: withMore(more), firstScript })
    const neighbour = await serveClient({ folder, port: 0, organisation: neighbours })
    servers = [own, neighbour]
    Object.assign(served, { client: own.address, neighbour: neighbour.address })
  })
  // A second try can't book again what the first has booked.
  beforeEach(({ task }) => {
    if (task.result?.retryCount) servers.forEach(({ renew }) => renew())
  })
  afterAll(() => Promise.all(servers.map(({ close }) => close())))
}

/** The journeys' organisation, with these records beside its own. */
const withMore = (more: Organisation): Organisation => ({
  ...organisation,
  ...Object.fromEntries(
    Object.entries(more).map(([kind, added]) => {
      const own: unknown = Reflect.get(organisation, kind)
      return [kind, Array.isArray(own) && Array.isArray(added) ? [...own, ...added] : added]
    }),
  ),
})
