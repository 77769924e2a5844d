import { RequestFailure, sendDirectly, type HttpRequest, type HttpResponse } from '~/platform/requests/request-service'

/**
 * A request of the session itself. It isn't merged with others, and a refused login signs nobody out: other requests
 * wait for what this one brings. Anything but a good answer rejects with a `RequestFailure`.
 */
export async function ask<T>(
  request: HttpRequest,
  isGood = ({ status, data }: HttpResponse<T>): boolean => status === 200 && Boolean(data),
): Promise<HttpResponse<T>> {
  const response = await sendDirectly<T>(request)
  if (isGood(response)) return response
  console.error('http error', request.method ?? 'GET', new URL(request.url).pathname, response.status)
  throw new RequestFailure(response, 'Response status not 200')
}

/** Whether the server couldn't be reached, or couldn't cope, so that asking again may help. */
export function isUnanswered(failure: unknown): boolean {
  if (!(failure instanceof RequestFailure)) return failure instanceof TypeError
  return Number(failure.error.status) >= 500 || isUnanswered(failure.cause)
}
