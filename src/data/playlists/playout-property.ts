import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { Dayparting } from '~/platform/time/dayparting'

/**
 * How something plays: an item, the folder that brought it, a zone, or a whole channel. What is empty holds as the next
 * of these has it. `getPlayout` says what applies in the end.
 */
export interface PlayoutProperty {
  /** Whole seconds. 0 is empty. */
  duration?: number | null
  /** "none" is a value, and no empty one. */
  transition?: string | null
  /** "uniform" shows all of it, "uniformfill" crops, "fill" stretches, "none" keeps its size. */
  aspectRatio?: string | null
  audio?: PlayoutAudio | null
  frequency?: PlayoutFrequency | null
  schedule?: PlayoutWindow | null
  playoutTagRule?: PlayoutTagRule | null
}

export interface PlayoutAudio {
  /** From 0 to 100. */
  level: number
  isMuted: boolean
}

export interface PlayoutFrequency {
  /** Empty to follow what is above; "none" to play whenever its turn comes. */
  condition: '' | FrequencyCondition
  /** Times, loops or percent, as the condition has it. */
  playout?: number | null
  /** Only for "exactly" and "atmost". */
  unit?: '' | FrequencyUnit | null
}

export type FrequencyCondition = 'none' | 'exactly' | 'atmost' | 'xloop' | 'airtime'
export type FrequencyUnit = 'minute' | 'hour' | 'day'

/** When something may play. The dates are what a display's own clock shows; one in year 1 is none. */
export interface PlayoutWindow {
  startDate?: string | null
  /** From then on it no longer plays. */
  endDate?: string | null
  /** Missing or empty for any time. */
  daypartings?: Dayparting[]
}

/** On which displays something plays. Without rules it follows what is above. */
export interface PlayoutTagRule {
  isDisabled?: boolean
  /** Where the rules come from a saved template. */
  tagRuleTemplateId?: string
  tagRuleTemplateName?: string
  tagRules: TagRule[]
}

/**
 * Rules by display tags hold all together. A rule by the content's own tags has no values: displays need all of the
 * content's tags ("equal"), or one of them ("contain").
 */
export interface TagRule {
  valueType: ValueOf<typeof RAZEnums.TagRuleType>
  operator?: ValueOf<typeof RAZEnums.TagRuleOperator>
  values?: string[]
}
