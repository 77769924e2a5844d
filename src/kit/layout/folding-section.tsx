import { ChevronDown } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from 'react-aria-components/Button'
import { Disclosure, DisclosurePanel } from 'react-aria-components/Disclosure'
import { Icon } from '~/kit/icons/icon'
import * as styles from './folding-section.css'

interface Props {
  /** In a `DisclosureGroup`, of which only one is open. */
  id?: string
  title: string
  /** What is in it, at a glance. Stands below the title, and counts as part of the button's name. */
  summary?: ReactNode
  isOpenAtFirst?: boolean
  /** Without an edge, in a narrow column. */
  isPlain?: boolean
  /** People open or close it. */
  onToggle?: (isOpen: boolean) => void
  children: ReactNode
}

/** A part of a form that most people leave as it is. */
export const FoldingSection = ({
  id,
  title,
  summary,
  isOpenAtFirst = false,
  isPlain = false,
  onToggle,
  children,
}: Props) => (
  <Disclosure
    id={id}
    className={isPlain ? styles.plain : styles.section}
    defaultExpanded={isOpenAtFirst}
    onExpandedChange={onToggle}
  >
    <Button slot="trigger" className={styles.opener}>
      <span className={styles.words}>
        <span className={styles.title}>{title}</span>
        {summary}
      </span>
      <Icon path={ChevronDown} className={styles.mark} />
    </Button>
    <DisclosurePanel>
      <div className={styles.content}>{children}</div>
    </DisclosurePanel>
  </Disclosure>
)
