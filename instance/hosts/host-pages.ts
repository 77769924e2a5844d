import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { Hono } from 'hono'
import { ferryPages } from './ferry-page'
import { integrationPage } from './integration-page'
import { phonePages } from './phone/phone-pages'

/** What stands around the client elsewhere: a phone, a program that shows it in a frame, and a page in a frame of its own. */
export const hostPages = new Hono()
  .route('/phone', phonePages)
  .route('/ferry', ferryPages)
  .get('/integration', integrationPage)
  .get('/hosts.css', async () => {
    const styles = await readFile(join(import.meta.dirname, 'hosts.css'))
    return new Response(styles, { headers: { 'Content-Type': 'text/css' } })
  })
