import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    demoLinks: DemoLink
  }
}

/** A link as mails, calendars and codes at places have it, to be tried behind the scenes. */
interface DemoLink extends Stored {
  text: string
  /** What opens inside the client, from "/" on. */
  route: string
  /** For whom it is meant. Anybody, without a name. */
  reader?: string
}

export const demoLink = (text: string, route: string, reader?: string): DemoLink => ({
  id: idOf(`demo link ${text}`),
  text,
  route,
  reader,
  ...madeDaysAgo(1),
})
