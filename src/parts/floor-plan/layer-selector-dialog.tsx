import { OptionList } from '~/kit/fields/option-list'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** The layers of a floor below each other. */
export default function LayerSelectorDialog({ resolve, close }: DialogProps<'mapLayerSelectorModal'>) {
  const { layers, currentLayer } = resolve.model
  const title = t('EMPLOYEEAPP.RESERVATIONS.MAP.WHICH_LAYER', 'What should the plan show?')
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody>
        <OptionList
          aria-label={title}
          options={layers.map(({ settingId, name }) => ({ value: settingId, label: nameLayer(name) }))}
          autoFocus
          selectionMode="single"
          disallowEmptySelection
          selectedKeys={currentLayer ? [currentLayer] : []}
          onSelectionChange={(keys) => {
            const [chosen] = keys === 'all' ? [] : keys
            if (chosen !== undefined) close(String(chosen))
          }}
        />
      </ModalBody>
    </>
  )
}

/** The default layer may have no name. */
export const nameLayer = (name: string): string =>
  name || t('EMPLOYEEAPP.RESERVATIONS.MAP.DEFAULT_LAYER', 'Rooms and desks')
