import { observer } from 'mobx-react-lite'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { FieldPair } from '~/kit/layout/page-parts'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { FleetForm } from './fleet-form'

/** Records for displays that come later. */
export const Preregister = observer(function Preregister({ state }: Pick<FleetForm, 'state'>) {
  return (
    <FieldPair>
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired
        value={state.deviceName}
        maxLength={100}
        onChange={(event) => change(state, { deviceName: event.target.value })}
      />
      <NumberField
        label={t('DEVICES.PREREGISTER.COUNT', 'How many')}
        value={state.deviceCount}
        min={1}
        onChange={(deviceCount) => change(state, { deviceCount })}
      />
    </FieldPair>
  )
})
