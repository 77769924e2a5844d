import { accountOf, type Account } from './accounts'
import type { Data } from './data'
import { Refusal } from './refusal'
import type { Call } from './service'

/** A file that people have sent. */
export interface SentFile {
  name: string
  type: string
  content: Uint8Array<ArrayBuffer>
}

/**
 * Answers with a file. People have sent it, so nothing in it may run. Safari shows no PDF that is closed off, and a page in
 * disguise can't run as one.
 */
export const answerFile = ({ type, content }: Omit<SentFile, 'name'>, headers = {}): Response => {
  const closedOff = type !== 'application/pdf' && { 'Content-Security-Policy': 'sandbox' }
  return new Response(content, { headers: { 'Content-Type': type, ...closedOff, ...headers } })
}

/** A file on its way, and what was answered to its chunks. */
interface Arriving {
  chunks: Buffer[]
  answers: Map<number, unknown>
}

/** By the id that its sender gave to the file. */
const arriving = new WeakMap<Data, Map<string, Arriving>>()

const largestFile = 200 * 1024 * 1024

/**
 * Takes one chunk of a file, as clients send them to every address for uploads. The chunk that completes the file gets the
 * answer of `keep`, all others get nothing. One that comes twice, since its answer was lost, gets its first answer again.
 */
export async function receiveChunk(
  { data, request }: Pick<Call, 'data' | 'request'>,
  keep: (file: SentFile) => unknown,
): Promise<unknown> {
  const form = await request.formData()
  const read = (name: string) => String(form.get(name) ?? '')
  const chunk = form.get('file')
  if (!chunk || typeof chunk === 'string') throw new Refusal(400)
  const name = read('flowFilename')
  refuseUnwanted(name, Number(read('flowTotalSize')), accountOf({}, data))

  const content = Buffer.from(await chunk.arrayBuffer())
  const number = Number(read('flowChunkNumber'))
  const files = arriving.get(data) ?? new Map<string, Arriving>()
  arriving.set(data, files)
  const file = files.get(read('flowIdentifier')) ?? { chunks: [], answers: new Map() }
  files.set(read('flowIdentifier'), file)
  if (file.answers.has(number)) return file.answers.get(number)

  file.chunks[number - 1] = content
  // Places between them that are still empty don't count.
  const isWhole = Object.keys(file.chunks).length === Number(read('flowTotalChunks'))
  const answer = isWhole ? keep({ name, type: chunk.type, content: Buffer.concat(file.chunks) }) : undefined
  file.answers.set(number, answer)
  if (isWhole) file.chunks = []
  return answer
}

function refuseUnwanted(name: string, size: number, { name: owner }: Account): void {
  if (/\.(exe|bat|cmd|msi)$/i.test(name)) throw new Refusal(400, { ExceptionMessage: `${owner} takes no programs.` })
  if (size > largestFile) throw new Refusal(400, { ExceptionMessage: 'Over 200 MB. Make it shorter.' })
}
