/*
 * Registers the pages for places with the router and types the parameters that each of them takes.
 * A state appears twice here: in the States interface, which the compiler uses, and in the route
 * table, whose url names the same parameters in its query. A new parameter therefore has to be
 * added in both. Page code sits behind dynamic imports, so it is fetched when a route's component
 * function is called.
 */
import { defineRoutes } from '~/platform/router/route-table'

/**
 * Merges into the router's own interface and leaves nothing at run time. The values are text, as
 * in an address, even for a duration or a capacity, so a page has to parse them itself.
 */
declare module '~/platform/router/states' {
  interface States {
    'browse.places': object
    /** With `resourceid` that place opens. The others are the filters. */
    'browse.places.workspaces': {
      resourceid?: string
      buildingid?: string
      start?: string
      duration?: string
      floorid?: string
      zoneid?: string
      zones?: string
      status?: string
      type?: string
      subtype?: string
      capacity?: string
      minTemperature?: string
      maxTemperature?: string
      lightStates?: string
      facilities?: string
    }
    'browse.places.buildingpass': { resourceid?: string; start?: string; duration?: string }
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

defineRoutes([
  {
    name: 'browse.places',
    url: '/places',
    component: () => import('./at-the-office'),
    // Where the bare address leads is worked out when asked. Both imports here yield the same
    // module instance, so findFirstPage sees whatever awaitConfiguration has set up there.
    redirectTo: async () => (await import('./bookable-kinds')).findFirstPage(),
    waitsFor: async () => (await import('./bookable-kinds')).awaitConfiguration(),
  },
  {
    name: 'browse.places.workspaces',
    url: '/workspaces?resourceid&buildingid&start&duration&floorid&zoneid&zones&status&type&subtype&capacity&minTemperature&maxTemperature&lightStates&facilities',
    hasQuietQuery: true,
    component: () => import('./workspaces/workspaces-page'),
  },
  {
    name: 'browse.places.buildingpass',
    url: '/buildingpass?resourceid&start&duration',
    hasQuietQuery: true,
    component: () => import('./building-pass/building-pass-page'),
  },
  {
    name: 'browse.places.search',
    url: '/search?keywords&type',
    component: () => import('./search/places-search-page'),
  },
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
