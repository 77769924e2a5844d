import type { ReactNode } from 'react'
import * as styles from './badges.css'

interface CountProps {
  /** "negative" asks for a look; "neutral" only counts. */
  status?: keyof typeof styles.countStatus
  size?: keyof typeof styles.countSize
  className?: string
  children: ReactNode
}

/** <CountBadge>3</CountBadge> */
export const CountBadge = ({ status = 'negative', size = 'small', className = '', children }: CountProps) => (
  <span className={`${styles.countSize[size]} ${styles.countStatus[status]} ${className}`}>{children}</span>
)

interface DateProps {
  day: string | number
  /** Its short name: "May". */
  month: string
  /** Width in pixels. */
  size?: number | `${number}`
  className?: string
}

/** A leaf of a calendar, on a picture or in its place. */
export const DateBadge = ({ day, month, size = 56, className = '' }: DateProps) => (
  <span className={`${styles.date} ${className}`} style={{ '--size': `${size}px` }}>
    {month} <b className={styles.day}>{day}</b>
  </span>
)

/** Where a thing comes from or belongs to, in that one's colour: <TintLabel tint={channel.color}>Canteen</TintLabel> */
export const TintLabel = ({ tint, children }: { tint?: string; children: ReactNode }) => (
  <span className={styles.tintLabel} style={{ '--tint': tint }}>
    <span className={styles.tintLabelText}>{children}</span>
  </span>
)
