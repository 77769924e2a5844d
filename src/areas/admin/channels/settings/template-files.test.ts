import { beforeAll, expect, test } from 'vitest'
import { deviceTemplate } from '~instance/playlists/playlist'
import { channel } from '~instance/channels/channel'
import { person } from '~instance/people/person'
import { playlistService } from '~/data/playlists/playlist-service'
import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { openPanes, registerPanes } from '~/platform/panes'
import type { UploadPaneModel } from '~/data/uploads/upload-list'
import { startInstance } from '~/testing/instance'
import { locations, millYard } from '~/testing/people'
import { uploadTemplate, withoutState } from './template-files'

beforeAll(() => registerPanes({ uploadPane: async () => ({ default: () => null }) }))

const zones = [{ zoneId: 'main', name: 'Main', type: RAZEnums.ZoneType.Playlist }]
const layouts = [{ name: 'Landscape', targets: [{ width: 1920, height: 1080, zones: [] }] }]
const halves = deviceTemplate({ name: 'Two halves', zones, layouts, isSystem: true, isDisabled: true })
const used = deviceTemplate({ name: 'Noticeboard', zones, layouts })
const lunch = channel({
  name: 'Lunch',
  networkId: millYard.id,
  deviceTemplate: { ...used, id: 'copy', templateId: used.id },
})
/** Runs the channels of one location only. */
const rosa = person({ firstName: 'Rosa', lastName: 'Quispe', rights: [`network.${millYard.id}.channels.#`] })

const organisation = { deviceTemplates: [halves, used], channels: [lunch], locations, as: rosa }
function fileOf(content: unknown): File {
  const text = typeof content === 'string' ? content : JSON.stringify(content)
  // The test's page can't read files.
  return Object.assign(new File([text], 'template.json'), { text: async () => text })
}
const findUpload = () => (openPanes[0]?.props.model as UploadPaneModel | undefined)?.files.at(-1)

test.each([
  ['{', 'Malformed or invalid json file'],
  ['null', 'Malformed or invalid json file'],
  [{ name: 'Mine', zones, isSystem: true }, 'System templates are not allowed.'],
  [{ name: 'x'.repeat(101), zones }, 'Template name must be 100 characters or less.'],
  // What only the server knows.
  [{ name: 'Mine', zones: [] }, 'A template needs zones, and a layout that places them.'],
])('the file with %j is refused with a reason', async (content, reason) => {
  const { data } = await startInstance(organisation)
  await uploadTemplate(fileOf(content), { onChange: () => {} })
  expect(findUpload()).toMatchObject({ status: 'error', error: reason })
  expect(data.deviceTemplates.all()).toHaveLength(2)
})

test('an exported template comes back as one’s own, and a file can take the place of one that is in use', async () => {
  const { data } = await startInstance(organisation)
  let answers = 0
  const onChange = () => answers++
  const exported = withoutState({ ...halves, totalChannels: 3 })
  expect(exported).toEqual({ name: 'Two halves', zones, layouts })
  await uploadTemplate(fileOf({ ...exported, name: 'x'.repeat(100) }), { onChange })
  expect(findUpload()).toMatchObject({ status: 'success' })

  const [main] = zones
  await uploadTemplate(fileOf({ ...exported, name: 'Notices', zones: [{ ...main, name: 'News' }] }), {
    replaced: used,
    onChange,
  })
  expect(answers).toBe(2)
  expect(data.deviceTemplates.all().map(({ name }) => name)).toEqual(['Two halves', 'Notices', 'x'.repeat(100)])
  expect(data.channels.get(lunch.id).deviceTemplate?.zones).toMatchObject([{ name: 'News' }])
  expect((await playlistService.getChannelsByTemplates([used.id])).items).toMatchObject([{ name: 'Lunch' }])
})

test('the menu of a template offers only what can be done with it', () => {
  const actionsFor = (template: object) =>
    deviceTemplateHelper.getDeviceTemplateContextMenu(template)?.flatMap(({ items }) => items.map(({ value }) => value))
  expect(actionsFor({ id: 'a', isSystem: true, isDisabled: true })).toEqual(['preview', 'enable', 'export'])
  expect(actionsFor({ id: 'a' })).toEqual(['preview', 'disable', 'update', 'export', 'delete'])
  expect(actionsFor({ id: RAZEnums.Guid.Empty })).toBeUndefined()
})
