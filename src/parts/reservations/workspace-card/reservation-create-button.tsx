import { Building2, CalendarPlus, ChevronDown, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Menu } from '~/kit/overlays/menu'
import { row } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'

type Bookable = 'workspace' | 'buildingPass'

/** Books what the organisation lets people book: a place, a pass for a building, or either. */
export const ReservationCreateButton = observer(function ReservationCreateButton({
  onClick,
}: {
  onClick: (value: Bookable) => void
}) {
  const { isBuildingReservationEnabled: buildingEnabled, isWorkspaceReservationEnabled: workspaceEnabled } =
    browseReservationUIService.getReservationConfiguration()?.resourceReservationConfiguration ?? {}
  const create = (
    <Button icon={Plus} onClick={() => onClick(workspaceEnabled ? 'workspace' : 'buildingPass')}>
      {t('COMMON.ACTIONS.CREATE', 'Create')}
    </Button>
  )
  if (!buildingEnabled || !workspaceEnabled) return create
  return (
    <span className={row}>
      {create}
      <Menu
        title={t('COMMON.ACTIONS.CREATE', 'Create')}
        align="end"
        items={[
          {
            value: 'workspace',
            icon: CalendarPlus,
            label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.CREATE_RESERVATION', 'Book a room or desk'),
          },
          {
            value: 'buildingPass',
            icon: Building2,
            label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.RESERVE_BUILDING', 'Book a building pass'),
          },
        ]}
        onAction={(value) => onClick(value === 'workspace' ? value : 'buildingPass')}
      >
        <IconButton
          icon={ChevronDown}
          iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_WHAT', 'Choose what to book')}
        />
      </Menu>
    </span>
  )
})
