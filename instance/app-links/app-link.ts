import type { AppLink } from '~/data/app-links/app-link'
import type { Stored } from '../core/table'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    appLinks: StoredAppLink
    appLinkCategories: StoredAppLinkCategory
  }
}

/** A link to another app. Without an address it leads to a page that stands in for the app. */
export interface StoredAppLink
  extends Stored, Partial<Omit<AppLink, 'id' | 'name' | 'promotedTo' | 'category' | 'createdAt'>> {
  name: string
  promotedTo: AppLink['promotedTo']
  categoryId?: string
}

export interface StoredAppLinkCategory extends Stored {
  name: string
  variations?: { languageKey: string; name: string }[]
}

/** A link of this name. Nothing shows it until it is said what does. */
export const appLink = (details: Pick<StoredAppLink, 'name'> & Partial<StoredAppLink>): StoredAppLink => ({
  id: idOf(`app ${details.name}`),
  promotedTo: [],
  ...madeDaysAgo(300),
  ...details,
})

export const appLinkCategory = (
  details: Pick<StoredAppLinkCategory, 'name'> & Partial<StoredAppLinkCategory>,
): StoredAppLinkCategory => ({ id: idOf(`app category ${details.name}`), ...madeDaysAgo(500), ...details })
