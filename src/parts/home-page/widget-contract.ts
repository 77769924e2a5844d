import type { Homepage, HomepageWidget, WidgetType } from '~/data/theme/homepage'
import { change } from '~/platform/records'

/** "large" in a primary column, "small" beside it, "mobile" on a phone. */
export type WidgetSize = 'large' | 'small' | 'mobile'

/**
 * What the home page hands to every widget. A widget starts in its loading state, at the height that it will have, and
 * reads record and size again whenever they are replaced.
 */
export interface HomeWidgetProps<Type extends WidgetType = WidgetType> {
  widget: HomepageWidget<Type>
  size: WidgetSize
  /** Its first load is over. It may say so more than once. */
  onLoad(): void
  /** It has nothing to show; see `hideWidget`. */
  onHide(): void
  homepage: Homepage
}

const emptied = new WeakSet<HomepageWidget>()
/** Whether it went by itself, and not because the organisation has hidden it. */
export const hasHiddenItself = (widget: HomepageWidget): boolean => widget.show === false && emptied.has(widget)

/** For a widget with nothing to show. It stays hidden until the page is built anew, or its `show` is true again. */
export function hideWidget({ widget, onHide }: Pick<HomeWidgetProps, 'widget' | 'onHide'>): void {
  if (widget.show === false) return
  emptied.add(widget)
  change(widget, { show: false })
  onHide()
}
