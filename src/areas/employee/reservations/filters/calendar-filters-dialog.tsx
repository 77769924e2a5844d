import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { Button } from '~/kit/buttons/button'
import { ComboBox } from '~/kit/fields/combo-box'
import { FieldFrame } from '~/kit/fields/field-frame'
import { OpenerBox } from '~/kit/fields/opener-box'
import { Select } from '~/kit/fields/select'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { grow, widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { CheckpointFilters } from './checkpoint-filters'
import { chooseColumns } from './choose-columns'
import { isAboutPeople, nameColumns } from './column-counts'
import { DashboardActions } from './dashboard-menu'
import { dashboardsOf } from './dashboards'
import * as styles from './filters.css'
import { getEventStatusItems } from './status-items'

/** All that a calendar can be narrowed by. People change a copy, which counts once they apply it. */
export default observer(function CalendarFiltersDialog({
  resolve,
  close,
  dismiss,
}: DialogProps<'calendarFiltersModal'>) {
  const { filters } = resolve.model
  const dashboards = dashboardsOf(filters)
  const { isLoading } = dashboards.state
  useEffect(() => dashboards.follow(), [dashboards])
  const isTeam = isAboutPeople(filters)
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_BOOKINGS', 'Which reservations?')}</ModalHeader>
      <ModalBody className={widerStack}>
        <DashboardField filters={filters} />
        <ColumnsField filters={filters} />
        {!isTeam && (
          <Select
            label={t('COMMON.LABELS.STATUS', 'Status')}
            options={getEventStatusItems(filters.status)}
            value={filters.status}
            onChange={(status) => change(filters, { status })}
          />
        )}
        {!isTeam && <CheckpointFilters filters={filters} />}
      </ModalBody>
      <ModalFooter>
        <Button category="blindSubtle" disabled={isLoading} onClick={() => void dashboards.onClearClick()}>
          {isTeam ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHOLE_TEAM', 'Whole team') : t('COMMON.ACTIONS.CLEAR', 'Clear')}
        </Button>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button loading={isLoading} onClick={() => close(filters)}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
})

const DashboardField = observer(function DashboardField({ filters }: { filters: CalendarFilters }) {
  const { onDashboardChange, findDashboards } = dashboardsOf(filters)
  return (
    <div className={styles.withActions}>
      <div className={grow}>
        <ComboBox
          label={t('EMPLOYEEAPP.CONCIERGE.LABELS.DASHBOARD', 'Dashboard')}
          placeholder={t('EMPLOYEEAPP.CONCIERGE.LABELS.NO_DASHBOARD', 'None')}
          emptyText={t('EMPLOYEEAPP.CONCIERGE.LABELS.NO_DASHBOARDS', 'Nothing saved yet')}
          allowEmptyValue
          value={filters.dashboard}
          retrieveItemsAsync={findDashboards}
          onChange={(chosen) => void onDashboardChange(chosen && 'queries' in chosen ? chosen : null)}
        />
      </div>
      <DashboardActions filters={filters} />
    </div>
  )
})

const ColumnsField = observer(function ColumnsField({ filters }: { filters: CalendarFilters }) {
  const isTeam = isAboutPeople(filters)
  const text = nameColumns(filters)
  const isChosen = filters.resources.length > 0
  return (
    <FieldFrame
      isGroup
      label={isTeam ? t('COMMON.LABELS.PEOPLE', 'People') : t('EMPLOYEEAPP.CONCIERGE.LABELS.PLACES_FIELD', 'Places')}
    >
      {(names) => (
        <OpenerBox
          names={names}
          text={isChosen ? text : undefined}
          placeholder={text}
          onOpen={() => void chooseColumns(filters)}
        />
      )}
    </FieldFrame>
  )
})
