import type { PostFilter } from '~/data/theme/homepage'
import { MultiSelect, Select } from '~/kit/fields/select'
import { FeedPicker } from '~/parts/feeds/feed-picker'
import { getPostKinds } from '~/parts/posts/filters/filter-options'
import { t } from '~/platform/texts/texts'

interface Props {
  value: PostFilter
  /** Kinds of posts that are never shown there. */
  lacking?: readonly string[]
  onChange(changes: PostFilter): void
}

/** Which posts are shown. */
export function PostFilterFields({ value, lacking = [], onChange }: Props) {
  const { postTypes = [], feedTypes = [], feedIds = [], subscriptionStatus } = value
  // Nobody can see or change whether membership counts, so it doesn't.
  const report = (changes: PostFilter) => onChange({ ...changes, membershipStatus: 'NotSet' })
  return (
    <>
      <MultiSelect
        label={t('APPCONFIG.WIDGETS.POST_KINDS', 'Kinds of posts')}
        placeholder={t('APPCONFIG.WIDGETS.ALL_KINDS', 'All kinds')}
        options={listPostGroups().filter((kind) => !lacking.includes(kind.value))}
        value={postTypes.map((type) => (type === 'EventPost' ? 'Event' : type))}
        onChange={(chosen) => report({ postTypes: chosen })}
      />
      <MultiSelect
        label={t('APPCONFIG.WIDGETS.FROM', 'From where')}
        placeholder={t('APPCONFIG.WIDGETS.ANYWHERE', 'From everywhere')}
        options={listFeedGroups()}
        value={feedTypes.map((type) => (type === 'Playlist' ? 'Channel' : type))}
        onChange={(chosen) => report({ feedTypes: chosen })}
      />
      <FeedPicker
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.FEEDS', 'Only from these')}
        feedIds={feedIds}
        onChange={(feeds) => report({ feedIds: feeds.map(({ id }) => id) })}
      />
      <Select
        label={t('APPCONFIG.WIDGETS.FOLLOWING', 'For each reader')}
        options={[
          { value: 'NotSet', label: t('APPCONFIG.WIDGETS.ALL_FEEDS', 'All that they can read') },
          { value: 'Subscribed', label: t('APPCONFIG.WIDGETS.FOLLOWED_FEEDS', 'Only what they follow') },
        ]}
        value={subscriptionStatus === 'Subscribed' ? 'Subscribed' : 'NotSet'}
        onChange={(chosen) => report({ subscriptionStatus: chosen })}
      />
    </>
  )
}

/** As home pages call them. */
const listPostGroups = () =>
  getPostKinds().map(({ value, label }) => ({ value: value === 'Post' ? 'UserPost' : value, label }))

const listFeedGroups = () => [
  { value: 'Topic', label: t('SPACES.VIEWS.TOPICS', 'Topics') },
  { value: 'Community', label: t('SPACES.VIEWS.COMMUNITIES', 'Communities') },
  { value: 'Channel', label: t('SPACES.VIEWS.CHANNELS', 'Channels') },
]
