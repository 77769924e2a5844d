import type { DeviceTemplate } from '~/data/playlists/device-template'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Call, Operations } from '../core/service'
import { isOfSameAccount } from '../core/accounts'
import { listOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { covers, splitRight } from '../core/rights'
import { newRecord } from '../core/table'
import type { StoredTemplate } from './playlist'

const { Guid, ZoneType } = RAZEnums

/** How displays can be divided. */
export const templateOperations: Operations = {
  'GET /templates': (call) => {
    const { includedefaulttemplate, includedisabledtemplates, includetotalchannels, excludetemplateids, ...query } =
      call.query
    const excluded = listOf(excludetemplateids)
    const templates = [
      ...(includedefaulttemplate === 'true' && !query.keyword ? [wholeScreen] : []),
      ...call.data.deviceTemplates.all().filter((template) => isOfSameAccount(template, call.me)),
    ]
      .filter(({ id, isDisabled }) => !excluded.includes(id) && (!isDisabled || includedisabledtemplates === 'true'))
      .map((template) => ({
        ...template,
        ...(includetotalchannels === 'true' && { totalChannels: channelsUsing(template.id, call).length }),
      }))
    return pageOf(templates, { ...call, query })
  },
  'POST /templates': (call) => {
    const template = readTemplate(call)
    return call.data.deviceTemplates.add({ ...template, ...newRecord(), accountId: call.me.accountId })
  },
  'PUT /templates/:templateId': (call) => {
    const { id } = toChange(call)
    const template = call.data.deviceTemplates.change(id, readTemplate(call))
    for (const channel of channelsUsing(id, call)) {
      const zones = template.zones.map((zone) => {
        const before = channel.deviceTemplate?.zones.find(({ zoneId }) => zoneId === zone.zoneId)
        return { ...zone, settings: { ...zone.settings, sorting: before?.settings?.sorting } }
      })
      call.data.channels.change(channel.id, { deviceTemplate: { ...copyOf(template), zones } })
    }
    return template
  },
  'POST /templates/:templateId/enable': (call) => setDisabled(call, false),
  'POST /templates/:templateId/disable': (call) => setDisabled(call, true),
  /** Channels keep their copies. */
  'DELETE /templates/:templateId': (call) => call.data.deviceTemplates.remove(toChange(call).id),
}

/** What a channel has that uses it. */
export const copyOf = ({ id, name, zones, layouts }: StoredTemplate): DeviceTemplate =>
  structuredClone({ id: `${id}-copy`, templateId: id, name, zones, layouts })

const channelsUsing = (templateId: string, { data }: Call) =>
  data.channels.all().filter(({ deviceTemplate }) => deviceTemplate?.templateId === templateId)

/** What a channel has that names no other. */
const wholeScreen: DeviceTemplate = {
  id: Guid.Empty,
  name: 'Full screen',
  isSystem: true,
  zones: [{ zoneId: 'screen', name: 'Screen', type: ZoneType.Playlist, isDefault: true }],
  layouts: [
    {
      name: 'Landscape',
      targets: [
        {
          width: 1920,
          height: 1080,
          isDefault: true,
          zones: [{ zoneId: 'screen', xPosition: 0, yPosition: 0, width: 1920, height: 1080, zIndex: 0 }],
        },
      ],
    },
  ],
}

/** Whoever runs the channels of a location. Templates belong to none. */
const mayManage = ({ me }: Call) =>
  me.rights.some((right) => covers(splitRight(right).parts, ['channels', 'templates']))

function toChange(call: Call): StoredTemplate {
  if (!mayManage(call)) throw new Refusal(403)
  const template = call.data.deviceTemplates.get(call.params.templateId)
  if (template.isSystem && !/(en|dis)able$/.test(call.request.url)) throw new Refusal(400, 'It comes with the system.')
  return template
}

function setDisabled(call: Call, isDisabled: boolean): StoredTemplate {
  return call.data.deviceTemplates.change(toChange(call).id, { isDisabled })
}

function readTemplate(call: Call): Omit<DeviceTemplate, 'id'> {
  if (!mayManage(call)) throw new Refusal(403)
  const { id: _, ...sent } = call.body<Partial<DeviceTemplate> | undefined>() ?? {}
  const { name, zones, layouts } = sent
  if (!name?.trim()) throw new Refusal(400, 'A template needs a name.')
  if (sent.isSystem) throw new Refusal(400, 'System templates are not allowed.')
  if (!Array.isArray(zones) || zones.length === 0 || !Array.isArray(layouts) || !layouts[0]?.targets?.length)
    throw new Refusal(400, 'A template needs zones, and a layout that places them.')
  return {
    ...sent,
    name,
    zones: withTextIds(zones),
    layouts: layouts.map((layout) => ({
      ...layout,
      targets: layout.targets.map((target) => ({ ...target, zones: withTextIds(target.zones ?? []) })),
    })),
  }
}

/** Whoever writes a template by hand may number its zones. */
const withTextIds = <Zone extends { zoneId: string }>(zones: Zone[]): Zone[] =>
  zones.map((zone) => ({ ...zone, zoneId: String(zone.zoneId) }))
