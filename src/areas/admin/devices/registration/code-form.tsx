import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Input } from '~/kit/fields/input'
import { widerStack } from '~/kit/styles/arranging.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { RegistrationCode } from './code-entry'
import { MorePlacementFields, PlacementFields } from './placement-fields'
import type { RegistrationForm } from './registration-form'

interface Props {
  form: RegistrationForm
  /** Puts the cursor where people have to type first. */
  isFocused?: boolean
}

/** A display that shows a code: which one it is, its name, where it stands and what it plays. */
export const RegisterDeviceCode = observer(function RegisterDeviceCode({ form, isFocused = false }: Props) {
  const { check, placement, state } = form
  const [hasCode] = useState(check.state.code !== '')
  return (
    <div className={widerStack}>
      <RegistrationCode check={check} autoFocus={isFocused && !hasCode} />
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired
        placeholder={t('DEVICES.REGISTRATION.NAME_EXAMPLE', 'Lobby, left of the door')}
        value={state.name}
        maxLength={100}
        autoFocus={isFocused && hasCode}
        onChange={(event) => change(state, { name: event.target.value })}
      />
      <PlacementFields placement={placement} />
      <MorePlacementFields placement={placement} />
    </div>
  )
})
