import type { ReservationRule } from './reservation-rule'

/** The rules against which a booking would be. */
export interface ConstraintValidationResult {
  errors: ConstraintError[]
}

export interface ConstraintError {
  /** The server's own words. */
  message?: string
  reservationRule?: ReservationRule
}

/** What servers may leave out of it. */
export type ServerConstraintValidationResult = Partial<ConstraintValidationResult>

export const mapValidation = (
  sent: ServerConstraintValidationResult | null | undefined,
): ConstraintValidationResult | null =>
  sent
    ? {
        errors: (sent.errors ?? []).map(({ message, reservationRule }) => ({
          message,
          ...(reservationRule && { reservationRule: { ...reservationRule } }),
        })),
      }
    : null
