import { html } from 'hono/html'

type Html = ReturnType<typeof html>

/** What stands around each page of the instance's own. */
export const page = (title: string, tint: string | undefined, content: Html) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <title>${title}</title>
        <link rel="icon" href="data:," />
        <link rel="stylesheet" href="/app/assets/sign-in.css" />
      </head>
      <body style="--tint: ${tint ?? '#2f7f86'}">
        <main>${content}</main>
      </body>
    </html>`
