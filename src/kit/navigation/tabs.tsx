import {
  Children,
  type HTMLAttributes,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  cloneElement,
  isValidElement,
  useEffect,
  useId,
  useRef,
  useState,
} from 'react'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { MoreTabs } from './more-tabs'
import { useSlidingPill } from './sliding-pill'
import * as styles from './tabs.css'
import { IsTabShownContext, type SwitchGuard, TabsContextProvider, tabId, useTabsContext } from './tabs-context'
import { tabsOf, useVisibleTabs } from './visible-tabs'

interface Props {
  /** The first tab to show. From then on the tabs remember the choice themselves. */
  defaultIndex?: number
  /** For a caller that keeps the choice, such as a page whose tabs have addresses. It then changes with `onChange` only. */
  index?: number
  onChange?(index: number): void
  /** May refuse, or settle something first: canSwitchTo={() => !hasChanges || askWhetherToLeave()} */
  canSwitchTo?: SwitchGuard
  children: ReactNode
}

/**
 * Tabs and their panels, in the same order. Those that don't fit stand in a menu.
 *
 *     <Tabs>
 *       <TabList aria-label="Channel">
 *         <Tab>Look</Tab>
 *         <Tab>Content</Tab>
 *       </TabList>
 *       <TabPanels>
 *         <TabPanel>…</TabPanel>
 *         <TabPanel>…</TabPanel>
 *       </TabPanels>
 *     </Tabs>
 */
export function Tabs({ defaultIndex = 0, index, onChange, canSwitchTo, children }: Props) {
  const id = useId()
  const [ownIndex, setOwnIndex] = useState(defaultIndex)
  const choice =
    index === undefined
      ? { tabIndex: ownIndex, setTabIndex: setOwnIndex, onChange }
      : { tabIndex: index, setTabIndex: (next: number) => onChange?.(next) }
  return <TabsContextProvider value={{ ...choice, canSwitchTo, id }}>{children}</TabsContextProvider>
}

/** Only the chosen panel exists; the others begin anew when they are opened. */
export function TabPanels({ children }: { children: ReactNode }) {
  const { tabIndex } = useTabsContext()
  return Children.toArray(children)[tabIndex]
}

/**
 * Keeps each panel once it has been open, with what people have begun in it. Give the panels keys when tabs come and go.
 */
export function KeptTabPanels({ children }: { children: ReactNode }) {
  const { id = '', tabIndex } = useTabsContext()
  const panels = Children.toArray(children).filter((child) => isValidElement<HTMLAttributes<HTMLDivElement>>(child))
  const [opened, setOpened] = useState<readonly (string | null)[]>([])
  const open = panels[tabIndex]?.key ?? null
  if (!opened.includes(open)) setOpened([...opened, open])

  return panels.map(
    (panel, index) =>
      (index === tabIndex || opened.includes(panel.key)) && (
        <IsTabShownContext key={panel.key} value={index === tabIndex}>
          {cloneElement(panel, { hidden: index !== tabIndex, 'aria-labelledby': tabId(id, index) })}
        </IsTabShownContext>
      ),
  )
}

export function TabPanel(properties: HTMLAttributes<HTMLDivElement>) {
  const { id, tabIndex } = useTabsContext()
  return <div role="tabpanel" aria-labelledby={id && tabId(id, tabIndex)} {...properties} />
}

interface TabListProps extends HTMLAttributes<HTMLDivElement> {
  /** Stretches the tabs over the whole width. */
  fullWidth?: boolean
  /** Pixels that stay free at both sides. */
  horizontalOffset?: number
}

