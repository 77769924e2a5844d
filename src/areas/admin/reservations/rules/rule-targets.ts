import type { RuleTarget } from '~/data/reservations/rules/reservation-rule'
import { isRecord } from '~/platform/records'

/** Whoever a rule names, as people call them. Some servers leave that to the record. */
export function nameOfTarget({ name, sourceObject }: RuleTarget): string {
  const known = isRecord(sourceObject) ? sourceObject.name : undefined
  return name ?? (typeof known === 'string' ? known : '…')
}
