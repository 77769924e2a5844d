import { networkService } from '~/data/locations/network-service'
import { RecordIcon } from '~/parts/records/record-icon'
import { t } from '~/platform/texts/texts'
import { LoadedProfile } from '../parts/loaded-profile'
import { ProfilePublishing } from '../channels/profile-publishing'
import { ProfileBanner } from '../parts/profile-banner'
import type { ProfileProps } from '../parts/profile-props'
import { ProfileDeviceTable } from './profile-device-table'

/** Which displays a group has. */
export const ProfileDeviceGroup = ({ id, onNameLoad }: ProfileProps) => (
  <LoadedProfile
    read={() => networkService.getDeviceGroup(id)}
    onLoad={({ name }) => onNameLoad(name)}
    failureTitle={t('PROFILES.ERRORS.DEVICE_GROUP', 'Error retrieving display group.')}
  >
    {({ networkName }) => (
      <>
        <ProfileBanner
          kind="devicegroup"
          picture={<RecordIcon kind="device" size="md" icon={{ type: 'devicegroup' }} />}
          description={networkName}
        />
        <ProfileDeviceTable deviceGroupId={id} />
        <ProfilePublishing source={{ id, type: 'devicegroup' }} />
      </>
    )}
  </LoadedProfile>
)
