import { Suspense } from 'react'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { useOpenAfterRest } from '~/parts/users/use-open-after-rest'
import type { TextMention } from '~/platform/texts/rich-text'

interface Props {
  mention: TextMention
  /** Whether the pointer is over the mention. The card follows a moment later. */
  show: boolean
  /** Somebody has pressed it, and waits for no card. */
  isPressed?: boolean
  onClose?(): void
}

/** The small card about whom or what a text mentions. It belongs inside the element that watches the pointer. */
export function MentionPopover({ mention, show, isPressed = false, onClose }: Props) {
  const [isOpen, close] = useOpenAfterRest(show)
  if (!mention.id || !(isOpen || isPressed)) return null
  const closeAll = () => {
    close()
    onClose?.()
  }
  return (
    <ErrorBoundary>
      <Suspense>
        <MentionCard mention={mention} onClose={closeAll} />
      </Suspense>
    </ErrorBoundary>
  )
}

const MentionCard = lazyPart(() => import('./mention-card'))
