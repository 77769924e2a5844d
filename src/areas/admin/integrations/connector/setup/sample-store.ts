import { observable } from 'mobx'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { PayloadKind } from '../connector-session'
import type { createFieldReader } from '../source-fields'
import { layOut, longestPayload, pack } from './sample'

type FieldReader = ReturnType<typeof createFieldReader>

const sourceId = 'sample'
const pauseInTyping = 600

/**
 * What people show a connector of what will come, and the fields that the server finds in it. Only a sample that has some
 * can be gone on with.
 */
export function createSampleStore(fields: FieldReader, write: (payload: string, payloadType: PayloadKind) => void) {
  const state = observable({
    /** As people see it, also while it is broken. */
    text: '',
    problem: undefined as string | undefined,
    isReading: false,
    /** The sample may be right, but nobody could read it. */
    isUnread: false,
  })
  let pause: ReturnType<typeof setTimeout> | undefined

  async function read(): Promise<void> {
    const { text } = state
    change(state, { isReading: true, isUnread: false, problem: undefined })
    const problem = await fields.getConnectorFields(sourceId).then(() => undefined, sayUnread)
    // Somebody has gone on writing.
    if (text === state.text) change(state, { isReading: false, isUnread: problem !== undefined, problem })
  }

  return {
    sourceId,
    state,
    read,
    isReady: () => !state.isReading && state.problem === undefined,
    canReadAgain: () => state.isUnread,
    hasProblem: () => state.problem !== undefined,
    /** The stored one. */
    show: (payload: string) =>
      change(state, { text: layOut(payload), problem: undefined, isReading: false, isUnread: false }),

    /** `type` is what somebody else says of it. */
    handleCodeChange(text: string, type?: PayloadKind): void {
      clearTimeout(pause)
      fields.deleteSourceFields(sourceId)
      const payload = pack(text)
      const payloadType = editConnectorHelper.validateAndGetPayloadType(payload)
      const problem = findProblem(payload, payloadType)
      const isReading = payload !== '' && problem === undefined
      change(state, { text, problem, isReading, isUnread: false })
      if (problem) return
      write(payload, type ?? payloadType ?? 'JSON')
      if (isReading) pause = setTimeout(() => void read(), pauseInTyping)
    },
  }
}
export type SampleStore = ReturnType<typeof createSampleStore>

function findProblem(payload: string, payloadType: string | null): string | undefined {
  if (payload && !payloadType) return t('CONNECTORS.ERRORS.PAYLOAD', 'Please enter a valid JSON or XML.')
  if (payload.length <= longestPayload) return undefined
  return t(
    'CONNECTORS.ERRORS.PAYLOAD_LENGTH',
    'Payload is limited to {{limit}} characters (currently {{length}} characters)',
    { limit: String(longestPayload), length: String(payload.length) },
  )
}

const sayUnread = () =>
  t('CONNECTORS.ERRORS.PAYLOAD_FIELDS', 'Error verifying the connector payload. Please check your JSON format.')
