import { type ReactNode, useId, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { wideStack } from '~/kit/styles/arranging.css'
import { useTranslations } from '~/kit/translations'

/** What most people leave as it is, behind a button. */
export function MoreBelow({ children }: { children: ReactNode }) {
  const { translate } = useTranslations()
  // Missing until somebody looks. From then on it stays, hidden or not, so that it follows what changes above.
  const [isOpen, setIsOpen] = useState<boolean>()
  const id = useId()
  return (
    <div className={wideStack}>
      <Button
        category="blind"
        size="small"
        dropdown
        aria-expanded={isOpen === true}
        aria-controls={id}
        onClick={() => setIsOpen(!isOpen)}
      >
        {isOpen ? translate('Less') : translate('More')}
      </Button>
      <div id={id} className={wideStack} hidden={!isOpen}>
        {isOpen !== undefined && children}
      </div>
    </div>
  )
}
