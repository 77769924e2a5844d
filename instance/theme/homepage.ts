import type { Homepage } from '~/data/theme/homepage'
import type { Stored } from '../core/table'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    homepages: LocationHomepage
  }
}

/** What the people of a location see first, and those below it who have none of their own. */
export interface LocationHomepage
  extends Stored, Pick<Homepage, 'locationId' | 'layout' | 'brand' | 'footer'>, Partial<Pick<Homepage, 'menu'>> {}

/** The home page of a location, with these widgets. */
export const homepage = ({
  widgets = [],
  ...details
}: Pick<LocationHomepage, 'locationId'> &
  Partial<LocationHomepage> & { widgets?: LocationHomepage['layout']['widgets'] }): LocationHomepage => ({
  id: idOf(`home page of ${details.locationId}`),
  layout: { columns: [{ isPrimary: true }], widgets },
  ...madeDaysAgo(60),
  ...details,
})
