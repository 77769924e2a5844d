import type { ComponentProps, ComponentType } from 'react'
import type { CodeLoader } from '~/platform/code-loader'
import type { ConsoleSidebar } from './console-sidebar'

type Sidebar = ComponentType<ComponentProps<typeof ConsoleSidebar>>

/** Most employees never see the console's menu. For whoever may open the console it is there before the first page. */
export const loadSidebar: CodeLoader<{ default: Sidebar }> = async () => ({
  default: (await import('./console-sidebar')).ConsoleSidebar,
})
