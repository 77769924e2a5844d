import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { isRecord, newRecord } from '../core/table'
import { findSentFile } from '../workspaces/workspace'
import { addressOf } from './content-address'
import { asFile, attachedFiles } from './content'
import { typeOfFile } from './file-types'

/**
 * The same with all files that stand in a text, such as its pictures. What the text says about each of them stays, and its
 * address is that of the content from now on.
 */
export function keepFiles<Value>(value: Value, call: Pick<Call, 'data' | 'origin'>): Value {
  if (Array.isArray(value)) return value.map((one: unknown) => keepFiles(one, call)) as Value
  if (!isRecord(value)) return value
  const members = Object.entries(value).map(([name, member]) => [name, keepFiles(member, call)])
  const record: Value = Object.fromEntries(members)
  if (typeof value.url !== 'string' || !findSentFile(value.url, call.data)) return record
  const id = keepUpload(value.url, call)
  return { ...record, id, url: addressOf(call.data.contents.get(id), call) }
}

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
