import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { findSentFile } from '../workspaces/workspace'
import { asFile, attachedFiles } from './content'

/** Makes a content of a file that somebody has sent to a workspace, and answers its id. */
export function keepUpload(address: string, { data }: Pick<Call, 'data'>): string {
  const uploaded = findSentFile(address, data)
  if (!uploaded) throw new Refusal(400, 'This file hasn’t come up.')
  const fileName = decodeURIComponent(address.split('/').at(-1) ?? '')
  const type = uploaded.type.startsWith('image/') ? 'Image' : uploaded.type.startsWith('video/') ? 'Video' : 'Document'
  return data.contents.add({
    ...newRecord(),
    name: fileName,
    fileName,
    type,
    libraryId: attachedFiles,
    tags: [],
    ...asFile(uploaded),
  }).id
}
