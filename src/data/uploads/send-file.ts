import { generateGuid } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import { isWebPage } from '~/platform/requests/request-service'
import { authenticationService } from '~/platform/session/authentication-service'
import { t } from '~/platform/texts/texts'
import { isFinal, pauseAfter, tellLineIsBack } from './bad-line'
import type { Turns } from './turns'

interface Sending {
  /** Asked for when the file's turn has come. */
  findTarget(): string | Promise<string>
  turns: Turns
  signal: AbortSignal
  /** From 0 to 1. */
  onProgress(fraction: number): void
  /** Whether it stands still until the line is better. */
  onWait(isWaiting: boolean): void
}

/** Why a file can't go up, however often somebody tries. */
export class UnwantedFile extends Error {}

const chunkSize = 1024 * 1024
/** What servers answer to a file that is too large, or of a kind that they don't take. */
const aboutTheFile = [400, 413, 415]
/** Milliseconds. */
const longestSilence = 30_000

/**
 * Sends a file in chunks, one after the other, and answers what the server says to the last. What gets lost goes out
 * again, for as long as it takes: only a refusal ends a file. It rejects with a text for people, or with an `UnwantedFile`.
 */
export async function sendFile(
  file: File,
  { findTarget, turns, signal, onProgress, onWait }: Sending,
): Promise<string> {
  const total = Math.max(Math.ceil(file.size / chunkSize), 1)
  let id = generateGuid()
  let number = 1
  let failures = 0
  let isLoginFresh = false
  let pass = await turns.take()
  try {
    const target = await findTarget()
    for (;;) {
      signal.throwIfAborted()
      const start = (number - 1) * chunkSize
      const chunk = await read(file.slice(start, start + chunkSize, file.type))
      const form = writeForm({
        flowChunkNumber: number,
        flowChunkSize: chunkSize,
        flowCurrentChunkSize: chunk.size,
        flowTotalSize: file.size,
        flowIdentifier: id,
        flowFilename: file.name,
        flowRelativePath: file.webkitRelativePath || file.name,
        flowTotalChunks: total,
      })
      form.append('file', chunk, file.name)
      const { status, text } = await post(target, form, signal, (loaded) =>
        onProgress(Math.min((start + loaded * chunk.size) / (file.size || 1), 1)),
      )
      signal.throwIfAborted()

      if (isFinal(status)) throw aboutTheFile.includes(status) ? new UnwantedFile(readRefusal(text)) : readRefusal(text)
      if (status === 401 && isLoginFresh) throw readRefusal(text, loginNotTaken())
      if (status >= 200 && status < 300 && !isWebPage(text)) {
        if (failures > 0) {
          onWait(false)
          tellLineIsBack()
        }
        const isLast = number === total
        // Some servers answer the last chunk only once. If that got lost, nobody knows where the file is.
        const isUnknown = isLast && failures > 0 && !text
        if (isLast && !isUnknown) return text
        if (isUnknown) id = generateGuid()
        number = isUnknown ? 1 : number + 1
        failures = 0
        isLoginFresh = false
      } else {
        failures++
        onWait(true)
        // Others may have more luck meanwhile.
        pass()
        isLoginFresh = status === 401 && (await isSignedIn())
        if (!isLoginFresh) await pauseAfter(failures, signal)
        pass = await turns.take()
      }
    }
  } finally {
    pass()
  }
}

/** Into memory, since a file that has been moved or changed meanwhile can't be sent, however often one tries. */
async function read(chunk: Blob): Promise<Blob> {
  try {
    return new Blob([await chunk.arrayBuffer()], { type: chunk.type })
  } catch {
    throw new UnwantedFile(t('UPLOADS.ERRORS.UNREADABLE', 'This file can’t be read anymore. Please choose it again.'))
  }
}

function writeForm(fields: Record<string, string | number>): FormData {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value))
  return form
}

/** Never rejects: without an answer, its status is 0. Unlike `fetch` it tells how much has gone up. */
async function post(
  target: string,
  form: FormData,
  signal: AbortSignal,
  onProgress: (fraction: number) => void,
): Promise<{ status: number; text: string }> {
  const headers = await makeHeaders()
  return new Promise((resolve) => {
    const request = new XMLHttpRequest()
    const giveUp = () => request.abort()
    let silence: ReturnType<typeof setTimeout> | undefined
    const hear = () => {
      clearTimeout(silence)
      silence = setTimeout(giveUp, longestSilence)
    }
    request.upload.addEventListener('progress', ({ loaded, total }) => {
      hear()
      onProgress(total > 0 ? loaded / total : 0)
    })
    request.addEventListener('loadend', () => {
      clearTimeout(silence)
      signal.removeEventListener('abort', giveUp)
      resolve({ status: request.status, text: request.responseText })
    })
    signal.addEventListener('abort', giveUp)
    request.open('POST', target)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    hear()
    request.send(form)
  })
}

/**
 * Made for each try: a long upload outlives its access token. Files may have a host of their own, but it's always our
 * server that has named it. Without credentials it answers 401, and the file waits until somebody has signed in again.
 */
const makeHeaders = async (): Promise<Record<string, string>> => ({
  Accept: 'application/json',
  ...(await authenticationService.getHeaderToken().catch(() => ({}))),
})

/** Asks the server that knows best. */
const isSignedIn = () =>
  authenticationService.getCoreJWT().then(
    () => true,
    () => false,
  )

const loginNotTaken = () =>
  t('UPLOADS.ERRORS.LOGIN', 'The server doesn’t take this file from you. Please sign in again, then try once more.')

function readRefusal(answer: string, unknown = t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.')): string {
  try {
    const said: unknown = JSON.parse(answer)
    return isRecord(said) && typeof said.ExceptionMessage === 'string' ? said.ExceptionMessage || unknown : unknown
  } catch {
    return unknown
  }
}
