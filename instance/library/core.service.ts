/*
 * Adds a content of type Image to a library and answers its id under `Contents`, or answers
 * `Errors` when the body can't be read as a URL. The library is that of the folder in the query,
 * and the content passes through itemToChange before it is added.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { newRecord } from '../core/table'
import { itemToChange } from './access'

/** An older address, with answers of an older form. */
export const service = defineService({
  operations: {
    'POST /libraries/contents/stream/uploadurl': (call) => {
      const { data, me, query, body } = call
      if (!URL.canParse(body<string>())) return { Errors: [{ Message: 'There is no file at this address.' }] }
      const folder = data.folders.find(query.groupid)
      // Without a known folder the content goes to the first library, at its top.
      const libraryId = folder?.libraryId ?? data.libraries.all()[0]?.id
      if (!libraryId) throw new Refusal(404)
      const name = query.filename ?? ''
      const content = {
        ...newRecord(),
        name,
        type: RAZEnums.ContentType.Image,
        libraryId,
        folderId: folder?.id,
        tags: [],
        createdById: me.id,
        fileName: name,
      }
      return { Contents: [{ Guid: data.contents.add(itemToChange(content, call)).id }] }
    },
  },
})
