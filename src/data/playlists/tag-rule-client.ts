import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { TagRuleTemplate } from './playlist'
import { playlistMapper } from './playlist-mapper'

type NewRules = Pick<TagRuleTemplate, 'name' | 'tagRules' | 'networkId'>

/** Something that plays by a template's rules, and where. */
export interface TemplateUse {
  id: string
  name: string
  channelId?: string
  channelName?: string
}

/** Rules with a name, which say on which displays something plays. */
export const tagRuleClient = {
  getTagRuleTemplates: (criteria?: Criteria): Task<ListPage<TagRuleTemplate>> =>
    readPage(address`${base()}/tagruletemplates`, criteria, playlistMapper.mapTagRuleTemplate),
  getTagRuleTemplate: (templateId: string): Task<TagRuleTemplate | null> =>
    sendHttpRequest<TagRuleTemplate>({ url: address`${base()}/tagruletemplates/${templateId}` }).map(
      ifFilled(playlistMapper.mapTagRuleTemplate),
    ),
  createTagRuleTemplate: (template: NewRules): Task<TagRuleTemplate | null> => createRulesOnce(template),
  updateTagRuleTemplate: (template: Pick<TagRuleTemplate, 'id' | 'name' | 'tagRules'>): Task<TagRuleTemplate | null> =>
    sendForResult<TagRuleTemplate>({
      url: address`${base()}/tagruletemplates/${template.id}`,
      method: 'PUT',
      data: template,
    }).map(ifFilled(playlistMapper.mapTagRuleTemplate)),
  /** With `removeExisting`, whatever uses the template plays on every display from then on. */
  deleteTagRuleTemplate: (templateId: string, removeExisting?: boolean): Task<true> =>
    deleteOnce(
      sendForResult({
        url: address`${base()}/tagruletemplates/${templateId}/delete`,
        method: 'POST',
        data: { removeExisting: removeExisting === true },
      }),
      () => tagRuleClient.getTagRuleTemplate(templateId),
    ),
  /** What a template is used by: single items, and whole folders. */
  getTagRuleTemplatePlaylistItems: (templateId: string, criteria?: Criteria): Task<ListPage<TemplateUse>> =>
    readPage<TemplateUse>(address`${base()}/tagruletemplates/${templateId}/playlistitems`, criteria),
  getTagRuleTemplateSources: (templateId: string, criteria?: Criteria): Task<ListPage<TemplateUse>> =>
    readPage<TemplateUse>(address`${base()}/tagruletemplates/${templateId}/sources`, criteria),
}

const createRulesOnce = createOnce(
  (data: NewRules) =>
    sendForResult<TagRuleTemplate>({ url: address`${base()}/tagruletemplates`, method: 'POST', data }).map(
      ifFilled(playlistMapper.mapTagRuleTemplate),
    ),
  async ({ name }, isNew) => {
    const { items } = await tagRuleClient.getTagRuleTemplates({ maxResults: 50, sortBy: '-updatedAt' })
    return items.find((template) => template.name === name && isNew(template))
  },
)

const base = configurationService.getChannelPlaylistBaseUrl
