import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { html, raw } from 'hono/html'
import { htmlDocument } from '../core/html-document'

/** The page that displays run. With a `source` it plays what stands there; otherwise its address says what it is for. */
export const playerPage = async (source = '') =>
  htmlDocument({
    title: 'Player',
    head: html`<style>
      ${raw(await readOwn('player.css'))}
    </style>`,
    body: html`<body>
      <main data-source="${source}"></main>
      <script type="module" src="/app/pwa/files/player.js"></script>
    </body>`,
  })

const files = ['player.js', 'screen.js', 'display.js']

export async function playerFile(name: string): Promise<Response | undefined> {
  if (!files.includes(name)) return undefined
  return new Response(await readOwn(name), { headers: { 'Content-Type': 'text/javascript' } })
}

export const readOwn = (name: string): Promise<string> => readFile(join(import.meta.dirname, 'page', name), 'utf8')
