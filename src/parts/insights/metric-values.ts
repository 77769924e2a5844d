import { ovuiQuantity, writePercent } from '~/platform/texts/phrases'
import type { MetricValues } from './insight-queries'

type Unit = 'number' | 'percentage'

export interface MetricFigure extends MetricValues {
  unit: Unit
  /** What the share stands for. */
  people?: { count: number; total: number }
}

/**
 * People as a share of those for whom something is. Where that makes no sense they stay a number: nobody was meant, or
 * more came than were.
 */
export function toShares({ previous, current }: MetricValues, audience: number | null): MetricFigure {
  const isShare = audience !== null && audience > 0 && Math.max(previous ?? 0, current ?? 0) <= audience
  if (!isShare) return { previous, current, unit: 'number' }
  const shareOf = (count: number | null) => count && (100 * count) / audience
  return {
    previous: shareOf(previous),
    current: shareOf(current),
    unit: 'percentage',
    ...(current !== null && { people: { count: current, total: audience } }),
  }
}

/** "25%"; "<1%" for anything that isn't nothing. */
export function writeValue(value: number | null, unit: Unit): string {
  if (value === null) return '–'
  const write = unit === 'number' ? ovuiQuantity : writePercent
  return value > 0 && value < 1 ? `<${write(1)}` : write(Math.round(value))
}

export interface MetricChange {
  direction: 'up' | 'down' | 'same'
  /** Without a sign, which the direction says. What began from nothing has none. */
  text?: string
}

export function describeChange(previous: number | null, current: number | null): MetricChange | undefined {
  if (previous === null || current === null) return undefined
  if (previous === current) return { direction: 'same' }
  const direction = current > previous ? 'up' : 'down'
  if (previous === 0) return { direction }
  if (current === 0) return { direction, text: writePercent(-100) }
  return { direction, text: writeValue(Math.abs((current - previous) / previous) * 100, 'percentage') }
}
