import { channelService } from '~/data/channels/channel-service'
import { PermissionForm } from './permission-form'
import { EditChannelPermissionsSettings } from './permission-settings'

interface Props {
  /** Of the channel, topic or community. */
  id: string
  /** For channels that have no editors. */
  publisherOnly?: boolean
}

/** The tab in which people decide who may work on a channel. */
export const ChannelPermissionForm = ({ id, publisherOnly }: Props) => (
  <PermissionForm
    id={id}
    read={() => channelService.getChannelPermissions(id)}
    save={(change) => channelService.updateChannelPermissions(id, change)}
  >
    {(field) => <EditChannelPermissionsSettings {...field} publisherOnly={publisherOnly} />}
  </PermissionForm>
)
