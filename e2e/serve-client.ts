import { afterAll, beforeAll } from 'vitest'
import { neighbours } from '~instance/neighbours'
import { serveClient } from '~instance/serve'
import { pellandry } from '~instance/pellandry'

/**
 * The origins at which the built client is served, as organisations would: with a demo instance each. Every test file
 * has its own, since some end sessions or take the server off the net.
 */
export const served = { client: '', neighbour: '' }

export function serveForThisFile(): void {
  let servers: Awaited<ReturnType<typeof serveClient>>[] = []
  beforeAll(async () => {
    const own = await serveClient({ folder: 'dist', port: 0, organisation: pellandry })
    const neighbour = await serveClient({ folder: 'dist', port: 0, organisation: neighbours })
    servers = [own, neighbour]
    Object.assign(served, { client: own.address, neighbour: neighbour.address })
  })
  afterAll(() => Promise.all(servers.map(({ close }) => close())))
}
