import type { CSSProperties } from 'react'
import { hashToRange } from '~/platform/random'
import * as styles from './generated-cover.css'

interface Props {
  /** A record's id or name, by which it always has the same pattern. */
  randomSeed?: string
  /** The brand's colour unless given. */
  themeColor?: string
  /** Only its colours, as a ground for something else. */
  isBlurry?: boolean
  className?: string
}

/** Stands in for a cover that nobody has chosen: a pattern in the record's colour. */
export const GeneratedCover = ({ randomSeed = '', themeColor, isBlurry = false, className = '' }: Props) => (
  <div className={`${styles.cover} ${className}`} style={{ '--ground': themeColor } as CSSProperties}>
    <img
      className={`${styles.pattern} ${isBlurry ? styles.blurry : ''}`}
      src={patternOf(randomSeed)}
      alt=""
      draggable={false}
    />
  </div>
)

/** Where its picture lies. */
export const patternOf = (randomSeed: string): string => `images/covers/${hashToRange(randomSeed, 5)}.svg`
