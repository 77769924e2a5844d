import { Monitor, Users } from 'lucide-react'
import type { Channel } from '~/data/channels/channel'
import { readChannelType, translateChannelTypeLabel } from '~/data/channels/labels'
import type { LiveStream } from '~/data/channels/live-channel'
import { publishingService } from '~/data/publishing/publishing-service'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { MoreButton } from '~/kit/lists/items/more-button'
import { NameGroup } from '~/kit/lists/items/name-group'
import { soft } from '~/kit/styles/text.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { duration, timeago } from '~/platform/time/format'
import { openProfile } from '../parts/profile-kind'
import * as styles from './channel-facts.css'
import { type PlaylistDetails, readTypeDetails } from './type-details'

const { Playlist, Live } = RAZEnums.ChannelType

/** What is known about a channel, name by name. */
export function ChannelFacts({ channel }: { channel: Channel }) {
  const reach = useLoaded(() => countReached(channel.id))
  const own = useLoaded(() => readTypeDetails(channel))
  const type = readChannelType(channel.type)
  const { playlist, streams } = own.result ?? {}
  return (
    <>
      <Facts inColumns>
        <Fact name={t('PROFILES.CHANNEL.TYPE', 'Channel type:')}>
          {translateChannelTypeLabel(channel.type)}
          {playlist?.isMultizone && ` ${t('PROFILES.CHANNEL.MULTIZONE', '(Multizone)')}`}
        </Fact>
        <Fact name={t('PROFILES.CHANNEL.UPDATED', 'Last updated:')}>{timeago(channel.updatedAt)}</Fact>
        <Fact name={t('PROFILES.CHANNEL.GROUPS', 'Belongs to:')}>
          <ChannelGroups groups={channel.channelGroups} />
        </Fact>
        {!reach.hasFailed && (
          <Fact name={t('PROFILES.CHANNEL.PUBLISHED_TO', 'Published to:')}>
            {reach.result ? <Reach {...reach.result} /> : <SkeletonText width="60%" />}
          </Fact>
        )}
        {type === Playlist && !own.hasFailed && <PlaylistFacts playlist={playlist} />}
        {type === Live && !own.hasFailed && <StreamFacts streams={streams} />}
      </Facts>
      {reach.hasFailed && (
        <LoadFailure
          text={t('PROFILES.ERRORS.CHANNEL_PROPERTIES', 'Error initializing channel properties.')}
          onTryAgain={reach.reload}
        />
      )}
      {own.hasFailed && (
        <LoadFailure
          text={
            type === Live
              ? t('PROFILES.ERRORS.LIVE_PROPERTIES', 'Error getting live channel properties.')
              : t('PROFILES.ERRORS.PLAYLIST_PROPERTIES', 'Error getting playlist channel properties.')
          }
          onTryAgain={own.reload}
        />
      )}
    </>
  )
}

async function countReached(channelId: string) {
  const [devices, users] = await Promise.all([
    publishingService.getDevices(channelId, { maxResults: 0 }),
    publishingService.getUsers(channelId, { maxResults: 0 }),
  ])
  return { deviceCount: devices.size, userCount: users.size }
}

/** Those that people publish themselves lead on to their profiles. */
function ChannelGroups({ groups }: { groups: Channel['channelGroups'] }) {
  if (groups.length === 0) return <span className={soft}>{t('PROFILES.CHANNEL.NO_GROUP', 'Unassigned')}</span>
  const items = groups.map((group) => ({
    name: group.name,
    ...(permissionHelper.isChannelGroupPublisher(group.id) && { onClick: () => openProfile('channelgroup', group) }),
  }))
  return <NameGroup title={t('COMMON.RESOURCES.CHANNEL_GROUPS', 'Channel groups')} items={items} />
}

const Reach = ({ deviceCount, userCount }: { deviceCount: number; userCount: number }) => (
  <span className={styles.reach}>
    <Icon path={Monitor} size={18} aria-label={t('PROFILES.LABELS.DEVICES', 'Displays')} />
    {deviceCount}
    <span aria-hidden className={styles.divider} />
    <Icon path={Users} size={18} aria-label={t('PROFILES.LABELS.USERS', 'Users')} />
    {userCount}
  </span>
)

/** Their names stand there before they are known. */
const PlaylistFacts = ({ playlist }: { playlist: PlaylistDetails | undefined }) => (
  <>
    <Fact
      name={
        playlist?.hasZones
          ? t('PROFILES.CHANNEL.ITEMS_IN_DEFAULT', 'Total items (Default):')
          : t('PROFILES.CHANNEL.ITEMS', 'Total items:')
      }
    >
      {playlist ? playlist.totalItems : <SkeletonText width="2em" />}
    </Fact>
    <Fact
      name={
        playlist?.hasZones
          ? t('PROFILES.CHANNEL.DURATION_OF_DEFAULT', 'Total duration (Default):')
          : t('PROFILES.CHANNEL.DURATION', 'Total duration:')
      }
    >
      {playlist ? getLength(playlist) : <SkeletonText width="4em" />}
    </Fact>
    <Fact name={t('PROFILES.CHANNEL.THEME', 'Employee App Theme:')}>
      {playlist ? playlist.theme : <SkeletonText width="3em" />}
    </Fact>
  </>
)

/** To `duration`, 0 stands for the usual length. */
const getLength = ({ totalDuration }: PlaylistDetails) =>
  totalDuration > 0 ? duration(totalDuration) : t('PROFILES.CHANNEL.NO_DURATION', '0s')

function StreamFacts({ streams }: { streams: LiveStream[] | undefined }) {
  const [first, ...others] = streams ?? []
  if (streams && !first) return null
  return (
    <>
      <Fact name={t('PROFILES.CHANNEL.STREAM_TYPE', 'Stream type:')}>
        <span className={styles.stream}>
          {first ? first.type : <SkeletonText width="3em" />}
          {others.length > 0 && (
            <MoreButton count={others.length} title={t('PROFILES.CHANNEL.OTHER_STREAMS', 'Other streams')}>
              {() => <OtherStreams streams={others} />}
            </MoreButton>
          )}
        </span>
      </Fact>
      <Fact name={t('PROFILES.CHANNEL.STREAM_URL', 'Stream URL:')} isWide>
        {first ? <StreamAddress stream={first} /> : <SkeletonText width="16em" />}
      </Fact>
    </>
  )
}

const OtherStreams = ({ streams }: { streams: LiveStream[] }) => (
  <ul className={styles.otherStreams}>
    {streams.map((stream, index) => (
      <li key={index}>
        <Facts>
          <Fact name={t('PROFILES.CHANNEL.OTHER_TYPE', 'Type:')}>{stream.type}</Fact>
          <Fact name={t('PROFILES.CHANNEL.OTHER_URL', 'URL:')}>
            <StreamAddress stream={stream} />
          </Fact>
        </Facts>
      </li>
    ))}
  </ul>
)

/** Only players open it, so it is a text to read and to copy. */
const StreamAddress = ({ stream: { uri } }: { stream: LiveStream }) => (
  <span dir="ltr" className={styles.address}>
    {uri}
  </span>
)
