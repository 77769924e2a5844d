import { RotateCw } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'

interface Props {
  /** For what is most of a page. */
  title?: string
  /** What is missing, where the place itself doesn't say it. */
  text?: ReactNode
  /** Missing where the server has said no: asking again changes nothing. */
  onTryAgain?(): void
}

/** Stands where a part of a page didn't arrive, or broke. */
export const LoadFailure = ({ title, text, onTryAgain }: Props) => (
  <EmptyState
    role="alert"
    hasFailed={Boolean(title)}
    title={title}
    text={text ?? (title ? undefined : t('COMMON.SCREENS.NOT_LOADED', 'This part of the page didn’t load.'))}
  >
    {onTryAgain && (
      <Button category="blind" icon={RotateCw} onClick={onTryAgain}>
        {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
      </Button>
    )}
  </EmptyState>
)
