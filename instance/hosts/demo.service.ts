import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { defineService } from '../core/service'
import { calendarPages } from './calendar/calendar-pages'
import { demoOperations } from './demo-page'
import { ferryPage, seatPage } from './ferry-page'
import { closedPage } from './outside-page'
import { sendScript } from './client-page'
import { integrationPage } from './integration-page'
import { kioskPages } from './kiosk/kiosk-pages'
import { phonePages } from './phone/phone-pages'

/** What stands around the client elsewhere: a phone, a tablet at the reception, a program that shows it in a frame, and a page in a frame of its own. */
export const service = defineService({
  openOperations: {
    ...demoOperations,
    ...phonePages,
    ...kioskPages,
    ...calendarPages,
    'GET /elements': () => sendScript(join(import.meta.dirname, 'elements.ts')),
    'GET /ferry': ferryPage,
    'GET /tram': closedPage,
    'GET /ferry/seat': seatPage,
    'GET /integration': integrationPage,
    'GET /hosts.css': async () => {
      const styles = await readFile(join(import.meta.dirname, 'hosts.css'))
      return new Response(styles, { headers: { 'Content-Type': 'text/css' } })
    },
  },
})
