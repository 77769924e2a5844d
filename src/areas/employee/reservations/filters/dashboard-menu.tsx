import { Ellipsis, LayoutDashboard } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { Menu } from '~/kit/overlays/menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { type Dashboards, dashboardsOf } from './dashboards'

interface Props {
  filters: CalendarFilters
}

/** The open dashboard, with the latest others and what can be done with it. */
export const DashboardMenu = observer(function DashboardMenu({ filters }: Props) {
  const dashboards = dashboardsOf(filters)
  const { recent, totalDashboards, isLoading } = dashboards.state
  const { dashboard, resources } = filters
  // There is nothing to open or to save yet.
  if (totalDashboards === 0 && !dashboard && resources.length === 0) return null

  const act = (value: string) => {
    const chosen = recent.find(({ id }) => id === value)
    if (chosen) void dashboards.onDashboardChange(chosen)
    else if (value === 'others') void eaReservationCalendarHelper.openFilterModal(filters)
    else actOn(dashboards, value)
  }
  const title = t('EMPLOYEEAPP.CONCIERGE.LABELS.DASHBOARD', 'Dashboard')
  const others: MenuEntry[] =
    totalDashboards > recent.length
      ? [{ value: 'others', label: t('EMPLOYEEAPP.CONCIERGE.ACTIONS.FIND_DASHBOARD', 'Find another …') }]
      : []
  return (
    <Menu
      title={title}
      items={[
        {
          header: t('COMMON.LABELS.RECENT', 'Recent'),
          showHeader: true,
          items: [
            ...recent.map(({ id, name }) => ({
              value: id,
              label: escapeHtml(name),
              isSelected: id === dashboard?.id,
            })),
            ...others,
          ],
        },
        { insertDivider: true, items: listActions(filters) },
      ]}
      onAction={act}
    >
      <BarButton icon={LayoutDashboard} hasMenu isOn={dashboard !== null} loading={isLoading}>
        <span dir="auto">{dashboard ? nameWithMark(dashboard.name, dashboards.isDirty) : title}</span>
      </BarButton>
    </Menu>
  )
})

/** What can be done with the dashboard that is chosen in the field beside it. */
export const DashboardActions = observer(function DashboardActions({ filters }: Props) {
  const label = t('EMPLOYEEAPP.CONCIERGE.LABELS.DASHBOARD_ACTIONS', 'Save, rename or delete')
  const items = listActions(filters)
  if (items.length === 0) return null
  return (
    <Menu title={label} align="end" items={items} onAction={(value) => actOn(dashboardsOf(filters), value)}>
      <IconButton icon={Ellipsis} iconA11yMessage={label} />
    </Menu>
  )
})

function listActions(filters: CalendarFilters): MenuEntry[] {
  const { dashboard, resources } = filters
  const hasChoice = resources.length > 0
  return [
    ...(dashboard && hasChoice && dashboardsOf(filters).isDirty
      ? [{ value: 'save', label: t('COMMON.ACTIONS.SAVE', 'Save') }]
      : []),
    ...(hasChoice ? [{ value: 'create', label: t('EMPLOYEEAPP.CONCIERGE.ACTIONS.SAVE_AS_NEW', 'Save as new') }] : []),
    ...(dashboard
      ? [
          { value: 'rename', label: t('COMMON.ACTIONS.RENAME', 'Rename') },
          { value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), isNegative: true },
        ]
      : []),
  ]
}

function actOn(dashboards: Dashboards, action: string): void {
  if (action === 'save') void dashboards.saveDashboard()
  if (action === 'create') void dashboards.createDashboardFilter()
  if (action === 'rename') void dashboards.renameDashboard()
  if (action === 'delete') void dashboards.deleteDashboard()
}

/** A star says that something has changed since it was saved. */
const nameWithMark = (name: string, isDirty: boolean) => (isDirty ? `${name} *` : name)
