import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import * as captions from './captions'
import type { EventSettings, FeedPost } from './post'
import * as links from './post-links'
import { keepDates } from './post-mapper'
import * as pictures from './post-pictures'

/** Something in a list that may get a menu. */
interface ItemWithMenu {
  /** The signed-in person's rights: "w" to change it, "d" to delete it. */
  permission?: string
  contextMenu?: Record<string, MenuEntry>
  onContextMenuClick?: MenuHandler
}

interface MenuEntry {
  id: string
  name: string
  icon: string
}

type MenuHandler = (...chosen: never[]) => void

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

  /** Puts on the item what the person may do with it. Who may change it gets a new menu. */
  addItemContextMenu(item: ItemWithMenu, onClick: MenuHandler): void {
    const { permission = '' } = item
    if (permission.includes('w')) {
      const edit = { id: 'edit', name: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon icon-edit' }
      Object.assign(item, { onContextMenuClick: onClick, contextMenu: { edit } })
    }
    if (permission.includes('d')) {
      const remove = { id: 'remove', name: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: 'icon icon-circle-minus' }
      Object.assign(item, { onContextMenuClick: onClick, contextMenu: { ...item.contextMenu, remove } })
    }
  },
}
