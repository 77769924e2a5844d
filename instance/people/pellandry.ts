import type { RuleFilter, TargetType } from '~/data/targets/target-rules'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { type Audience, audience } from './audience'
import { colleagues } from './pellandry-colleagues'
import { kilnside, millYard, northCoast, saltAndSail } from '../locations/pellandry'
import type { Person } from '../core/person'
import { colleague } from './pellandry-person'
import { wholePortal } from '../core/rights'
import { fromNow, madeDaysAgo } from '../core/times'
import { everyone, firstAiders, houseTeam, millMovers } from '../user-groups/pellandry'

export const canteenLibrary = idOf('library Canteen')
export const houseLibrary = idOf('library House')

/** May do everything. */
export const maya = colleague({
  firstName: 'Maya',
  lastName: 'Okafor',
  offer: { as: 'Owner', does: 'Sees everything and may change it.' },
  jobTitle: 'Managing director',
  department: 'House',
  biography: 'Started here as a potter. Ask me about glazes, or about the boat.',
  phoneNumber: '+44 20 7946 0114',
  picture: 'people/maya.svg',
  attributes: { languages: ['Igbo', 'English'] },
  groupIds: [everyone, houseTeam],
  favouriteIds: ['Jonas Lindqvist', 'Ingrid Solberg', 'Kofi Mensah'].map((name) => idOf(`person ${name}`)),
  rights: ['#'],
  createdAt: fromNow({ days: -2900 }),
  lastLogin: fromNow({ minutes: -50 }),
})

/** Owns everything too, and is at home below the top: what she makes for everybody has to reach Porto. */
export const leonie = colleague({
  firstName: 'Leonie',
  lastName: 'Falk',
  offer: { as: 'Owner, at Mill Yard', does: 'May change everything, and works in one of the houses.' },
  jobTitle: 'Head of communications',
  department: 'House',
  biography: 'I write what stands on your first page.',
  homeNetworkId: millYard,
  attributes: { languages: ['German', 'English'] },
  rights: ['#'],
  createdAt: fromNow({ days: -120 }),
  lastLogin: fromNow({ minutes: -75 }),
})

/** Administers Mill Yard, and writes in its library. */
export const hannah = colleague({
  firstName: 'Hannah',
  lastName: 'Vogt',
  offer: { as: 'Administrator of Mill Yard', does: 'Looks after its people, rooms and displays.' },
  jobTitle: 'Mill Yard site manager',
  department: 'House',
  biography: 'If it rattles, leaks or needs a key, it’s mine.',
  phoneNumber: '+44 20 7946 0131',
  homeNetworkId: millYard,
  picture: 'people/hannah.svg',
  attributes: { languages: ['German', 'English'] },
  groupIds: [everyone, houseTeam, firstAiders, millMovers],
  rights: [`networks.${millYard}.#`, `libraries.library.${idOf('library Mill Yard')}.rw`],
  lastLogin: fromNow({ minutes: -95 }),
})

/** Administers a region, with all buildings in it. */
export const isla = colleague({
  firstName: 'Isla',
  lastName: 'Macrae',
  offer: { as: 'Administrator of a region', does: 'Looks after three buildings on the coast.' },
  jobTitle: 'Site manager, North Coast',
  department: 'House',
  biography: 'Half of my office is a boat.',
  phoneNumber: '+44 7700 900133',
  homeNetworkId: saltAndSail,
  picture: 'people/isla.svg',
  attributes: { languages: ['Scottish Gaelic', 'English'] },
  rights: [`networks.${northCoast}.#`],
  createdAt: fromNow({ days: -190 }),
  lastLogin: fromNow({ minutes: -130 }),
})

/** Runs all channels, and writes into every library. */
export const zainab = colleague({
  firstName: 'Zainab',
  lastName: 'Sesay',
  offer: { as: 'Publisher', does: 'Decides what channels and displays show.' },
  jobTitle: 'Head of digital',
  department: 'Digital',
  biography: 'Send me the picture, not the idea of the picture.',
  phoneNumber: '+44 20 7946 0118',
  picture: 'people/zainab.svg',
  attributes: { languages: ['Krio', 'English'] },
  rights: ['network.*.channels.#', 'libraries.library.*.rwd'],
  lastLogin: fromNow({ minutes: -240 }),
})

