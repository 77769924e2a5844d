import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { apiPath } from '~/platform/requests/service-segments'
import { openData } from './core/data'
import { openNetwork, passNetwork } from './core/network'
import { drawPicture } from './core/pictures'
import { answerError, Refusal } from './core/refusal'
import type { Service } from './core/service'
import { bannerPage } from './hosts/banner-page'
import { demoPage } from './hosts/demo-page'
import { hostPages } from './hosts/host-pages'
import { legacyConsole, legacyPages } from './legacy-pages/legacy-pages'
import { organisation, type Organisation } from './organisation/organisation'
import { signInPages } from './sign-in/sign-in-pages'

const services = import.meta.glob<Service>(['./services/*.ts', '!**/*.test.ts'], { eager: true, import: 'service' })

/**
 * A server of an organisation, in memory. It has just the records that are given, or all of Pellandry's.
 * `data` is what it keeps, to look into from tests, and `network` can make requests fail.
 */
export function createInstance(given: Partial<Organisation> = organisation) {
  const data = openData(given)
  const app = new Hono({ strict: false })
  // The phone app's own page is of another origin.
  app.use(cors({ origin: '*', exposeHeaders: ['x-orvanti-jwt-updateddate'] }))
  const network = openNetwork()
  app.use(passNetwork(network))
  for (const { segment, answerFor } of Object.values(services)) {
    app.route(segment.startsWith('/') ? segment : `${apiPath}${segment}`, answerFor(data))
  }
  app.get('/app/imagepreview.axd', (context) => drawPicture(context.req.query('mid'), data))
  app.route('/app', signInPages(data))
  app.route('/app', legacyPages(data))
  app.route('/tesmira', legacyConsole)
  app.get('/connect-banner', (context) => context.html(bannerPage()))
  app.route('/demo', hostPages)
  app.route('/demo', demoPage(data, network))

  app.all('*', ({ req }) => {
    throw new Refusal(404, `There is no ${req.method} ${req.path}.`)
  })
  app.onError(answerError)
  return { fetch: (request: Request) => app.fetch(request), data, network }
}
