import type { CSSProperties } from 'react'
import * as styles from './skeleton.css'

interface Props {
  /** Pixels or any length. As wide as there is room unless given. */
  width?: number | string
  height?: number | string
  circle?: boolean
  borderRadius?: number | string
  className?: string
  style?: CSSProperties
}

/**
 * What stands where data will be, at its size. Only for the first load: a reload keeps what is there. Say "loading"
 * once on the list or page around it, with `aria-busy`.
 */
export function Skeleton({ width, height, circle = false, borderRadius, className = '', style }: Props) {
  return (
    <span
      aria-hidden
      className={`${styles.skeleton} ${circle ? styles.circle : ''} ${className}`}
      style={{ width, height, borderRadius, ...style }}
    />
  )
}

/** A line of text of the font size around it. */
export const SkeletonText = ({ className = '', ...properties }: Omit<Props, 'height' | 'circle'>) => (
  <Skeleton {...properties} className={`${styles.line} ${className}`} />
)

export const SkeletonBox = ({ height }: { height?: number }) => <Skeleton height={height || 112} />
