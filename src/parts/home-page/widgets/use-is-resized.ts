import { useState } from 'react'
import type { HomepageWidget } from '~/data/theme/homepage'
import type { WidgetSize } from '../widget-contract'

/** Whether a widget has got another size since its settings came. */
export function useIsResized(widget: HomepageWidget, size: WidgetSize): boolean {
  const [first, setFirst] = useState({ widget, size })
  if (first.widget === widget) return first.size !== size
  setFirst({ widget, size })
  return false
}
