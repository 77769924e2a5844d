/*
 * Answers the address behind a door's code with a small page of two links into the console, one
 * for people who work there and one for guests. The code from the query finds a link record, that
 * record finds the place, and both links carry the code on.
 */
import { html } from 'hono/html'
import { defineService } from '../core/service'
import { getResource } from '../places/resource'
import { page } from '../sign-in/page'

/** Where the code at a door leads, whoever scans it. */
export const service = defineService({
  openOperations: {
    'GET /door.aspx': ({ data, query: { code = '' } }) => {
      const { name, id } = getResource(data.resourceLinks.get(code).resourceId, data)
      const own = new URLSearchParams({ resourceid: id, resourcelinkid: code })
      return page(
        name,
        undefined,
        html`<header>
            <h1>${name}</h1>
            <p>Who would like to book it?</p>
          </header>
          <section class="panel">
            <ul>
              <li><a href="/console/#!/browse/reservationcrosslaunch?${own.toString()}">I work here</a></li>
              <li><a href="/console/#!/guests/reservations?resourceLinkId=${code}">I’m a guest</a></li>
            </ul>
          </section>`,
      )
    },
  },
})
