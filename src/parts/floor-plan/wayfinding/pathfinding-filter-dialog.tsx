import { useState } from 'react'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { AvoidStairs } from './wayfinding-panel'

/** Which ways somebody prefers. Each change counts at once. */
export default function PathfindingFilterDialog({ resolve: { model } }: DialogProps<'pathfindingFilterMobileModal'>) {
  const [checked, setChecked] = useState(model.avoidStairs)
  const choose = (avoidStairs: boolean) => {
    setChecked(avoidStairs)
    model.onChange({ avoidStairs })
  }
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.RESERVATIONS.MAP.WAY_PREFERENCES', 'Which ways do you prefer?')}</ModalHeader>
      <ModalBody>
        <AvoidStairs checked={checked} onChange={choose} />
      </ModalBody>
    </>
  )
}
