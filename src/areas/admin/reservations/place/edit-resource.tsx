import { reservationResourceHelper } from '~/data/reservations/reservation-resource-helper'
import { resourceAdministrationClient } from '~/data/reservations/resource-administration-client'
import { resourceClient } from '~/data/reservations/resource-client'
import type { Resource } from '~/data/reservations/resource'
import { ReadFirst } from '~/parts/editing/read-first'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { PlaceDialog } from './place-dialog'

/** A building, what lies in it, or something else that can be booked. */
export default function ReservationEditResource({
  resolve: { model },
  close,
  ...dialog
}: DialogProps<'reservationEditResource'>) {
  const { item, selectedTab } = model
  const remove = async (place: Resource) => {
    if (await deletePlace(place)) close(undefined)
  }
  return (
    <ReadFirst
      title={t('RESERVATIONS.PLACE.EDIT', 'Edit {{name}}', { name: item.name ?? '' })}
      read={() => resourceClient.getResource(item.id).then(failIfGone)}
      failure={t('RESERVATIONS.PLACE.NOT_READ', 'Failed to retrieve the resource')}
    >
      {(place) => (
        <PlaceDialog
          {...dialog}
          place={place}
          firstTab={selectedTab}
          onSaved={close}
          onDelete={reservationResourceHelper.canDelete(place) ? () => void remove(place) : undefined}
        />
      )}
    </ReadFirst>
  )
}

/** Servers also answer nothing for what they don't have. */
export function failIfGone(place: Resource | null): Resource {
  if (!place) throw new Error('This place isn’t there any more.')
  return place
}

/** Asks first. Answers whether it is gone. */
async function deletePlace({ id, name }: Resource): Promise<boolean> {
  const isSure = await modalService.ask({
    component: 'confirmationModal',
    size: 'sm',
    resolve: {
      title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
      content: t(
        'RESERVATIONS.PLACE.DELETE_QUESTION',
        'You are about to delete <b>{{name}}</b>. Do you wish to proceed?',
        { name: escapeHtml(name) },
      ),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    },
  })
  if (!isSure) return false
  try {
    await resourceAdministrationClient.deleteResource(id)
    return true
  } catch (reason) {
    const told = readFailure(reason)
    notificationHelper.showError(told && escapeHtml(told))
    return false
  }
}
