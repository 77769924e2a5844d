import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.places': object
    /** With `resourceid` that place opens. */
    'browse.places.workspaces': { resourceid?: string }
    'browse.places.buildingpass': { resourceid?: string }
    'browse.places.search': { keywords?: string; type?: string }
    /** A link from outside, by which somebody wants to do something. Without a command it names a place. */
    'browse.reservationcrosslaunch': {
      command?: string
      eventid?: string
      /** "parent" for a whole series. */
      eventtype?: string
      checkpointid?: string
      status?: string
      accesscode?: string
      resourceid?: string
      resourcelinkid?: string
    }
    'browse.iotuserregistration': { accessLinkId?: string }
  }
}

/** The other screens come later. */
defineRoutes([
  {
    name: 'browse.reservationcrosslaunch',
    url: '/reservationcrosslaunch?command&eventid&eventtype&checkpointid&status&accesscode&resourceid&resourcelinkid',
    component: () => import('./links/reservation-crosslaunch'),
  },
  {
    name: 'browse.iotuserregistration',
    url: '/iotuserregistration?accessLinkId',
    component: () => import('./links/iot-user-registration'),
  },
])
