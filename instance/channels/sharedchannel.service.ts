import { html } from 'hono/html'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { page } from '../legacy-pages/page'

/** Where a public link leads: anybody who knows its key sees what the channel shows. */
export const service = defineService({
  openOperations: {
    'GET /:key': ({ data, params }) => {
      const channel = data.channels.all().find(({ publicKey }) => publicKey === params.key)
      if (!channel) throw new Refusal(404, 'Nobody shares a channel here.')
      const posts = data.posts
        .all()
        .filter(({ feedIds, status }) => feedIds.includes(channel.id) && status === 'Published')
      return page(
        channel.name,
        html`<p>${channel.caption}</p>
          <ul>
            ${posts.map(({ title }) => html`<li>${title}</li>`)}
          </ul>`,
        '',
      )
    },
  },
})
