import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    spaces: { location?: string }
    'spaces.directory': { type?: string; filter?: string; view?: string }
    'spaces.insights': { charttype: string; startdate?: string; enddate?: string; filters?: string }
    'spaces.settings': object
  }
}

defineRoutes([
  {
    name: 'spaces',
    url: '/spaces?location',
    hasQuietQuery: true,
    redirectTo: 'spaces.directory',
    waitsFor: sessionService.performSessionHandshake,
    component: comesLater,
  },
  {
    name: 'spaces.directory',
    url: '/directory/{type}?filter&view',
    params: { type: {} },
    hasQuietQuery: true,
    component: comesLater,
  },
  {
    name: 'spaces.insights',
    url: '/insights/{charttype}?startdate&enddate&filters',
    params: { charttype: { quiet: true } },
    hasQuietQuery: true,
    component: comesLater,
  },
  { name: 'spaces.settings', url: '/settings', component: comesLater },
])
