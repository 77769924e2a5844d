import { createHash } from 'node:crypto'

/** The id of something made up: always the same for the same name, so that links stay good. */
export function idOf(name: string): string {
  const digits = createHash('sha256').update(name).digest('hex')
  return [
    digits.slice(0, 8),
    digits.slice(8, 12),
    `4${digits.slice(13, 16)}`,
    `8${digits.slice(17, 20)}`,
    digits.slice(20, 32),
  ].join('-')
}

/** A number below `limit` that belongs to an id, to deal things out by: it stays the same, whoever comes or goes. */
export const numberOf = (id: string, limit: number): number => Number.parseInt(id.slice(0, 8), 16) % limit
