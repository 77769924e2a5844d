import { newRecord, type Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    resourceLinks: ResourceLink
  }
}

/** What the code at a place leads to. Whoever sends its id stands there. */
export interface ResourceLink extends Stored {
  resourceId: string
}

/** The code at a place. */
export const resourceLink = (details: Pick<ResourceLink, 'resourceId'> & Partial<ResourceLink>): ResourceLink => ({
  ...newRecord(),
  ...details,
})
