import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { html, raw } from 'hono/html'
import { shownChannel } from '../channels/reach'
import { htmlDocument } from '../core/html-document'
import { defineService } from '../core/service'

/** What displays run: a page that plays a channel, or what a device shows. The address says which, behind its "#". */
export const service = defineService({
  openOperations: {
    'GET /pwa': async () => {
      const [script, styles] = await Promise.all(['player.js', 'player.css'].map(readOwn))
      return htmlDocument({
        title: 'Player',
        head: html`<style>
          ${raw(styles ?? '')}
        </style>`,
        body: html`<body>
          <main></main>
          <script type="module">
            ${raw(script ?? '')}
          </script>
        </body>`,
      })
    },
    /** A post without a picture. Its id is as hard to guess as that of a file. */
    'GET /pwa/texts/:id': async ({ data, params }) => {
      const { title, caption } = data.posts.get(params.id)
      return htmlDocument({
        title,
        head: html`<style>
          ${raw(await readOwn('player.css'))}
        </style>`,
        body: html`<body>
          <article>
            <h1>${title}</h1>
            <p>${caption}</p>
          </article>
        </body>`,
      })
    },
  },
  operations: {
    'GET /pwa/devices/:id': ({ data, params }) => ({ channelId: shownChannel(data.devices.get(params.id), data)?.id }),
  },
})

const readOwn = (name: string) => readFile(join(import.meta.dirname, name), 'utf8')
