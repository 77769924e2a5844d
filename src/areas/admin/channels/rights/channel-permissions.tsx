import { readChannelType } from '~/data/channels/labels'
import { ChannelPermissionForm } from '~/parts/channels/rights/channel-permission-form'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { useOpenChannel } from '../editor/open-channel'

export default function ChannelPermissions() {
  const { id, shown } = useOpenChannel()
  return <ChannelPermissionForm id={id} publisherOnly={readChannelType(shown.type) === RAZEnums.ChannelType.Live} />
}
