/** What stands in the place of a step that can't go on. */
export interface Problem {
  error: string
  description: string
  /** Another try would change nothing. */
  hideTryAgain?: boolean
  /** The code or the address itself was wrong, so the next try begins with another one. */
  startsAnew?: boolean
}

const atDesk = 'Please contact the front desk.'

export const problems = {
  noLine: {
    error: 'No connection right now',
    description: 'It isn’t your fault. Try again in a moment, or speak to the front desk.',
  },
  invalidAccessCode: {
    error: 'Invalid Access Code',
    description: 'The access code you entered is invalid. Please try again, or speak to the front desk.',
    startsAnew: true,
  },
  invalidCode: {
    error: 'Invalid Code',
    description: 'The access code is invalid. Please try again.',
    startsAnew: true,
  },
  invalidEmail: {
    error: 'Invalid Email',
    description: 'We do not recognize the email you provided. Please try again.',
    startsAnew: true,
  },
  noInvitation: {
    error: 'We couldn’t open your invitation',
    description: 'It may be for another building. Please contact the front desk.',
  },
  visitorNotFound: {
    error: 'Visitor Not Found',
    description: 'We were unable to lookup your visitor information. Please try again.',
  },
  expired: { error: 'Your invitation has expired', description: atDesk },
  cancelled: { error: 'Your invitation was Canceled', description: atDesk },
  notConfirmed: { error: 'Your invitation is not confirmed', description: atDesk },
  alreadyOut: { error: 'You have already checked-out', description: atDesk },
  alreadyIn: { error: 'You have already checked-in', description: atDesk },
  notIn: { error: 'You have not checked-in', description: 'Please check-in first.' },
  checkinFailed: { error: 'Error Checking-in', description: atDesk },
  checkoutFailed: { error: 'Error Checking-out', description: atDesk },

  noDetails: { error: 'Error retrieving your details', description: atDesk },
  newNotSaved: { error: 'Error saving new registration details', description: atDesk },
  notSaved: { error: 'Error saving the registration details', description: atDesk },
  notInvited: { error: 'Your host wasn’t told', description: atDesk },
  noCamera: {
    error: 'Your photo is needed',
    description: 'This tablet has no camera just now. The front desk takes your photo and lets you in.',
  },
} satisfies Record<string, Problem>

/** Somebody on the watchlist doesn't hear that they are. */
export const refuseGuest = (isCheckout = false): Problem =>
  isCheckout
    ? {
        error: 'Check out Unsuccessful',
        description:
          'We’re unable to complete your check-out at this time. Please contact your host for assistance or speak to the front desk receptionist.',
        hideTryAgain: true,
      }
    : {
        error: 'Check in Unsuccessful',
        description:
          'We’re unable to complete your check-in at this time. Please contact your host for assistance or speak to the front desk receptionist.',
        hideTryAgain: true,
      }
