import type { CSSProperties, ReactNode } from 'react'
import { cutOff } from '~/kit/styles/text.css'
import * as styles from './badge.css'

interface Props {
  /** "own" takes the colour of the `tinted` element around it, or of `--tint` in its style. */
  tone?: keyof typeof styles.tone
  /** Without the dot before it. */
  isPlain?: boolean
  className?: string
  style?: CSSProperties
  children: ReactNode
}

/** The state of a thing in a word or two: <Badge tone="good">Playing</Badge> */
export const Badge = ({ tone = 'neutral', isPlain = false, className = '', style, children }: Props) => (
  <span className={`${styles.tone[tone]} ${isPlain ? '' : styles.dotted} ${className}`} style={style}>
    <span className={cutOff}>{children}</span>
  </span>
)
