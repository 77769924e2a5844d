import type { PlayoutProperty } from '~/data/playlists/playout-property'
import type { TagRuleTemplate } from '~/data/playlists/playlist'
import type { TemplateUse } from '~/data/playlists/tag-rule-client'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { playlistOf } from './playlist-items'
import type { StoredRules } from './playlist'

/** Rules with a name, by which many things can play. */
export const ruleOperations: Operations = {
  'GET /tagruletemplates': (call) =>
    pageOf(
      call.data.tagRuleTemplates.all().filter((template) => isOfSameAccount(template, call.me)),
      call,
    ),
  'GET /tagruletemplates/:templateId': (call) => call.data.tagRuleTemplates.get(call.params.templateId),
  'POST /tagruletemplates': (call) => ({
    result: call.data.tagRuleTemplates.add({ ...newRecord(), accountId: call.me.accountId, ...read(call) }),
  }),
  'PUT /tagruletemplates/:templateId': (call) => {
    const { id } = call.data.tagRuleTemplates.get(call.params.templateId)
    return { result: call.data.tagRuleTemplates.change(id, read(call)) }
  },
  'POST /tagruletemplates/:templateId/delete': (call) => {
    refuseReaders(call)
    const { id } = call.data.tagRuleTemplates.get(call.params.templateId)
    if (call.body<{ removeExisting: boolean }>().removeExisting) freeFrom(id, call)
    call.data.tagRuleTemplates.remove(id)
    return { result: true }
  },
  'GET /tagruletemplates/:templateId/playlistitems': (call) =>
    pageOf(
      call.data.channels.all().flatMap((channel) =>
        playlistOf(channel, call)
          .filter(({ playoutSchedule }) => uses(playoutSchedule, call.params.templateId))
          .map(({ id, name }): TemplateUse => ({ id, name, channelId: channel.id, channelName: channel.name })),
      ),
      call,
    ),
  'GET /tagruletemplates/:templateId/sources': (call) =>
    pageOf(
      call.data.playlistSources
        .all()
        .filter(({ folderId, playoutProperties }) => folderId && uses(playoutProperties, call.params.templateId))
        .map(({ id, name, channelId }): TemplateUse => {
          return { id, name, channelId, channelName: call.data.channels.find(channelId)?.name }
        }),
      call,
    ),
}

const uses = (playout: PlayoutProperty | null | undefined, templateId: string | undefined): boolean =>
  templateId !== undefined && playout?.playoutTagRule?.tagRuleTemplateId === templateId

/** Whoever publishes something may say where it plays. */
function refuseReaders({ me, data }: Call): void {
  const isEditor = data.channels.all().some(({ id }) => hasRight(me, `channels.channel.${id}.rw`))
  if (!isEditor) throw new Refusal(403)
}

function read(call: Call): Pick<StoredRules, 'name' | 'tagRules' | 'networkId'> {
  refuseReaders(call)
  const { name, tagRules, networkId } = call.body<TagRuleTemplate>()
  if (!name?.trim()) throw new Refusal(400, 'Rules need a name.')
  const isTaken = call.data.tagRuleTemplates
    .all()
    .some((one) => one.id !== call.params.templateId && one.name.toLowerCase() === name.trim().toLowerCase())
  if (isTaken) throw new Refusal(409, 'Other rules have this name.')
  return { name: name.trim(), tagRules, ...(networkId && { networkId }) }
}

/** Whatever plays by the rules plays everywhere from now on. */
function freeFrom(templateId: string, { data }: Call): void {
  const free = (playout: PlayoutProperty): PlayoutProperty => ({ ...playout, playoutTagRule: null })
  for (const { id, playoutSchedule } of data.playlistItems.all())
    if (playoutSchedule && uses(playoutSchedule, templateId))
      data.playlistItems.change(id, { playoutSchedule: free(playoutSchedule) })
  for (const { id, playoutProperties } of data.playlistSources.all())
    if (playoutProperties && uses(playoutProperties, templateId))
      data.playlistSources.change(id, { playoutProperties: free(playoutProperties) })
}
