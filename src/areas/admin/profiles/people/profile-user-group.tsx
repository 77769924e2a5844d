import { userService } from '~/data/users/user-service'
import { RecordIcon } from '~/parts/records/record-icon'
import { t } from '~/platform/texts/texts'
import { LoadedProfile } from '../parts/loaded-profile'
import { ProfilePublishing } from '../channels/profile-publishing'
import { ProfileBanner } from '../parts/profile-banner'
import type { ProfileProps } from '../parts/profile-props'
import { PlaceOfWork } from './profile-user'
import { ProfileUserPermission } from './profile-user-permission'

/** What a group of people is for, and which channels its members look after. */
export const ProfileUserGroup = ({ id, onNameLoad }: ProfileProps) => (
  <LoadedProfile
    read={() => userService.getUserGroup(id)}
    onLoad={({ name }) => onNameLoad(name)}
    failureTitle={t('PROFILES.ERRORS.USER_GROUP', 'Error retrieving user group.')}
  >
    {(group) => (
      <>
        <ProfileBanner
          kind="usergroup"
          picture={<RecordIcon kind="user-group" size="md" />}
          description={group.description}
        />
        <PlaceOfWork id={group.networkId} name={group.networkName} />
        <ProfileUserPermission source={group} />
        <ProfilePublishing source={{ id, type: 'usergroup' }} />
      </>
    )}
  </LoadedProfile>
)
