import { windowsZones } from './windows-zones'

/** The device's own. */
export const getOwnZoneName = (): string => findZoneName(new Intl.DateTimeFormat().resolvedOptions().timeZone) ?? 'UTC'

/** Hours from UTC at a moment, now when missing. A name that nobody knows counts as the device's own zone. */
export const getZoneOffset = (name: string | null | undefined, moment = Date.now()): number =>
  readZoneOffset(findZoneName(name) ?? getOwnZoneName(), moment, true)

const week = 7 * 86_400_000
const compared = new Map<string, boolean>()

/**
 * Whether two zones' clocks agree for a year from now on, as in Amsterdam and Berlin. Windows has one name for all such
 * places, so servers may write another city's where people's own is meant.
 */
export function haveSameClocks(one: string, other: string): boolean {
  const pair = `${one} ${other}`
  const agreeIn = (weeks: number) => {
    const moment = Date.now() + weeks * week
    return getZoneOffset(one, moment) === getZoneOffset(other, moment)
  }
  const isSame = compared.get(pair) ?? (one === other || Array.from({ length: 53 }, (_, weeks) => weeks).every(agreeIn))
  compared.set(pair, isSame)
  return isSame
}

/** The same for the device. Only times by other clocks need to say whose they are. */
export const hasOwnClocks = (zone: string): boolean => haveSameClocks(zone, getOwnZoneName())

const known = new Map<string, string | undefined>()

/** The one name under which a zone is handled here, or nothing for a name that nobody knows. */
export function findZoneName(name: string | null | undefined): string | undefined {
  if (!name) return undefined
  if (!known.has(name)) known.set(name, resolve(windowsZones[name] ?? name))
  return known.get(name)
}

function resolve(name: string): string | undefined {
  try {
    const zone = new Intl.DateTimeFormat('en', { timeZone: name }).resolvedOptions().timeZone
    return renamedZones[zone] ?? zone
  } catch {
    return undefined
  }
}

/** Browsers still use these older names for zones that have been renamed. */
export const renamedZones: Readonly<Record<string, string>> = {
  'Africa/Asmera': 'Africa/Asmara',
  'America/Buenos_Aires': 'America/Argentina/Buenos_Aires',
  'America/Catamarca': 'America/Argentina/Catamarca',
  'America/Coral_Harbour': 'America/Atikokan',
  'America/Cordoba': 'America/Argentina/Cordoba',
  'America/Godthab': 'America/Nuuk',
  'America/Indianapolis': 'America/Indiana/Indianapolis',
  'America/Jujuy': 'America/Argentina/Jujuy',
  'America/Louisville': 'America/Kentucky/Louisville',
  'America/Mendoza': 'America/Argentina/Mendoza',
  'Asia/Calcutta': 'Asia/Kolkata',
  'Asia/Katmandu': 'Asia/Kathmandu',
  'Asia/Rangoon': 'Asia/Yangon',
  'Asia/Saigon': 'Asia/Ho_Chi_Minh',
  'Atlantic/Faeroe': 'Atlantic/Faroe',
  'Europe/Kiev': 'Europe/Kyiv',
  'Pacific/Enderbury': 'Pacific/Kanton',
  'Pacific/Ponape': 'Pacific/Pohnpei',
  'Pacific/Truk': 'Pacific/Chuuk',
}

const formatters = new Map<string, Intl.DateTimeFormat>()

/** For the whole list of zones nothing is kept: their formatters take 20 MB. */
export function readZoneOffset(zone: string, moment = Date.now(), isKept = false): number {
  const formatter =
    formatters.get(zone) ?? new Intl.DateTimeFormat('en', { timeZone: zone, timeZoneName: 'longOffset' })
  if (isKept) formatters.set(zone, formatter)
  const name = formatter.formatToParts(moment).find(({ type }) => type === 'timeZoneName')?.value ?? ''
  const [, sign, hours = 0, minutes = 0] = /GMT([+-])(\d+):(\d+)/.exec(name) ?? []
  return (Number(hours) + Number(minutes) / 60) * (sign === '-' ? -1 : 1)
}
