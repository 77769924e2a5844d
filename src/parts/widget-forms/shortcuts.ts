import type { FieldOption } from '~/kit/fields/field-option'
import type { HomepageWidget } from '~/data/theme/homepage'
import { t } from '~/platform/texts/texts'

export const usualShortcutIcon = 'icon-link'

/** Signs for shortcuts, by the class names under which they are stored. */
export const listShortcutIcons = (): FieldOption[] =>
  [
    { value: usualShortcutIcon, label: t('EMPLOYEEAPP.SIGNS.LINK', 'Link') },
    { value: 'icon-calendar', label: t('EMPLOYEEAPP.SIGNS.CALENDAR', 'Calendar') },
    { value: 'icon-widget-map', label: t('EMPLOYEEAPP.SIGNS.MAP', 'Map') },
    { value: 'icon-email', label: t('EMPLOYEEAPP.SIGNS.MAIL', 'Letter') },
    { value: 'icon-user-property-phone-number', label: t('EMPLOYEEAPP.SIGNS.PHONE', 'Phone') },
    { value: 'icon-users', label: t('EMPLOYEEAPP.SIGNS.PEOPLE', 'People') },
    { value: 'icon-content-page', label: t('EMPLOYEEAPP.SIGNS.PAGE', 'Page') },
    { value: 'icon-image', label: t('EMPLOYEEAPP.SIGNS.PICTURE', 'Picture') },
    { value: 'icon-poi-kitchen', label: t('EMPLOYEEAPP.SIGNS.FOOD', 'Food') },
    { value: 'icon-poi-maintenance-room', label: t('EMPLOYEEAPP.SIGNS.TOOLS', 'Tools') },
    { value: 'icon-lock', label: t('EMPLOYEEAPP.SIGNS.LOCK', 'Lock') },
    { value: 'icon-question', label: t('EMPLOYEEAPP.SIGNS.HELP', 'Question mark') },
  ].map((option) => ({ ...option, icon: option.value }))

/** Without those that somebody has begun, and then left as they were. */
export function withoutEmptyShortcuts(widget: HomepageWidget): HomepageWidget {
  if (widget.type !== 'Shortcuts') return widget
  const { config } = widget
  const shortcuts = config.data.shortcuts.filter(
    ({ title, link, variations = [] }) => title || link || variations.length > 0,
  )
  return { ...widget, config: { ...config, data: { ...config.data, shortcuts } } }
}
