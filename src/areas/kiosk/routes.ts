import type { kioskScreens } from './reception/steps'
import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    guests: object
    /** For how long somebody wants the place: it outlives their session, and a reload. */
    'guests.reservations': { length?: string }
    /** The code that visitors show at the reception holds this address. */
    'guests.visitors': { accesscode?: string }
    'guests.visitors.preregistration': { visitorid?: string; eventId?: string }
    /** The tablet at the reception. Its steps say nothing about who stands there: that is in their store. */
    'guests.visitors.kiosk': object
    'guests.visitors.kiosk.welcome': object
    'guests.visitors.kiosk.visitoremail': object
    'guests.visitors.kiosk.verification': object
    'guests.visitors.kiosk.checkpoints': object
    'guests.visitors.kiosk.preregistration': object
    'guests.visitors.kiosk.noreservation': object
    'guests.visitors.kiosk.selecthost': object
    'guests.visitors.kiosk.newregistration': object
    'guests.visitors.kiosk.hostnotified': object
    'guests.visitors.kiosk.hostpending': object
    'guests.visitors.kiosk.checkinearly': object
    'guests.visitors.kiosk.checkinsuccess': object
    'guests.visitors.kiosk.checkoutsuccess': object
    'guests.broadcast': object
    'guests.broadcast.activation': { id?: string; command?: string }
    'guests.statuses': { code: string }
    print: object
    /** The job lies in the page's storage. Without one, a badge of this visit and visitor. */
    'print.visitorbadge': { inviteid?: string; visitorid?: string; showphoto?: string }
  }
}

/** All steps come at once: see there. */
const kioskScreen = (name: keyof typeof kioskScreens) => async () => ({
  default: (await import('./reception/steps')).kioskScreens[name],
})

/** Pages for visitors, who have no login: on their own phones and at the reception. And their badges, to be printed. */
defineRoutes([
  { name: 'guests', url: '/guests', redirectTo: 'guests.reservations', component: () => import('./shell/guests') },
  {
    name: 'guests.reservations',
    url: '/reservations?length',
    hasQuietQuery: true,
    component: () => import('./booking/guests-reservations'),
  },
  {
    name: 'guests.visitors',
    url: '/visitors?accesscode',
    component: () => import('./shell/guests-visitors'),
  },
  {
    name: 'guests.visitors.preregistration',
    url: '/pre-registration?visitorid&eventId',
    component: () => import('./registration/guests-visitors-preregistration'),
  },
  { name: 'guests.visitors.kiosk', url: '/kiosk', component: kioskScreen('kiosk') },
  { name: 'guests.visitors.kiosk.welcome', url: '/welcome', component: kioskScreen('welcome') },
  { name: 'guests.visitors.kiosk.visitoremail', url: '/visitoremail', component: kioskScreen('visitoremail') },
  { name: 'guests.visitors.kiosk.verification', url: '/verification', component: kioskScreen('verification') },
  { name: 'guests.visitors.kiosk.checkpoints', url: '/checkpoints', component: kioskScreen('checkpoints') },
  { name: 'guests.visitors.kiosk.preregistration', url: '/preregistration', component: kioskScreen('preregistration') },
  { name: 'guests.visitors.kiosk.noreservation', url: '/noreservation', component: kioskScreen('noreservation') },
  { name: 'guests.visitors.kiosk.selecthost', url: '/selecthost', component: kioskScreen('selecthost') },
  { name: 'guests.visitors.kiosk.newregistration', url: '/newregistration', component: kioskScreen('newregistration') },
  { name: 'guests.visitors.kiosk.hostnotified', url: '/hostnotified', component: kioskScreen('hostnotified') },
  { name: 'guests.visitors.kiosk.hostpending', url: '/hostpending', component: kioskScreen('hostpending') },
  { name: 'guests.visitors.kiosk.checkinearly', url: '/checkinearly', component: kioskScreen('checkinearly') },
  { name: 'guests.visitors.kiosk.checkinsuccess', url: '/checkinsuccess', component: kioskScreen('checkinsuccess') },
  { name: 'guests.visitors.kiosk.checkoutsuccess', url: '/checkoutsuccess', component: kioskScreen('checkoutsuccess') },
  { name: 'guests.broadcast', url: '/broadcast', redirectTo: 'guests.broadcast.activation' },
  {
    name: 'guests.broadcast.activation',
    url: '/activation?id&command',
    // It is taken out once it is done.
    params: { command: { quiet: true } },
    component: () => import('./broadcast/guests-broadcast-activation'),
  },
  { name: 'guests.statuses', url: '/statuses/{code}', component: () => import('./shell/guests-statuses') },
  { name: 'print', url: '/print' },
  {
    name: 'print.visitorbadge',
    url: '/visitor-badge?inviteid&visitorid&showphoto',
    component: () => import('./badge/ov-visitors-print-badge'),
  },
])
