import type { PlayoutProperty, PlayoutWindow } from '~/data/playlists/playout-property'
import type { Dayparting } from '~/platform/time/dayparting'
import type { Data } from '../core/data'

const usual: PlayoutProperty = { duration: 8, transition: 'fade', aspectRatio: 'uniformfill' }

/** Clients write this word for an empty choice. */
const chosen = (text: string | null | undefined) => (text && text !== 'undefined' ? text : undefined)

const isDate = (date: string | null | undefined) => Boolean(date && !date.startsWith('0001'))

/** What holds of several levels, the nearest first: each value as the first of them has it that says anything. */
export function combine(levels: (PlayoutProperty | null | undefined)[]): PlayoutProperty {
  const all = [...levels.filter((level) => level !== null && level !== undefined), usual]
  const dates = all.find(({ schedule }) => isDate(schedule?.startDate) || isDate(schedule?.endDate))?.schedule
  const daypartings = all.find(({ schedule }) => schedule?.daypartings?.length)?.schedule?.daypartings
  return {
    duration: all.find(({ duration }) => (duration ?? 0) > 0)?.duration,
    transition: all.find(({ transition }) => chosen(transition))?.transition,
    aspectRatio: all.find(({ aspectRatio }) => chosen(aspectRatio))?.aspectRatio,
    audio: all.find(({ audio }) => audio)?.audio,
    frequency: all.find(({ frequency }) => chosen(frequency?.condition))?.frequency,
    playoutTagRule: all.find(({ playoutTagRule }) => playoutTagRule?.tagRules?.length)?.playoutTagRule,
    ...((dates || daypartings) && {
      schedule: { startDate: dates?.startDate, endDate: dates?.endDate, ...(daypartings && { daypartings }) },
    }),
  }
}

/** Rules of a saved template are always those that the template has now. */
export function withPresentRules<Playout extends PlayoutProperty | null | undefined>(
  playout: Playout,
  data: Data,
): Playout {
  const template = data.tagRuleTemplates.find(playout?.playoutTagRule?.tagRuleTemplateId)
  if (!playout || !template) return playout
  const { name: tagRuleTemplateName, tagRules } = template
  return { ...playout, playoutTagRule: { ...playout.playoutTagRule, tagRuleTemplateName, tagRules } }
}

/** Whether rules let something play on a display with these tags. */
export const letsThrough = (
  rules: readonly { operator?: string; values?: string[] }[],
  tags: readonly string[] = [],
): boolean =>
  rules.every(({ operator, values = [] }) => {
    const has = (tag: string) => tags.some((one) => one.toLowerCase() === tag.toLowerCase())
    if (operator === 'equal') return values.every(has)
    if (operator === 'notEqual') return !values.every(has)
    return values.some(has) === (operator === 'contain')
  })

/** Whether something plays at this minute, by its dates, weekdays and hours. */
export function isOnNow({ startDate, endDate, daypartings = [] }: PlayoutWindow, now = new Date()): boolean {
  const hasBegun = !isDate(startDate) || Date.parse(startDate ?? '') <= now.getTime()
  const isOver = isDate(endDate) && Date.parse(endDate ?? '') <= now.getTime()
  return hasBegun && !isOver && (daypartings.length === 0 || daypartings.some((one) => covers(one, now)))
}

const weekdays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday']

function covers({ startTime, endTime, days }: Dayparting, now: Date): boolean {
  const [start, end, time] = [minutesOf(startTime), minutesOf(endTime), now.getHours() * 60 + now.getMinutes()]
  const isDay = (day: number) => days.includes(weekdays[(day + 7) % 7] ?? '')
  if (start < end) return isDay(now.getDay()) && time >= start && time < end
  // The night belongs to the day on which it begins, and the same time twice means all day.
  if (start === end) return isDay(now.getDay())
  return time >= start ? isDay(now.getDay()) : time < end && isDay(now.getDay() - 1)
}

function minutesOf(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours * 60 + minutes
}
