import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    profile: object
    'profile.network': ProfileParameters
    'profile.channel': ProfileParameters
    'profile.channelgroup': ProfileParameters
    'profile.device': ProfileParameters
    'profile.devicegroup': ProfileParameters
    'profile.user': ProfileParameters
    'profile.usergroup': ProfileParameters
  }
}

interface ProfileParameters {
  id: string
  /** What the page shows until it has read the record. */
  name?: string
}
const params = { name: {} }
const component = () => import('./profile-page')

defineRoutes([
  { name: 'profile', url: '/profile', redirectTo: 'console' },
  { name: 'profile.network', url: '/network/{id}', params, component },
  { name: 'profile.channel', url: '/channel/{id}', params, component },
  { name: 'profile.channelgroup', url: '/channelgroup/{id}', params, component },
  { name: 'profile.device', url: '/device/{id}', params, component },
  { name: 'profile.devicegroup', url: '/devicegroup/{id}', params, component },
  { name: 'profile.user', url: '/user/{id}', params, component },
  { name: 'profile.usergroup', url: '/usergroup/{id}', params, component },
])
