import { readFile } from 'node:fs/promises'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { join } from 'node:path'
import type { Duplex } from 'node:stream'
import { getRequestListener } from '@hono/node-server'
import type { Plugin, ProxyOptions, ViteDevServer } from 'vite'
import { demoSettings } from '../instance/demo-settings.ts'
import { isUnder, ownPaths } from '../instance/paths.ts'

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
      server.middlewares.use('/console/config.json', async (_, response) => {
        const configuration = await readFile(join(server.config.publicDir, 'console/config.json'), 'utf8')
        response.setHeader('Content-Type', 'application/json')
        response.end(JSON.stringify({ ...JSON.parse(configuration), ...demoSettings }))
      })
      const { answer, upgrade } = serveInstance(server, 'demoInstance')
      server.middlewares.use((request, response, fallThrough) =>
        isForInstance(request) ? answer(request, response, fallThrough) : fallThrough(),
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
  const { answer, upgrade } = serveInstance(server, 'neighbourInstance')
  const neighbours = createServer((request, response) =>
    isForInstance(request)
      ? answer(request, response, () => response.writeHead(500).end())
      : server.middlewares(request, response),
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

function serveInstance(server: ViteDevServer, name: 'demoInstance' | 'neighbourInstance') {
  const load = async () => (await server.ssrLoadModule('/instance/demo.ts'))[name]
  return {
    answer: (request: IncomingMessage, response: ServerResponse, onFailure: (failure: unknown) => void) =>
      load()
        .then(({ fetch }) => getRequestListener(fetch)(request, response))
        .catch(onFailure),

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
