import { readFile } from 'node:fs/promises'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { type Context, Hono, type MiddlewareHandler } from 'hono'
import { compress } from 'hono/compress'
import { configurationFor, hasClientAt } from './core/host-names'
import { acceptStream } from './core/stream-server'
import { createInstance } from './instance'
import type { Organisation } from './core/data'

interface Options {
  folder: string
  /** 0 takes a free one. */
  port: number
  organisation: Organisation
  /** Runs before everything else in each page. */
  firstScript?: string
}

/** Serves a built client with an instance of its own, as an organisation would. */
export async function serveClient({ folder, port, organisation, firstScript }: Options) {
  let instance = createInstance(organisation)
  const site = new Hono()
  // Some organisations have servers without the client.
  site.use(async ({ req }, next) => (hasClientAt(req.url, instance.data) ? next() : instance.fetch(req.raw)))
  site.get('/console/config.json', async ({ req, json }) => {
    const configuration = JSON.parse(await readFile(join(folder, 'console/config.json'), 'utf8'))
    return json({ ...configuration, ...configurationFor(req.url, instance.data) })
  })
  site.get('/', ({ redirect }) => redirect('/console/'))
  // The client's pages are folders, and link to what lies beside them.
  site.get('/console/*', ({ req, redirect }, next) =>
    /^\/console(\/[\w-]+)*$/.test(req.path) ? redirect(`${req.path}/`) : next(),
  )
  site.use('/console/*', compress())
  if (firstScript) site.use(putFirst(firstScript))
  site.use(serveStatic({ root: folder, onFound: keep }))
  site.all('*', ({ req }) => instance.fetch(req.raw))

  const server = serve({ fetch: site.fetch, port, hostname: '127.0.0.1' })
  server.on('upgrade', (request, socket, head) => {
    if (!acceptStream(request, socket, head, instance.data)) socket.destroy()
  })
  await new Promise((resolve) => server.once('listening', resolve))
  const { port: ownPort } = server.address() as AddressInfo
  return {
    address: `http://127.0.0.1:${ownPort}`,
    /** Takes back all that has happened in the organisation. */
    renew(): void {
      instance = createInstance(organisation)
    },
    close: () => new Promise<void>((resolve, reject) => server.close((error) => (error ? reject(error) : resolve()))),
  }
}

/** What is in `assets/` never changes: a new build gives it other names. */
const keep = (path: string, { header }: Context) =>
  header('Cache-Control', path.includes('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache')

const putFirst =
  (script: string): MiddlewareHandler =>
  async (context, next) => {
    await next()
    if (!context.res.headers.get('Content-Type')?.startsWith('text/html')) return
    const page = await context.res.text()
    // Some of the instance's own pages hand out the client's.
    const own = page.includes(script) ? page : page.replace(/<head>/, () => `<head><script>${script}</script>`)
    context.res = new Response(own, context.res)
    context.res.headers.delete('Content-Length')
  }
