import { CircleCheck } from 'lucide-react'
import type { ReactNode, Ref } from 'react'
import { Button } from '~/kit/buttons/button'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { Icon } from '~/kit/icons/icon'
import { useLeaving } from '~/kit/layout/use-leaving'
import { t } from '~/platform/texts/texts'
import * as styles from './sources.css'

interface Props extends FieldTexts {
  /** What was found. */
  name: string
  /** Somebody has just checked it here, by a button that is gone. */
  isNew: boolean
  onChange(): void
}

/** Where a card takes its texts from, once that works. */
export const CheckedSource = ({ name, isNew, onChange, ...texts }: Props) => (
  <FieldFrame {...texts} isGroup>
    {(names) => (
      <div role="group" {...names} className={styles.checked}>
        <Icon path={CircleCheck} className={styles.tick} />
        <span className={styles.name}>{name}</span>
        <Button category="blind" size="small" autoFocus={isNew} onClick={onChange}>
          {t('COMMON.ACTIONS.CHANGE', 'Change')}
        </Button>
      </div>
    )}
  </FieldFrame>
)

interface FormProps {
  ref: Ref<HTMLDivElement>
  /** Somebody has typed something that nobody has looked at yet. */
  isUnchecked: boolean
  onCheck(): void
  children: ReactNode
}

/** The fields for a source. Who presses Enter or goes on to another field wants to know whether it works. */
export const SourceForm = ({ ref, isUnchecked, onCheck, children }: FormProps) => (
  <div
    {...useLeaving(() => isUnchecked && onCheck())}
    ref={ref}
    className={styles.source}
    onKeyDown={(event) => {
      if (event.key !== 'Enter' || !(event.target instanceof HTMLInputElement)) return
      event.preventDefault()
      onCheck()
    }}
  >
    {children}
  </div>
)

/** Cards look for their logins in the file beside their page, which displays load without a login of their own. */
export const SecretsHint = () => (
  <p className={styles.secrets}>
    {t(
      'LIBRARY.CARDS.SECRETS',
      'The card keeps this where everybody who can open the card can read it. Take a login that was made for displays.',
    )}
  </p>
)
