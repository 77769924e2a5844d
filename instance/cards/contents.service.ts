import { defineService } from '../core/service'
import { sendPackageFile } from './packages'

/** The packages of templates, beside the files of contents. */
export const service = defineService({
  openOperations: {
    'GET /templates/:id/:fileName': ({ data, params }) =>
      sendPackageFile(data.cardTemplates.get(params.id).cardTemplateType.key, params.fileName),
  },
})
