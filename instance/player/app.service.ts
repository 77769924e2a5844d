import { html, raw } from 'hono/html'
import { encodeQR } from 'qr'
import { fetchAlerts } from '../broadcasts/warnings'
import { htmlDocument } from '../core/html-document'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { readToken } from '../core/tokens'
import { playerFile, playerPage, readOwn } from './player-page'
import { registerByLink, showPlayer, takePlayerReport } from './players'
import { programmeOfChannel, programmeOfDevice } from './programme'

/**
 * What displays run: a page that shows a code until somebody registers it, and then plays. In a frame it plays what
 * another display or a channel plays. The address says which, behind its "#".
 */
export const service = defineService({
  // A display shows a warning also when nobody else is looking.
  meanwhile: fetchAlerts,
  openOperations: {
    'GET /pwa': () => playerPage(),
    'GET /pwa/files/:name': async ({ params }) => {
      const file = await playerFile(params.name)
      if (!file) throw new Refusal(404)
      return file
    },

    /** Only the tab itself knows the id. */
    'GET /pwa/players/:id': (call) => {
      const { link } = call.query
      if (link) registerByLink(call.params.id, link, call.data)
      return showPlayer(call.params.id, call)
    },
    'POST /pwa/players/:id': ({ data, params, body }) => takePlayerReport(params.id, body(), data),
    /** The way to register a display, for the cameras of phones. */
    'GET /pwa/codes/:code': ({ params, origin }) =>
      drawCode(`${origin}/console/#!/devices/register?code=${params.code}`),

    /** For a token that says what it is good for. It is good for nothing else. */
    'GET /pwa/programme': (call) => {
      const { subjectType, subjectId } = Object(readToken(call.request.headers.get('token') ?? '')?.claims)
      if (subjectType === 'Device') return programmeOfDevice(call.data.devices.get(subjectId), call)
      if (subjectType === 'Channel') return programmeOfChannel(call.data.channels.get(subjectId), call)
      throw new Refusal(401)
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
})

function drawCode(text: string): Response {
  // Without white around it, phones don't find a code.
  const rows = encodeQR(text, 'raw', { ecc: 'medium', border: 4 })
  const squares = rows.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])))
  const side = rows.length
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${side} ${side}" shape-rendering="crispEdges"><path fill="#fff" d="M0 0h${side}v${side}H0z"/><path d="${squares.join('')}"/></svg>`
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml' } })
}
