import type { ServerCardTemplate } from '~/data/library/content'
import type { ServerLibrary } from '~/data/library/library'
import { collection } from '../core/collection'
import { pageOf } from '../core/lists'
import { atOtherOrigin } from '../core/other-origin'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService } from '../core/service'
import type { CardTemplate, Library } from './content'
import { permissionInLibrary } from './access'
import { librarySettings } from './library-settings'
import { contentOperations, contents } from './contents'
import { folderOperations } from './folders'

const libraries = collection('libraries', {
  show: ({ id, name, createdAt, updatedAt }: Library, call): ServerLibrary => ({
    id,
    name,
    type: 'Account',
    permission: permissionInLibrary(id, call),
    createdAt,
    updatedAt,
  }),
  maySee: ({ id }, call) => permissionInLibrary(id, call) !== undefined,
})

const cardTemplates = collection('cardTemplates', {
  show: ({ id, key, name, tags, cardTemplateType, createdAt, updatedAt }: CardTemplate, call): ServerCardTemplate => ({
    id,
    key,
    name,
    tags: tags.map((value) => ({ value })),
    cardTemplateType,
    templateUrl: atOtherOrigin(`/contents/templates/${id}/`, call),
    createdAt,
    updatedAt,
  }),
  filters: {
    cardTemplateTypeKeys: ({ cardTemplateType }, keys) => keys.includes(cardTemplateType?.key ?? ''),
  },
})

export const service = defineService({
  collections: {
    '/': libraries,
    '/contents': contents,
    '/cardtemplates': cardTemplates,
  },
  operations: {
    ...folderOperations,
    ...contentOperations,
    'GET /:id/stats': ({ data, params }) => ({
      contentCount: data.contents.all().filter(({ libraryId }) => libraryId === params.id).length,
    }),
    'GET /common/settings': ({ data }) => librarySettings(data),
    'PUT /common/settings': ({ data, me, body }) => {
      if (!hasRight(me, 'libraries.settings.rw')) throw new Refusal(403)
      Object.assign(librarySettings(data), body())
    },

    'GET /cardtemplates/tags': (call) => {
      const tags = new Set(call.data.cardTemplates.all().flatMap((template) => template.tags))
      return pageOf(
        [...tags].map((value) => ({ value })),
        call,
      )
    },
    'GET /cardtemplatetypes': (call) => {
      const types = call.data.cardTemplates.all().map(({ cardTemplateType }) => cardTemplateType)
      return pageOf([...new Map(types.map((type) => [type.id, type])).values()], call)
    },
    'GET /cardtemplatetypes/categories': (call) => pageOf([{ value: 'Rooms' }, { value: 'Food' }], call),
  },
})
