import { RAZEnums } from '~/platform/enums/raz-enums'

/** A login whose tokens can't be renewed any more: only signing in again helps. */
export const invalidToken = (status?: number): Error =>
  Object.assign(new Error('The tokens can’t be renewed any more.'), { code: RAZEnums.ErrorType.InvalidToken, status })

export const isInvalidToken = (failure: unknown): boolean =>
  failure instanceof Error && 'code' in failure && failure.code === RAZEnums.ErrorType.InvalidToken
