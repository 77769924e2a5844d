import { useEffect, useState } from 'react'
import { mapService } from '~/data/maps/map-service'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** A floor's name and number. What is drawn on it has an editor of its own. */
export default function EditFloorModal({ resolve, close, dismiss, guard }: DialogProps<'mapEditFloorModal'>) {
  const { model } = resolve
  const [name, setName] = useState(model.name)
  const [floorNumber, setFloorNumber] = useState(model.floorNumber ?? null)
  const [isSaving, setIsSaving] = useState(false)
  const isChanged = name !== model.name || floorNumber !== (model.floorNumber ?? null)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const save = async () => {
    setIsSaving(true)
    try {
      if (isChanged) {
        await mapService.updateFloor({ id: model.id, name: name.trim(), floorNumber: floorNumber ?? undefined })
      }
      close(true)
    } catch {
      // Whoever shows floors hears of it, and says why.
      setIsSaving(false)
    }
  }
  return (
    <>
      <ModalHeader subtitle={model.name}>{t('MAPS.FLOOR.EDIT', 'Edit floor')}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          value={name}
          autoFocus
          onChange={(event) => setName(event.target.value)}
        />
        <NumberField
          label={t('MAPS.LABELS.LEVEL', 'Level')}
          hint={t('MAPS.FLOOR.NUMBER_HINT', '0 is the ground floor. Floors stand in this order.')}
          value={floorNumber}
          step={1}
          onChange={(typed) => setFloorNumber(typed ?? model.floorNumber ?? null)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!name.trim()} loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}
