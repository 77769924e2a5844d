import type { PlayoutGroups } from '~/data/playlists/playlist-helper'
import { DurationField } from '~/kit/fields/duration-field'
import { t } from '~/platform/texts/texts'
import { duration } from '~/platform/time/format'
import { HoursField } from './hours-field'
import { PlayoutDateFields } from './playout-dates'
import * as styles from './playout.css'
import { RazPlayoutTagRules, type RuleSubject } from './tag-rules/playout-tag-rules'

type PlayoutSchedule = PlayoutGroups['schedule']

interface Props extends RuleSubject {
  /** What is set for this one alone. What is empty or missing follows what it inherits. */
  value: PlayoutSchedule | null | undefined
  inherited?: PlayoutSchedule | null
  onChange(value: PlayoutSchedule): void
  /** Seconds that it takes by itself, or a word for what nobody can tell. Counts before what it inherits. */
  ownLength?: number | string
  /** A whole folder has no dates of its own. */
  hideDates?: boolean
  /** A whole channel has neither days nor hours nor displays of its own. */
  onlyDuration?: boolean
}

/** How long something plays in a playlist, between which days, and at what hours. */
export function ClmPlayoutScheduling({
  value,
  inherited,
  onChange,
  ownLength,
  hideDates = false,
  onlyDuration = false,
  ...subject
}: Props) {
  const own = value ?? {}
  const change = (changes: PlayoutSchedule) => onChange({ ...own, ...changes })
  const usualLength = ownLength || inherited?.duration
  const ownHours = own.daypartings ?? []
  const inheritedHours = inherited?.daypartings ?? []
  const isInherited = ownHours.length === 0 && inheritedHours.length > 0
  const hours = isInherited ? inheritedHours : ownHours

  const durationField = (
    <DurationField
      label={t('PLAYOUT.LABELS.DURATION', 'Duration')}
      value={own.duration || null}
      onChange={(seconds) => change({ duration: seconds ?? 0 })}
      placeholder={
        usualLength
          ? t('PLAYOUT.LABELS.DEFAULT_DURATION', 'Default ({{duration}})', {
              duration: typeof usualLength === 'string' ? usualLength : duration(usualLength),
            })
          : undefined
      }
      clearable
    />
  )
  if (onlyDuration) return durationField
  return (
    <div className={styles.fields}>
      {durationField}
      {!hideDates && <PlayoutDateFields value={own} onChange={change} />}
      <HoursField
        label={t('PLAYOUT.LABELS.HOURS', 'Hours of the week')}
        hint={isInherited && t('PLAYOUT.LABELS.INHERITED_HOURS', 'As the channel has them')}
        emptyText={t('PLAYOUT.LABELS.ALL_HOURS', 'It plays at any hour.')}
        hours={hours}
        canClear={ownHours.length > 0}
        onChange={(daypartings) => change({ daypartings })}
      />
      <RazPlayoutTagRules
        {...subject}
        value={own.playoutTagRule}
        inherited={inherited?.playoutTagRule}
        onChange={(playoutTagRule) => change({ playoutTagRule })}
      />
    </div>
  )
}
