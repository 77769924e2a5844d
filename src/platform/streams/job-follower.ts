import { JobStreamingEnums } from '~/platform/enums/job-streaming-enums'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { StreamMessage } from './stream-message'

export interface JobCallbacks {
  /** Hears every message but the last. */
  next?(message: StreamMessage): void
  /** Gets the last message, with the fields of its `result` beside its own. */
  complete?(result: StreamMessage): void
  /** The status 408 says that the job has been silent for too long. It may still come to its end. */
  error?(error: { status?: number; message?: string }): void
}

const { Status, TimeoutStatus } = JobStreamingEnums
const streamTimeout = 30_000

/** Tells the callbacks of one job. Once it is over, or `end` was called, they hear nothing more. */
export function followJob(
  callbacks: JobCallbacks,
  fetchMessages: (() => PromiseLike<StreamMessage[]>) | undefined,
  onEnd: () => void,
) {
  const heard = new Set<string>()
  /** What comes while the list of earlier messages is on its way. */
  let later: StreamMessage[] | undefined
  let silence: ReturnType<typeof setTimeout>
  let isOver = false

  function end(): void {
    if (isOver) return
    isOver = true
    clearTimeout(silence)
    onEnd()
  }

  function hear(message: StreamMessage): void {
    if (later) {
      later.push(message)
      return
    }
    if (isOver || (message.id && heard.has(message.id))) return
    if (message.id) heard.add(message.id)
    expectMore()
    if (message.status === Status.Failed) {
      end()
      callbacks.error?.(typeof message.message === 'string' ? { message: message.message } : {})
    } else if (isLast(message)) {
      end()
      callbacks.complete?.({ ...message, ...(isRecord(message.result) && message.result) })
    } else {
      callbacks.next?.(message)
    }
  }

  function expectMore(): void {
    clearTimeout(silence)
    silence = setTimeout(onSilence, streamTimeout)
  }

  async function onSilence(): Promise<void> {
    const before = silence
    await catchUp()
    if (isOver || silence !== before) return
    end()
    callbacks.error?.({
      status: TimeoutStatus,
      message: t('COMMON.ERRORS.JOB_TIMEOUT', 'This takes longer than it should. Please try again later.'),
    })
  }

  async function catchUp(): Promise<void> {
    if (!fetchMessages || later) return
    later = []
    const earlier = await Promise.resolve(fetchMessages()).catch(() => [])
    const all = [...earlier, ...later]
    later = undefined
    all.forEach(hear)
  }

  expectMore()
  void catchUp()
  return { hear, end, catchUp }
}

const isLast = ({ status, progress, result }: StreamMessage) =>
  status === Status.Completed || progress === 1 || (isRecord(result) && result.progress === 1)
