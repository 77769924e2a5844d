import { type ReactNode, useId, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { wideStack } from '~/kit/styles/arranging.css'
import { useTranslations } from '~/kit/translations'

/** What most people leave as it is, behind a button. */
export function MoreBelow({ children }: { children: ReactNode }) {
  const { translate } = useTranslations()
  const [isOpen, setIsOpen] = useState(false)
  const id = useId()
  return (
    <div className={wideStack}>
      <Button
        category="blind"
        size="small"
        dropdown
        aria-expanded={isOpen}
        aria-controls={id}
        onClick={() => setIsOpen(!isOpen)}
      >
        {isOpen ? translate('Less') : translate('More')}
      </Button>
      <div id={id} className={wideStack} hidden={!isOpen}>
        {isOpen && children}
      </div>
    </div>
  )
}
