import { getLocalTimeZone, today } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import type { SocialOptions } from '~/data/posts/writing/social'
import type { WrittenPost } from '~/data/posts/writing/written-post'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { DateField } from '~/kit/pickers/date-field'
import { wideStack } from '~/kit/styles/arranging.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { fromDay, toDay } from './days'
import { widePair } from './event-fields.css'

interface Props {
  post: WrittenPost
}

/** What people may do with a post, as far as its feed leaves that to its author. */
export const SocialSwitches = observer(function SocialSwitches({ post }: Props) {
  const names: Record<keyof SocialOptions, string> = {
    reaction: t('EMPLOYEEAPP.POSTS.LABELS.CAN_REACT', 'People can react'),
    comment: t('EMPLOYEEAPP.POSTS.LABELS.CAN_COMMENT', 'People can comment'),
    share: t('EMPLOYEEAPP.POSTS.LABELS.CAN_SHARE', 'People can share it'),
  }
  return (['reaction', 'comment', 'share'] as const).map((name) => {
    const option = post.social[name]
    const settle = (isOn: boolean) =>
      change(post, { social: { ...post.social, [name]: { choice: isOn ? 'On' : 'Off', isOn } } })
    return option && <Switch key={name} label={names[name]} checked={option.isOn} onChange={settle} />
  })
})

/** The first and the last day on which people see it. */
export const PublicationDays = observer(function PublicationDays({ post }: Props) {
  const { firstDay, lastDay } = post.window
  const thisDay = today(getLocalTimeZone())
  return (
    <div className={widePair}>
      <DateField
        clearable
        label={t('EMPLOYEEAPP.POSTS.LABELS.VISIBLE_FROM', 'Visible from')}
        hint={firstDay ? undefined : t('COMMON.LABELS.DATE_NOW', 'Now')}
        min={thisDay}
        value={toDay(firstDay)}
        onChange={(day) =>
          change(post, {
            window: { firstDay: fromDay(day), lastDay: lastDay && lastDay < fromDay(day) ? fromDay(day) : lastDay },
          })
        }
      />
      <DateField
        clearable
        label={t('EMPLOYEEAPP.POSTS.LABELS.VISIBLE_UNTIL', 'Visible until')}
        hint={lastDay ? undefined : t('EMPLOYEEAPP.POSTS.LABELS.FOR_GOOD', 'For good')}
        min={toDay(firstDay) ?? thisDay}
        value={toDay(lastDay)}
        onChange={(day) => change(post, { window: { firstDay, lastDay: fromDay(day) } })}
      />
    </div>
  )
})

/** For those who run the feed. */
export const FeaturingFields = observer(function FeaturingFields({ post }: Props) {
  const { featuring } = post
  const { isFeatured, choice, lastDay } = featuring
  const settle = (changes: Partial<WrittenPost['featuring']>) =>
    change(post, { featuring: { ...featuring, ...changes } })
  return (
    <div className={wideStack}>
      <Switch
        label={t('EMPLOYEEAPP.POSTS.LABELS.FEATURE', 'Feature it')}
        hint={t('EMPLOYEEAPP.POSTS.LABELS.FEATURE_HINT', 'It appears among the first things on people’s home page.')}
        checked={isFeatured}
        onChange={(isOn) => settle({ isFeatured: isOn })}
      />
      {isFeatured && (
        <div className={widePair}>
          <Select
            label={t('EMPLOYEEAPP.POSTS.LABELS.FEATURED_UNTIL', 'Featured until')}
            options={[
              { value: 'Week', label: t('EMPLOYEEAPP.POSTS.LABELS.NEXT_WEEK', 'Next Week') },
              { value: 'Month', label: t('EMPLOYEEAPP.POSTS.LABELS.NEXT_MONTH', 'Next Month') },
              { value: 'Custom', label: t('COMMON.LABELS.CUSTOM', 'Custom') },
            ]}
            value={choice}
            onChange={(chosen) => settle({ choice: chosen })}
          />
          {choice === 'Custom' && (
            <DateField
              label={t('COMMON.LABELS.LAST_DAY', 'Last day')}
              min={today(getLocalTimeZone())}
              value={toDay(lastDay)}
              onChange={(day) => settle({ lastDay: fromDay(day) })}
            />
          )}
        </div>
      )}
    </div>
  )
})
