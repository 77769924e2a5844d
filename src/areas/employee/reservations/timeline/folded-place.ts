import type { CSSProperties } from 'react'
import type { TimelineShape } from './timeline-shape'

/** Beside an open day, the folded ones stay in sight at its sides. */
export function stickyPlace({ isWide, openDay, days, names, fold }: TimelineShape, index: number): CSSProperties {
  if (!isWide || openDay < 0) return {}
  if (index < openDay) return { position: 'sticky', insetInlineStart: names + index * fold, zIndex: 3 }
  return { position: 'sticky', insetInlineEnd: (days.length - 1 - index) * fold, zIndex: 3 }
}
