import { GraduationCap, MapPin, Monitor, Plus } from 'lucide-react'
import { mapService } from '~/data/maps/map-service'
import { Button } from '~/kit/buttons/button'
import { PageAction } from '~/kit/layout/admin-page'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { PageMenu } from '~/parts/editing/page-menu'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

const { Building, Campus, Geo } = RAZEnums.NetworkType

interface Props {
  /** Where it comes to lie: the location on show, or the current one for what stands above the tree. */
  parent: { id: string; type?: string }
  isAddingFloor: boolean
  onAddFloor(buildingId: string): void
}

/** Makes a floor in a building, and a building elsewhere. A menu has what happens less often. */
export function NewPlace({ parent, isAddingFloor, onAddFloor }: Props) {
  if (parent.type === Building) {
    return (
      <PageAction icon={Plus} loading={isAddingFloor} onClick={() => onAddFloor(parent.id)}>
        {addFloor()}
      </PageAction>
    )
  }
  const createNetworkClick = (type: string) => void mapService.createNetworkModal({ type, parentId: parent.id })
  return (
    <>
      <PageMenu items={getChoices(parent.type)} onAction={createNetworkClick} />
      <PageAction icon={Plus} onClick={() => createNetworkClick(Building)}>
        {t('MAPS.ACTIONS.NEW_BUILDING', 'New building')}
      </PageAction>
    </>
  )
}

/** For an empty building. */
export const AddFloorButton = ({ parent, isAddingFloor, onAddFloor }: Props) => (
  <Button category="secondary" icon={Plus} loading={isAddingFloor} onClick={() => onAddFloor(parent.id)}>
    {addFloor()}
  </Button>
)

const addFloor = () => t('MAPS.ACTIONS.ADD_FLOOR', 'Add floor')

function getChoices(parentType: string | undefined): MenuEntry[] {
  const displays = routerService.getHref('devices')
  return [
    ...(parentType === Campus
      ? []
      : [
          { value: Geo, label: t('MAPS.ACTIONS.CREATE_GEO', 'Create Geo Location'), icon: MapPin },
          { value: Campus, label: t('MAPS.ACTIONS.CREATE_CAMPUS', 'Create Campus Location'), icon: GraduationCap },
        ]),
    ...(displays
      ? [
          {
            value: 'gotonetworks',
            label: t('MAPS.ACTIONS.TO_DISPLAYS', 'Go to displays'),
            icon: Monitor,
            href: displays,
          },
        ]
      : []),
  ]
}
