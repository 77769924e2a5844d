import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { hannah, maya } from '../people/pellandry'
import { concierge } from './concierge'

const concierges = [maya, hannah].map(({ id, firstName, homeNetworkId }) =>
  concierge({ id: idOf(`concierge ${firstName}`), personId: id, locationId: homeNetworkId, ...madeDaysAgo(120) }),
)

export const records: Organisation = { concierges }
