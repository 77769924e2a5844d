import { comesLater, defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    network: object
    'network.assignchannel': {
      selected?: string
      types?: string
      networkid?: string
      singlechannel?: string
      targetname?: string
    }
  }
}

defineRoutes([
  { name: 'network', url: '/network', redirectTo: 'network.assignchannel' },
  {
    name: 'network.assignchannel',
    url: '/assignchannel?selected&types&networkid&singlechannel&targetname',
    component: comesLater,
  },
])
