import { comesLater, type Route } from '~/platform/router/router'

export const routes: Route[] = [
  { name: 'network', url: '/network', redirectTo: 'network.assignchannel' },
  {
    name: 'network.assignchannel',
    url: '/assignchannel?selected&types&networkid&singlechannel&targetname',
    component: comesLater,
  },
]
