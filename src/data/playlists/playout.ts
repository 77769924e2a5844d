import dayjs, { type Dayjs } from 'dayjs'
import { translateContentType } from '~/data/library/labels'
import type { ZoneSettings } from './device-template'
import type { Playlist, PlaylistItem } from './playlist'
import type { PlayoutAudio, PlayoutProperty, PlayoutWindow } from './playout-property'

/** How something plays in the end, with nothing left to follow. What is missing here sets no limits. */
export interface Playout extends PlayoutProperty {
  /** Seconds on the screen. What takes as long as its content does has its length here, as far as anybody knows. */
  duration: number
  /** "content" for a film that plays to its end, "unknown" for a card that tells only while it plays. */
  length: 'set' | 'content' | 'unknown'
  transition: string
  aspectRatio: string
  audio: PlayoutAudio
  schedule: PlayoutWindow
}

/** What an item follows that nobody has said anything else about. */
export interface PlayoutDefaults {
  /** Of the item's zone. */
  zone?: { settings?: ZoneSettings } | null
  /** Of the whole channel. */
  channel?: Pick<Playlist, 'defaultPlayout'> | null
}

type Played = Partial<Pick<PlaylistItem, 'playoutSchedule' | 'inheritedPlayoutProperties' | 'contentDuration'>>

/** What applies to an item: its own value, else what it has from its folder, else its zone's, else the channel's. */
export function getPlayout(item: Played, { zone, channel }: PlayoutDefaults = {}): Playout {
  const own = item.playoutSchedule ?? {}
  const levels: PlayoutProperty[] = [
    own,
    item.inheritedPlayoutProperties ?? {},
    zone?.settings?.defaultPlayoutProperties ?? {},
    getDefaultPlayout(channel),
  ]
  const first = <Value>(read: (level: PlayoutProperty) => Value | null | undefined) =>
    levels.map(read).find((value) => value !== null && value !== undefined)

  const dates = first(({ schedule }) => {
    const [startDate, endDate] = [schedule?.startDate, schedule?.endDate].map(readPlayoutDate)
    return startDate || endDate ? { startDate, endDate } : undefined
  })
  const content = item.contentDuration ?? -1
  const isSet = Boolean(own.duration) || content < 0
  return {
    duration: (!isSet && content / 1000) || (first(({ duration }) => duration || undefined) ?? usual.duration),
    length: isSet ? 'set' : content > 0 ? 'content' : 'unknown',
    transition: first((level) => readOption(level.transition)) ?? usual.transition,
    aspectRatio: first((level) => readOption(level.aspectRatio)) ?? usual.aspectRatio,
    audio: first(({ audio }) => audio) ?? { level: 100, isMuted: false },
    frequency: first(({ frequency }) => (readOption(frequency?.condition) ? frequency : undefined)),
    playoutTagRule: first(({ playoutTagRule }) => (playoutTagRule?.tagRules.length ? playoutTagRule : undefined)),
    schedule: {
      ...dates,
      daypartings: first(({ schedule }) => (schedule?.daypartings?.length ? schedule.daypartings : undefined)),
    },
  }
}

/** Whether the dates of something let it play at a moment. Hours and weekdays are another matter. */
export function getPlayState(
  schedule: PlayoutWindow | null | undefined,
  now: Dayjs = dayjs(),
): 'waiting' | 'playing' | 'over' {
  const [start, end] = [schedule?.startDate, schedule?.endDate].map(readPlayoutDate)
  if (end && !now.isBefore(end)) return 'over'
  return start && now.isBefore(start) ? 'waiting' : 'playing'
}

/** What all items of a channel follow in the end. Servers write a length below 0 where nobody has chosen any. */
export const getDefaultPlayout = (channel: PlayoutDefaults['channel']): PlayoutProperty => {
  const { defaultPlayout } = channel ?? {}
  return defaultPlayout && (defaultPlayout.duration ?? 0) >= 0 ? defaultPlayout : usual
}

const usual = { duration: 8, transition: 'fade', aspectRatio: 'uniformfill' }

/** Whether contents of a type can be heard. */
export const hasSound = (type: string | number | null | undefined): boolean =>
  ['video', 'audio'].includes(translateContentType(type).stringValue)

/** Servers write a date in year 1 for none, and some forms the word "undefined" for an empty choice. */
export const readPlayoutDate = (date: string | null | undefined): string | undefined =>
  date && !date.startsWith('0001-') ? date : undefined
export const readOption = (value: string | null | undefined): string | undefined =>
  value && value !== 'undefined' ? value : undefined
