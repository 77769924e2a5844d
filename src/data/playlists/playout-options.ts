import { t } from '~/platform/texts/texts'
import type { FrequencyCondition, FrequencyUnit } from './playout-property'

/** A choice in a form. */
export interface PlayoutOption<Value extends string = string> {
  value: Value
  label: string
}

/** How one content follows another. */
export const getTransitions = (): PlayoutOption[] => [
  { value: 'none', label: t('PLAYOUT.TRANSITIONS.NONE', 'None') },
  { value: 'fade', label: t('PLAYOUT.TRANSITIONS.FADE', 'Fade') },
  { value: 'slideleft', label: t('PLAYOUT.TRANSITIONS.SLIDE_LEFT', 'Slide left') },
  { value: 'slideright', label: t('PLAYOUT.TRANSITIONS.SLIDE_RIGHT', 'Slide right') },
  { value: 'slideup', label: t('PLAYOUT.TRANSITIONS.SLIDE_UP', 'Slide up') },
  { value: 'slidedown', label: t('PLAYOUT.TRANSITIONS.SLIDE_DOWN', 'Slide down') },
]

/** How a content fills its part of the screen. */
export const getAspectRatios = (): PlayoutOption[] => [
  { value: 'uniformfill', label: t('PLAYOUT.ASPECT_RATIOS.UNIFORM_FILL', 'Uniform Fill') },
  { value: 'uniform', label: t('PLAYOUT.ASPECT_RATIOS.UNIFORM', 'Uniform') },
  { value: 'fill', label: t('PLAYOUT.ASPECT_RATIOS.FILL', 'Fill') },
  { value: 'none', label: t('PLAYOUT.ASPECT_RATIOS.NONE', 'Original size') },
]

export const getFrequencyConditions = (): PlayoutOption<FrequencyCondition>[] => [
  { value: 'none', label: t('PLAYOUT.FREQUENCIES.NONE', 'Whenever its turn comes') },
  { value: 'exactly', label: t('PLAYOUT.FREQUENCIES.EXACTLY', 'Exactly') },
  { value: 'atmost', label: t('PLAYOUT.FREQUENCIES.AT_MOST', 'At most') },
  { value: 'xloop', label: t('PLAYOUT.FREQUENCIES.LOOPS', 'Every so many loops') },
  { value: 'airtime', label: t('PLAYOUT.FREQUENCIES.AIRTIME', 'Share of the airtime') },
]

export const getFrequencyUnits = (): PlayoutOption<FrequencyUnit>[] => [
  { value: 'minute', label: t('PLAYOUT.UNITS.MINUTE', 'a minute') },
  { value: 'hour', label: t('PLAYOUT.UNITS.HOUR', 'an hour') },
  { value: 'day', label: t('PLAYOUT.UNITS.DAY', 'a day') },
]

/** The label of an option, whatever case a record has its value in. */
export const getOptionLabel = (
  options: readonly PlayoutOption[],
  value: string | null | undefined,
): string | undefined => options.find((option) => option.value === value?.toLowerCase())?.label
