import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'

type Window = Pick<ReservationRule, 'validFrom' | 'validFromOption' | 'validTo' | 'validToOption'>

/** When people can do what a checkpoint asks, with what holds where it doesn't say. */
export const readWindow = ({
  validFrom = 0,
  validFromOption = 'BeforeEventStart',
  validTo = 0,
  validToOption = 'AfterEventStart',
}: Window): Required<Window> => ({ validFrom, validFromOption, validTo, validToOption })

/** With another point from which its opening counts. It can't close before it opens. */
export function chooseOpening(window: Window, validFromOption: Required<Window>['validFromOption']): Window {
  const { validFrom, validToOption } = readWindow(window)
  return {
    validFromOption,
    ...(validFromOption !== 'Immediately' && validFrom === 0 && { validFrom: usualOpening }),
    ...(validFromOption === 'AfterEventStart' &&
      validToOption === 'BeforeEventStart' && { validToOption: 'AfterCheckpointValid' }),
  }
}

/** Seven days. */
const usualOpening = 10_080

/** Keeps a minute between opening and closing, once somebody has changed either. Services close when their menu says so. */
export function mendWindow(rule: ReservationRule, stored?: ReservationRule): ReservationRule {
  const window = readWindow(rule)
  const before = stored && readWindow(stored)
  const names = ['validFrom', 'validFromOption', 'validTo', 'validToOption'] as const
  if (rule.type === 'Service' || names.every((name) => before?.[name] === window[name])) return rule

  const { validFromOption: opens, validToOption: closes } = window
  const validFrom = opens === 'Immediately' ? window.validFrom : Math.max(1, window.validFrom)
  const validTo = Math.max(1, window.validTo)
  const mended = { ...rule, validFrom, validTo }
  if (opens !== closes) return mended
  if (opens === 'AfterEventStart') return validFrom < validTo ? mended : { ...mended, validTo: validFrom + 10 }
  return validTo < validFrom
    ? mended
    : { ...mended, validFrom: Math.max(2, validFrom), validTo: Math.max(1, validFrom - 10) }
}
