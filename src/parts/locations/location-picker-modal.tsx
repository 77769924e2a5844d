import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { LocationChoice } from './location-choice'

/** Asks for a location, and answers it. Nothing is chosen until people choose. */
export default function LocationPickerModal({ resolve, close, dismiss }: DialogProps<'mapLocationPickerModal'>) {
  const { title, confirmLabel, selectedNode, ...options } = resolve.options ?? {}
  return (
    <LocationChoice
      title={title || t('LOCATIONS.LABELS.SELECT', 'Select Location')}
      confirmLabel={confirmLabel}
      network={selectedNode}
      options={{ ...options, autoSelectFirstNetwork: false }}
      onChoose={close}
      onCancel={() => void dismiss('cancel')}
    />
  )
}
