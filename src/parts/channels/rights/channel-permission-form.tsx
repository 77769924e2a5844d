import { channelService } from '~/data/channels/channel-service'
import { PermissionForm } from './permission-form'
import { type ChannelPermissionsProps, EditChannelPermissionsSettings } from './permission-settings'

interface Props extends Pick<ChannelPermissionsProps, 'publisherOnly' | 'hints'> {
  /** Of the channel, topic or community. */
  id: string
}

/** The tab in which people decide who may work on a channel. */
export const ChannelPermissionForm = ({ id, ...settings }: Props) => (
  <PermissionForm
    id={id}
    read={() => channelService.getChannelPermissions(id)}
    save={(change) => channelService.updateChannelPermissions(id, change)}
  >
    {(field) => <EditChannelPermissionsSettings {...field} {...settings} />}
  </PermissionForm>
)
