import { listFacts } from '~/platform/texts/phrases'
import * as captions from './captions'
import type { EventSettings } from './post'
import { addItemContextMenu } from './post-actions'
import * as links from './post-links'
import { keepDates } from './post-mapper'
import { canFeaturePost } from './post-rights'
import * as pictures from './post-pictures'

/** How posts are shown: where they lead, their pictures, and what stands in for a missing title. */
export const postHelper = {
  ...links,
  ...pictures,
  ...captions,

  canFeaturePost,

  /** Lets an all-day event have dates, as it has everywhere once it was read. It changes the record. */
  sanitizeEventPostSettings: keepDates,

  getEventPostLocations: (settings: Pick<EventSettings, 'locations'> | null | undefined): string =>
    listFacts((settings?.locations ?? []).map(({ name, locationId }) => name || locationId)),

  addItemContextMenu,
}
