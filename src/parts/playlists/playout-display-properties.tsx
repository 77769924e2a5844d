/*
 * Edits how an item looks, sounds and how often it comes, where each setting is either its own or
 * inherited. Inherited values name the default entries and fill in the volume, but only own values
 * are reported, merged into a copy of the others. Going back to the default stores an empty text,
 * or undefined for audio. The fields rely on the caller to pass the new value back.
 */
import { useRef } from 'react'
import { type PlayoutGroups, playlistHelper } from '~/data/playlists/playlist-helper'
import { readOption } from '~/data/playlists/playout'
import {
  getAspectRatios,
  getFrequencyConditions,
  getFrequencyUnits,
  getOptionLabel,
  getTransitions,
  type PlayoutOption,
} from '~/data/playlists/playout-options'
import type { FrequencyCondition, PlayoutAudio, PlayoutFrequency } from '~/data/playlists/playout-property'
import { TextButton } from '~/kit/buttons/text-button'
import { NumberField } from '~/kit/fields/number-field'
import { RangeField } from '~/kit/fields/range-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { t } from '~/platform/texts/texts'
import * as styles from './playout.css'

type PlayoutDisplay = PlayoutGroups['displayProperties']

interface Props {
  /** What is set for this one alone. What is empty or missing follows what it inherits. */
  value: PlayoutDisplay | null | undefined
  inherited?: PlayoutDisplay | null
  onChange(value: PlayoutDisplay): void
  hideTransition?: boolean
  hideFrequency?: boolean
  /** For what can't be heard. */
  hideAudio?: boolean
}

/** How something looks and sounds in a playlist, and how often it comes. */
export function ClmPlayoutDisplayProperties({
  value,
  inherited,
  onChange,
  hideTransition = false,
  hideFrequency = false,
  hideAudio = false,
}: Props) {
  const own = value ?? {}
  // A key that is given as undefined still replaces the old one, which is how audio is taken back
  // to the default.
  const change = (changes: PlayoutDisplay) => onChange({ ...own, ...changes })
  return (
    <div className={styles.fields}>
      <div className={styles.pair}>
        {!hideTransition && (
          <InheritingSelect
            label={t('PLAYOUT.LABELS.TRANSITION', 'Transition')}
            options={getTransitions().filter(({ value }) => offeredTransitions.includes(value))}
            known={getTransitions()}
            value={own.transition}
            inherited={inherited?.transition}
            onChange={(transition) => change({ transition })}
          />
        )}
        <InheritingSelect
          label={t('PLAYOUT.LABELS.ASPECT_RATIO', 'Aspect ratio')}
          options={getAspectRatios()}
          value={own.aspectRatio}
          inherited={inherited?.aspectRatio}
          onChange={(aspectRatio) => change({ aspectRatio })}
        />
      </div>
      {!hideFrequency && (
        <FrequencyFields
          value={own.frequency}
          inherited={inherited?.frequency}
          onChange={(frequency) => change({ frequency })}
        />
      )}
      {!hideAudio && (
        <AudioFields value={own.audio} inherited={inherited?.audio} onChange={(audio) => change({ audio })} />
      )}
    </div>
  )
}

/** Displays know more, and keep those that are stored. */
const offeredTransitions = ['none', 'fade']

/** Stands for what is inherited; stored as an empty text. */
const byDefault = 'default'

interface InheritingProps {
  label: string
  options: readonly PlayoutOption[]
  /** Also those that are no longer offered. */
  known?: readonly PlayoutOption[]
  /**
   * Null, missing or empty means that the inherited value counts.
   */
  value: string | null | undefined
  inherited: string | null | undefined
  onChange(value: string): void
}

/**
 * The first entry always leads back to the default and names it where its label is known, as in
 * "Fade (default)". A stored value that is not on offer is added at the end, so the select can
 * show it and opening the form doesn't lose it. Its label comes from the known options, or else it
 * is shown as stored.
 */
function InheritingSelect({ label, options, known = options, value, inherited, onChange }: InheritingProps) {
  const own = readOption(value)
  const inheritedLabel = getOptionLabel(known, readOption(inherited))
  const isListed = !own || options.some((option) => option.value === own)
  return (
    <Select
      label={label}
      value={own ?? byDefault}
      options={[
        {
          value: byDefault,
          label: inheritedLabel ? defaultLabel(inheritedLabel) : t('PLAYOUT.LABELS.USE_DEFAULT', 'Use Default'),
        },
        ...options,
        ...(isListed ? [] : [{ value: own, label: getOptionLabel(known, own) ?? own }]),
      ]}
      onChange={(next) => onChange(next === byDefault ? '' : next)}
    />
  )
}

const defaultLabel = (label: string) => t('PLAYOUT.LABELS.DEFAULT_OF', '{{label}} (default)', { label })

interface FrequencyProps {
  value: PlayoutFrequency | null | undefined
  inherited: PlayoutFrequency | null | undefined
  onChange(value: PlayoutFrequency): void
}

/**
 * Works differently from InheritingSelect: the default entry is there only if the inherited
 * condition has a label. Otherwise "none" stands in for a missing choice. The fields for count and
 * unit need an own value to change, so they stay away while the inherited condition counts.
 */
