/*
 * Marks the present time on the open day, as a line over the timeline and as a label among the
 * hours. Both read a ticking clock and turn it into a share of that day. Without a share, neither
 * mark is drawn.
 */
import { useEffect, useState } from 'react'
import type { TimeSlot } from '~/data/reservations/calendar/calendar-days'
import { datetime } from '~/platform/time/format'
import { type TimelineShape, hoursOf, startOfAxisDay } from './timeline-shape'
import * as styles from './timeline.css'

const often = 30_000

/** Draws now over an open day. */
export function NowLine({ shape }: { shape: TimelineShape }) {
  const now = useNow()
  const share = shareOfOpenDay(shape, now)
  if (share === undefined) return null
  const { openDay, days, hour, isWide } = shape
  // Folded days before the open one push the line on. With folds of 64 px, day 2 open, 24 hours of
  // 80 px and a share of 0.5, it stands at 128 + 960 = 1088 px.
  const position = startOfAxisDay(shape, openDay) + share * hoursOf(days[openDay]) * hour
  const place = `calc(${isWide ? 'var(--names)' : 'var(--heads)'} + ${position}px)`
  return <i className={styles.now} style={isWide ? { insetInlineStart: place } : { insetBlockStart: place }} />
}

/** The hours of an open day, and the time that it is. That one takes the place of an hour that is too close. */
export function HourLabels({ shape, slots }: { shape: TimelineShape; slots: readonly TimeSlot[] }) {
  const now = useNow()
  const share = shareOfOpenDay(shape, now)
  // Measured in slots: with 24 slots and a share of 0.6, now lies at 14.4, so label 14 gives way
  // and label 15 stays.
  const isCovered = (index: number) => share !== undefined && Math.abs(share * slots.length - index) < 0.42
  return (
    <div className={styles.hours}>
      {slots.map(({ label, startTime }, index) => (
        <span key={startTime.getTime()} className={styles.hour}>
          {index > 0 && !isCovered(index) && label}
        </span>
      ))}
      {share !== undefined && <NowLabel isWide={shape.isWide} now={now} share={share} />}
    </div>
  )
}

/**
 * Spaces and letters are stripped from the time, so 2:30 PM reads 2:30.
 */
function NowLabel({ isWide, now, share }: { isWide: boolean; now: number; share: number }) {
  const place = `${share * 100}%`
  return (
    <b className={styles.nowLabel} style={isWide ? { insetInlineStart: place } : { insetBlockStart: place }}>
      {datetime(now, 'LT').replaceAll(/[\s\p{L}]/gu, '')}
    </b>
  )
}

/**
 * Undefined where no day is open, as index -1 finds none, or where now lies outside it. The end is
 * exclusive.
 */
function shareOfOpenDay({ days, openDay }: TimelineShape, now: number): number | undefined {
  const day = days[openDay]
  return day && day.from <= now && now < day.to ? (now - day.from) / (day.to - day.from) : undefined
}

function useNow(): number {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), often)
    return () => clearInterval(timer)
  }, [])
  return now
}
