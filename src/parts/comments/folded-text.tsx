import { type ReactNode, type RefCallback, useState } from 'react'
import { t } from '~/platform/texts/texts'
import * as styles from './folded-text.css'

/** Shows the beginning of a long text, and the rest when somebody wants it. */
export function FoldedText({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false)
  const [isLong, setIsLong] = useState(false)
  const [watchHeight] = useState<RefCallback<HTMLElement>>(() => (element: HTMLElement | null) => {
    if (!element) return undefined
    const observer = new ResizeObserver(() => setIsLong(element.scrollHeight > element.clientHeight + 1))
    observer.observe(element)
    return () => observer.disconnect()
  })
  if (isOpen) return <div dir="auto">{children}</div>
  return (
    <div className={styles.place}>
      <div ref={watchHeight} dir="auto" className={styles.folded}>
        {children}
      </div>
      {isLong && (
        <button type="button" className={styles.more} onClick={() => setIsOpen(true)}>
          {t('COMMON.SOCIAL.READ_ON', 'more')}
        </button>
      )}
    </div>
  )
}
