import { Building2, ListFilter, Users } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { CountBadge } from '~/kit/media/badges'
import { Menu } from '~/kit/overlays/menu'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { groupMenus } from './checkpoint-choices'
import { chooseColumns } from './choose-columns'
import { isAboutPeople, nameColumns } from './column-counts'
import { DashboardMenu } from './dashboard-menu'
import { dashboardsOf } from './dashboards'
import * as styles from './filters.css'
import { getEventStatusItems } from './status-items'

const { Conflict } = ReservationEnums.EventStatus

interface Props {
  filters: CalendarFilters
}

/**
 * What a concierge or a manager sees in their calendar: chips on a desk, one button on a phone. It also brings back what
 * they saw last, so it has to be on the page from the start. The calendar itself belongs into an `OnceChosen`.
 */
export const CalendarFilterBar = observer(function CalendarFilterBar({ filters }: Props) {
  const dashboards = dashboardsOf(filters)
  useEffect(() => {
    const stops = [dashboards.follow(), dashboards.begin()]
    return () => stops.forEach((stop) => stop())
  }, [dashboards])
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  if (!isDesk) return <FiltersButton filters={filters} />
  return isAboutPeople(filters) ? <EaMyTeamFilters filters={filters} /> : <EaConciergeFilters filters={filters} />
})

const EaConciergeFilters = observer(function EaConciergeFilters({ filters }: Props) {
  const { status, checkpoints, resources } = filters
  const statusItems = getEventStatusItems(status)
  const isNarrowed = status !== 'all'
  const checkpointCount = groupMenus(checkpoints).length
  return (
    <div className={styles.bar}>
      <DashboardMenu filters={filters} />
      <BarButton icon={Building2} hasMenu aria-haspopup="dialog" onClick={() => void chooseColumns(filters)}>
        {nameColumns(filters)}
      </BarButton>
      <Menu
        title={t('COMMON.LABELS.STATUS', 'Status')}
        items={statusItems.map((item) => ({ ...item, isSelected: item.value === status }))}
        onAction={(chosen) => change(filters, { status: chosen })}
      >
        <BarButton hasMenu isOn={isNarrowed && status !== Conflict}>
          {isNarrowed && status !== Conflict
            ? statusItems.find(({ value }) => value === status)?.label
            : t('COMMON.LABELS.STATUS', 'Status')}
        </BarButton>
      </Menu>
      <BarButton
        isOn={status === Conflict}
        aria-pressed={status === Conflict}
        onClick={() => change(filters, { status: status === Conflict ? 'all' : Conflict })}
      >
        {t('EMPLOYEEAPP.CONCIERGE.LABELS.CLASHES', 'Clashes')}
      </BarButton>
      <BarButton
        icon={ListFilter}
        isOn={checkpointCount > 0}
        aria-haspopup="dialog"
        onClick={() => void eaReservationCalendarHelper.openFilterModal(filters)}
      >
        {t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
        {checkpointCount > 0 && <CountBadge status="neutral">{checkpointCount}</CountBadge>}
      </BarButton>
      {(resources.length > 0 || isNarrowed) && (
        <TextButton onClick={() => void dashboardsOf(filters).onClearClick()}>
          {t('COMMON.ACTIONS.CLEAR', 'Clear')}
        </TextButton>
      )}
    </div>
  )
})

const EaMyTeamFilters = observer(function EaMyTeamFilters({ filters }: Props) {
  return (
    <div className={styles.bar}>
      <DashboardMenu filters={filters} />
      <Menu
        title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_PEOPLE', 'Which people?')}
        items={[
          {
            value: 'all',
            label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHOLE_TEAM', 'Whole team'),
            isSelected: filters.peopleType === 'all',
          },
          {
            value: 'specific',
            label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_PEOPLE', 'Choose people'),
            isSelected: filters.peopleType === 'specific',
          },
        ]}
        onAction={(type) =>
          void (type === 'all' ? dashboardsOf(filters).onDashboardChange(null) : chooseColumns(filters))
        }
      >
        <BarButton icon={Users} hasMenu isOn={filters.peopleType === 'specific'}>
          {nameColumns(filters)}
        </BarButton>
      </Menu>
    </div>
  )
})

/** On a phone everything is in the dialog. */
const FiltersButton = observer(function FiltersButton({ filters }: Props) {
  const { dashboard, status, checkpoints, peopleType } = filters
  const isChosen = dashboard !== null || (isAboutPeople(filters) && peopleType === 'specific')
  return (
    <IconButton
      size="small"
      category="raised"
      icon={ListFilter}
      iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
      counter={Number(isChosen) + Number(status !== 'all') + groupMenus(checkpoints).length}
      aria-haspopup="dialog"
      onClick={() => void eaReservationCalendarHelper.openFilterModal(filters)}
    />
  )
})
