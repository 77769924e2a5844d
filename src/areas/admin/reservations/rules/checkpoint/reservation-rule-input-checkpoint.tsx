import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { AskedFields } from './asked-fields'
import { ShownFields } from './shown-fields'
import { ServiceFields } from './service-fields'
import { TriggerList } from './trigger-list'
import { AnswerTimeFields, WindowFields } from './window-fields'

interface Props {
  rule: ReservationRule
  onChange: (changed: Partial<ReservationRule>) => void
  /** Somebody has left the fields for when it is open. */
  onWindowLeave: () => void
  /** While a file is on its way, the rule isn't complete. */
  onProcessing: (isProcessing: boolean) => void
}

/** What people read, fill in or order before they come; who does, and when. */
export function ReservationRuleInputCheckpoint({ rule, onChange, onWindowLeave, onProcessing }: Props) {
  const { type, value = {}, triggers = [] } = rule
  const isService = type === 'Service'
  return (
    <>
      {isService ? (
        <ServiceFields value={value} onChange={onChange} />
      ) : (
        <ShownFields value={value} onChange={(changed) => onChange({ value: changed })} onProcessing={onProcessing} />
      )}
      <AskedFields rule={rule} onChange={onChange} />
      <WindowFields rule={rule} onChange={onChange} onLeave={onWindowLeave} />
      {(isService || type === 'Form') && <AnswerTimeFields rule={rule} onChange={onChange} />}
      {type !== 'Notice' && <TriggerList triggers={triggers} onChange={(changed) => onChange({ triggers: changed })} />}
    </>
  )
}
