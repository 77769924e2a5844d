import { Check } from 'lucide-react'
import type { ReactNode } from 'react'
import {
  Menu as AriaMenu,
  type MenuProps as AriaMenuProps,
  Header,
  MenuItem,
  MenuSection,
  MenuTrigger,
  Separator,
} from 'react-aria-components/Menu'
import { useFocusVisible } from 'react-aria/useFocusVisible'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import * as entryStyles from '~/kit/fields/list-entry.css'
import { Icon } from '~/kit/icons/icon'
import { FloatingPanel, type FloatingPanelProps } from './floating-panel'
import { type MenuEntry, type MenuItems, groupEntries } from './menu-entries'
import * as styles from './menu.css'

interface MenuProps extends Pick<FloatingPanelProps, 'title' | 'side' | 'align' | 'matchTriggerWidth' | 'triggerRef'> {
  /** A list of entries, groups of them, or a record by key. */
  items: MenuItems
  onAction(value: string): void
  /** With "multiple", people tick several entries before they leave. */
  selectionMode?: 'single' | 'multiple'
  isOpen?: boolean
  onOpenChange?(isOpen: boolean): void
  /** The button that opens it. One menu for many buttons takes `isOpen` and `triggerRef` instead. */
  children?: ReactNode
}

/**
 * What can be done with something. On a phone it rises from the bottom, headed by `title`.
 *
 *     <Menu items={[{ value: 'rename', label: t(…), icon: Pencil }, …]} onAction={act} title={playlist.name}>
 *       <IconButton icon={EllipsisVertical} iconA11yMessage={t(…)} />
 *     </Menu>
 */
export function Menu({
  items,
  onAction,
  selectionMode = 'single',
  isOpen,
  onOpenChange,
  triggerRef,
  children,
  ...panel
}: MenuProps) {
  const entries = { items, onAction, selectionMode }
  if (triggerRef) {
    const close = () => onOpenChange?.(false)
    const label = typeof panel.title === 'string' ? panel.title : undefined
    return (
      <FloatingPanel {...panel} isOpen={isOpen} onClose={close} triggerRef={triggerRef}>
        <OwnEntries {...entries} aria-label={label} onClose={close} />
      </FloatingPanel>
    )
  }
  return (
    <MenuTrigger isOpen={isOpen} onOpenChange={onOpenChange}>
      {children}
      <FloatingPanel {...panel}>
        <Entries {...entries} />
      </FloatingPanel>
    </MenuTrigger>
  )
}

type EntriesProps = Required<Pick<MenuProps, 'items' | 'onAction' | 'selectionMode'>> &
  Pick<AriaMenuProps<object>, 'aria-label' | 'autoFocus' | 'onClose'>

/** Opened with a key, the first has the focus; after a tap none lights up. A `MenuTrigger` sees to that itself. */
function OwnEntries(properties: EntriesProps) {
  const { isFocusVisible } = useFocusVisible()
  return <Entries {...properties} autoFocus={isFocusVisible ? 'first' : true} />
}

function Entries({ items, onAction, selectionMode, ...menu }: EntriesProps) {
  const groups = groupEntries(items)
  const entries = groups.flatMap((group) => group.items)
  const choices = groups.filter((group) => isChoice(group.items))
  // Below a choice there may be things to do, which aren't chosen.
  const hasActions = choices.length < groups.length && choices.every((group) => group.header)
  const selectionOf = (entries: readonly MenuEntry[]) => ({
    selectionMode: isChoice(entries) ? selectionMode : ('none' as const),
    selectedKeys: entries.filter((entry) => entry.isSelected).map((entry) => entry.value),
  })
  return (
    <AriaMenu
      {...menu}
      {...selectionOf(hasActions ? [] : entries)}
      className={entryStyles.list}
      onAction={(key) => onAction(String(key))}
    >
      {groups.map(({ header, showHeader, insertDivider, items }, index) => {
        const rows = items.map((entry) => <Entry key={entry.value} entry={entry} />)
        return [
          insertDivider && <Separator key={`line ${index}`} className={styles.line} />,
          header ? (
            <MenuSection key={`group ${index}`} aria-label={header} {...(hasActions && selectionOf(items))}>
              {showHeader && <Header className={entryStyles.heading}>{header}</Header>}
              {rows}
            </MenuSection>
          ) : (
            rows
          ),
        ]
      })}
    </AriaMenu>
  )
}

const isChoice = (entries: readonly MenuEntry[]) => entries.some((entry) => entry.isSelected !== undefined)

function Entry({ entry }: { entry: MenuEntry }) {
  const { value, label, hint, icon, href, isNegative = false, isDisabled = false } = entry
  const isText = typeof label === 'string'
  return (
    <MenuItem
      id={value}
      href={href}
      textValue={isText ? label : value}
      isDisabled={isDisabled}
      className={`${entryStyles.entry} ${isNegative ? styles.negative : ''}`}
    >
      {({ isSelected }) => (
        <>
          {icon && <Icon path={icon} className={isNegative ? '' : entryStyles.icon} />}
          <span className={entryStyles.words}>
            {isText ? <InlineMarkup text={label} /> : label}
            {hint !== undefined && <span className={entryStyles.hint}>{hint}</span>}
          </span>
          {isSelected && <Icon path={Check} className={entryStyles.tick} />}
        </>
      )}
    </MenuItem>
  )
}
