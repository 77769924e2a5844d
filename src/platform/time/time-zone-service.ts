import { timeZoneHelper, type TimeZone } from './time-zone-helper'

/** A time zone for the clock of a display player. */
export interface PlayerTimeZone extends TimeZone {
  id: string
  /** The offset that holds now: "GMT+05:30". */
  gmt: string
  /** The zone's name in BrightSign players, which then follow its summer time too. */
  brightSignTimeZone?: string
}

let known: { from: readonly TimeZone[]; zones: readonly PlayerTimeZone[] } | undefined

export const timeZoneService = {
  /** The device's own zone first, so that it is the one found by its offset; then all others from west to east. */
  retrieveAllTimeZones(): readonly PlayerTimeZone[] {
    const standard = timeZoneHelper.getStandardTimeZones()
    if (known?.from !== standard) {
      const own = timeZoneHelper.getCurrentTimeZone()
      const others = standard.filter(({ value }) => value !== own.value)
      known = { from: standard, zones: [own, ...others].map(toPlayerZone) }
    }
    return known.zones
  },

  retrieveTimeZoneByOffset: (gmt: string): PlayerTimeZone | null =>
    timeZoneService.retrieveAllTimeZones().find((zone) => zone.gmt === gmt) ?? null,
}

function toPlayerZone(zone: TimeZone): PlayerTimeZone {
  const minutes = Math.round(Math.abs(zone.offset) * 60)
  const clock = [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':')
  const brightSignTimeZone = brightSignNames[zone.value]
  return {
    ...zone,
    id: zone.value,
    gmt: `GMT${zone.offset < 0 ? '-' : '+'}${clock}`,
    ...(brightSignTimeZone && { brightSignTimeZone }),
  }
}

const brightSignNames: Readonly<Record<string, string>> = {
  'America/New_York': 'EST',
  'America/Chicago': 'CST',
  'America/Denver': 'MST',
  'America/Phoenix': 'MST1',
  'America/Los_Angeles': 'PST',
  'America/Anchorage': 'AKST',
  'Pacific/Honolulu': 'HST',
  'America/Halifax': 'AST',
  'America/St_Johns': 'NST',
  'Europe/London': 'GMTBST',
  'Europe/Dublin': 'GMTBST',
  'Europe/Lisbon': 'WET',
  'Europe/Amsterdam': 'CET',
  'Europe/Berlin': 'CET',
  'Europe/Brussels': 'CET',
  'Europe/Madrid': 'CET',
  'Europe/Paris': 'CET',
  'Europe/Rome': 'CET',
  'Europe/Stockholm': 'CET',
  'Europe/Vienna': 'CET',
  'Europe/Warsaw': 'CET',
  'Europe/Zurich': 'CET',
  'Europe/Athens': 'EET',
  'Europe/Helsinki': 'EET',
  'Europe/Moscow': 'MSK',
  'Asia/Tokyo': 'JST',
}
