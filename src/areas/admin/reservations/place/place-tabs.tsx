import type { PlaceTab } from '~/data/reservations/reservations-ui-service'
import type { DialogTab } from '~/parts/editing/editor-dialog'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'
import { ResourceReservations } from '../bookings/resource-reservations'
import { ResourceReservationRules } from '../rules/resource-reservation-rules'
import { ReservationResourceGeneral } from './general/general-tab'
import { AccessPermissions } from './people/access-tab'
import { ResourceReservationManagementControls } from './people/management-tab'
import type { PlaceEditor } from './place-editor'
import { determineType } from './place-kind'

/** What can be settled for the place now. A new one has only the first tab. */
export function listPlaceTabs(editor: PlaceEditor, onDelete?: () => void): (DialogTab & { value: PlaceTab })[] {
  const { place, change } = editor
  const general = {
    value: 'general' as const,
    label: t('RESERVATIONS.PLACE.GENERAL', 'General'),
    panel: <ReservationResourceGeneral editor={editor} onDelete={onDelete} />,
  }
  if (editor.isNew) return [general]

  const rules = {
    value: 'rules' as const,
    label: t('RESERVATIONS.PLACE.RULES', 'Rules'),
    panel: <ResourceReservationRules model={place} onChange={(reservationRules) => change({ reservationRules })} />,
  }
  const permissions = {
    value: 'permissions' as const,
    label: t('RESERVATIONS.PLACE.ACCESS', 'Access Permissions'),
    panel: <AccessPermissions editor={editor} />,
  }
  const management = {
    value: 'managementPermissions' as const,
    label: t('RESERVATIONS.PLACE.MANAGEMENT', 'Management Controls'),
    panel: <ResourceReservationManagementControls place={place} onChange={change} />,
  }
  const reservations = {
    value: 'reservations' as const,
    label: t('RESERVATIONS.TABS.RESERVATIONS', 'Reservations'),
    panel: <ResourceReservations place={place} />,
  }
  const isAboveBuildings = determineType(place.type) === 'location'
  if (isAboveBuildings) return [general, rules, permissions]
  return [general, rules, permissions, ...(hasManagers() ? [management] : []), reservations]
}

/** Otherwise a place is looked after by the administrators of its location, and nobody else. */
const hasManagers = () => featureService.isFeatureOn(PlatformEnums.Features.ReservationSubLocationAdministration)
