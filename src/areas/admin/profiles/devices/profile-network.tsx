import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RecordIcon } from '~/parts/records/record-icon'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { LoadedProfile } from '../parts/loaded-profile'
import { ProfileBanner } from '../parts/profile-banner'
import { ProfileLink } from '../parts/profile-link'
import type { ProfileProps } from '../parts/profile-props'
import { ProfileDeviceTable } from './profile-device-table'

/** Where a location lies, and what belongs to it. */
export const ProfileNetwork = ({ id, onNameLoad }: ProfileProps) => (
  <LoadedProfile
    read={() => networkService.getNetwork(id)}
    onLoad={({ name }) => onNameLoad(name)}
    failureTitle={t('PROFILES.ERRORS.LOCATION', 'Error retrieving location.')}
  >
    {(network) => (
      <>
        <ProfileBanner kind="network" picture={<RecordIcon kind="network" size="md" />} />
        <NetworkFacts network={network} />
        <ProfileDeviceTable networkId={id} />
      </>
    )}
  </LoadedProfile>
)

function NetworkFacts({ network: { id, parent } }: { network: Network }) {
  const { result: totals, hasFailed, reload } = useLoaded(() => networkService.getNetworkSummary(id))
  if (hasFailed)
    return <LoadFailure text={t('PROFILES.ERRORS.TOTALS', 'The totals didn’t load.')} onTryAgain={reload} />
  const counts = [
    [t('PROFILES.LOCATION.BELOW', 'Locations below:'), totals?.subnetworkCount],
    [t('PROFILES.LOCATION.USERS', 'Users:'), totals?.userCount],
    [t('PROFILES.LOCATION.USER_GROUPS', 'User groups:'), totals?.userGroupCount],
    [t('PROFILES.LOCATION.DEVICES', 'Displays:'), totals?.deviceCount],
    [t('PROFILES.LOCATION.DEVICE_GROUPS', 'Display groups:'), totals?.deviceGroupCount],
    [t('PROFILES.LOCATION.CHANNELS', 'Channels:'), totals?.channelCount],
    [t('PROFILES.LOCATION.CHANNEL_GROUPS', 'Channel groups:'), totals?.channelGroupCount],
  ] as const
  return (
    <Facts inColumns>
      {parent && (
        <Fact name={t('PROFILES.LOCATION.ABOVE', 'Belongs to:')}>
          <ProfileLink kind="network" {...parent} />
        </Fact>
      )}
      {counts.map(([name, count]) => (
        <Fact key={name} name={name}>
          {totals === undefined ? <SkeletonText width="2em" /> : (count ?? 0)}
        </Fact>
      ))}
    </Facts>
  )
}
