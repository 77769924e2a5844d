import type { HomepageWidget } from '~/data/theme/homepage'
import { initWidgetConfig } from '~/data/theme/widget-defaults'
import { getWidgetNameByType } from '~/data/theme/widget-labels'
import { deepCopy } from '~/platform/records'
import type { CommunityWidget } from './community'

/** A copy as home pages have it, which draw and edit them alike. All that its settings leave open is filled in. */
export function toHomepageWidget(widget: CommunityWidget): HomepageWidget & { id: string } {
  const { id, type, name, columnIndex = 2, isDisabled = false, config = {}, variations } = deepCopy(widget)
  const shown = { id, type, name, columnIndex: columnIndex - 1, show: !isDisabled, config, variations }
  // A kind that nobody here knows has no component that could stumble over it.
  const made = shown as HomepageWidget & { id: string }
  initWidgetConfig(made)
  made.name ||= getWidgetNameByType(type)
  if (made.type === 'Shortcuts') made.config.data.layout ??= 'List'
  return made
}
