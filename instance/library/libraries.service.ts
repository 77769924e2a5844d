/*
 * Puts together what is answered about libraries: the collections of libraries, contents and card
 * templates, the operations of the neighbouring modules, and figures and settings of its own. What
 * a caller sees of a library hangs on permissionInLibrary, which decides both whether it is shown
 * and with which permission.
 */
import type { ServerLibrary } from '~/data/library/library'
import { collection } from '../core/collection'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { cardTemplateOperations, cardTemplates } from './card-templates'
import type { Library } from './content'
import { permissionInLibrary } from './access'
import { countFiles } from './count-files'
import { librarySettings } from './library-settings'
import { contentOperations, contents } from './contents'
import { folderOperations } from './folders'

const libraries = collection('libraries', {
  show: ({ id, name, communityId, createdAt, updatedAt }: Library, call): ServerLibrary => ({
    id,
    name,
    type: communityId ? 'Community' : 'Account',
    permission: permissionInLibrary(id, call),
    totalContentSize: sizeOf(id, call),
    createdAt,
    updatedAt,
  }),
  // No permission at all hides the library; any other value lets it be seen.
  maySee: ({ id }, call) => permissionInLibrary(id, call) !== undefined,
})

/**
 * Goes through the contents of all libraries for each one shown. A content without a size adds 0.
 */
const sizeOf = (id: string, { data }: Call): number =>
  data.contents.all().reduce((sum, { libraryId, size = 0 }) => (libraryId === id ? sum + size : sum), 0)

/**
 * The operations share one object, so of two with the same key the later one would replace the
 * earlier.
 */
export const service = defineService({
  collections: {
    '/': libraries,
    '/contents': contents,
    '/cardtemplates': cardTemplates,
  },
  operations: {
    ...folderOperations,
    ...contentOperations,
    ...cardTemplateOperations,
    'GET /:id/stats': (call) => {
      const { id } = call.data.libraries.get(call.params.id)
      if (!permissionInLibrary(id, call)) throw new Refusal(404)
      return countFiles(call.data.contents.all().filter(({ libraryId }) => libraryId === id))
    },
    'GET /common/settings': ({ data }) => librarySettings(data),
    'PUT /common/settings': ({ data, me, body }) => {
      if (!hasRight(me, 'libraries.settings.rw')) throw new Refusal(403)
      // Writes into the object that librarySettings hands out. Members that aren't sent stay,
      // while a list such as `customAccess` is replaced whole.
      Object.assign(librarySettings(data), body())
    },
  },
})
