import { comesLater, type Route } from '~/platform/router/router'

/** `name` is what the page shows until it has read the record. */
const params = { name: {} }

export const routes: Route[] = [
  { name: 'profile', url: '/profile', component: comesLater },
  { name: 'profile.network', url: '/network/{id}', params, component: comesLater },
  { name: 'profile.channel', url: '/channel/{id}', params, component: comesLater },
  { name: 'profile.channelgroup', url: '/channelgroup/{id}', params, component: comesLater },
  { name: 'profile.device', url: '/device/{id}', params, component: comesLater },
  { name: 'profile.devicegroup', url: '/devicegroup/{id}', params, component: comesLater },
  { name: 'profile.user', url: '/user/{id}', params, component: comesLater },
  { name: 'profile.usergroup', url: '/usergroup/{id}', params, component: comesLater },
]
