import { observable, runInAction, toJS } from 'mobx'
import { filesIn, isCardFile, isPanel } from '~/data/cards/card'
import type { CardFileItem, CardModel, CardModelInput, CardPanel, CardSchema, CardSchemaInput } from '~/data/cards/card'
import { clmCardHelper } from '~/data/cards/clm-card-helper'
import { findInputKind } from '~/data/cards/input-kinds'
import { contentHelper } from '~/data/library/content-helper'
import { isDeepEqual } from '~/platform/equality'
import { deepCopy, isRecord } from '~/platform/records'
import { checkInput } from './check-input'
import { applyConditions, runAllConditions } from './conditions'

export type CardForm = ReturnType<typeof createCardForm>

interface Package {
  /** Where the card's files lie. */
  packageAddress: string
  schema: CardSchema
  model: CardModel
  /** "theme" also shows what only who makes themes may change. */
  mode?: 'theme'
}

/**
 * What somebody writes about a card. Form, preview and saving share its `model`, and find inputs in it by name: the card's
 * page may replace one at any time.
 */
export function createCardForm({ packageAddress, schema: { schema, panels }, model: read, mode }: Package) {
  const model = observable(completeModel(read, schema.inputs, packageAddress))
  const processing = observable.set<string>()

  const isShown = (entry: CardSchemaInput | CardPanel) =>
    entry.visible !== false &&
    (mode === 'theme' || entry.locked !== true) &&
    // Nobody here can change an input of another kind.
    (isPanel(entry) || findInputKind(entry.type) !== undefined)
  /** A panel in which nothing would show is left out. */
  const isPanelInputVisible = (panel: CardPanel) => isShown(panel) && panel.inputs.some(isShown)
  const shownIn = (panel: CardPanel): CardSchemaInput[] =>
    isPanelInputVisible(panel)
      ? panel.inputs.flatMap((entry) => (isPanel(entry) ? shownIn(entry) : isShown(entry) ? [entry] : []))
      : []

  const form = observable(
    {
      model,
      panels,
      /** Fields begin anew then, with whatever they keep to themselves. */
      timesRestored: 0,
      /** False when the card's page says that its own data isn't good yet. */
      isCustomDataValid: isValidData(model.customData),

      /** What is wrong, by input. Only what somebody can see and put right counts. */
      get errors(): ReadonlyMap<string, string> {
        return new Map(
          panels.flatMap(shownIn).flatMap((input) => {
            const problem = checkInput(input, form.findInput(input.name))
            return problem ? [[input.name, problem] as const] : []
          }),
        )
      },

      get isValid(): boolean {
        return form.errors.size === 0 && form.isCustomDataValid && processing.size === 0
      },

      /** Names of fonts that texts can have: those that somebody has sent, then the template's. */
      get customFonts(): string[] {
        const sent = model.inputs
          .filter(({ type }) => findInputKind(type) === 'fontupload')
          .flatMap(({ value }) => filesIn(value).map(({ originalName = '' }) => originalName))
          .map(contentHelper.getFilenameWithoutExt)
        return [...new Set([...sent, ...(schema.settings?.fontfamily ?? [])])]
      },

      findInput: (name: string): CardModelInput | undefined => model.inputs.find((input) => input.name === name),
      isShown,
      isPanelInputVisible,

      /** For what somebody has entered: the value, and where there is one, the look of the text. */
      onInputChange(input: CardSchemaInput, changes: Pick<CardModelInput, 'value' | 'style'>): void {
        const entered = form.findInput(input.name)
        if (!entered) return
        runInAction(() => {
          Object.assign(entered, changes)
          prepareFiles(entered, packageAddress)
          applyConditions(input, schema.inputs, model, { mayRunAll: true })
        })
      },

      /** An input that waits for a file can't be saved yet. */
      setProcessing: (name: string, isProcessing: boolean): void =>
        runInAction(() => void (isProcessing ? processing.add(name) : processing.delete(name))),

      /** The card's page has another idea of an input. It replaces all of it. */
      updateModelInput(sent: CardModelInput): void {
        const place = model.inputs.findIndex(({ name }) => name === sent.name)
        const next = deepCopy(sent)
        prepareFiles(next, packageAddress)
        if (place < 0 || isDeepEqual(toJS(model.inputs[place]), next)) return
        runInAction(() => {
          model.inputs[place] = next
          const input = schema.inputs.find(({ name }) => name === sent.name)
          if (input) applyConditions(input, schema.inputs, model, { mayRunAll: true })
        })
      },

      /** The page's own data. What says the same changes nothing: the page answers each new model with a report. */
      updateModelCustomData(customData: unknown): void {
        if (isDeepEqual(toJS(model.customData), customData)) return
        runInAction(() => {
          model.customData = customData
          form.isCustomDataValid = isValidData(customData)
        })
      },

      updateRuntimeConfiguration(configuration: unknown): void {
        if (isDeepEqual(toJS(model.runtimeConfiguration), configuration)) return
        runInAction(() => {
          model.runtimeConfiguration = configuration
        })
      },

      /** Back to how the card was opened. */
      restore(): void {
        runInAction(() => {
          Object.assign(model, deepCopy(before.model))
          schema.inputs.forEach((input, index) => replaceFields(input, deepCopy(before.inputs[index])))
          form.isCustomDataValid = isValidData(model.customData)
          processing.clear()
          form.timesRestored++
        })
      },

      get isChanged(): boolean {
        return !isDeepEqual(toJS(model), before.model)
      },
    },
    { model: false, panels: false },
    { deep: false },
  )

  runInAction(() => runAllConditions(schema.inputs, model, { isFirst: true }))
  // Taken now, so that nobody is asked about changes that the template has made.
  const before = { model: toJS(model), inputs: schema.inputs.map((input) => toJS(input)) }
  return form
}

function replaceFields(record: CardSchemaInput, fields: CardSchemaInput | undefined): void {
  const gone = Object.keys(record).filter((name) => !fields || !(name in fields))
  gone.forEach((name) => Reflect.deleteProperty(record, name))
  Object.assign(record, fields)
}

/** Gives the model an input for each that the form asks for. */
function completeModel(read: CardModel, asked: readonly CardSchemaInput[], packageAddress: string): CardModel {
  const names = new Set(read.inputs.map(({ name }) => name))
  const missing = asked.filter(({ name }) => !names.has(name)).map(({ name, type }) => ({ name, type }))
  const model = {
    runtimeConfiguration: undefined,
    customData: undefined,
    ...read,
    inputs: [...read.inputs, ...missing],
  }
  model.inputs.forEach((input) => {
    clmCardHelper.initModelInput(input)
    prepareFiles(input, packageAddress)
  })
  return model
}

/** Says of each file where it can be had just now. Those that came with the card lie in its package, and may have no id. */
function prepareFiles({ type, value }: CardModelInput, packageAddress: string): void {
  const locate = (file: CardFileItem) => {
    const { path = '' } = file
    file.id ??= path
    file.contentUrl = path.includes('://') ? path : `${packageAddress}${path}`
  }
  const kind = findInputKind(type)
  if (kind === 'fileupload' || kind === 'fontupload') filesIn(value).forEach(locate)
  if (kind !== 'background' || !isRecord(value) || !isCardFile(value.bgFile)) return
  const { bgFile: file, bgImage } = value
  // The library has taken the picture into the card since.
  if (file.path?.includes('://') && typeof bgImage === 'string') file.path = bgImage
  locate(file)
}

const isValidData = (customData: unknown) => !isRecord(customData) || customData.isValid !== false
