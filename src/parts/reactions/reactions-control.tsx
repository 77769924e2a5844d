import { ChevronUp } from 'lucide-react'
import { type FocusEvent, useEffect, useRef, useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { t } from '~/platform/texts/texts'
import { availableReactions, findReaction } from './reaction-options'
import { ReactionPicker } from './reaction-picker'
import { type LayoutMode, ReactionsButton } from './reactions-button'
import * as styles from './reactions-control.css'
import { useReactionPickerTouch } from './use-reaction-picker-touch'
import { useRestingPointer } from './use-resting-pointer'

interface Props {
  layoutMode: LayoutMode
  /** Empty when there is none. */
  currentUserReaction: string
  /** An empty one takes it back. */
  onReaction(reaction: string): void
}

/** How the picker was opened decides when it closes, and where the focus goes. */
type Opening = 'pointer' | 'touch' | 'keyboard'

/**
 * The button with its picker. A tap likes, or takes one's reaction back; holding it, resting a mouse on it or the small
 * button after it offers all reactions.
 */
export function ReactionsControl({ layoutMode, currentUserReaction, onReaction }: Props) {
  const button = useRef<HTMLButtonElement>(null)
  const opener = useRef<HTMLButtonElement>(null)
  const picker = useRef<HTMLUListElement>(null)
  const [opening, setOpening] = useState<Opening>()
  const [celebrates, setCelebrates] = useState<'button' | 'picker'>()
  const isMoving = useMediaQuery('(prefers-reduced-motion: no-preference)')
  const isDrawn = useLastingFor(isMoving ? 150 : 0, opening !== undefined)

  const close = () => {
    pointer.cancel()
    setOpening(undefined)
  }
  const react = (reaction: string, from: 'button' | 'picker') => {
    close()
    if (isMoving && reaction) setCelebrates(from)
    if (reaction !== currentUserReaction) onReaction(reaction)
  }

  const pointer = useRestingPointer({
    onRest: () => setOpening((earlier) => earlier ?? 'pointer'),
    onLeave: () => setOpening((earlier) => (earlier === 'pointer' ? undefined : earlier)),
  })
  const hovered = useReactionPickerTouch({
    button,
    picker,
    onOpen: () => setOpening('touch'),
    onRelease: (reaction) => (reaction ? react(reaction, 'picker') : close()),
  })

  useEffect(() => {
    if (opening === 'keyboard') picker.current?.querySelector('button')?.focus()
  }, [opening])
  const closeWithoutFocus = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (opening === 'keyboard' && !currentTarget.contains(relatedTarget)) close()
  }

  return (
    <span className={styles.control} {...pointer.handlers} onBlur={closeWithoutFocus}>
      <ReactionsButton
        ref={button}
        layoutMode={layoutMode}
        currentReaction={currentUserReaction ? findReaction(currentUserReaction) : undefined}
        celebrates={celebrates}
        onCelebrated={() => setCelebrates(undefined)}
        onClick={() => react(currentUserReaction ? '' : 'like', 'button')}
      />
      <button
        ref={opener}
        type="button"
        className={styles.opener}
        aria-label={t('COMMON.SOCIAL.ALL_REACTIONS', 'All reactions')}
        aria-expanded={opening !== undefined}
        onClick={() => (opening ? close() : setOpening('keyboard'))}
      >
        <Icon path={ChevronUp} size={16} />
      </button>
      {isDrawn && (
        <ReactionPicker
          ref={picker}
          options={availableReactions()}
          layoutMode={layoutMode}
          chosen={currentUserReaction}
          isHeld={opening === 'touch'}
          hovered={hovered}
          isLeaving={opening === undefined}
          onReaction={(reaction) => {
            react(reaction, 'picker')
            button.current?.focus({ preventScroll: true })
          }}
          onClose={() => {
            close()
            opener.current?.focus()
          }}
        />
      )}
    </span>
  )
}

/** Something that goes stays for a moment, to be seen going. */
function useLastingFor(milliseconds: number, isThere: boolean): boolean {
  const [isLasting, setIsLasting] = useState(false)
  if (isThere && !isLasting && milliseconds) setIsLasting(true)
  useEffect(() => {
    if (isThere || !isLasting) return
    const timer = setTimeout(() => setIsLasting(false), milliseconds)
    return () => clearTimeout(timer)
  }, [isThere, isLasting, milliseconds])
  return isThere || isLasting
}
