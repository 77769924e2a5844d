import type { FeedConfiguration, SettingValue } from '~/data/feeds/feed-configuration'
import type { SocialOptions } from '~/data/posts/writing/social'
import type { FieldOption } from '~/kit/fields/field-option'
import { t } from '~/platform/texts/texts'

export type SocialFeature = keyof SocialOptions
type Choice = FieldOption<'Undefined' | SettingValue>

/** What a post may choose in these feeds. Nothing where none of them says anything about it. */
export const buildSocialFeatureOptions = (
  feeds: readonly Partial<FeedConfiguration>[],
  isEvent: boolean,
): Record<SocialFeature, Choice[]> => {
  const choose = (feature: SocialFeature) =>
    chooseFrom(
      feeds.map((feed) => feed[feature]?.currentValue),
      isEvent,
    )
  return { reaction: choose('reaction'), comment: choose('comment'), share: choose('share') }
}

function chooseFrom(values: readonly (SettingValue | undefined)[], isEvent: boolean): Choice[] {
  const has = (value: SettingValue) => values.includes(value)
  const inheritOn = t('EMPLOYEEAPP.SHAREBOX.LABELS.INHERIT_ON', 'As usual there: on')
  const inheritOff = t('EMPLOYEEAPP.SHAREBOX.LABELS.INHERIT_OFF', 'As usual there: off')
  const open = (label: string): Choice[] => [
    { value: 'Undefined', label },
    { value: 'On', label: t('COMMON.ACTIONS.ON', 'On') },
    { value: 'Off', label: t('COMMON.ACTIONS.OFF', 'Off') },
  ]
  // Some allow it always, others leave it to the post.
  if (has('On') || (has('Off') && has('AlwaysOn'))) return open(inheritOn)
  if (has('Off')) return open(inheritOff)
  if (has('AlwaysOn')) return [{ value: isEvent ? 'AlwaysOn' : 'Undefined', label: inheritOn }]
  if (has('AlwaysOff')) return [{ value: isEvent ? 'AlwaysOff' : 'Undefined', label: inheritOff }]
  return []
}
