import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { pages } from './pages'

/** Fetches pages elsewhere for clients, whose browser wouldn't let them. Here, only a few made-up ones are elsewhere. */
export const service = defineService({
  operations: {
    'GET /proxy/jsonprequest': ({ query, request }) => {
      const page = pages[query.url ?? '']
      if (!page) throw new Refusal(404)
      const login = request.headers.get('RequestForward-Authorization')
      // The client can't see whose refusal this is.
      if (page.login && login !== `Basic ${btoa(page.login)}`) throw new Refusal(401)
      return new Response(page.text, { headers: { 'Content-Type': `${page.type}; charset=utf-8` } })
    },
  },
})