/** Writes into one library, the canteen's, reads that of the house, and has one folder of a third. */
export const aylin = colleague({
  firstName: 'Aylin',
  lastName: 'Demir',
  offer: { as: 'Author, canteen library', does: 'Adds menus and recipes, reads the rest.' },
  jobTitle: 'Head chef',
  department: 'Canteen',
  biography: 'The broth takes two days. It’s worth it.',
  phoneNumber: '+44 20 7946 0127',
  picture: 'people/aylin.svg',
  attributes: { languages: ['Turkish', 'English'] },
  rights: [`libraries.library.${canteenLibrary}.rw`, `libraries.library.${houseLibrary}.r`],
  lastLogin: fromNow({ days: -1 }),
})

/** Has no rights beyond everybody's. */
export const jonas = colleague({
  firstName: 'Jonas',
  lastName: 'Lindqvist',
  offer: { as: 'Employee', does: 'Reads the news, books desks, has visitors.' },
  jobTitle: 'Product designer',
  department: 'Design',
  biography: 'Desk 2.15, next to the window that opens.',
  phoneNumber: '+44 20 7946 0115',
  picture: 'people/jonas.svg',
  attributes: { languages: ['Swedish', 'English'] },
  groupIds: [everyone, millMovers],
  favouriteIds: [maya.id],
  lastLogin: fromNow({ minutes: -20 }),
})

/** Looks after the portal itself, and so after all accounts. */
export const wanjiru = colleague({
  firstName: 'Wanjiru',
  lastName: 'Kamau',
  offer: { as: 'Portal administrator', does: 'Finds out what went wrong, at #!/diagnostics.' },
  jobTitle: 'Systems engineer',
  department: 'Digital',
  biography: 'Tell me what you clicked last.',
  attributes: { languages: ['Swahili', 'English'] },
  rights: ['#', wholePortal],
  otherAccounts: [{ accountId: newAccount.id, homeNetworkId: kilnside, rights: ['#', wholePortal] }],
  lastLogin: fromNow({ minutes: -200 }),
})

/** Owns an account that was opened yesterday. */
export const ottilie = colleague({
  firstName: 'Ottilie',
  lastName: 'Brandt',
  offer: { as: 'Owner of a new account', does: 'Has just begun, and sees what to do first.' },
  jobTitle: 'Potter',
  homeNetworkId: kilnside,
  picture: 'people/ottilie.svg',
  accountId: newAccount.id,
  groupIds: [],
  rights: ['#'],
  createdAt: fromNow({ days: -1 }),
  updatedAt: fromNow({ days: -1 }),
  lastLogin: fromNow({ days: -1 }),
})

const leads = [maya, zainab, aylin, ...colleagues]

export const people: Person[] = [
  ...[maya, leonie, hannah, isla, zainab, aylin, jonas, ...colleagues, wanjiru].map((somebody) => {
    const lead = leads.find(({ department }) => department === somebody.department)
    const manager = lead === somebody ? maya : lead
    return somebody === maya ? maya : { managerId: manager?.id, ...somebody }
  }),
  ottilie,
]

const inRule = (operator: 'Equals' | 'NotEquals', targetType: TargetType, value: string): RuleFilter => ({
  operator: 'Or',
  criterias: [{ targetType, operator, value }],
})

export const audiences: Audience[] = [
  audience({
    id: idOf('audience Everybody at the mill'),
    name: 'Everybody at the mill',
    description: 'Whoever has their place there already.',
    networkId: millYard,
    ...madeDaysAgo(55),
  }),
  audience({
    id: idOf('audience Moving in spring'),
    name: 'Moving in spring',
    description: 'Boxes, keys and who sits where.',
    rules: [
      { filters: [inRule('Equals', 'UserGroupId', millMovers)] },
      { filters: [inRule('NotEquals', 'UserId', hannah.id)] },
    ],
    ...madeDaysAgo(20),
  }),
]

export const records: Organisation = { people, audiences }
