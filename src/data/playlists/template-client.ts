import type { Channel } from '~/data/channels/channel'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendChange } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { DeviceTemplate } from './device-template'
import { templateMapper } from './template-mapper'

/** How displays can be divided into zones. */
export const templateClient = {
  /** Filter by "includeDefaultTemplate", "includeDisabledTemplates", "includeTotalChannels" and "excludeTemplateIds". */
  getTemplates: (criteria?: Criteria): Task<ListPage<DeviceTemplate>> =>
    readPage(address`${base()}/templates`, criteria, templateMapper.mapTemplate),
  /** Takes a template as it stands in a file. */
  createTemplate: (template: object): Task<unknown> => createTemplateOnce(template),
  updateTemplate: (templateId: string | undefined, template: object | undefined): Task<unknown> =>
    templateId && template
      ? sendChange({ url: address`${base()}/templates/${templateId}`, method: 'PUT', data: template })
      : refuse(),
  enableTemplate: (templateId: string | undefined): Task<unknown> =>
    templateId ? sendChange({ url: address`${base()}/templates/${templateId}/enable`, method: 'POST' }) : refuse(),
  disableTemplate: (templateId: string | undefined): Task<unknown> =>
    templateId ? sendChange({ url: address`${base()}/templates/${templateId}/disable`, method: 'POST' }) : refuse(),
  deleteTemplate: (templateId: string | undefined): Task<true> =>
    templateId
      ? deleteOnce(sendChange({ url: address`${base()}/templates/${templateId}`, method: 'DELETE' }), async () =>
          (await readAll()).some(({ id }) => id === templateId),
        )
      : refuse(),
  /** The channels that use one of the templates: the five that changed last, unless the criteria say otherwise. */
  getChannelsByTemplates(
    templateIds: readonly string[] | undefined,
    criteria?: Criteria,
  ): Task<ListPage<Pick<Channel, 'id' | 'name'>>> {
    if (!templateIds?.length) return refuse()
    const asked = criteriaHelper.withFilters(
      { start: 0, limit: 5, sortBy: '-updatedAt', ...criteria },
      { templateIds: templateIds.join(',') },
    )
    return readPage<Pick<Channel, 'id' | 'name'>>(address`${base()}`, asked)
  },
}

const createTemplateOnce = createOnce<{ name?: unknown }, Pick<DeviceTemplate, 'id'>>(
  (template) => sendChange({ url: address`${base()}/templates`, method: 'POST', data: template }),
  async ({ name }, isNew) => (await readAll()).find((template) => template.name === name && isNew(template)),
)

const readAll = async (): Promise<DeviceTemplate[]> => {
  const criteria = criteriaHelper.withFilters({ maxResults: -1 }, { includeDisabledTemplates: true })
  return (await templateClient.getTemplates(criteria)).items
}

const base = configurationService.getChannelPlaylistBaseUrl

/** Without an id there is nothing to ask for. */
const refuse = (): Task<never> => createTask(({ reject }) => reject(undefined))
