/*
 * Does the whole conversion while answering the POST and stores its outcome, good or bad, in the
 * record. The GET converts nothing: it counts the question and shows the outcome once enough have
 * been asked. A document that can't be converted therefore isn't refused at once, but shows as
 * failed later.
 */
import type { ContentConversion } from '~/data/library/content-conversion-service'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import type { SentFile } from '../core/uploads'
import { findSentFile, keepFile, workspaceIdIn } from '../workspaces/workspace'
import type { Conversion } from './conversion'
import { writePdf } from './pdf'

/** A document is ready when somebody has asked so often. */
const pollsNeeded = 2

/** Documents become PDFs. One without a word in it, or with a password, can't. */
export const service = defineService({
  operations: {
    'POST /': (call) => {
      const { sourceFileUrl } = call.body<{ sourceFileType: string; sourceFileUrl: string }>()
      const source = findSentFile(sourceFileUrl, call.data)
      if (!source) throw new Refusal(400, 'This file hasn’t come up.')
      const record = { ...newRecord(), personId: call.me.id, polls: 0 }
      return show(call.data.conversions.add({ ...record, ...convert(source, workspaceIdIn(sourceFileUrl), call) }))
    },
    'GET /:id': ({ data, me, params }) => {
      const { id, personId, polls } = data.conversions.get(params.id)
      // Somebody else's conversion gets a 404, not a 403, so the answer doesn't tell that it
      // exists.
      if (personId !== me.id) throw new Refusal(404)
      return show(data.conversions.change(id, { polls: polls + 1 }))
    },
  },
})

function convert(
  { name, type, content }: SentFile,
  workspaceId: string | undefined,
  call: OpenCall,
): Pick<Conversion, 'convertedFileUrl' | 'executionInformation'> {
  if (!Buffer.from(content).toString().trim()) return { executionInformation: { error: 'This document is empty.' } }
  // Looks for these bytes anywhere in the file, whatever its type. Both failures return before
  // `keepFile`, so they leave no converted file behind.
  if (Buffer.from(content).includes('/Encrypt')) return { executionInformation: { error: 'This file has a password.' } }
  // Cuts only the last ending: "plan.v2.docx" becomes "plan.v2".
  const title = name.replace(/\.[^.]*$/, '')
  const pdf = type === 'application/pdf' ? content : writePdf(title)
  const converted = { name: `${title}.pdf`, type: 'application/pdf', content: pdf }
  return { convertedFileUrl: keepFile(converted, call.data.workspaces.get(workspaceId), call).remoteUrl }
}

const show = ({ id, polls, convertedFileUrl, executionInformation }: Conversion): ContentConversion => {
  // The POST shows 0 polls as 'Received', the first GET makes it 1 and shows 'Converting', and the
  // second makes it 2 and shows the outcome.
  if (polls < pollsNeeded) return { id, status: polls === 0 ? 'Received' : 'Converting' }
  return executionInformation
    ? { id, status: 'Failed', executionInformation }
    : { id, status: 'ReadyToDownload', convertedFileUrl }
}
