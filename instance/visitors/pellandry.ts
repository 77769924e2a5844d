import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import { harbourHouse } from '../locations/pellandry'
import { hannah, jonas, maya } from '../people/pellandry'
import { type Visit, visit, type VisitGuest } from './visit'
import { visitor } from './visitor'

const choice = (label: string, index: number) => ({
  id: idOf(`visitor choice ${label}`),
  key: label.toLowerCase().replaceAll(' ', '-'),
  label,
  name: label,
  isDisabled: false,
  order: index + 1,
  ...madeDaysAgo(700),
})

const priya = visitor({ firstName: 'Priya', lastName: 'Raman', email: 'priya@raman.example' })
const tomas = visitor({
  firstName: 'Tomás',
  lastName: 'Figueira',
  email: 'tomas@cortica.example',
  visitorType: 'supplier',
})
const greta = visitor({ firstName: 'Greta', lastName: 'Lund', email: 'greta@lund.example' })
const samir = visitor({
  firstName: 'Samir',
  lastName: 'Haddad',
  email: 'samir@haddad.example',
  visitorType: 'candidate',
})
const wren = visitor({ firstName: 'Wren', lastName: 'Abernathy' })
export const ada = visitor({
  firstName: 'Ada',
  lastName: 'Kowalczyk',
  email: 'ada@kilnworks.example',
  visitorType: 'supplier',
})

/** One in each status, but for whoever has something to agree to: that is asked in the kiln room, by a booking. */
const visits: Visit[] = [
  toHarbourHouse('A look at the new range', maya.id, [priya.id], today(90)),
  toHarbourHouse('Cork for the lids', jonas.id, [tomas.id], today(-45)),
  toHarbourHouse('Glaze samples', maya.id, [ada.id], [onDay(-1, '09:00'), onDay(-1, '11:00')]),
  toHarbourHouse('Interview', hannah.id, [samir.id], today(180)),
  { ...toHarbourHouse('Photos of the yard', jonas.id, [greta.id], today(240)), isCancelled: true },
  { ...toHarbourHouse('Returning a borrowed kiln', jonas.id, [wren.id], today(-10)), dropIn: 'waits' },
  toHarbourHouse('Stock count', maya.id, [tomas.id], [onDay(-2, '13:00'), onDay(-2, '15:00')]),
  toHarbourHouse('Tasting the new mugs', maya.id, [greta.id], [onDay(-3, '10:00'), onDay(-3, '11:00')]),
  toHarbourHouse('Papers to sign', hannah.id, [samir.id], [onDay(-4, '10:00'), onDay(-4, '10:30')]),
]

const [range, cork, samples, interview, , , count, , papers] = visits

const visitGuests = [
  progress(range, { registrationCode: 'come-and-visit' }),
  progress(cork, { checkedInAt: quarterFromNow(-45), answer: 'Accepted' }),
  progress(samples, { checkedInAt: onDay(-1, '09:05'), checkedOutAt: onDay(-1, '10:50'), answer: 'Accepted' }),
  progress(interview, { preregistrationStatus: VisitorsEnums.RegistrationStatus.Pending }),
  progress(count, { checkedInAt: onDay(-2, '13:10') }),
  progress(papers, { preregistrationStatus: VisitorsEnums.RegistrationStatus.Partial }),
]

export const records: Organisation = {
  visitors: [priya, tomas, greta, samir, wren, ada],
  visits,
  visitGuests,
  visitorTypes: ['Guest', 'Supplier', 'Candidate', 'Other'].map(choice),
  visitPurposes: ['Meeting', 'Delivery', 'Interview', 'Maintenance'].map(choice),
  visitorFields: [
    {
      id: idOf('visitor field company'),
      displayName: 'Company',
      type: 'TextBox',
      isRequired: false,
      order: 0,
      target: VisitorsEnums.Target.Visitor,
      displayTarget: 'Portal',
      visitorTypes: [],
      ...madeDaysAgo(500),
    },
  ],
  gatekeepers: [
    {
      id: idOf('gatekeeper Hannah'),
      locationId: harbourHouse,
      targets: [{ id: hannah.id, type: 'User' }],
      permissions: Object.values(VisitorsEnums.GatekeeperPermission),
      ...madeDaysAgo(300),
    },
  ],
}

function toHarbourHouse(title: string, hostId: string, visitorIds: string[], [startAt, endAt]: Times): Visit {
  const id = idOf(`visit ${title}`)
  return { ...visit({ id, hostId, resourceId: harbourHouse, visitorIds, startAt, endAt, title }), purpose: 'meeting' }
}

type Times = readonly [startAt: string, endAt: string]

function today(minutes: number): Times {
  return [quarterFromNow(minutes), quarterFromNow(minutes + 60)]
}

function progress(of: Visit | undefined, details: Partial<VisitGuest>): VisitGuest {
  return { ...madeDaysAgo(1), id: of?.guests[0]?.id ?? '', ...details }
}
