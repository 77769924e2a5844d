import { observable } from 'mobx'
import { isRecord } from '~/platform/records'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import type { CardManifest, CardModel, CardModelInput, CardPanel, CardSchema, CardSchemaInput } from './card'
import { findInputKind } from './input-kinds'

/** Reads the packages that cards and their templates are made of. A package has an address that ends with "/". */
export const clmCardHelper = {
  /** The package of a stored card, whose own address is that of its page. */
  getPackageAddress: (contentUrl: string): string => contentUrl.replace('index.html', ''),

  /** Its inputs are observable, since conditions change them while people write. */
  async readSchema(packageAddress: string): Promise<CardSchema> {
    const sent = await readFile(packageAddress, 'schema.json')
    if (!isRecord(sent)) throw new Error('This card has no form.')
    const inputs = recordsIn(sent.inputs)
      .filter(isInput)
      .map((input) => observable(input))
    return { schema: { ...sent, inputs }, ...arrange(inputs, recordsIn(sent.panels)) }
  },

  async readModel(packageAddress: string): Promise<CardModel> {
    const sent = await readFile(packageAddress, 'model.json')
    if (!isRecord(sent)) throw new Error('This card has no model.')
    return { ...sent, inputs: recordsIn(sent.inputs).filter(isInput) }
  },

  /** Undefined when there is none that can be read: a card can do without. */
  readManifest: (packageAddress: string): Promise<CardManifest | undefined> =>
    readFile(packageAddress, 'manifest.json').then(
      (sent) => (isRecord(sent) ? sent : undefined),
      () => undefined,
    ),

  /** Gives the value the shape that its kind needs. */
  initModelInput(input: CardModelInput): void {
    const kind = findInputKind(input.type)
    if (kind === 'duration' && Number.isNaN(Number.parseFloat(String(input.value)))) input.value = 0
    if ((kind === 'fileupload' || kind === 'fontupload') && !input.value) input.value = []
  },

  /** What a panel asks itself comes before the panels within it. */
  insertInputBeforePanels(panel: CardPanel, input: CardSchemaInput): void {
    const place = panel.inputs.findIndex(({ type }) => type === 'panel')
    panel.inputs.splice(place < 0 ? panel.inputs.length : place, 0, input)
  },
}

/** Cards lie on any server, and get no login. What somebody has just saved must not come from the browser's memory. */
async function readFile(packageAddress: string, name: string): Promise<unknown> {
  const answer = await fetchInTime(`${packageAddress}${name}`, { cache: 'no-cache', credentials: 'omit' })
  if (!answer.ok) throw new Error(`${name} can’t be had: ${answer.status}`)
  return answer.json()
}

const recordsIn = (list: unknown): Record<string, unknown>[] => (Array.isArray(list) ? list.filter(isRecord) : [])

const isInput = <Input extends { name: string; type: string }>(one: Record<string, unknown> | Input): one is Input =>
  typeof one.name === 'string' && typeof one.type === 'string'

/** Puts each input into its panel, and each panel into its parent. */
function arrange(inputs: readonly CardSchemaInput[], sent: readonly Record<string, unknown>[]) {
  const first: CardPanel = { type: 'panel', key: '', inputs: [] }
  const panelLookup = new Map([[first.key, first]])
  for (const { key, label, visible, locked } of sent) {
    if (typeof key !== 'string' || panelLookup.has(key)) continue
    const texts = typeof label === 'string' ? { label } : {}
    panelLookup.set(key, {
      type: 'panel',
      key,
      inputs: [],
      visible: visible !== false,
      locked: locked === true,
      ...texts,
    })
  }

  const parents = new Map<CardPanel, CardPanel>()
  const isWithin = (panel: CardPanel | undefined, other: CardPanel): boolean =>
    panel !== undefined && (panel === other || isWithin(parents.get(panel), other))
  for (const { key, parent: parentKey } of sent) {
    const [panel, parent] = [key, parentKey].map((one) => panelLookup.get(String(one)))
    if (!panel || !parent || parents.has(panel) || isWithin(parent, panel)) continue
    parents.set(panel, parent)
    parent.inputs.push(panel)
  }

  for (const input of inputs) clmCardHelper.insertInputBeforePanels(panelLookup.get(input.panel ?? '') ?? first, input)
  return { panels: [...panelLookup.values()].filter((panel) => !parents.has(panel)), panelLookup }
}
