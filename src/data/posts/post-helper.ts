import { permissionHelper } from '~/platform/permissions/permission-helper'
import * as captions from './captions'
import type { EventSettings, FeedPost } from './post'
import { addItemContextMenu } from './post-actions'
import * as links from './post-links'
import { keepDates } from './post-mapper'
import * as pictures from './post-pictures'

/** How posts are shown: where they lead, their pictures, and what stands in for a missing title. */
export const postHelper = {
  ...links,
  ...pictures,
  ...captions,

  /** Whether the person may feature the post in one of its channels at least. */
  canFeaturePost: ({ feeds = [] }: Pick<FeedPost, 'feeds'>): boolean =>
    feeds.some(({ id }) => permissionHelper.isChannelEditor(id)),

  /** Lets an all-day event have dates, as it has everywhere once it was read. It changes the record. */
  sanitizeEventPostSettings: keepDates,

  getEventPostLocations: (settings: Pick<EventSettings, 'locations'> | null | undefined): string =>
    (settings?.locations ?? []).map(({ name, locationId }) => name || locationId).join(', '),

  addItemContextMenu,
}