function FrequencyFields({ value, inherited, onChange }: FrequencyProps) {
  const conditions = getFrequencyConditions()
  // Stored conditions can differ in case, while the options are compared in lower case.
  const own = readOption(value?.condition)?.toLowerCase()
  const inheritedLabel = getOptionLabel(conditions, readOption(inherited?.condition))
  const options: PlayoutOption[] = [
    ...(inheritedLabel ? [{ value: byDefault, label: defaultLabel(inheritedLabel) }] : []),
    ...conditions,
  ]
  // With "xloop" inherited and nothing set, this gives the default entry; with nothing inherited
  // either, it gives "none". An own condition that is not among the options is treated as if
  // nothing were set.
  const condition = conditions.find((option) => option.value === own)?.value ?? (inheritedLabel ? byDefault : 'none')
  const count = value?.playout ?? 1
  return (
    <div className={styles.pair}>
      <Select
        label={t('PLAYOUT.LABELS.FREQUENCY', 'How often')}
        options={options}
        value={condition}
        hint={condition === byDefault ? playlistHelper.getFrequencyLabel(inherited) : undefined}
        onChange={(next) => onChange(onFrequencyChange(conditions.find((option) => option.value === next)?.value))}
      />
      {value && condition !== byDefault && condition !== 'none' && (
        <NumberField
          label={labelOfCount(condition)}
          value={count}
          min={condition === 'xloop' ? 2 : 1}
          max={condition === 'airtime' ? 100 : 1000}
          onChange={(playout) => onChange({ ...value, playout: playout ?? 1 })}
        />
      )}
      {value && (condition === 'exactly' || condition === 'atmost') && (
        <Select
          label={t('PLAYOUT.LABELS.UNIT', 'In')}
          options={getFrequencyUnits()}
          value={value.unit || 'hour'}
          onChange={(unit) => onChange({ ...value, unit })}
        />
      )}
    </div>
  )
}

/** What a condition begins with. Without one, what is inherited counts. */
export function onFrequencyChange(condition: FrequencyCondition | undefined): PlayoutFrequency {
  // Choosing the default entry ends up here, because its value is not among the conditions. The
  // empty condition then reads as not set.
  if (!condition) return { condition: '', playout: 0, unit: '' }
  // Once an hour. These two are the only conditions that count within a unit, so a unit is written
  // just for them.
  if (condition === 'exactly' || condition === 'atmost') return { condition, playout: 1, unit: 'hour' }
  // A setting of its own that beats an inherited condition, unlike the empty one above.
  if (condition === 'none') return { condition }
  // The start has to lie within the limits of the number field: loops begin at their minimum of 2,
  // and airtime at 50 of 100 percent.
  return { condition, playout: condition === 'xloop' ? 2 : 50 }
}

/**
 * The same number is read in three ways, and its limits in FrequencyFields go with them: 1 to 100
 * percent for airtime, 2 to 1000 loops for xloop, 1 to 1000 times for the others.
 */
function labelOfCount(condition: string): string {
  if (condition === 'airtime') return t('PLAYOUT.LABELS.PERCENT', 'Percent')
  return condition === 'xloop' ? t('PLAYOUT.LABELS.LOOPS', 'Loops') : t('PLAYOUT.LABELS.TIMES', 'Times')
}

interface AudioProps {
  value: PlayoutAudio | null | undefined
  inherited: PlayoutAudio | null | undefined
  /** Undefined goes back to what is inherited. */
  onChange(value: PlayoutAudio | undefined): void
}

/**
 * An own value replaces the inherited audio as a whole; level and mute are never mixed from both.
 * So moving the slider or using the switch makes both the item's own, and the button that takes
 * them back appears only then.
 */
function AudioFields({ value, inherited, onChange }: AudioProps) {
  // Full volume if nothing is inherited.
  const usual = inherited ?? { level: 100, isMuted: false }
  const { level, isMuted } = value ?? usual
  /** Before it was muted. */
  const previousLevel = useRef(0)
  // Muting stores level 0, so the former level has to be remembered here: 70 becomes 0 and returns
  // as 70. The memory ends with the field.
  const audioMuteChange = (mute: boolean) => {
    if (mute) previousLevel.current = level
    // A level of 0 has to be passed over, so these are not null checks. After reopening a muted
    // item with 40 inherited, the remembered and the current level are both 0, and 40 is used. If
    // that is 0 too, it becomes 100, as sound without volume would still be silent.
    onChange({ isMuted: mute, level: mute ? 0 : previousLevel.current || level || usual.level || 100 })
  }
  return (
    <div className={styles.fields}>
      <RangeField
        label={t('PLAYOUT.LABELS.VOLUME', 'Volume')}
        value={level}
        disabled={isMuted}
        onChange={(next) => onChange({ level: next, isMuted: false })}
      />
      <Switch label={t('PLAYOUT.LABELS.MUTE', 'Mute')} checked={isMuted} onChange={audioMuteChange} />
      {value && (
        <TextButton onClick={() => onChange(undefined)}>
          {t('PLAYOUT.ACTIONS.DEFAULT_VOLUME', 'Use the default volume')}
        </TextButton>
      )}
    </div>
  )
}
