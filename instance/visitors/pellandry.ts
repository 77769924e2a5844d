/*
 * Puts together the visitor records of the sample organisation: people, visits, progress of
 * guests, mails, questions and gatekeepers. Most times are reckoned from the moment the module
 * loads, so that visits are over, under way or still to come whenever it starts. The order counts:
 * visits are made first, then progress records that borrow the ids of their guests, and then
 * mails, which read both. The past visits and regulars are added at the end and get no mails.
 */
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { newAccount } from '../accounts/pellandry'
import type { Organisation } from '../core/data'
import { idOf, numberOf } from '../core/ids'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import { harbourHouse, jaipurWorkshop, kilnsideShop, millYard } from '../locations/pellandry'
import { hannah, jonas, maya } from '../people/pellandry'
import {
  ada,
  ann,
  car,
  casper,
  class12,
  company,
  elif,
  greta,
  ida,
  juno,
  lunch,
  marta,
  priya,
  samir,
  tomas,
  visitors,
  wren,
} from './pellandry-people'
import { writeInvitation } from './invitation-mail'
import { pastGuests, pastVisits, regulars } from './pellandry-past'
import { type Visit, visit, type VisitGuest } from './visit'

const { GatekeeperAdvancedPermission, GatekeeperPermission, Target } = VisitorsEnums

const anneli = idOf('person Anneli Tamm')
const lea = idOf('person Léa Fontaine')

/** Jonas has visitors in every status; those who have something to agree to first come to the kiln room, by a booking. */
const lookAtTiles = byJonas('Tiles for the new kitchens', [elif.id], today(45))
/**
 * Began about half an hour ago and goes on for two and a half hours more, so a class of twelve is
 * partly there: two of them have checked in.
 */
const openStudio = byJonas(
  'The clay school looks at the studio',
  class12.map(({ id }) => id),
  [quarterFromNow(-30), quarterFromNow(150)],
)
/**
 * Runs from yesterday until tomorrow, so its guest, who checked in yesterday, is still there.
 */
const newKiln = byJonas('Building the new kiln', [tomas.id], [onDay(-1, '09:00'), onDay(1, '17:00')])
const samples = byJonas('Glaze samples', [ada.id], [onDay(-1, '09:00'), onDay(-1, '11:00')])
/**
 * Is over, with a check-in but no check-out, which makes its guest one who never checked out.
 */
const count = byJonas('Stock count', [tomas.id], [onDay(-2, '13:00'), onDay(-2, '15:00')])

/**
 * The visits with a name of their own are those that get progress below. Where an object is spread
 * and hostId follows, the later value replaces Jonas as host.
 */
const visits: Visit[] = [
  lookAtTiles,
  openStudio,
  newKiln,
  samples,
  count,
  byJonas('Interview', [samir.id], today(180)),
  byJonas('Papers to sign', [samir.id], [onDay(-4, '10:00'), onDay(-4, '10:30')]),
  byJonas('Tasting the new mugs', [greta.id], [onDay(-3, '10:00'), onDay(-3, '11:00')], { purpose: 'tasting' }),
  byJonas('Photos of the yard', [greta.id], today(240), { isCancelled: true }),
  byJonas('Returning a borrowed kiln', [wren.id], today(-10), { dropIn: 'waits', purpose: 'delivery' }),
  byJonas('Block printing', [ida.id], [inJaipur('09:00'), inJaipur('12:00')], {
    resourceId: jaipurWorkshop,
    startTimeZone: 'Asia/Kolkata',
  }),
  byJonas('Samples for the shop window', [priya.id], today(30)),
  { ...byJonas('A look at the new range', [priya.id], today(90)), hostId: maya.id },
  byJonas('Lamps for the showroom', [juno.id], today(45)),
  { ...byJonas('Looms for the weavers', [tomas.id], today(60), { resourceId: millYard }), hostId: hannah.id },
  { ...byJonas('A stall at the market', [ann?.id ?? ''], today(120)), hostId: hannah.id },
  {
    ...byJonas('Bowls for the café', [marta.id], [onDay(1, '10:00'), onDay(1, '11:00')]),
    hostId: lea,
    resourceId: kilnsideShop,
    accountId: newAccount.id,
  },
]

/**
 * One record for each guest who has got somewhere. Guests without one have neither checked in nor
 * answered.
 */
const visitGuests = [
  progress(lookAtTiles, { registrationCode: 'come-and-visit' }),
  progress(openStudio, { checkedInAt: quarterFromNow(-30) }),
  progress(openStudio, { checkedInAt: quarterFromNow(-15) }, 1),
  progress(newKiln, { checkedInAt: onDay(-1, '09:10'), answer: 'Accepted' }),
  progress(samples, { checkedInAt: onDay(-1, '09:05'), checkedOutAt: onDay(-1, '10:50'), answer: 'Accepted' }),
  progress(count, { checkedInAt: onDay(-2, '13:10') }),
]

/**
 * What the questions share. It is spread first, so that a question can replace parts of it. The
 * empty visitorTypes means that visitors of all types are asked.
 */
const question = { target: Target.Visitor, displayTarget: 'Portal', visitorTypes: [], ...madeDaysAgo(500) }

