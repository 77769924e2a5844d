/*
 * Takes in files sent in chunks and makes a content of each finished one, in a folder or at the
 * top of a library. The place is checked before receiveChunk gets the request.
 */
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { newRecord } from '../core/table'
import { receiveChunk } from '../core/uploads'
import { itemToChange } from './access'
import { asFile } from './content'
import { typeOfFile } from './file-types'

/** Files that go straight into a folder of a library; "-1" is its top. */
export const service = defineService({
  operations: {
    'POST /api/v1/libraries/:folderId/upload': (call) => {
      const { data, me, params, query } = call
      const folder = data.folders.find(params.folderId)
      // "-1" is no folder's id, so the library then comes from the query, or else is the first
      // one.
      const libraryId = folder?.libraryId ?? query.libraryid ?? data.libraries.all()[0]?.id
      if (!libraryId) throw new Refusal(404)
      itemToChange({ libraryId, folderId: folder?.id }, call)

      return receiveChunk(call, (file) => {
        // Only the last extension goes: "menu.v2.pdf" is named "menu.v2", while `fileName` keeps
        // it all.
        const { id } = data.contents.add({
          ...newRecord(),
          name: file.name.replace(/\.[^.]*$/, ''),
          type: typeOfFile(file.name),
          libraryId,
          folderId: folder?.id,
          tags: [],
          createdById: me.id,
          fileName: file.name,
          ...asFile(file),
        })
        return `${id}_${file.name}`
      })
    },
  },
})
