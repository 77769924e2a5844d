import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { createNewPlace } from './new-place'
import { PlaceDialog } from './place-dialog'

/** A new room, desk or other place. */
export default function ReservationCreateResource({
  resolve,
  close,
  ...dialog
}: DialogProps<'reservationCreateResource'>) {
  const [place] = useState(() => createNewPlace(resolve.location))
  if (resolve.noBuilding) return <NoBuilding onLeave={() => void dialog.dismiss('cancel')} />
  return <PlaceDialog {...dialog} place={place} onSaved={close} />
}

const NoBuilding = ({ onLeave }: { onLeave(): void }) => (
  <>
    <ModalHeader>{t('RESERVATIONS.PLACE.NEW', 'New place')}</ModalHeader>
    <ModalBody>
      <EmptyState
        title={t('RESERVATIONS.PLACE.NO_BUILDING', 'First, there has to be a building')}
        text={t('RESERVATIONS.PLACE.NO_BUILDING_HINT', 'Rooms and desks lie in one. You add it among the locations.')}
      >
        <Button href={routerService.getHref('map') ?? undefined} onClick={onLeave}>
          {t('RESERVATIONS.PLACE.TO_LOCATIONS', 'Go to the locations')}
        </Button>
      </EmptyState>
    </ModalBody>
  </>
)
