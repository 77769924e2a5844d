import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { location, type Location } from './location'

const shops = idOf('location Shops')

const towns = [
  'Alderwick, Ashcombe, Birchover, Brackenford, Cloverley, Coldharbour, Driftwood, Dunmere, Eastcombe, Elmstead, Fernhollow, Foxbourne',
  'Greystoke, Gullport, Hazelbeck, Heronsgate, Inkerfield, Ivybridge, Juniper Bay, Kestrelby, Kingfisher Lane, Larkmoor, Lindenau, Marrow Bridge',
  'Mossgate, Netherby, Oakhampstead, Pebblesea, Quarrydale, Rushmead, Sandhythe, Thistleton, Underhill, Vinebury, Westerleigh, Yarrowby, Zinnia Court',
].flatMap((line) => line.split(', '))

/** A shelf and a till in each of these towns. */
export const shopLocations: Location[] = towns.map((town, index) =>
  location({ name: `${town} shop`, type: 'Campus', parentId: shops, ...madeDaysAgo(600 - index * 9) }),
)

export const locationsOfShops = (topId: string): Location[] => [
  location({ name: 'Shops', type: 'Geo', parentId: topId, ...madeDaysAgo(610) }),
  ...shopLocations,
]
