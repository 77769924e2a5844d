import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import type { InputResponse } from '~/data/reservations/rules/checkpoint'
import { isFromWrittenPage } from '~/parts/texts/written-page'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { configurationService } from '~/platform/requests/configuration-service'

const { Pass, Failed } = ReservationEnums.CheckpointStatus

/**
 * Hears from the form in the frame how it was filled in: { status: 'PASS', inputResponses: […], customLabels: […] }.
 * Nobody else is heard, nor a page of another site that takes its place. Answers how to stop.
 */
export function hearForm(
  frame: HTMLIFrameElement,
  url: string | undefined,
  onReport: (report: CheckpointAnswer) => void,
): () => void {
  // Pages on our own servers, and written ones, are framed without an origin.
  const formOrigin = url && !configurationService.isOurs(url) ? new URL(url).origin : 'null'
  return receiveMessages({
    from: (sender, origin) => sender === frame.contentWindow && origin === formOrigin,
    read: (data) => (url || isFromWrittenPage(data) ? readReport(data) : undefined),
    handle: onReport,
  })
}

function readReport(data: unknown): CheckpointAnswer | undefined {
  if (!isRecord(data) || (data.status !== 'PASS' && data.status !== 'FAIL')) return undefined
  const { inputResponses, customLabels } = data
  return {
    status: data.status === 'PASS' ? Pass : Failed,
    ...(Array.isArray(inputResponses) && { inputResponses: inputResponses.filter(isRecord).map(readResponse) }),
    ...(Array.isArray(customLabels) && { customLabels: customLabels.filter((label) => typeof label === 'string') }),
  }
}

function readResponse({ value, ...response }: Record<string, unknown>): InputResponse {
  const texts = ['type', 'valueType', 'name', 'displayName'].flatMap((name) =>
    typeof response[name] === 'string' ? [[name, response[name]]] : [],
  )
  return { ...Object.fromEntries(texts), value }
}
