/*
 * Serves one small page at its root: a greeting at the lower left, over the picture of a building
 * from the data.
 */
import { html } from 'hono/html'
import { htmlDocument } from '../core/html-document'
import { defineService, type OpenCall } from '../core/service'

/** What stands at the top of an app whose organisation has not chosen a banner of its own. */
export const service = defineService({ openOperations: { 'GET /': (call) => bannerPage(call) } })

/**
 * The first building in the order of all() gives the picture. With none, the id is left empty and
 * the greeting still shows. The service calls this through an arrow function, because the constant
 * has no value yet while defineService runs.
 */
const bannerPage = ({ data }: OpenCall) =>
  htmlDocument({
    title: 'Welcome',
    head: html`<style>
      body {
        display: grid;
        align-items: end;
        min-height: 100vh;
        margin: 0;
        background: url('/app/imagepreview.axd?mid=${data.locations.all().find(({ type }) => type === 'Building')?.id}&profileName=image-high')
          50% 30% / cover;
      }
      h1 {
        margin: 16px;
        justify-self: start;
        padding: 12px 20px;
        border-radius: 20px;
        background: #fff;
        color: #1e293b;
        font:
          600 1.375rem/1.3 Poppins,
          system-ui,
          sans-serif;
      }
    </style>`,
    body: html`<body>
      <h1>Good to have you here</h1>
    </body>`,
  })
