import { ChevronDown, Ellipsis } from 'lucide-react'
import { useRef } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { loadMenu, useOpening } from '~/kit/overlays/use-opening'
import { useTranslations } from '~/kit/translations'
import { escapeHtml } from '~/platform/texts/markup'
import type { TabProps } from './tabs'
import * as styles from './tabs.css'

interface Props {
  tabs: readonly TabProps[]
  /** The place of the chosen tab among these; negative when it stands in the strip. */
  chosen: number
  onChoose(index: number): void
}

/** The tabs that don't fit. While one of them is chosen, the button has its name. */
export function MoreTabs({ tabs, chosen, onChoose }: Props) {
  const { translate } = useTranslations()
  const button = useRef<HTMLElement>(null)
  const { Opened: Menu, isOpen, open, setIsOpen } = useOpening(loadMenu)
  const chosenTab = tabs[chosen]
  const entries = tabs.map(({ icon, disabled, children }, index) => ({
    value: String(index),
    // Together, since an entry puts its parts one below the other.
    label: typeof children === 'string' ? escapeHtml(children) : <span>{children}</span>,
    icon,
    isDisabled: disabled,
    isSelected: index === chosen,
  }))
  return (
    <>
      <Pressable
        ref={button}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        className={styles.menuButton}
        data-chosen={chosenTab && true}
        tabIndex={chosenTab ? 0 : -1}
        onClick={open}
      >
        <VisuallyHidden>{translate('More tabs')} </VisuallyHidden>
        {chosenTab ? (
          <>
            {chosenTab.icon && <Icon path={chosenTab.icon} />}
            <span className={styles.label}>{chosenTab.children}</span>
            <Icon path={ChevronDown} size={16} />
          </>
        ) : (
          <Icon path={Ellipsis} />
        )}
      </Pressable>
      {Menu && (
        <Menu
          items={entries}
          title={translate('More tabs')}
          align="end"
          triggerRef={button}
          isOpen={isOpen}
          onOpenChange={setIsOpen}
          onAction={(value) => onChoose(Number(value))}
        />
      )}
    </>
  )
}
