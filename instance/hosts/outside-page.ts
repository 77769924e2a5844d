import { html } from 'hono/html'
import { htmlDocument } from '../core/html-document'

/** A page of somebody else's, as the organisation links to it or shows it in a frame. */
export const outsidePage = (title: string, content: unknown) =>
  htmlDocument({
    title,
    head: html`<link rel="stylesheet" href="/demo/hosts.css" />`,
    body: html`<body style="padding: 1rem; background: #e5f0fa">
      <h2>${title}</h2>
      ${content}
    </body>`,
  })

/** A page that refuses to stand in somebody else's. */
export const closedPage = async (): Promise<Response> => {
  const page = await outsidePage('Trams and delays', html`<p>Every ten minutes, until eight.</p>`)
  return new Response(String(page), {
    headers: { 'Content-Type': 'text/html; charset=utf-8', 'X-Frame-Options': 'DENY' },
  })
}
