import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    channels: object
    /** Without a `location`, the current one. */
    'channels.directory': { location?: string }
    'channels.directory.channels': {
      /** "playlist", "live", "advanced" or "published"; all without it. */
      type?: string
    } & ChannelFilters
    'channels.directory.groups': ListParameters
    'channels.settings': object
    'channels.settings.devicetemplate': Pick<ListParameters, 'search' | 'sort'>

    /** Leads on to the editor of the channel's type. */
    'channels.edit': { id: string }
    'channels.edit.playlist': object
    'channels.edit.playlist.edit': object
    'channels.edit.playlist.edit.zone': { zoneid: string }
    'channels.edit.playlist.preview': object
    'channels.edit.playlist.publish': PublishView
    'channels.edit.playlist.settings': object
    'channels.edit.playlist.settings.overview': object
    'channels.edit.playlist.settings.permissions': object
    'channels.edit.playlist.settings.approvals': object
    'channels.edit.playlist.settings.connectors': object
    'channels.edit.live': object
    'channels.edit.live.edit': object
    'channels.edit.live.publish': PublishView
    'channels.edit.live.settings': object
    'channels.edit.live.settings.overview': object
    'channels.edit.live.settings.permissions': object
    'channels.edit.sign': object
    'channels.edit.sign.overview': object
    'channels.edit.sign.edit': object
    'channels.edit.sign.data': object
    'channels.edit.sign.actions': object
    'channels.edit.sign.preview': object
    'channels.edit.sign.schedule': object
    'channels.edit.sign.player': object
    'channels.edit.sign.publish': PublishView
    'channels.edit.sign.settings': object
    'channels.edit.sign.settings.permissions': object
    'channels.edit.sign.settings.advanced': object

    'channels.group': { id: string }
    'channels.group.channels': object
    'channels.group.publish': object
    'channels.group.settings': object
    'channels.group.permissions': object

    raz: object
    'raz.library': object
    /** The type is 1, 2 or 3, for playlists, live and advanced channels. */
    'raz.library.channels': { type?: string; channelgroup?: string } & ListParameters
    'raz.library.channelgroups': ListParameters
    'raz.library.search': { keywords?: string }
    /** Older names. */
    'raz.channel': { id: string }
    'raz.channelgroup': { id: string }
  }
}

interface PublishView {
  /** "email" for the settings of mails. */
  view?: string
}
interface ListParameters {
  search?: string
  sort?: string
  publishto?: string
}
interface ChannelFilters extends ListParameters {
  channelgroups?: string
}

/** Groups are only for those who publish one. */
const toChannelsUnlessPublisher = async () =>
  permissionHelper.isChannelManagerAdmin() || permissionHelper.isChannelGroupPublisher()
    ? undefined
    : 'channels.directory.channels'

const signPage = () => import('./editor/sign-page')
const channelPermissions = () => import('./rights/channel-permissions')

