import { useEffect, useState } from 'react'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Switch } from '~/kit/fields/switch'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { isDeepEqual } from '~/platform/equality'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** What a service or a menu is called, and whether people can order from it. */
export default function ServiceOfferModal({
  resolve: { title, offer, save },
  close,
  dismiss,
  guard,
}: DialogProps<'serviceOfferModal'>) {
  const [fields, setFields] = useState(offer)
  const change = (changed: Partial<typeof offer>) => setFields({ ...fields, ...changed })
  const isChanged = !isDeepEqual(offer, fields)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  const { name, status, preparationTime } = fields
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          autoFocus
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          value={name}
          onChange={({ target }) => change({ name: target.value })}
        />
        {preparationTime !== undefined && (
          <NumberField
            label={t('SERVICES.PREPARATION', 'Time to prepare')}
            hint={t('SERVICES.PREPARATION_HINT', 'People have to order so long before.')}
            min={0}
            step={15}
            format={{ style: 'unit', unit: 'minute', unitDisplay: 'long' }}
            value={preparationTime}
            onChange={(minutes) => change({ preparationTime: minutes ?? 0 })}
          />
        )}
        <Switch
          label={t('SERVICES.ACTIVE', 'People can order from it')}
          checked={status !== 'Inactive'}
          onChange={(isActive) => change({ status: isActive ? 'Active' : 'Inactive' })}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && name.trim() !== ''}
        save={() => save({ ...fields, name: name.trim() })}
        onSaved={() => close(true)}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}
