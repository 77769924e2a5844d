/*
 * Sets up the sample links to other apps and the categories they lie in. Small helpers fill in
 * what most links share, and each link states only where it differs. No link has an address of its
 * own, so each of them opens the page that stands in for its app. The last three belong to another
 * account, that of newAccount.
 */
import type { Organisation } from '../core/data'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { newAccount } from '../accounts/pellandry'
import { millYard } from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import { appLink, appLinkCategory, type StoredAppLink, type StoredAppLinkCategory } from './app-link'

const { HomeWidget, PrimaryNavigation, AppSection } = AppLinksEnums.PromotionType
const { Inline } = AppLinksEnums.LaunchType

const category = (name: string, german: string) =>
  appLinkCategory({ name, variations: [{ languageKey: 'de', name: german }] })

/**
 * These three have names of their own because links refer to them by id.
 */
const everyDay = category('Every day', 'Jeden Tag')
const moneyAndTime = category('Money and time', 'Geld und Zeit')
const growing = category('Learning', 'Lernen')

/** Each workshop has once had its own. */
const workshops = 'Kiln, Glaze, Clay, Paper, Loom, Dye, Wood, Glass, Print, Boats, Canteen, Shop, Garden'.split(', ')
/**
 * The cut is at comma and blank together, so a comma without a blank would leave two subjects in
 * one.
 */
const subjects = 'rotas, stock, orders, safety, machines, suppliers, training, samples, archive'.split(', ')
/**
 * 13 workshops with 9 subjects each make 117 categories, from Kiln rotas to Garden archive. No
 * link here uses them, so with these records the cleanup removes 117 and leaves the three above.
 */
const ofWorkshops = workshops.flatMap((shop) =>
  subjects.map((subject) => appLinkCategory({ name: `${shop} ${subject}` })),
)

export const appLinkCategories: StoredAppLinkCategory[] = [everyDay, moneyAndTime, growing, ...ofWorkshops]

/**
 * Details come last and replace a default as a whole: promotedTo with AppSection alone takes a
 * link out of the other two places, it doesn't add to them.
 */
const link = (name: string, details: Partial<StoredAppLink>) =>
  appLink({ name, promotedTo: [PrimaryNavigation, HomeWidget, AppSection], categoryId: everyDay.id, ...details })

/**
 * The undefined categoryId has to be written out. If it were left out, the default of link would
 * put these into Every day, a category made without this account. They are one day old, where
 * other links get 300.
 */
const kilnsideLink = (name: string, description: string, iconClass: string, picture: string) =>
  link(name, { description, iconClass, picture, categoryId: undefined, accountId: newAccount.id, ...madeDaysAgo(1) })

/**
 * Two links are not for everybody's list: Mill Yard keys has a rule that names a location, and Old
 * time sheets is switched off, which keeps it out of /apps/me.
 */
export const appLinks: StoredAppLink[] = [
  link('Lunch menu', {
    description: 'What Aylin cooks this week, and what is in it.',
    variations: [{ languageKey: 'de', name: 'Speiseplan', description: 'Was Aylin diese Woche kocht.' }],
    iconClass: 'icon-poi-kitchen',
    color: '#c75b41',
    picture: 'canteen.svg',
    openLinkIn: Inline,
  }),
  link('Payslips', {
    description: 'Your payslips, and the form for a new bank account.',
    iconClass: 'icon-user-property-bank',
    picture: 'keys.svg',
    categoryId: moneyAndTime.id,
    queryParameters: [{ key: 'email', name: 'email' }],
    isSignedIdentity: true,
  }),
  link('Time off', {
    description: 'Ask for days off and see who else is away.',
    iconClass: 'icon-menu-calendar',
    picture: 'lake.svg',
    categoryId: moneyAndTime.id,
  }),
  link('Report a fault', {
    description: 'Anything that rattles, leaks or needs a key.',
    iconClass: 'icon-poi-maintenance-room',
    picture: 'workshop.svg',
    openLinkIn: Inline,
  }),
  link('Staff shop', {
    description: 'Seconds from the kiln, at half the price.',
    iconClass: 'icon-label',
    picture: 'market.svg',
  }),
  link('Clay calculator', {
    description: 'How many bowls a sack of stoneware makes.',
    iconClass: 'icon-menu-spaces',
    picture: 'workshop.svg',
    promotedTo: [AppSection],
    openLinkIn: Inline,
  }),
  link('Courses', {
    description: 'Glazing, first aid, Portuguese.',
    iconClass: 'icon-campus',
    picture: 'books.svg',
    categoryId: growing.id,
  }),
  link('Bike scheme', {
    description: 'Lease a bicycle through the house.',
    iconClass: 'icon-user-property-address',
    picture: 'bicycle.svg',
    categoryId: moneyAndTime.id,
  }),
  link('Summer party', {
    description: 'Who brings what.',
    iconClass: 'icon-user-property-birthday',
    picture: 'balloons.svg',
    promotedTo: [PrimaryNavigation],
  }),
  link('Mill Yard keys', {
    description: 'Which lockers are free in the new building.',
    iconClass: 'icon-poi-locker',
    picture: 'mill.svg',
    promotedTo: [HomeWidget, AppSection],
    rules: [{ criterias: [{ targetType: 'NetworkId', operator: 'Equals', value: millYard }] }],
  }),
  link('Old time sheets', {
    description: 'Only to look things up.',
    iconClass: 'icon-history',
    promotedTo: [AppSection],
    categoryId: moneyAndTime.id,
    isEnabled: false,
  }),
  kilnsideLink('Till', 'What sold today, and what is left.', 'icon-menu-analytics', 'market.svg'),
  kilnsideLink('Market rota', 'Who stands at the stall on Saturday.', 'icon-menu-calendar', 'umbrellas.svg'),
  kilnsideLink('Clay orders', 'Stoneware comes on Tuesdays.', 'icon-menu-spaces', 'workshop.svg'),
]

/**
 * The keys have to be the table names that app-link.ts declares, as services read the records by
 * them.
 */
export const records: Organisation = { appLinkCategories, appLinks }
