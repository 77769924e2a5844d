import { readFile } from 'node:fs/promises'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { join } from 'node:path'
import type { Duplex } from 'node:stream'
import { getRequestListener } from '@hono/node-server'
import type { Plugin, ProxyOptions, ViteDevServer } from 'vite'
import { demoSettings } from '../instance/demo-settings.ts'
import { isUnder, ownPaths } from '../instance/paths.ts'
import type { Environment } from '../src/platform/environment.ts'

/** The paths that an organisation's instance answers; everything else is the client's. */
const instancePaths = ['/api', ...ownPaths]
const isForInstance = ({ url = '' }: IncomingMessage) => instancePaths.some((path) => isUnder(url, path))

/** Lets the development server answer for an organisation: with the demo instance, or by asking the one at `address`. */
export function demoInstance({ address }: { address?: string | undefined }): Plugin {
  return {
    name: 'demo-instance',
    apply: 'serve',
    config: () =>
      address
        ? {
            server: {
              proxy: Object.fromEntries(instancePaths.map((path) => [path, passOnTo(address)])),
            },
          }
        : undefined,
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        // The client's pages are folders, and link to what lies beside them.
        const isFolder = /^\/console(\/[\w-]+)*$/.test(request.url ?? '')
        if (request.url !== '/' && !isFolder) return next()
        response.writeHead(302, { Location: isFolder ? `${request.url}/` : '/console/' }).end()
      })
      if (address || process.env.VITEST) return
      server.middlewares.use((request, response, next) =>
        isConfiguration(request) ? answerConfiguration(server, response) : next(),
      )
      const { answer, upgrade } = serveInstance(server, 'demoInstance')
      server.middlewares.use((request, response, fallThrough) =>
        isForInstance(request) ? answer(request, response).catch(fallThrough) : fallThrough(),
      )
      server.httpServer?.on('upgrade', upgrade)
      server.httpServer?.once('listening', () => serveNeighbours(server))
    },
  }
}

/** Serves the same client for a second organisation, on the next port. Nobody needs it, so a taken port is no fault. */
function serveNeighbours(server: ViteDevServer): void {
  const place = server.httpServer?.address()
  if (!place || typeof place === 'string') return
  const { port, address } = place
  const { load, answer, upgrade } = serveInstance(server, 'neighbourInstance')
  async function respond(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { configurationFor, hasClientAt } = await server.ssrLoadModule('/instance/core/host-names.ts')
    const { data } = await load()
    const asked = `http://${request.headers.host}${request.url}`
    if (isForInstance(request) || !hasClientAt(asked, data)) await answer(request, response)
    else if (isConfiguration(request)) await answerConfiguration(server, response, configurationFor(asked, data))
    else server.middlewares(request, response)
  }
  const neighbours = createServer((request, response) =>
    respond(request, response).catch(() => response.writeHead(500).end()),
  )
  neighbours.on('upgrade', (request, socket, head) => {
    if (isForInstance(request)) upgrade(request, socket, head)
    else server.httpServer?.emit('upgrade', request, socket, head)
  })
  neighbours.on('error', () => {})
  neighbours.listen(port + 1, address, () =>
    server.config.logger.info(`  ➜  A second organisation: http://127.0.0.1:${port + 1}/console/`),
  )
  server.httpServer?.once('close', () => neighbours.close())
}

const isConfiguration = ({ url = '' }: IncomingMessage) => url.split('?')[0] === '/console/config.json'

async function answerConfiguration(
  { config }: ViteDevServer,
  response: ServerResponse,
  more: Partial<Environment> = {},
): Promise<void> {
  const file = await readFile(join(config.publicDir, 'console/config.json'), 'utf8')
  response.setHeader('Content-Type', 'application/json')
  response.end(JSON.stringify({ ...JSON.parse(file), ...demoSettings, ...more }))
}

function serveInstance(server: ViteDevServer, name: 'demoInstance' | 'neighbourInstance') {
  const load = async () => (await server.ssrLoadModule('/instance/demo.ts'))[name]
  return {
    load,
    answer: async (request: IncomingMessage, response: ServerResponse) =>
      getRequestListener((await load()).fetch)(request, response),

    async upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
      // The others are Vite's own.
      if (!isForInstance(request)) return
      const { data } = await load()
      const { acceptStream } = await server.ssrLoadModule('/instance/core/stream-server.ts')
      if (!acceptStream(request, socket, head, data)) socket.destroy()
    },
  }
}

/** The instance takes itself for the address in the browser, so its redirects and cookies have to be brought here. */
const passOnTo = (address: string): ProxyOptions => ({
  target: address,
  changeOrigin: true,
  ws: true,
  cookieDomainRewrite: '',
  configure: (proxy) =>
    proxy.on('proxyRes', ({ headers }) => {
      const { origin } = new URL(address)
      if (headers.location?.startsWith(`${origin}/`)) headers.location = headers.location.slice(origin.length)
    }),
})
