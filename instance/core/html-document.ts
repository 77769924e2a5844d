import { html } from 'hono/html'

export type Html = ReturnType<typeof html>

/** What every page of the instance's own begins and ends with. `body` brings its element, since some have a style. */
export const htmlDocument = ({ title, head, body }: { title: string; head: Html; body: Html }) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <title>${title}</title>
        <link rel="icon" href="data:," />
        ${head}
      </head>
      ${body}
    </html>`
