import { randomInt } from 'node:crypto'
import type { Data } from '../core/data'
import { idOf, numberOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    players: Player
  }
}

/**
 * What stands behind a display and shows a code until somebody registers it. Only the player itself knows its id, and
 * proves with it who it is.
 */
export interface Player extends Stored {
  code: string
  /** From then on it shows another one. */
  codeExpiresAt: string
  /** Codes that it has shown before. */
  formerCodes: string[]
  serialNumber: string
  /** Its platform, as devices have it. */
  type: string
  /** The device that it has become. */
  deviceId?: string
  /** Missing for players that only the demo speaks of. */
  isReporting?: boolean
}

/** A player that waits with this code. */
export const player = (code: string, details: Partial<Player> = {}): Player => ({
  id: idOf(`player ${code}`),
  code,
  codeExpiresAt: fromNow({ days: 7 }),
  formerCodes: [],
  serialNumber: `PLY-${code.slice(0, 3)}-${code.slice(3)}`,
  type: 'android',
  ...madeDaysAgo(1),
  ...details,
})

/** Letters and digits that nobody takes for each other. */
const signs = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789'
const minutesOfCode = 10

/** One of a row of made-up codes, which are always the same. */
export const codeOfPlayer = (place: number): string =>
  Array.from({ length: 6 }, (_, index) => signs[numberOf(idOf(`code ${place} ${index}`), signs.length)]).join('')

/** A code that no other player shows or has shown. */
export function createCode(data: Data): Pick<Player, 'code' | 'codeExpiresAt'> {
  const code = Array.from({ length: 6 }, () => signs[randomInt(signs.length)]).join('')
  const isTaken = data.players.all().some((one) => [one.code, ...one.formerCodes].includes(code))
  return isTaken ? createCode(data) : { code, codeExpiresAt: fromNow({ minutes: minutesOfCode }) }
}

export const isExpired = ({ codeExpiresAt }: Player): boolean => Date.parse(codeExpiresAt) <= Date.now()
