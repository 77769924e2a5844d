import { channelService } from '~/data/channels/channel-service'
import { readChannelType } from '~/data/channels/labels'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { useOpenChannel } from '../editor/open-channel'
import { PermissionForm } from './permission-form'
import { EditChannelPermissionsSettings } from './permission-settings'

export default function ChannelPermissions() {
  const { id, shown } = useOpenChannel()
  return (
    <PermissionForm
      id={id}
      read={() => channelService.getChannelPermissions(id)}
      save={(change) => channelService.updateChannelPermissions(id, change)}
    >
      {(field) => (
        <EditChannelPermissionsSettings
          {...field}
          publisherOnly={readChannelType(shown.type) === RAZEnums.ChannelType.Live}
        />
      )}
    </PermissionForm>
  )
}
