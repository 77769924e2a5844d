import { type ButtonHTMLAttributes, useState } from 'react'
import type { ReactionSummary } from '~/data/posts/post'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { formatCompactCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { ReactionIcon } from './reaction-icon'
import { countReactions } from './reaction-options'
import { barButton } from './reactions-button.css'
import * as styles from './reactions-counter.css'

interface Props extends ButtonHTMLAttributes<HTMLButtonElement> {
  counters: ReactionSummary['counters']
}

/** What people feel most, and how many have said so. Opens the list of them. */
export function ReactionsCounter({ counters, ...attributes }: Props) {
  const total = countReactions(counters)
  const most = counters.toSorted((one, other) => other.count - one.count).slice(0, 3)
  return (
    <button
      type="button"
      {...attributes}
      className={`${barButton} ${styles.counter}`}
      aria-label={t('COMMON.SOCIAL.NUMBER_OF_REACTIONS', '{{totalReactions | one: # reaction | other: # reactions}}', {
        totalReactions: total,
      })}
    >
      <span className={styles.icons}>
        {most.map(({ reactionType }) => (
          <ReactionIcon key={reactionType} reaction={reactionType} size={16} />
        ))}
      </span>
      <RollingNumber value={total} />
    </button>
  )
}

/** A number that rolls up when it grows, and down when it shrinks. */
function RollingNumber({ value }: { value: number }) {
  const isMoving = useMediaQuery('(prefers-reduced-motion: no-preference)')
  const [shown, setShown] = useState(value)
  if (shown !== value && (shown === 0 || !isMoving)) setShown(value)
  if (shown === value || !isMoving) return <span className={styles.number}>{formatCompactCount(value)}</span>

  const isGrowing = value > shown
  const earlier = <span key="earlier">{formatCompactCount(shown)}</span>
  return (
    <span className={styles.number}>
      <span className={isGrowing ? styles.rollingUp : styles.rollingDown} onAnimationEnd={() => setShown(value)}>
        {isGrowing && earlier}
        <span key="now">{formatCompactCount(value)}</span>
        {!isGrowing && earlier}
      </span>
    </span>
  )
}
