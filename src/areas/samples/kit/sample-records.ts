/*
 * Holds the made-up people and workplaces that sample fields and lists search through. The people
 * are written out by hand and get their picture addresses once, when the module loads, while the
 * workplaces are multiplied out of two short lists.
 */
import { pictureOf } from './sample-pictures'

/** Made up on the spot for fields and lists that need something to find. */
export interface Person {
  id: string
  label: string
  team: string
  /**
   * Left out for Samir Haddad, who has no entry in the picture table, so lists also meet somebody
   * without a picture.
   */
  url?: string
}

export const samplePeople: Person[] = [
  { id: 'maya', label: 'Maya Okafor', team: 'Workplace', url: pictureOf('Maya Okafor') },
  { id: 'jonas', label: 'Jonas Lindqvist', team: 'Kitchen', url: pictureOf('Jonas Lindqvist') },
  { id: 'hannah', label: 'Hannah Vogt', team: 'Mill Yard', url: pictureOf('Hannah Vogt') },
  { id: 'aylin', label: 'Aylin Demir', team: 'Design', url: pictureOf('Aylin Demir') },
  { id: 'kofi', label: 'Kofi Mensah', team: 'Goods', url: pictureOf('Kofi Mensah') },
  { id: 'priya', label: 'Priya Raman', team: 'People', url: pictureOf('Priya Raman') },
  { id: 'samir', label: 'Samir Haddad', team: 'Goods' },
]

export interface Workplace {
  id: string
  label: string
  town: string
  _isGroup?: boolean
}

const towns = ['Bremen', 'Gothenburg', 'Izmir', 'Porto']
/**
 * Each house gets three wings in each town: 4 towns × 8 houses × 3 wings make 96 places. Labels
 * such as "Mill Yard East" therefore recur in four towns, and only the id, which starts with the
 * town, tells them apart.
 */
const houses = [
  'Harbour House',
  'Mill Yard',
  'Old Town',
  'Canal Side',
  'Roof Garden',
  'Boat Shed',
  'Spinning Mill',
  'North Pier',
]

/** Enough for several pages. */
export const places: Workplace[] = towns.flatMap((town) =>
  houses.flatMap((house) =>
    ['', ' East', ' West'].map((wing) => ({ id: `${town} ${house}${wing}`, label: `${house}${wing}`, town })),
  ),
)
