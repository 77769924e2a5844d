import { reservationResourceHelper } from '~/data/reservations/places/reservation-resource-helper'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { Resource } from '~/data/reservations/places/resource'
import { ReadFirst } from '~/parts/editing/read-first'
import type { DialogProps } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { deletePlace } from './delete-place'
import { PlaceDialog } from './place-dialog'

/** A building, what lies in it, or something else that can be booked. */
export default function ReservationEditResource({
  resolve: { model },
  close,
  ...dialog
}: DialogProps<'reservationEditResource'>) {
  const { item, selectedTab } = model
  const remove = async (place: Resource) => {
    const question = t(
      'RESERVATIONS.PLACE.DELETE_QUESTION',
      'You are about to delete <b>{{name}}</b>. Its coming reservations are canceled, too. Do you wish to proceed?',
      { name: escapeHtml(place.name) },
    )
    if (await deletePlace(place.id, question)) close(undefined)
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
