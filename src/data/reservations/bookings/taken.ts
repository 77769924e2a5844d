import { RequestFailure } from '~/platform/requests/request-service'

/** Whether a place couldn't be had because somebody else has it then. */
export const isTaken = (failure: unknown): boolean =>
  failure instanceof RequestFailure && Boolean(failure.error.data?.message?.includes('is not available'))
