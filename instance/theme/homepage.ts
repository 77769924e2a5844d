import type { Homepage } from '~/data/theme/homepage'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    homepages: LocationHomepage
  }
}

/** What the people of a location see first, and those below it who have none of their own. */
export interface LocationHomepage
  extends Stored, Pick<Homepage, 'locationId' | 'layout' | 'brand' | 'footer'>, Partial<Pick<Homepage, 'menu'>> {}