/** What those have in their mailbox who come today. */
const mails = visits.flatMap((one) =>
  one.guests.length === 1 && !one.isCancelled && !one.dropIn && Date.parse(one.startAt) > Date.now()
    ? one.guests.flatMap(({ id: guestId, visitorId }) => {
        const guest = visitors.find(({ id }) => id === visitorId)
        // The visit at Kilnside has a host who isn't among these three, so no mail is written for
        // it.
        const host = [maya, hannah, jonas].find(({ id }) => id === one.hostId)
        // A code set in the progress record goes first, as with the tiles. Otherwise the start of
        // the guest id serves: 3f9a1c20 would give 3F9A1C.
        const code = visitGuests.find(({ id }) => id === guestId)?.registrationCode ?? guestId.slice(0, 6).toUpperCase()
        const placeName = one.resourceId === millYard ? 'Mill Yard' : 'Harbour House'
        return guest?.email && host
          ? writeInvitation({ visit: one, guestId, visitor: guest, hostName: host.displayName, placeName, code })
          : []
      })
    : [],
)

/**
 * Casper is on the watchlist as a copy with its own id, apart from his visitor record. Of the
 * questions, the one about what is brought along is for the type other alone, and the one about
 * the van for Mill Yard alone. Anneli holds the advanced permissions as well, Hannah just the
 * basic ones.
 */
export const records: Organisation = {
  mails,
  visitors: [...visitors, ...regulars],
  watchedPeople: [{ ...casper, id: idOf('Casper on the watchlist') }],
  visits: [...visits, ...pastVisits],
  visitGuests: [...visitGuests, ...pastGuests],
  visitorTypes: ['Guest', 'Supplier', 'Candidate', 'Courier', 'Other'].map(choice),
  visitPurposes: ['Meeting', 'Delivery', 'Interview', 'Maintenance', 'Tasting'].map(choice),
  visitorFields: [
    {
      ...question,
      id: company,
      displayName: 'Company',
      // Whoever comes without an invitation can only answer at the tablet.
      displayTarget: undefined,
      type: 'TextBox',
      isRequired: true,
      order: 0,
    },
    { ...question, id: car, displayName: 'Do you come by car?', type: 'ToggleButton', order: 1 },
    {
      ...question,
      id: lunch,
      displayName: 'What do you eat?',
      type: 'RadioButtons',
      options: {
        items: ['Everything', 'Vegetarian', 'Vegan'].map((value) => ({ value, label: value })),
        allowCustomValue: true,
      },
      order: 2,
    },
    {
      ...question,
      id: idOf('visitor field delivery'),
      displayName: 'What do they bring along?',
      target: Target.Host,
      displayTarget: undefined,
      visitorTypes: ['other'],
      type: 'TextBox',
      isRequired: true,
      order: 3,
    },
    {
      ...question,
      id: idOf('visitor field parking'),
      displayName: 'Where do you leave your van?',
      displayTarget: 'Kiosk',
      locations: [{ id: millYard }],
      type: 'TextBox',
      order: 4,
    },
  ],
  gatekeepers: [
    {
      id: idOf('gatekeeper Anneli'),
      locationId: harbourHouse,
      targets: [{ id: anneli, type: 'User' }],
      permissions: [...Object.values(GatekeeperPermission), ...Object.values(GatekeeperAdvancedPermission)],
      ...madeDaysAgo(300),
    },
    {
      id: idOf('gatekeeper Hannah'),
      locationId: harbourHouse,
      targets: [{ id: hannah.id, type: 'User' }],
      permissions: Object.values(GatekeeperPermission),
      ...madeDaysAgo(300),
    },
  ],
}

/**
 * Makes a visit with Jonas as host at Harbour House, unless details say otherwise: they are spread
 * last and win over all defaults, the dates of creation included. The id comes from the title, so
 * two visits with the same title would share one.
 */
function byJonas(title: string, visitorIds: string[], [startAt, endAt]: Times, details: Partial<Visit> = {}): Visit {
  const id = idOf(`visit ${title}`)
  return visit({
    id,
    title,
    hostId: jonas.id,
    resourceId: harbourHouse,
    purpose: 'meeting',
    visitorIds,
    startAt,
    endAt,
    ...madeDaysAgo(2 + numberOf(id, 4)),
    ...details,
  })
}

type Times = readonly [startAt: string, endAt: string]

/**
 * Gives an hour that starts so many minutes from now: 45 leads to quarterFromNow of 45 and of 105.
 * A negative number makes a visit that has already begun. Late in the evening the hour can fall on
 * the next day.
 */
function today(minutes: number): Times {
  return [quarterFromNow(minutes), quarterFromNow(minutes + 60)]
}

/** Tomorrow, by the clocks there. */
function inJaipur(time: string): string {
  // The first ten characters are the date, to which the time and the offset of India are added.
  // 09:00 there comes out as 03:30 UTC.
  return new Date(`${onDay(1, '12:00').slice(0, 10)}T${time}:00+05:30`).toISOString()
}

/**
 * The record takes over the id of the guest, which is how the two are matched. The position picks
 * one out of a group and starts at 0. A position without a guest gives an empty id.
 */
function progress(of: Visit, details: Partial<VisitGuest>, position = 0): VisitGuest {
  return { ...madeDaysAgo(1), id: of.guests[position]?.id ?? '', ...details }
}

/** Greta came as a courier, and to taste: both can't be chosen any more. */
function choice(label: string, index: number) {
  // Visitors and visits hold the key in lower case, such as courier, while people see the label.
  return {
    id: idOf(`visitor choice ${label}`),
    key: label.toLowerCase(),
    label,
    name: label,
    isDisabled: ['Courier', 'Tasting'].includes(label),
    order: index + 1,
    ...madeDaysAgo(700),
  }
}
