import { RAZEnums, type ErrorType } from '~/platform/enums/raz-enums'
import { RequestFailure } from '~/platform/requests/request-service'

const errors = RAZEnums.ErrorType

/** Why a launch failed: the code of the error page, and a text for the log. */
export interface IntegrationError {
  code: ErrorType
  message: string
}

/** The server's own codes that have an error page. */
const knownCodes: readonly unknown[] = [
  errors.NotAccountOwner,
  errors.NoActivePassportSetup,
  errors.NoCalendarAccess,
  errors.NoEmployeeAppAccess,
  errors.UserInactive,
  errors.UserNotLinked,
  errors.InsufficientPermission,
] satisfies ErrorType[]

/** Refusals that another person's sign-in may mend. */
const linkingErrors: readonly ErrorType[] = [
  errors.UserNotLinked,
  errors.UserInactive,
  errors.NoCalendarAccess,
  errors.NoEmployeeAppAccess,
]

export const mayHelpToSignInAgain = (code: ErrorType): boolean => linkingErrors.includes(code)

/** The status of a failed request as text, and the code of its error page. */
export function getError(failure: unknown): { status: string; code: ErrorType } {
  const { status, data } = failure instanceof RequestFailure ? failure.error : {}
  return {
    status: String(status ?? errors.InternalServerError),
    code: isKnown(data?.code) ? data.code : errors.UnhandledError,
  }
}

const isKnown = (code: unknown): code is ErrorType => knownCodes.includes(code)
