import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** All of a dialog that would make places, as long as there is no building for them. */
export const NoBuilding = ({ title, onLeave }: { title: string; onLeave(): void }) => (
  <>
    <ModalHeader>{title}</ModalHeader>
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
