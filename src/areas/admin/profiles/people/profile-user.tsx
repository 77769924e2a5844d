import { userService } from '~/data/users/user-service'
import { Fact, Facts } from '~/kit/layout/card'
import { RecordIcon } from '~/parts/records/record-icon'
import { t } from '~/platform/texts/texts'
import { LoadedProfile } from '../parts/loaded-profile'
import { ProfileBanner } from '../parts/profile-banner'
import { ProfileLink } from '../parts/profile-link'
import type { ProfileProps } from '../parts/profile-props'
import { ProfileUserPermission } from './profile-user-permission'

/** Where somebody works, and which channels they look after. */
export const ProfileUser = ({ id, onNameLoad }: ProfileProps) => (
  <LoadedProfile
    read={() => userService.getProfileUser(id)}
    onLoad={({ name }) => onNameLoad(name)}
    failureTitle={t('PROFILES.ERRORS.USER', 'Error retrieving user.')}
  >
    {(user) => (
      <>
        <ProfileBanner
          kind="user"
          picture={<RecordIcon kind="user" size="md" icon={{ name: user.name, thumbnail: user.avatar }} />}
          description={user.jobTitle}
        />
        <PlaceOfWork id={user.homeNetworkId} name={user.homeNetworkName} />
        <ProfileUserPermission source={user} />
      </>
    )}
  </LoadedProfile>
)

/** The location of a person, or of a group of people. */
export const PlaceOfWork = ({ id, name }: { id?: string; name?: string }) =>
  id && name ? (
    <Facts inColumns>
      <Fact name={t('PROFILES.LABELS.LOCATION', 'Location:')}>
        <ProfileLink kind="network" id={id} name={name} />
      </Fact>
    </Facts>
  ) : null
