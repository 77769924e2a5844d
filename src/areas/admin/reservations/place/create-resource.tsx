import { useState } from 'react'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { createNewPlace } from './new-place'
import { NoBuilding } from './no-building'
import { PlaceDialog } from './place-dialog'

/** A new room, desk or other place. */
export default function ReservationCreateResource({
  resolve,
  close,
  ...dialog
}: DialogProps<'reservationCreateResource'>) {
  const [place] = useState(() => createNewPlace(resolve.location))
  if (resolve.noBuilding) {
    const title = t('RESERVATIONS.PLACE.NEW', 'New place')
    return <NoBuilding title={title} onLeave={() => void dialog.dismiss('cancel')} />
  }
  return <PlaceDialog {...dialog} place={place} onSaved={close} />
}
