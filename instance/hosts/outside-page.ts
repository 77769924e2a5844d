import { html } from 'hono/html'

/** A page of somebody else's, as the organisation links to it or shows it in a frame. */
export const outsidePage = (title: string, content: unknown) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <link rel="icon" href="data:," />
        <link rel="stylesheet" href="/demo/hosts.css" />
      </head>
      <body style="padding: 1rem; background: #e5f0fa">
        <h2>${title}</h2>
        ${content}
      </body>
    </html>`
