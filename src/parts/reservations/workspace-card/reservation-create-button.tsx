import { Building2, CalendarPlus, ChevronDown, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Menu } from '~/kit/overlays/menu'
import { row } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'

type Bookable = 'workspace' | 'buildingPass'

interface Props {
  onClick: (value: Bookable) => void
  /** A plus alone, for a bar that has no room for words. */
  isCompact?: boolean
}

/** Books what the organisation lets people book: a place, a pass for a building, or either. */
export const ReservationCreateButton = observer(function ReservationCreateButton({
  onClick,
  isCompact = false,
}: Props) {
  const { isBuildingReservationEnabled: buildingEnabled, isWorkspaceReservationEnabled: workspaceEnabled } =
    browseReservationUIService.getReservationConfiguration()?.resourceReservationConfiguration ?? {}
  const label = t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK', 'Book')
  const hasChoice = buildingEnabled && workspaceEnabled
  const createFirst = () => onClick(workspaceEnabled ? 'workspace' : 'buildingPass')
  const menu = {
    title: label,
    align: 'end' as const,
    items: [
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
    ],
    onAction: (value: string) => onClick(value === 'workspace' ? value : 'buildingPass'),
  }
  if (isCompact) {
    const plus = { category: 'primary', icon: Plus, iconA11yMessage: label } as const
    if (!hasChoice) return <IconButton {...plus} onClick={createFirst} />
    return (
      <Menu {...menu}>
        <IconButton {...plus} />
      </Menu>
    )
  }
  const create = (
    <Button icon={Plus} onClick={createFirst}>
      {label}
    </Button>
  )
  if (!hasChoice) return create
  return (
    <span className={row}>
      {create}
      <Menu {...menu}>
        <IconButton
          icon={ChevronDown}
          iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_WHAT', 'Choose what to book')}
        />
      </Menu>
    </span>
  )
})
