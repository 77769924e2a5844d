import {
  Children,
  type HTMLAttributes,
  type MouseEvent,
  type ReactElement,
  type ReactNode,
  createContext,
  isValidElement,
  use,
} from 'react'
import { Pressable, type PressableProps } from '~/kit/buttons/pressable'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import * as styles from './side-navigation.css'
import { Tab, TabList, Tabs } from './tabs'

interface SideNaviContext {
  size: 'small' | 'large'
  breakpoint: keyof typeof mediaQueries
}

interface SideNaviProps extends HTMLAttributes<HTMLElement>, Partial<SideNaviContext> {
  /** For the `TabList` on narrow screens. */
  tabListProps?: Omit<Parameters<typeof TabList>[0], 'children'>
  /** A text at the beginning that only screen readers read. */
  a11yTagProps?: Parameters<typeof VisuallyHidden>[0]
  /** Below the breakpoint the entries are tabs; `false` keeps the list. */
  shouldTransformInToTabs?: boolean
  children: ReactNode
}

/**
 * The parts of a page or dialog, one below the other, or as tabs where there is no room beside the page.
 *
 *     <SideNavi aria-label="Settings">
 *       <SideNaviTab isActive={part === 'visitors'} onClick={() => setPart('visitors')}>Visitors</SideNaviTab>
 *     </SideNavi>
 */
export function SideNavi({
  size = 'small',
  breakpoint = 'desktop',
  tabListProps,
  a11yTagProps,
  shouldTransformInToTabs = true,
  children,
  ...attributes
}: SideNaviProps) {
  const hasRoom = useMediaQuery(mediaQueries[breakpoint])
  return (
    <SideNaviContext value={{ size, breakpoint }}>
      <nav {...attributes}>
        {a11yTagProps && <VisuallyHidden {...a11yTagProps} />}
        {hasRoom || !shouldTransformInToTabs ? (
          <ul className={styles.list[size]}>{children}</ul>
        ) : (
          <EntriesAsTabs tabListProps={tabListProps}>{children}</EntriesAsTabs>
        )}
      </nav>
    </SideNaviContext>
  )
}

/** The page says which entry is active, so a click that it refuses leaves the pill where it is. */
function EntriesAsTabs({ tabListProps, children }: Pick<SideNaviProps, 'tabListProps' | 'children'>) {
  const entries = Children.toArray(children).filter(isEntry)
  const active = entries.findIndex((entry) => entry.props.isActive)
  return (
    <Tabs index={Math.max(active, 0)}>
      <TabList {...tabListProps}>
        {entries.map(({ key, props: { href, disabled, onClick, children } }) => (
          <Tab key={key} href={href} disabled={disabled} onClick={onClick}>
            {children}
          </Tab>
        ))}
      </TabList>
    </Tabs>
  )
}

/** Lines and headings between the entries have no place among tabs. */
const isEntry = (child: ReactNode): child is ReactElement<SideNaviTabProps> =>
  isValidElement(child) && child.type === SideNaviTab

interface SideNaviTabProps extends Pick<PressableProps, 'href' | 'disabled'> {
  isActive?: boolean
  icon?: IconShape
  onClick?(event: MouseEvent<HTMLElement>): void
  children: ReactNode
}

export function SideNaviTab({ isActive = false, icon, children, ...properties }: SideNaviTabProps) {
  const { size } = useSideNavi()
  return (
    <li className={styles.entry}>
      <Pressable
        {...properties}
        aria-current={isActive ? 'page' : undefined}
        className={`${styles.link[size]} ${isActive ? styles.active : ''}`}
      >
        {icon && <Icon path={icon} />}
        {children}
      </Pressable>
    </li>
  )
}

export function useSideNavi(): SideNaviContext {
  const context = use(SideNaviContext)
  if (!context) throw new Error('The SideNaviTab cannot be rendered outside the SideNavi component')
  return context
}

const SideNaviContext = createContext<SideNaviContext | undefined>(undefined)
