import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { cardPicture, modelOf, sendPackageFile } from '../cards/packages'
import { drawPicture } from '../core/pictures'
import { defineService, type OpenCall } from '../core/service'
import { answerFile, type SentFile } from '../core/uploads'
import type { Content } from './content'

/** The files of contents, as pages and displays load them: without a login, by ids that nobody can guess. */
export const service = defineService({
  openOperations: {
    'GET /:id': sendFile,
    'GET /:id/:fileName': sendFileOf,
    'GET /:libraryId/:id/:fileName': sendFileOf,
  },
})

/** A card is a folder of several files. */
async function sendFileOf(call: OpenCall<'/:id/:fileName'>): Promise<unknown> {
  const { data, params } = call
  const content = data.contents.get(params.id)
  if (content.type !== RAZEnums.ContentType.Card || params.fileName === cardPicture) return sendFile(call)
  if (params.fileName === 'model.json') return modelOf(content)
  return sendPackageFile(content.templateType, params.fileName)
}

export async function sendFile({ data, params }: Pick<OpenCall<'/:id'>, 'data' | 'params'>): Promise<Response> {
  const content = data.contents.get(params.id)
  const file = await fileOf(content)
  const name = `inline; filename*=UTF-8''${encodeURIComponent(content.fileName)}`
  return file ? answerFile(file, { 'Content-Disposition': name }) : drawPicture(params.id, data)
}

async function fileOf({ storedFile, file, picture }: Content): Promise<Omit<SentFile, 'name'> | undefined> {
  if (storedFile) {
    const content = new Uint8Array(await readFile(join(import.meta.dirname, '../files', storedFile)))
    return { type: types[storedFile.split('.').at(-1) ?? ''] ?? '', content }
  }
  if (typeof file === 'string') return { type: 'text/csv', content: new TextEncoder().encode(file) }
  return file ?? (typeof picture === 'object' ? picture : undefined)
}

const types: Record<string, string> = {
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  pdf: 'application/pdf',
  wav: 'audio/wav',
  webm: 'video/webm',
}
