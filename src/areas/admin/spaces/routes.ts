import { comesLater, type Route } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'

export const routes: Route[] = [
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
]
