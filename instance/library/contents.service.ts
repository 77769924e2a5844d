import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { cardPicture, modelOf, sendPackageFile } from '../cards/packages'
import { answerPicture, drawPicture } from '../core/pictures'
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
  if (file) return answerFile(file, { 'Content-Disposition': name })
  return content.usualPicture ? answerPicture(content.usualPicture) : drawPicture(params.id, data)
}

async function fileOf(content: Content): Promise<Omit<SentFile, 'name'> | undefined> {
  const { storedFile, file, picture, usualPicture, name, url, text } = content
  if (storedFile) {
    const bytes = new Uint8Array(await readFile(join(import.meta.dirname, '../files', storedFile)))
    return { type: types[storedFile.split('.').at(-1) ?? ''] ?? '', content: bytes }
  }
  if (url) return write('text/csv', `name,address\r\n"${name}","${url}"\r\n`)
  if (text !== undefined) return write('text/html', text)
  if (typeof file === 'string') return write('text/csv', file)
  const shown = usualPicture ?? picture
  return file ?? (typeof shown === 'object' ? shown : undefined)
}

const write = (type: string, text: string) => ({
  type: `${type}; charset=utf-8`,
  content: new TextEncoder().encode(text),
})

const types: Record<string, string> = {
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  jpg: 'image/jpeg',
  pdf: 'application/pdf',
  wav: 'audio/wav',
  webm: 'video/webm',
}
