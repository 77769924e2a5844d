import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    network: object
    'network.assignchannel': {
      /** The chosen channel. */
      selected?: string
      /** Which types of channel can be chosen, as "1,2". */
      types?: string
      networkid?: string
      singlechannel?: string
      /** What the channel is for. */
      targetname?: string
      search?: string
      sort?: string
      type?: string
      channelgroups?: string
    }
  }
}

defineRoutes([
  { name: 'network', url: '/network', redirectTo: 'network.assignchannel' },
  {
    name: 'network.assignchannel',
    url: '/assignchannel?selected&types&networkid&singlechannel&targetname&search&sort&type&channelgroups',
    hasQuietQuery: true,
    component: () => import('./assign-channel-page'),
  },
])