/** Our own, since react-aria's tabs have no menu for those that don't fit. */
export function TabList({ fullWidth = false, horizontalOffset, children, ...attributes }: TabListProps) {
  const { tabIndex, id = '' } = useTabsContext()
  const switchTo = useSwitch()
  const tabs = Children.toArray(children).filter((child) => isValidElement<TabProps>(child))
  const strip = useRef<HTMLDivElement>(null)
  const { visible, isMeasured } = useVisibleTabs(strip, tabs.length, tabIndex)
  useSlidingPill(strip)

  // The tab key stops at one of them, or at the menu's button after them; arrows lead to the others.
  const stop = Math.max(0, Math.min(tabIndex, visible, tabs.length - 1))

  const open = (index: number, event: MouseEvent<HTMLElement>) => {
    const { onClick, disableSelect } = tabs[index]?.props ?? {}
    onClick?.(event)
    if (!disableSelect) switchTo(index)
  }

  return (
    <div className={styles.room} style={{ paddingInline: horizontalOffset }}>
      <div
        ref={strip}
        className={`${styles.strip} ${fullWidth ? styles.fullWidth : ''} ${isMeasured ? '' : styles.unmeasured}`}
        onKeyDown={moveFocus}
      >
        <div {...attributes} role="tablist" className={`${styles.tabList} ${attributes.className ?? ''}`}>
          {tabs.map((tab, index) =>
            cloneElement(tab, {
              key: index,
              id: tabId(id, index),
              isActive: index === tabIndex,
              hidden: index >= visible,
              tabIndex: index === stop ? 0 : -1,
              onClick: (event) => open(index, event),
            }),
          )}
        </div>
        {visible < tabs.length && (
          <MoreTabs
            tabs={tabs.slice(visible).map((tab) => tab.props)}
            chosen={tabIndex - visible}
            onChoose={(index) => tabsOf(strip.current)[visible + index]?.click()}
          />
        )}
      </div>
    </div>
  )
}

export interface TabProps {
  icon?: IconShape
  /** Makes it a link: for tabs that are pages with an address. The guards of the router decide about these. */
  href?: string
  disabled?: boolean
  /** A click does nothing but `onClick`. */
  disableSelect?: boolean
  /** Called before the tab opens. */
  onClick?(event: MouseEvent<HTMLElement>): void
  children?: ReactNode

  /** `TabList` sets the rest. */
  isActive?: boolean
  id?: string
  hidden?: boolean
  tabIndex?: number
}

export function Tab({ icon, href, disabled, onClick, children, isActive = false, id, hidden, tabIndex }: TabProps) {
  const shared = {
    id,
    hidden,
    tabIndex,
    onClick,
    role: 'tab',
    'aria-selected': isActive,
    'data-chosen': isActive || undefined,
    className: styles.tab,
  }
  const content = (
    <>
      {icon && <Icon path={icon} />}
      <span className={styles.label}>{children}</span>
    </>
  )
  if (href !== undefined && !disabled) {
    return (
      <a {...shared} href={href}>
        {content}
      </a>
    )
  }
  return (
    <button {...shared} type="button" disabled={disabled}>
      {content}
    </button>
  )
}

/** Opens a tab, if whoever has to be asked lets it. Of several clicks meanwhile the last one counts. */
function useSwitch() {
  const { tabIndex, setTabIndex, onChange, canSwitchTo } = useTabsContext()
  const lastWish = useRef(0)
  useEffect(() => () => void lastWish.current++, [])

  return (index: number) => {
    const wish = ++lastWish.current
    const open = () => {
      setTabIndex(index)
      onChange?.(index)
    }
    const answer = index === tabIndex || !canSwitchTo || canSwitchTo(index)
    if (answer === true) return open()
    if (answer === false) return
    answer.then(
      (answer) => {
        if (answer !== false && wish === lastWish.current) open()
      },
      () => {},
    )
  }
}

/** Arrows only move the focus: opening a tab may load a page, or ask about unsaved changes. */
function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const strip = event.currentTarget
  const buttons = [...strip.querySelectorAll<HTMLElement>('[role=tab]:not([hidden], :disabled), [aria-haspopup]')]
  const place = buttons.findIndex((button) => button === event.target)
  const [back, forward] = document.dir === 'rtl' ? ['ArrowRight', 'ArrowLeft'] : ['ArrowLeft', 'ArrowRight']
  const places: Record<string, number> = { [back]: place - 1, [forward]: place + 1, Home: 0, End: -1 }
  const next = places[event.key]
  // The keys of the open menu arrive here too.
  if (place === -1 || next === undefined) return
  event.preventDefault()
  buttons.at(next % buttons.length)?.focus()
}
