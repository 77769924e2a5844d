import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { nameOfLayer } from './layer-list'

/** Asks whether a layer may go from all floors. */
export default function MapsLayerDeleteConfirmation({
  resolve: { model },
  close,
  dismiss,
}: DialogProps<'mapsLayerDeleteConfirmation'>) {
  return (
    <>
      <ModalHeader showCloseButton={false}>
        {t('MAPS.LAYERS.REMOVE_TITLE', 'Remove {{name}}?', { name: nameOfLayer(model) })}
      </ModalHeader>
      <ModalBody>
        {t(
          'MAPS.LAYERS.REMOVE_TEXT',
          'Its plans vanish from all floors, with the places that are on no other layer. Their bookings are canceled. You can’t undo this.',
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" autoFocus onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category="destructive" onClick={() => close(model)}>
          {t('MAPS.LAYERS.REMOVE_LAYER', 'Remove layer')}
        </Button>
      </ModalFooter>
    </>
  )
}
