import { ChevronDown, Menu as MenuIcon } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import type { SectionMenuEntry } from '~/data/navigation/section-menu'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { loadMenu, useOpening } from '~/kit/overlays/use-opening'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import * as styles from './section-menu.css'

interface Props {
  entries: readonly SectionMenuEntry[]
  active?: SectionMenuEntry
  onOpen(entry: SectionMenuEntry): void
}

/** The entries that don't fit. Their list loads when somebody first wants it. */
export const MoreSections = observer(function MoreSections({ entries, active, onOpen }: Props) {
  const button = useRef<HTMLElement>(null)
  const { Opened: Menu, isOpen, open, setIsOpen } = useOpening(loadMenu)
  const title = t('EMPLOYEEAPP.SECTIONS.MORE', 'More')

  const items = entries.map((entry) => ({
    value: entry.id,
    label: escapeHtml(entry.label),
    icon: entry === active ? entry.iconSelected : entry.icon,
    isSelected: entry === active,
  }))
  return (
    <>
      <Pressable
        ref={button}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        aria-current={active && entries.includes(active) ? true : undefined}
        className={styles.entry}
        onClick={open}
      >
        <Icon path={MenuIcon} className={styles.icon} />
        <span className={styles.label}>{title}</span>
        <Icon path={ChevronDown} size={16} className={styles.arrow} />
      </Pressable>
      {Menu && (
        <Menu
          items={items}
          title={title}
          align="end"
          triggerRef={button}
          isOpen={isOpen}
          onOpenChange={setIsOpen}
          onAction={(value) => {
            const entry = entries.find(({ id }) => id === value)
            if (entry) onOpen(entry)
          }}
        />
      )}
    </>
  )
})
