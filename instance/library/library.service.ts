import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { newRecord } from '../core/table'
import { receiveChunk } from '../core/uploads'
import { toChange } from './access'
import { asFile } from './content'

const { Image, Video, Audio, PDF, Document } = RAZEnums.ContentType

const typeOf = (mediaType: string): ContentType =>
  [Image, Video, Audio].find((type) => mediaType.startsWith(type.toLowerCase())) ??
  (mediaType.endsWith('/pdf') ? PDF : Document)

/** Files that go straight into a folder of a library; "-1" is its top. */
export const service = defineService({
  operations: {
    'POST /api/v1/libraries/:folderId/upload': async (call) => {
      const { data, params, query } = call
      const folder = data.folders.find(params.folderId)
      const libraryId = folder?.libraryId ?? query.libraryid ?? data.libraries.all()[0]?.id
      if (!libraryId) throw new Refusal(404)
      toChange({ libraryId }, call)

      const file = await receiveChunk(call)
      if (!file) return undefined
      const { id } = data.contents.add({
        ...newRecord(),
        name: file.name.replace(/\.[^.]*$/, ''),
        type: typeOf(file.type),
        libraryId,
        folderId: folder?.id,
        tags: [],
        fileName: file.name,
        ...asFile(file),
      })
      return `${id}_${file.name}`
    },
  },
})
