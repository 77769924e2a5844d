import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** The paths that an organisation's instance answers; everything else is the client's. */
const instancePaths = ['/api', '/app', '/contents', '/demo', '/identity']
const isForInstance = ({ url }: IncomingMessage) => instancePaths.some((path) => url?.startsWith(`${path}/`))

/** Lets the development server answer for an organisation: with the demo instance, or by asking the one at `address`. */
export function demoInstance({ address }: { address?: string | undefined }): Plugin {
  return {
    name: 'demo-instance',
    apply: 'serve',
    config: () =>
      address
        ? {
            server: {
              proxy: Object.fromEntries(
                instancePaths.map((path) => [path, { target: address, changeOrigin: true, ws: true }]),
              ),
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
      server.middlewares.use((request, response, fallThrough) => {
        if (!isForInstance(request)) return fallThrough()
        server
          .ssrLoadModule('/instance/demo.ts')
          .then(({ demoInstance }) => getRequestListener(demoInstance.fetch)(request, response))
          .catch(fallThrough)
      })
      server.httpServer?.on('upgrade', async (request: IncomingMessage, socket: Duplex, head: Buffer) => {
        // The others are Vite's own.
        if (!isForInstance(request)) return
        const { demoInstance } = await server.ssrLoadModule('/instance/demo.ts')
        const { acceptStream } = await server.ssrLoadModule('/instance/core/stream-server.ts')
        if (!acceptStream(request, socket, head, demoInstance.data)) socket.destroy()
      })
    },
  }
}
