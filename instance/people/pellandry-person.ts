import { harbourHouse } from '../locations/pellandry'
import { everyone } from '../user-groups/pellandry'
import { person } from './person'

/** Somebody who works at Pellandry, like most at Harbour House. */
export const colleague = (details: Parameters<typeof person>[0]) =>
  person({ homeNetworkId: harbourHouse, groupIds: [everyone], ...details })
