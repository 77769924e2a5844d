import { Sparkles } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { t } from '~/platform/texts/texts'
import * as styles from './ai-card.css'

interface Props {
  /** It stood there before the help was open, and takes the focus that went with that. */
  isBack: boolean
  onClick(): void
}

/** In its place, the help with a text opens. */
export const HelpButton = ({ isBack, onClick }: Props) => (
  <Button
    ref={isBack ? takeLostFocus : undefined}
    category="ai"
    size="small"
    icon={Sparkles}
    className={styles.openButton}
    onClick={onClick}
  >
    {t('LIBRARY.ACTIONS.WRITE_WITH_AI', 'Write with AI')}
  </Button>
)

/** At once, or a dialog around it would look for another place; and a moment later, since an open menu lets nothing else have it. */
function takeLostFocus(button: HTMLElement | null): void {
  const take = () => document.activeElement === document.body && button?.focus({ preventScroll: true })
  take()
  requestAnimationFrame(take)
}