defineRoutes([
  {
    name: 'channels',
    url: '/channels',
    redirectTo: 'channels.directory',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initChannelsExt().show,
  },
  {
    name: 'channels.directory',
    url: '/directory?location',
    hasQuietQuery: true,
    redirectTo: 'channels.directory.channels',
    component: () => import('./directory/directory-page'),
  },
  {
    name: 'channels.directory.channels',
    url: '/channels?type&search&sort&publishto&channelgroups',
    hasQuietQuery: true,
    component: () => import('./directory/channels'),
  },
  {
    name: 'channels.directory.groups',
    url: '/groups?search&sort&publishto',
    hasQuietQuery: true,
    redirectTo: toChannelsUnlessPublisher,
    component: () => import('./directory/groups'),
  },
  {
    name: 'channels.settings',
    url: '/settings',
    redirectTo: 'channels.settings.devicetemplate',
    isAllowed: () => permissionHelper.isChannelManagerAdmin(),
  },
  {
    name: 'channels.settings.devicetemplate',
    url: '/devicetemplate?search&sort',
    hasQuietQuery: true,
    component: () => import('./settings/templates-page'),
  },

  { name: 'channels.edit', url: '/{id}/edit', component: () => import('./editor/channel-editor') },

  { name: 'channels.edit.playlist', url: '/playlist', component: () => import('./editor/playlist-editor') },
  { name: 'channels.edit.playlist.edit', url: '/edit', component: () => import('./playlist/playlist-edit') },
  {
    name: 'channels.edit.playlist.edit.zone',
    url: '/{zoneid}',
    component: () => import('./playlist/playlist-zone'),
  },
  {
    name: 'channels.edit.playlist.preview',
    url: '/preview',
    component: () => import('./playlist/preview/playlist-preview'),
  },
  {
    name: 'channels.edit.playlist.publish',
    url: '/publish?view',
    hasQuietQuery: true,
    component: () => import('./editor/channel-publish'),
  },
  { name: 'channels.edit.playlist.settings', url: '/settings', component: () => import('./editor/settings') },
  { name: 'channels.edit.playlist.settings.overview', url: '/overview', component: () => import('./editor/overview') },
  { name: 'channels.edit.playlist.settings.permissions', url: '/permissions', component: channelPermissions },
  {
    name: 'channels.edit.playlist.settings.approvals',
    url: '/approvals',
    component: () => import('./rights/channel-approvals'),
  },
  {
    name: 'channels.edit.playlist.settings.connectors',
    url: '/connectors',
    component: () => import('./playlist/connectors'),
  },

  { name: 'channels.edit.live', url: '/live', component: () => import('./editor/live-editor') },
  { name: 'channels.edit.live.edit', url: '/edit', component: () => import('./editor/live-edit') },
  {
    name: 'channels.edit.live.publish',
    url: '/publish?view',
    hasQuietQuery: true,
    component: () => import('./editor/channel-publish'),
  },
  { name: 'channels.edit.live.settings', url: '/settings', component: () => import('./editor/settings') },
  { name: 'channels.edit.live.settings.overview', url: '/overview', component: () => import('./editor/overview') },
  { name: 'channels.edit.live.settings.permissions', url: '/permissions', component: channelPermissions },

  { name: 'channels.edit.sign', url: '/sign', component: () => import('./editor/sign-editor') },
  { name: 'channels.edit.sign.overview', url: '/overview', component: () => import('./editor/sign-overview') },
  { name: 'channels.edit.sign.edit', url: '/edit', component: signPage },
  { name: 'channels.edit.sign.data', url: '/data', component: signPage },
  { name: 'channels.edit.sign.actions', url: '/actions', component: signPage },
  { name: 'channels.edit.sign.preview', url: '/preview', component: signPage },
  { name: 'channels.edit.sign.schedule', url: '/schedule', component: signPage },
  { name: 'channels.edit.sign.player', url: '/player', component: signPage },
  {
    name: 'channels.edit.sign.publish',
    url: '/publish?view',
    hasQuietQuery: true,
    component: () => import('./editor/channel-publish'),
  },
  { name: 'channels.edit.sign.settings', url: '/settings', component: () => import('./editor/settings') },
  { name: 'channels.edit.sign.settings.permissions', url: '/permissions', component: signPage },
  { name: 'channels.edit.sign.settings.advanced', url: '/advanced', component: signPage },

  { name: 'channels.group', url: '/groups/{id}/edit', component: () => import('./editor/group-editor') },
  { name: 'channels.group.channels', url: '/channels', component: () => import('./editor/group-channels') },
  { name: 'channels.group.publish', url: '/publish', component: () => import('./editor/group-publish') },
  { name: 'channels.group.settings', url: '/settings', component: () => import('./editor/group-settings') },
  { name: 'channels.group.permissions', url: '/permissions', component: () => import('./rights/group-permissions') },

  {
    name: 'raz',
    url: '/raz',
    redirectTo: 'raz.library',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initChannelsExt().show,
  },
  {
    name: 'raz.library',
    url: '/library',
    redirectTo: 'raz.library.channels',
    component: () => import('./library/library-page'),
  },
  {
    name: 'raz.library.channels',
    url: '/channels?type&channelgroup&search&sort&publishto',
    hasQuietQuery: true,
    component: () => import('./library/channels-tab'),
  },
  {
    name: 'raz.library.channelgroups',
    url: '/channelgroups?search&sort&publishto',
    hasQuietQuery: true,
    redirectTo: toChannelsUnlessPublisher,
    component: () => import('./library/groups-tab'),
  },
  {
    name: 'raz.library.search',
    url: '/search?keywords',
    hasQuietQuery: true,
    component: () => import('./library/search-results'),
  },
  { name: 'raz.channel', url: '/channel/{id}', redirectTo: 'channels.edit' },
  { name: 'raz.channelgroup', url: '/channelgroup/{id}', redirectTo: 'channels.group' },
])
