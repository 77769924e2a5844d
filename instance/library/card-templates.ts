import type { ServerCardTemplate } from '~/data/library/content'
import { collection } from '../core/collection'
import { choose, listOf, pageOf } from '../core/lists'
import { atOtherOrigin } from '../core/other-origin'
import { pictureOf } from '../core/pictures'
import type { Call, Operations } from '../core/service'
import { asAskedHolder } from '../people/holders'
import { permissionInLibrary } from './access'
import type { CardTemplate } from './content'

const hasCategory = ({ category = '' }: CardTemplate, wanted: string[]) => wanted.includes(category)

/** What new cards begin as. */
export const cardTemplates = collection('cardTemplates', {
  show: (template: CardTemplate, call): ServerCardTemplate => {
    const { id, key, name, tags, categoryId, cardTemplateType, createdAt, updatedAt } = template
    return {
      id,
      key,
      name,
      tags: tags.map((value) => ({ value })),
      categoryId,
      cardTemplateType,
      iconUrl: pictureOf(template, call, 'image-mid')?.url,
      templateUrl: atOtherOrigin(`/contents/templates/${id}/`, call),
      createdAt,
      updatedAt,
    }
  },
  filters: {
    cardTemplateTypeKeys: ({ cardTemplateType }, keys) => keys.includes(cardTemplateType?.key ?? ''),
    cardTemplateTypeId: ({ cardTemplateType }, ids) => ids.includes(cardTemplateType?.id ?? ''),
    categories: ({ id }, wanted, { data }) => hasCategory(data.cardTemplates.get(id), wanted),
    tags: ({ tags = [] }, wanted) => tags.some(({ value }) => wanted.includes(value)),
  },
})

export const cardTemplateOperations: Operations = {
  /** Of others, who makes cards at all can use them. */
  'GET /cardtemplates': (call) => {
    const holder = asAskedHolder(call)
    const canWrite =
      holder === call || holder.data.libraries.all().some(({ id }) => permissionInLibrary(id, holder) === 'rw')
    return cardTemplates.page(holder, canWrite ? undefined : [])
  },
  'GET /cardtemplates/tags': (call) => {
    const { categories = '', categoryids = '', ...query } = call.query
    const asked = { ...call, query: { ...(categoryids && { categoryids }) } }
    const templates = choose(call.data.cardTemplates.all(), asked).filter(
      (template) => !categories || hasCategory(template, listOf(categories)),
    )
    return pageOf(distinct(templates.flatMap(({ tags }) => tags)), { ...call, query })
  },
  'GET /cardtemplatetypes': (call) => {
    const types = call.data.cardTemplates.all().map(({ cardTemplateType }) => cardTemplateType)
    return pageOf([...new Map(types.map((type) => [type.id, type])).values()], call)
  },
  'GET /cardtemplatetypes/categories': (call: Call) =>
    pageOf(distinct(call.data.cardTemplates.all().flatMap(({ category }) => category ?? [])), call),
}

const distinct = (values: string[]) => [...new Set(values)].map((value) => ({ value }))
