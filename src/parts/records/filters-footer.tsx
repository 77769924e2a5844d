import { Button } from '~/kit/buttons/button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { t } from '~/platform/texts/texts'

interface Props {
  onReset(): void
  onCancel(): void
  onShow(): void
}

/** How a dialog with the filters of a list ends. */
export const FiltersFooter = ({ onReset, onCancel, onShow }: Props) => (
  <ModalFooter>
    <Button category="blindSubtle" onClick={onReset}>
      {t('COMMON.ACTIONS.RESET', 'Reset')}
    </Button>
    <Button category="blind" onClick={onCancel}>
      {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
    </Button>
    <Button onClick={onShow}>{t('COMMON.ACTIONS.SHOW', 'Show')}</Button>
  </ModalFooter>
)
