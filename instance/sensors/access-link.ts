import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    accessLinks: AccessLink
  }
}

/** What the code at a sensor leads to. */
interface AccessLink extends Stored {
  resourceId: string
  /** Those who have registered there, and may switch its devices. */
  personIds: string[]
}
