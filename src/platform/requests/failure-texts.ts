import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { mayHaveWorked } from './lost-answers'
import { isRefusal, RequestFailure } from './request-service'

/**
 * What people have to know about a change that has failed: why it was refused, or that no answer came, and it may be made
 * all the same. Undefined when there is nothing that they could make use of.
 */
export const readFailure = (failure: unknown): string | undefined =>
  mayHaveWorked(failure) ? noAnswer() : readRefusal(failure)

/**
 * The same for a form that stays open. Whoever only says again how something is to be needn't look first. Of a refusal, what
 * it says about the given field goes before the rest.
 */
export const readSaveFailure = (failure: unknown, field?: string): string | undefined =>
  mayHaveWorked(failure) && !isRepeatable(failure) ? noAnswer() : readRefusal(failure, field)

const noAnswer = () => t('COMMON.ERRORS.NO_ANSWER', 'No answer came. Check whether it worked before you try again.')

const isRepeatable = (failure: unknown) =>
  failure instanceof RequestFailure && /^(GET|PUT|PATCH) /.test(failure.request ?? '')

/** The text that somebody rejected with, or the server's own words, those about the given field before others. */
export function readRefusal(failure: unknown, field = 'name'): string | undefined {
  if (typeof failure === 'string') return failure || undefined
  if (!(failure instanceof RequestFailure) || !isRefusal(failure)) return undefined
  const { errors, message } = failure.error.data ?? {}
  return readFieldError(errors, field) ?? (message || undefined)
}

/** Some services say what is wrong with a field in a text, others in a list of records. */
function readFieldError(errors: unknown, field: string): string | undefined {
  const said = isRecord(errors) ? errors[field] : undefined
  const first: unknown = Array.isArray(said) ? said[0] : said
  const text = isRecord(first) ? first.errorMessage : first
  return typeof text === 'string' && text ? text.charAt(0).toUpperCase() + text.slice(1) : undefined
}
