import { RAZEnums } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

/** An ordered record by action, as menus take it. A text draws a line. */
export type ContextMenu = Partial<Record<MenuAction, { name: string; icon: string } | string>>

/** What the map screens offer for a location or a floor. Nothing for a zone: people edit those on their plan. */
export function getNetworkContextMenu(
  node: { id: string; type?: string; parentId?: string },
  { hideExportMenu = false } = {},
): ContextMenu {
  const entries = describeActions()
  const actions = actionsFor(node).filter((action) => !hideExportMenu || !action.startsWith('export'))
  return Object.fromEntries(actions.map((action) => [action, entries[action]]))
}

type MenuAction = keyof ReturnType<typeof describeActions>

function actionsFor({ id, type, parentId }: Parameters<typeof getNetworkContextMenu>[0]): MenuAction[] {
  const { Floor, Zone, Campus, Building } = RAZEnums.NetworkType
  if (type === Zone) return []
  if (type === Floor) return ['editFloor', 'deleteFloor', 'exportFloor']

  const own: MenuAction[] = mayGo({ id, parentId }) ? ['edit', 'delete', 'export'] : ['edit', 'export']
  if (type === Building) return own
  return type === Campus ? [...own, 'sep1', 'addBuilding'] : [...own, 'sep1', 'addGeo', 'addCampus', 'addBuilding']
}

/** Whether a location can be moved or deleted. Nobody pulls the floor away from under their own feet. */
export const mayGo = ({ id, parentId }: { id: string; parentId?: string }): boolean =>
  !isEmpty(parentId) && id !== sessionService.getUserSession().currentNetworkId

function describeActions() {
  const edit = { name: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon-edit' }
  const remove = { name: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: 'icon-trash' }
  const save = { name: t('COMMON.ACTIONS.EXPORT', 'Export'), icon: 'icon-download' }
  return {
    edit,
    delete: remove,
    export: save,
    sep1: '---------',
    addGeo: { name: t('MAPS.ACTIONS.ADD_GEO', 'Add Geo Location'), icon: 'icon-geo' },
    addCampus: { name: t('MAPS.ACTIONS.ADD_CAMPUS', 'Add Campus Location'), icon: 'icon-campus' },
    addBuilding: { name: t('MAPS.ACTIONS.ADD_BUILDING', 'Add Building Location'), icon: 'icon-building' },
    editFloor: edit,
    deleteFloor: remove,
    exportFloor: save,
  }
}
