import { channelGroupService } from '~/data/channels/channel-group-service'
import { useOpenGroup } from '../editor/open-group'
import { PermissionForm } from '~/parts/channels/rights/permission-form'
import { EditChannelGroupPermissionSettings } from '~/parts/channels/rights/permission-settings'

export default function ChannelGroupPermissions() {
  const { id } = useOpenGroup()
  return (
    <PermissionForm
      id={id}
      read={() => channelGroupService.getChannelGroupPermissions(id)}
      save={(change) => channelGroupService.updatePermissions(id, change)}
    >
      {(field) => <EditChannelGroupPermissionSettings {...field} />}
    </PermissionForm>
  )
}
