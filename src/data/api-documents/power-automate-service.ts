import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { change } from '~/platform/records'
import { joinPaths } from '~/platform/router/query-values'
import type { UrlInfo } from '~/platform/router/url-info'
import { t } from '~/platform/texts/texts'
import { apiDocHelper } from './api-doc-helper'
import { apiDocService } from './api-doc-service'
import type { OpenApiDocument, SwaggerDocument } from './swagger'

/** A choice of services, and how far its screen is with the chosen one. Empty when there are none. */
export interface PowerAutomateOptions {
  label?: string
  type?: 'dropdown'
  placeHolder?: string
  items?: PowerAutomateItem[]
  config?: { apiUrlInfo: UrlInfo }
  /** Of the chosen item. The screen sets it. */
  value?: string
  isLoading?: boolean
  canDownload?: boolean
  hasError?: boolean
  /** HTML that isn't cleaned yet; after a failure what went wrong, as plain text. */
  description?: string
  /** Gives a download up, as long as its document is on the way. */
  cancel?: () => void
}

interface PowerAutomateItem {
  label: string
  value: string
  /** Once it was fetched. */
  data?: OpenApiDocument
}

interface PowerAutomateFile {
  fileName: string
  /** From which it can be saved. */
  url: string
  data: SwaggerDocument
}

/** Files with which Power Automate gets to know our API. */
export const powerAutomateService = {
  async getOptions(): Promise<PowerAutomateOptions> {
    const { apiUrlInfo, items } = await apiDocService.getDocs()
    return {
      label: t('POWER_AUTOMATE.LABEL', 'API Service'),
      type: 'dropdown',
      placeHolder: t('POWER_AUTOMATE.PLACEHOLDER', 'Select API Service'),
      // Nobody logs in there with a key.
      items: items
        .filter(({ url }) => !url.includes('/authorization/'))
        .map(({ name, url }) => ({ label: name, value: url })),
      config: { apiUrlInfo },
    }
  },

  /** Shows what the newly chosen service is for. */
  async onOptionsChange(model: PowerAutomateOptions | undefined): Promise<void> {
    if (!model) return
    const { value } = model
    change(model, { hasError: false, canDownload: false, isLoading: true, description: '' })
    const end = await fetchDocument(model)
      .then(({ info }) => apiDocHelper.convertReadMeToHtml(info.description))
      .then((description) => ({ canDownload: true, description }), describeFailure)
    // People may have chosen another one meanwhile.
    if (model.value === value) change(model, { isLoading: false, ...end })
  },

  /** Rejects without a reason: `description` has it, unless people have cancelled it. */
  processOptions: (model: PowerAutomateOptions | undefined): Promise<PowerAutomateFile> =>
    new Promise((resolve, reject) => {
      if (!model) return reject()
      const stop = () => {
        change(model, { cancel: undefined })
        reject()
      }
      change(model, { hasError: false, cancel: stop })
      const fetching = fetchDocument(model).finally(() => {
        if (model.cancel === stop) change(model, { cancel: undefined })
      })
      fetching
        .then((document) => writeFile(document, model.config?.apiUrlInfo))
        .then(resolve, (failure: unknown) => {
          change(model, describeFailure(failure))
          reject()
        })
    }),
}

const describeFailure = (failure: unknown) => ({
  hasError: true,
  description: failure instanceof Error ? failure.message : String(failure),
})

/** Once for each service, as long as its options live. */
async function fetchDocument({ items = [], value, config }: PowerAutomateOptions): Promise<OpenApiDocument> {
  const item = items.find((one) => one.value === value)
  if (!item) throw new Error(t('POWER_AUTOMATE.INVALID', 'Item is invalid'))
  if (item.data) return item.data
  try {
    const address = joinPaths(config?.apiUrlInfo.origin, item.value)
    const answer = await fetchInTime(address, { credentials: 'omit' })
    if (!answer.ok) throw new Error(`It answered with ${answer.status}.`)
    const document = (await answer.json()) as OpenApiDocument
    apiDocHelper.sanitizeOpenApiDoc(document)
    item.data = { ...document, info: { ...document.info, title: item.label } }
    return item.data
  } catch {
    throw new Error(t('POWER_AUTOMATE.NOT_FETCHED', 'Unable to retrieve API doc for {{label}}.', { label: item.label }))
  }
}

const keyName = 'API Key'
const security = [{ [keyName]: [] }]

async function writeFile(document: OpenApiDocument, api: UrlInfo | undefined): Promise<PowerAutomateFile> {
  const { title } = document.info
  try {
    const { spec } = await apiDocHelper.convertToSwaggerDoc(document)
    const data: SwaggerDocument = {
      ...spec,
      host: api?.host,
      basePath: '/',
      schemes: [api?.protocol.replace(':', '')],
      consumes: [],
      produces: [],
      responses: {},
      parameters: {},
      tags: [],
      security,
      securityDefinitions: {
        [keyName]: {
          type: 'apiKey',
          description: 'An API key is required for authentication to use this Connector',
          name: 'x-orvanti-api-key',
          in: 'header',
        },
      },
      paths: Object.fromEntries(Object.entries(spec.paths).map(([path, item]) => [path, askForKey(item)])),
    }
    const fileName = `orvanti.${apiDocHelper.generateFileName(title)}.powerautomate.json`
    return { fileName, url: apiDocHelper.generateFileUrl(data), data }
  } catch (failure) {
    console.error('A description of the API could not be written for Power Automate', failure)
    throw new Error(t('POWER_AUTOMATE.NOT_WRITTEN', 'Unable to process data for {{title}}.', { title }), {
      cause: failure,
    })
  }
}

/** What had a rule of its own for who may call it takes the key instead. */
function askForKey(item: Record<string, unknown>): Record<string, unknown> {
  const members = Object.entries(item).map(([name, member]) => [
    name,
    typeof member === 'object' && member !== null && 'security' in member ? { ...member, security } : member,
  ])
  return Object.fromEntries(members)
}
