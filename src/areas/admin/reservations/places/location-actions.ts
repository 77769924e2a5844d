import { Download, Eraser } from 'lucide-react'
import { resourceAdministrationClient } from '~/data/reservations/places/resource-administration-client'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import type { NetworkNode } from '~/parts/locations/arrange-networks'
import { chooseNode } from '~/parts/locations/chosen-network'
import { editAction } from '~/parts/records/usual-actions'
import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { openPlaceEditor } from './place-actions'
import { exportShown, readShownPlaces } from './shown-places'

const { Building, Floor, Zone } = RAZEnums.NetworkType
const withPlaces: readonly (string | undefined)[] = [Building, Floor, Zone]

/** What can be done with the bookings of a location, a floor or a zone. */
export const getLocationMenu = ({ type }: NetworkNode): MenuEntry[] => [
  editAction(),
  { value: 'export', label: t('COMMON.ACTIONS.EXPORT', 'Export'), icon: Download },
  ...(type === Building && isInMaintenance()
    ? [{ value: 'cleanupEvents', label: t('RESERVATIONS.ACTIONS.CLEAN_UP', 'Cleanup Events'), icon: Eraser }]
    : []),
]

const isInMaintenance = () =>
  featureService.isFeatureOn(PlatformEnums.Features.ReservationMaintenanceMode) &&
  reservationSettings.getReservationConfiguration()?.isMaintenanceModeEnabled === true

/** Does with a location, a floor or a zone what somebody has chosen in its menu. */
export async function actOnLocation(action: string, node: NetworkNode): Promise<void> {
  if (action === 'edit') return editLocation(node)
  if (action === 'export') return exportShown(node.name, readShownPlaces(chooseNode(node)))
  if (action === 'cleanupEvents') return cleanUp(node)
}

/** Tree and list follow what is saved there. */
async function editLocation({ id, name, parentId, type }: NetworkNode): Promise<void> {
  if (withPlaces.includes(type)) return void (await openPlaceEditor({ id, name }))
  await modalService.ask({
    component: 'reservationEditNetworkResource',
    size: 'reservation-edit-resource',
    resolve: { model: { id, name, parentId, type } },
  })
}

async function cleanUp({ id, name }: NetworkNode): Promise<void> {
  try {
    await resourceAdministrationClient.cleanupResourceEvents(id)
    notificationHelper.showSuccess(
      t('RESERVATIONS.ACTIONS.CLEAN_UP_BEGUN', 'Event cleanup job for {{name}} created.', { name: escapeHtml(name) }),
    )
  } catch {
    notificationHelper.showError(t('RESERVATIONS.ACTIONS.CLEAN_UP_FAILED', 'Error creating event cleanup job.'))
  }
}
