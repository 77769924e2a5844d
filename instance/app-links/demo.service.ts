import { html } from 'hono/html'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { outsidePage } from '../hosts/outside-page'
import { webPages } from './web-pages'

/** Stands in for pages anywhere on the web. One of them refuses to be framed, as a bank does. */
export const service = defineService({
  openOperations: {
    'GET /outside-service/pages/:id': async ({ params }) => {
      const page = webPages[params.id]
      if (!page) throw new Refusal(404)
      const headers = {
        'Content-Type': 'text/html; charset=utf-8',
        ...(!page.isEmbeddable && { 'X-Frame-Options': 'DENY' }),
      }
      return new Response(String(await outsidePage(page.title, html`<p>${page.description}</p>`)), { headers })
    },
  },
})
