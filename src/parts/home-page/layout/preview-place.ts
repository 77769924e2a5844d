import { type ComponentType, createContext } from 'react'
import type { HomepageWidget } from '~/data/theme/homepage'
import type { WidgetSize } from '../widget-contract'

/** Set in the editor's preview: what stands there for a widget without its content. Nothing of it is remembered. */
export const PreviewPlace = createContext<ComponentType<{ widget: HomepageWidget; size: WidgetSize }> | undefined>(
  undefined,
)
