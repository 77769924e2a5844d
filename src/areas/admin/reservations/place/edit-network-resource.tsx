import { resourceClient } from '~/data/reservations/places/resource-client'
import { ReadFirst } from '~/parts/editing/read-first'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { failIfGone } from './edit-resource'
import { PlaceDialog } from './place-dialog'

/** What a location above the buildings settles for all that lies in it. */
export default function ReservationEditNetworkResource({
  resolve: { model },
  close,
  ...dialog
}: DialogProps<'reservationEditNetworkResource'>) {
  const { id, name = '', type, parentId: networkId } = model
  return (
    <ReadFirst
      title={t('RESERVATIONS.PLACE.EDIT', 'Edit {{name}}', { name })}
      read={() => resourceClient.getNetworkResource(id).then(failIfGone)}
      failure={t('RESERVATIONS.PLACE.LOCATION_NOT_READ', 'Failed to get the network resource')}
    >
      {(place) => <PlaceDialog {...dialog} place={{ ...place, type: type ?? place.type, networkId }} onSaved={close} />}
    </ReadFirst>
  )
}
