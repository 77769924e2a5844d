import { isRecord } from '~/platform/records'
import { markdownConverter } from '~/platform/texts/markdown'
import { type OpenApiDocument, type SwaggerDocument, writeSwagger } from './swagger'

export const apiDocHelper = {
  /** "Libraries Service (BETA)" is "libraries-service-beta". */
  generateFileName: (name: string): string =>
    name
      .toLowerCase()
      .replaceAll(/[^\p{L}\p{N}]+/gu, '-')
      .replaceAll(/^-|-$/g, ''),

  /** Takes out what a server has written as null: readers of such documents only know what is there and what isn't. */
  sanitizeOpenApiDoc(part: object): void {
    for (const [name, value] of Object.entries(part)) {
      if (value === null && !Array.isArray(part)) Reflect.deleteProperty(part, name)
      // Examples are the server's own records.
      else if (!['example', 'examples', 'default', 'enum'].includes(name) && isPart(value)) {
        apiDocHelper.sanitizeOpenApiDoc(value)
      }
    }
  },

  /** As HTML, which isn't cleaned yet. */
  convertReadMeToHtml: async (text = ''): Promise<string> => (await markdownConverter.load())(text),

  /** The same in OpenAPI 2.0, once named Swagger. */
  async convertToSwaggerDoc(document: OpenApiDocument): Promise<{ spec: SwaggerDocument }> {
    if (!document.openapi?.startsWith('3.')) throw new Error('This isn’t a document in OpenAPI 3.')
    return { spec: writeSwagger(document) }
  },

  generateFileUrl: (spec: object): string =>
    `data:application/json;charset=utf-8,${encodeURIComponent(JSON.stringify(spec, null, 2))}`,
}

const isPart = (value: unknown): value is object => isRecord(value) || Array.isArray(value)
