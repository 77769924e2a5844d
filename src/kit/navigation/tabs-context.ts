import { createContext, use } from 'react'

interface TabsContext {
  /** Counted over all tabs, those in the menu too. */
  tabIndex: number
  setTabIndex(index: number): void
  onChange?(index: number): void
  canSwitchTo?: SwitchGuard
  /** From which tabs and panels make their ids. */
  id?: string
}

/**
 * Asked before another tab opens: only `true`, or a promise that resolves, lets it. A promise that rejects, or that
 * answers `false`, keeps the tab.
 */
export type SwitchGuard = (index: number) => boolean | Promise<boolean | void>

/** For what isn't a `Tabs` but holds tabs of its own. */
export const TabsContextProvider = createContext<TabsContext | undefined>(undefined)

/** The tabs around a component: which one is chosen, and how to choose another. */
export function useTabsContext(): TabsContext {
  const context = use(TabsContextProvider)
  if (!context) throw new Error('useTabsContext must be used within a TabsContextProvider')
  return context
}

export const tabId = (tabsId: string, index: number): string => `${tabsId}-${index}`

export const IsTabShownContext = createContext(true)

/** Whether the tab around it is open, for what it draws elsewhere on the page. */
export const useIsTabShown = (): boolean => use(IsTabShownContext)
