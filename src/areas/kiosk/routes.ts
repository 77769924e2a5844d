import { comesLater, defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    guests: object
    'guests.reservations': object
    'guests.visitors': object
    'guests.visitors.preregistration': { visitorid?: string; eventId?: string }
    'guests.broadcast': object
    'guests.broadcast.activation': { id?: string; command?: string }
    'guests.statuses': { code: string }
    print: object
    /** The job lies in the page's storage. Without one, a badge of this visit and visitor. */
    'print.visitorbadge': { inviteid?: string; visitorid?: string; showphoto?: string }
  }
}

/** Pages for visitors, who have no login: on their own phones and at the reception. And their badges, to be printed. */
defineRoutes([
  { name: 'guests', url: '/guests', redirectTo: 'guests.reservations', component: comesLater },
  { name: 'guests.reservations', url: '/reservations', component: comesLater },
  { name: 'guests.visitors', url: '/visitors', component: comesLater },
  {
    name: 'guests.visitors.preregistration',
    url: '/pre-registration?visitorid&eventId',
    component: comesLater,
  },
  { name: 'guests.broadcast', url: '/broadcast', redirectTo: 'guests.broadcast.activation', component: comesLater },
  { name: 'guests.broadcast.activation', url: '/activation?id&command', component: comesLater },
  { name: 'guests.statuses', url: '/statuses/{code}', component: comesLater },
  { name: 'print', url: '/print', component: comesLater },
  {
    name: 'print.visitorbadge',
    url: '/visitor-badge?inviteid&visitorid&showphoto',
    component: comesLater,
  },
])
