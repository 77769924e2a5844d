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

/** Answers with a file. People have sent it, so nothing in it may run. */
export const answerFile = ({ type, content }: Omit<SentFile, 'name'>, headers = {}): Response =>
  new Response(content, { headers: { 'Content-Type': type, 'Content-Security-Policy': 'sandbox', ...headers } })

/** Chunks that wait for the rest of their file, by the id that its sender gave it. */
const arrived = new WeakMap<Data, Map<string, Buffer[]>>()

const largestFile = 200 * 1024 * 1024

/**
 * Takes one chunk of a file, as clients send them to every address for uploads. Answers the whole file with the chunk
 * that completes it, and nothing before.
 */
export async function receiveChunk({ data, request }: Pick<Call, 'data' | 'request'>): Promise<SentFile | undefined> {
  const form = await request.formData()
  const read = (name: string) => String(form.get(name) ?? '')
  const chunk = form.get('file')
  if (!chunk || typeof chunk === 'string') throw new Refusal(400)
  const name = read('flowFilename')
  refuseUnwanted(name, Number(read('flowTotalSize')), accountOf({}, data))

  const files = arrived.get(data) ?? new Map<string, Buffer[]>()
  arrived.set(data, files)
  const chunks = files.get(read('flowIdentifier')) ?? []
  files.set(read('flowIdentifier'), chunks)
  chunks[Number(read('flowChunkNumber')) - 1] = Buffer.from(await chunk.arrayBuffer())
  // Places between them that are still empty don't count.
  if (Object.keys(chunks).length < Number(read('flowTotalChunks'))) return undefined

  files.delete(read('flowIdentifier'))
  return { name, type: chunk.type, content: Buffer.concat(chunks) }
}

function refuseUnwanted(name: string, size: number, { name: owner }: Account): void {
  if (/\.(exe|bat|cmd|msi)$/i.test(name)) throw new Refusal(400, { ExceptionMessage: `${owner} takes no programs.` })
  if (size > largestFile) throw new Refusal(400, { ExceptionMessage: 'Over 200 MB. Make it shorter.' })
}
