import type { Person } from '../core/person'

/**
 * Whether somebody has a right, such as "libraries.library.<id>.r". In the rights people have, "#" stands for all
 * that follows, "*" for any one part, and "rw" includes "r".
 */
export const hasRight = ({ rights }: Person, needed: string): boolean =>
  rights.some((right) => covers(right.split('.'), needed.split('.')))

function covers([part, ...rest]: string[], [wanted, ...others]: string[]): boolean {
  if (part === undefined || wanted === undefined) return part === wanted
  if (part === '#') return true
  const isLetters = rest.length === 0
  return (part === '*' || part === wanted || (isLetters && part.includes(wanted))) && covers(rest, others)
}
