import { openAsBlob } from 'node:fs'
import { join } from 'node:path'
import { drawPicture } from '../core/pictures'
import { defineService, type OpenCall } from '../core/service'

/** The files of contents, as pages and displays load them: without a login, by ids that nobody can guess. */
export const service = defineService('/contents', {
  openOperations: {
    'GET /:id': sendFile,
    // A card is a folder, which opens with this page.
    'GET /:id/index.html': sendFile,
    'GET /:libraryId/:id/:fileName': sendFile,
  },
})

export async function sendFile({ data, params }: Pick<OpenCall<'/:id'>, 'data' | 'params'>): Promise<Response> {
  const { storedFile, fileName, ...content } = data.contents.get(params.id)
  const file = storedFile ? await readStored(storedFile) : content.file
  if (file === undefined) return drawPicture(params.id, data)
  const type = typeof file === 'string' ? 'text/csv' : file.type
  return new Response(file, {
    headers: {
      'Content-Type': type,
      // Somebody's own page must not run as if it were the console's.
      'Content-Security-Policy': 'sandbox',
      'Content-Disposition': `inline; filename*=UTF-8''${encodeURIComponent(fileName)}`,
    },
  })
}

const types: Record<string, string> = { pdf: 'application/pdf', wav: 'audio/wav', webm: 'video/webm' }

const readStored = (name: string): Promise<Blob> =>
  openAsBlob(join(import.meta.dirname, '../files', name), { type: types[name.split('.').at(-1) ?? ''] ?? '' })
