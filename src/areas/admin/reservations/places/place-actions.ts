import type { Resource } from '~/data/reservations/places/resource'
import { reservationsUIService, type PlaceTab } from '~/data/reservations/reservations-ui-service'
import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { deletePlace } from '../place/delete-place'

/** Does with places what somebody has chosen. Answers whether they are done with them. */
export async function actOnResources(action: string, places: readonly Resource[]): Promise<boolean> {
  const [first] = places
  if (!first) return false
  if (action === 'delete') return deleteListed(first)
  if (action === 'qrcode') {
    const size = 'reservation-resources-batch-print-qrcode'
    const resolve = { model: { items: places } }
    await modalService.ask({ component: 'reservationResourcesBatchPrintQrcode', size, resolve })
    return false
  }
  if (places.length === 1) return openPlaceEditor(first)
  // It answers nothing, so that only a dismissal rejects.
  return modalService
    .openCustom({ component: 'reservationBatchEditResources', resolve: { model: { items: places } } })
    .then(
      () => true,
      () => false,
    )
}

/** Its editor. Whatever is saved there shows in the list by itself. */
export const openPlaceEditor = ({ id, name }: Pick<Resource, 'id' | 'name'>, tab?: PlaceTab): Promise<boolean> =>
  reservationsUIService.openEditResourceModal({ id, name }, tab).then(
    () => true,
    () => false,
  )

async function deleteListed({ id, name }: Resource): Promise<boolean> {
  const question = t(
    'RESERVATIONS.RESOURCES.DELETE',
    'You are about to delete the resource <b>{{name}}</b>. Its coming reservations are canceled, too. Do you wish to proceed?',
    { name: escapeHtml(name) },
  )
  const isGone = await deletePlace(id, question)
  if (isGone) notificationHelper.showSuccess()
  return isGone
}
