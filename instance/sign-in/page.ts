import { html } from 'hono/html'
import { htmlDocument, type Html } from '../core/html-document'

/** What stands around each page of the instance's own. */
export const page = (title: string, tint: string | undefined, content: Html) =>
  htmlDocument({
    title,
    head: html`<link rel="stylesheet" href="/app/assets/sign-in.css" />`,
    body: html`<body style="--tint: ${tint ?? '#2f7f86'}">
      <main>${content}</main>
    </body>`,
  })
