import { ChevronLeft, ChevronRight, RotateCw } from 'lucide-react'
import type { Ref } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Menu } from '~/kit/overlays/menu'
import { t } from '~/platform/texts/texts'
import * as styles from './ai-card.css'

interface PagerProps {
  /** Counted from 0. */
  pageIndex: number
  pages: number
  onPrev(): void
  onNext(): void
  canPrev?: boolean
  canNext?: boolean
}

/** Leads through all that the AI has written. */
export const AiResultPager = ({ pageIndex, pages, onPrev, onNext, canPrev = true, canNext = true }: PagerProps) => (
  <div className={styles.pager}>
    <IconButton
      category="blind"
      size="small"
      icon={ChevronLeft}
      iconA11yMessage={t('COMMON.ACTIONS.PREVIOUS', 'Previous')}
      disabled={!canPrev}
      onClick={onPrev}
    />
    <bdi aria-live="polite">{`${pageIndex + 1}/${pages}`}</bdi>
    <IconButton
      category="blind"
      size="small"
      icon={ChevronRight}
      iconA11yMessage={t('COMMON.ACTIONS.NEXT', 'Next')}
      disabled={!canNext}
      onClick={onNext}
    />
  </div>
)

/** A way to use what was written, such as "Replace". */
export interface SubmitOption {
  value: string
  label: string
}

interface FooterProps {
  /** Gets the value of the option, where there are some. */
  onSubmit(option?: string): void
  onRegenerate(): void
  submitOptions?: readonly SubmitOption[]
  disabled?: boolean
  /** The button that uses the text. */
  ref?: Ref<HTMLElement>
}

export function AiResultFooter({ onSubmit, onRegenerate, submitOptions = [], disabled = false, ref }: FooterProps) {
  const insert = t('LIBRARY.ACTIONS.INSERT', 'Insert')
  const look = { ref, size: 'small', disabled, className: styles.footerButton } as const
  return (
    <div className={styles.footer}>
      <Button {...look} ref={undefined} category="secondary" icon={RotateCw} onClick={onRegenerate}>
        {t('EMPLOYEEAPP.AI.ACTIONS.REGENERATE', 'Regenerate')}
      </Button>
      {submitOptions.length > 0 ? (
        <Menu title={insert} align="end" items={submitOptions} onAction={onSubmit}>
          <Button {...look} dropdown>
            {insert}
          </Button>
        </Menu>
      ) : (
        <Button {...look} onClick={() => onSubmit()}>
          {insert}
        </Button>
      )}
    </div>
  )
}
