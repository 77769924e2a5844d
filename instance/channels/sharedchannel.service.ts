/*
 * Lets a key stand in for a login. The first operation answers with a player page that is given
 * the address of the second, and the second delivers the channel's programme. Both look the key up
 * afresh, so a channel that stops being shared is refused there too: as a readable page for
 * people, as a refusal for the player.
 */
import { html, raw } from 'hono/html'
import type { Data } from '../core/data'
import { htmlDocument } from '../core/html-document'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { playerPage, readOwn } from '../player/player-page'
import { programmeOfChannel } from '../player/programme'
import type { Channel } from './channel'
import { hasPageAt } from './web-page'

/** Where public links and web pages lie: anybody who knows the key sees what the channel shows. */
export const service = defineService({
  openOperations: {
    'GET /:key': ({ data, params }) => {
      if (!findShared(params.key, data)) return gonePage()
      return playerPage(`/sharedchannel/${encodeURIComponent(params.key)}/programme`)
    },
    'GET /:key/programme': (call) => {
      const channel = findShared(call.params.key, call.data)
      if (!channel) throw new Refusal(404, 'Nobody shares a channel here.')
      return programmeOfChannel(channel, call)
    },
  },
})

/**
 * A page switched on at 12:00:00 is found from 12:00:10 on, because hasPageAt also asks isReady. A
 * publicKey has no such wait.
 */
const findShared = (key: string, data: Data): Channel | undefined =>
  data.channels.all().find((one) => one.publicKey === key || hasPageAt(one, key))

/** Links and frames in other pages outlive the channel's page. */
async function gonePage(): Promise<Response> {
  // Without raw, the html template would escape quotes and angle brackets in the stylesheet.
  const page = await htmlDocument({
    title: 'No longer shown',
    head: html`<style>
      ${raw(await readOwn('player.css'))}
    </style>`,
    body: html`<body>
      <main><p>This channel is no longer shown here.</p></main>
    </body>`,
  })
  return new Response(String(page), { status: 404, headers: { 'Content-Type': 'text/html; charset=utf-8' } })
}
