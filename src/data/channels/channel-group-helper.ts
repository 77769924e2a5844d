import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { StateReference } from '~/platform/router/states'
import type { ChannelGroup } from './channel'
import { mayExport } from './channel-helper'
import { type ChannelMenuEntry, makeMenu } from './channel-menu'

/** What somebody may do with channel groups, and where these lead. */
export const channelGroupHelper = {
  mayPublish: (group: Pick<ChannelGroup, 'id' | 'networkId' | 'permission'>): boolean =>
    group.permission === undefined
      ? permissionHelper.isChannelGroupPublisherFromGroup(group)
      : permissionHelper.canDelete(group.permission),

  /** For one group, or for several. Null where there is nothing to do. */
  getChannelGroupContextMenu(chosen: ChannelGroup | readonly ChannelGroup[]): ChannelMenuEntry[] | null {
    const groups = [chosen].flat()
    const isOne = !Array.isArray(chosen)
    const mayAll = groups.length > 0 && groups.every(channelGroupHelper.mayPublish)
    return makeMenu({
      edit: isOne && mayAll,
      profile: isOne && mayAll,
      copy: mayAll && groups.every(({ networkId }) => permissionHelper.isChannelManagerAdmin(networkId)),
      export: mayAll && mayExport(),
      delete: mayAll,
    })
  },

  /** Its page, or its profile for those who can only look. */
  findPage: (group: Pick<ChannelGroup, 'id' | 'name' | 'networkId' | 'permission'>): StateReference =>
    channelGroupHelper.mayPublish(group)
      ? { state: 'channels.group', params: { id: group.id } }
      : { state: 'profile.channelgroup', params: { id: group.id, name: group.name } },
}
