/*
 * Turns playout settings into short lines of text, one set for scheduling and one for display
 * properties. Each set is made twice, first from what is inherited and then from what is set here,
 * and spread into one object keyed by subject, so that an own line replaces the inherited one of
 * the same key. This relies on linesOf leaving out keys without a label. Labels may hold markup,
 * which is why the name of a template is escaped on its way in.
 */
import type { PlayoutRecord } from '~/data/library/editing/content-editing'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { readOption, readPlayoutDate } from '~/data/playlists/playout'
import type { PlayoutAudio, PlayoutProperty, PlayoutWindow } from '~/data/playlists/playout-property'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { daterange, duration } from '~/platform/time/format'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'

/** One thing that applies. */
export interface PlayoutLine {
  /** Said here, and not by the channel, its zone or the folder. */
  override: boolean
  /** May hold a little markup. */
  label: string
}

/** By what they are about. What somebody has said here takes the place of what is inherited. */
type PlayoutLines = Record<string, PlayoutLine>

/**
 * With an inherited duration of 20 and an own schedule that has only dates, the duration line
 * keeps override false and the schedule line gets override true.
 */
export const getSchedulingDesc = (
  { schedule }: PlayoutRecord,
  inherited?: PlayoutRecord | null,
  contentTags?: readonly string[],
): PlayoutLines => ({
  ...doGetSchedulingDesc(inherited?.schedule, false, contentTags),
  ...doGetSchedulingDesc(schedule, true, contentTags),
})

/**
 * The own lines have to be spread last, or inherited ones would hide them. A key that both have
 * keeps the place the inherited line gave it.
 */
export const getDisplayPropertiesDesc = (
  { displayProperties }: PlayoutRecord,
  inherited?: PlayoutRecord | null,
): PlayoutLines => ({
  ...doGetDisplayPropertiesDesc(inherited?.displayProperties, false),
  ...doGetDisplayPropertiesDesc(displayProperties, true),
})

function doGetSchedulingDesc(
  schedule: PlayoutRecord['schedule'],
  override: boolean,
  contentTags?: readonly string[],
): PlayoutLines {
  if (!schedule) return {}
  const { daypartings = [], playoutTagRule } = schedule
  // Only the first rule is looked at: with the type None there, the label is that of every
  // display, whatever follows it.
  const isForAll = playoutTagRule?.tagRules?.[0]?.valueType === RAZEnums.TagRuleType.None
  const rules = isForAll
    ? t('TAG_RULES.CHOICES.NONE', 'Every display')
    : playlistHelper.getTagRulesLabel(playoutTagRule?.tagRules, contentTags)
  const template = playoutTagRule?.tagRuleTemplateName
  // A duration of 0 and an empty list of hours count as not set, so neither hides an inherited
  // line. The name of a template shows only above rules that have a label.
  return linesOf(override, {
    schedule: describePlayoutDates(schedule),
    duration: schedule.duration ? duration(schedule.duration) : undefined,
    daypartings: daypartings.length > 0 ? t('PLAYOUT.LABELS.SPECIFIC_DAYS', 'Plays on specific days') : undefined,
    tagRules:
      rules && template
        ? `${t('PLAYOUT.LABELS.TEMPLATE', 'Template: {{name}}', { name: escapeHtml(template) })}<br>${rules}`
        : rules,
  })
}

/** Between which days something plays. A day on which it ends counts too, also when nothing says when it begins. */
export function describePlayoutDates({ startDate, endDate }: PlayoutWindow): string | undefined {
  const [start, end] = [startDate, endDate].map(readPlayoutDate)
  if (start) return daterange(start, end, 'MMM D, YYYY')
  // With only an end the text begins with "Until"; with neither date the result is undefined, and
  // linesOf drops the line.
  return end && t('PLAYOUT.LABELS.UNTIL', 'Until {{date}}', { date: daterange(undefined, end, 'MMM D, YYYY') })
}

function doGetDisplayPropertiesDesc(display: PlayoutRecord['displayProperties'], override: boolean): PlayoutLines {
  const { transition, aspectRatio, frequency, audio } = display ?? {}
  return linesOf(override, {
    transition: playlistHelper.getTransitionLabel(readOption(transition)),
    aspectRatio: playlistHelper.getAspectRatioLabel(readOption(aspectRatio)),
    frequency: readOption(frequency?.condition) && describeFrequency(frequency),
    audio: audio && describeAudio(audio),
  })
}

const describeFrequency = (frequency: PlayoutProperty['frequency']) =>
  playlistHelper.getFrequencyLabel(frequency) ?? t('PLAYOUT.FREQUENCIES.NONE', 'Whenever its turn comes')

/**
 * Being muted counts before the level: isMuted with level 0 reads "Muted", and not "Volume 0".
 */
const describeAudio = ({ isMuted, level }: PlayoutAudio): string =>
  isMuted ? t('PLAYOUT.LABELS.MUTED', 'Muted') : t('PLAYOUT.LABELS.VOLUME_OF', 'Volume {{level}}', { level })

/** What says nothing has no line, and hides none that is inherited. */
const linesOf = (override: boolean, labels: Record<string, string | null | undefined>): PlayoutLines =>
  Object.fromEntries(Object.entries(labels).flatMap(([key, label]) => (label ? [[key, { override, label }]] : [])))
