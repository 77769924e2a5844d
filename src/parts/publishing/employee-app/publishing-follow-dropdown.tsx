import type { SubscriptionMode } from '~/data/feeds/feed-configuration'
import type { FieldOption } from '~/kit/fields/field-option'
import { Select } from '~/kit/fields/select'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

interface Props {
  value: SubscriptionMode | null
  onChange(value: SubscriptionMode): void
  disabled?: boolean
}

/** How people come to follow a feed, and whether they can leave it. */
export function PublishingFollowDropdown(properties: Props) {
  const options = getOptions()
  return (
    <Select
      label={t('PUBLISHING.FOLLOW.TITLE', 'Following')}
      hint={options.find(({ value }) => value === properties.value)?.hint}
      placeholder={t('PUBLISHING.FOLLOW.CHOOSE', 'Select follow option')}
      options={options}
      {...properties}
    />
  )
}

const { Automatic, Mandatory, Optional } = RAZEnums.SubscriptionMode

const getOptions = (): FieldOption<SubscriptionMode>[] => [
  {
    value: Mandatory,
    label: t('PUBLISHING.FOLLOW.MANDATORY', 'Mandatory'),
    hint: t('PUBLISHING.FOLLOW.MANDATORY_HINT', 'Following the feed is mandatory and unfollowing is not allowed.'),
  },
  {
    value: Automatic,
    label: t('PUBLISHING.FOLLOW.OPT_OUT', 'Opt-Out'),
    hint: t('PUBLISHING.FOLLOW.OPT_OUT_HINT', 'Users are following the feed by default but can optionally unfollow.'),
  },
  {
    value: Optional,
    label: t('PUBLISHING.FOLLOW.OPT_IN', 'Opt-In'),
    hint: t('PUBLISHING.FOLLOW.OPT_IN_HINT', 'Users are not following the feed by default but can optionally follow.'),
  },
]
