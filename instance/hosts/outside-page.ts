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
