import { lazy, Suspense } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { radii } from '~/kit/styles/tokens'
import { FieldFrame, type FieldTexts } from './field-frame'
import { PlainPhoneEntry } from './plain-phone-entry'

export interface PhoneFieldProps extends FieldTexts {
  /** An international number such as "+351912345678", or an empty text. */
  value: string
  onChange: (value: string) => void
  placeholder?: string
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

/** A phone number, typed as at home or with its "+". It always comes back with its country's number. */
export const PhoneField = ({
  label,
  labelRequired,
  helper,
  hint,
  error,
  id,
  'aria-label': ariaLabel,
  ...entry
}: PhoneFieldProps) => (
  <FieldFrame {...{ label, labelRequired, helper, hint, error, id }} disabled={entry.disabled}>
    {(names) => {
      const field = { ...entry, names: { 'aria-label': ariaLabel, ...names }, isInvalid: Boolean(error) }
      return (
        // One that nobody may change needs no rules, and its pale label always has a field that is off.
        <Suspense
          fallback={entry.disabled ? <PlainPhoneEntry {...field} /> : <Skeleton height={48} borderRadius={radii.md} />}
        >
          <PhoneEntry {...field} />
        </Suspense>
      )
    }}
  </FieldFrame>
)

// The countries' rules are large. When they can't be fetched, people type the whole number.
const PhoneEntry = lazy(() => import('./phone-entry').catch(() => ({ default: PlainPhoneEntry })))
