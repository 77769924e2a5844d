import type { ButtonHTMLAttributes, Ref } from 'react'
import { t } from '~/platform/texts/texts'
import { ReactionIcon } from './reaction-icon'
import type { ReactionOption } from './reaction-options'
import * as styles from './reactions-button.css'

/**
 * How much room a social bar has: "compact" below a comment, "default" in a card, "wide" below a post in full.
 */
export type LayoutMode = 'compact' | 'default' | 'wide'

interface Props extends ButtonHTMLAttributes<HTMLButtonElement> {
  layoutMode: LayoutMode
  /** What the person feels, if they have said so. */
  currentReaction: ReactionOption | undefined
  /** The person has just reacted, with this button or in the picker. */
  celebrates?: 'button' | 'picker'
  onCelebrated?: () => void
  ref?: Ref<HTMLButtonElement>
}

/** A tap likes, or takes one's reaction back. Not a `Pressable`, which would click after a long touch too. */
export function ReactionsButton({ layoutMode, currentReaction, celebrates, onCelebrated, ...attributes }: Props) {
  const title = currentReaction?.title ?? t('COMMON.SOCIAL.LIKE', 'Like')
  return (
    <button
      type="button"
      {...attributes}
      aria-label={title}
      aria-pressed={currentReaction !== undefined}
      className={styles.look[layoutMode]}
    >
      {layoutMode !== 'compact' && (
        <span
          className={`${styles.icon} ${celebrates ? styles.popping : ''}`}
          onAnimationEnd={({ target, currentTarget }) => target === currentTarget && onCelebrated?.()}
        >
          <ReactionIcon reaction={currentReaction?.reaction ?? 'likeOutline'} />
          {celebrates === 'button' && <Sparks />}
        </span>
      )}
      {layoutMode !== 'default' && title}
    </button>
  )
}

/** Fly off in all directions. */
const Sparks = () =>
  Array.from({ length: 8 }, (_, index) => (
    <span key={index} className={styles.spark} style={{ rotate: `${index * 45}deg` }} />
  ))
