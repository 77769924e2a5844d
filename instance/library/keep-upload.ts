import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { findSentFile } from '../workspaces/workspace'
import { asFile, attachedFiles } from './content'
import { typeOfFile } from './file-types'

/** Makes a content of a file that somebody has sent to a workspace, and answers its id. */
export function keepUpload(address: string, { data }: Pick<Call, 'data'>): string {
  const uploaded = findSentFile(address, data)
  if (!uploaded) throw new Refusal(400, 'This file hasn’t come up.')
  const fileName = decodeURIComponent(address.split('/').at(-1) ?? '')
  return data.contents.add({
    ...newRecord(),
    name: fileName,
    fileName,
    type: typeOfFile(fileName),
    libraryId: attachedFiles,
    tags: [],
    ...asFile(uploaded),
  }).id
}
