import type { Context } from 'hono'

const meanings = {
  400: { code: 'BadRequest', message: 'This can’t be read.' },
  401: { code: 'Unauthorized', message: 'Please sign in.' },
  403: { code: 'Forbidden', message: 'You don’t have the right to do this.' },
  404: { code: 'NotFound', message: 'This doesn’t exist, or no longer.' },
  409: { code: 'Conflict', message: 'Somebody else was faster.' },
  500: { code: 'InternalServerError', message: 'Something went wrong here.' },
} as const

interface Details {
  message?: string
  /** Tells apart refusals of the same status. */
  code?: string
  /** What is wrong with which field: a text, or from some services a list. */
  errors?: Record<string, string | { errorMessage: string }[]>
  /** Where files go up, clients read this in place of the message. */
  ExceptionMessage?: string
  /** From a service that answers with something else altogether. */
  body?: unknown
}

/**
 * Thrown by an operation that can't or may not do what it is asked: `new Refusal(404)`, with a message of its own
 * `new Refusal(400, 'This code has expired.')`, or with more `new Refusal(403, { code: 'NotAccountOwner' })`.
 */
export class Refusal extends Error {
  readonly status: keyof typeof meanings
  readonly details: Details

  constructor(status: keyof typeof meanings, given: string | Details = {}) {
    const details = typeof given === 'string' ? { message: given } : given
    super(details.message ?? meanings[status].message)
    this.status = status
    this.details = details
  }
}

/** Failures of the instance itself are answered like refusals, and logged. */
export function answerError(error: Error, { json }: Context): Response {
  if (!(error instanceof Refusal)) console.error(error)
  const { status, details } = error instanceof Refusal ? error : new Refusal(500)
  return json(details.body ?? { ...meanings[status], errors: {}, ...details }, status)
}
