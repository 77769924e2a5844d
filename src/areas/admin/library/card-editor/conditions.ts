import type { CardModel, CardSchemaInput } from '~/data/cards/card'
import { evaluate, run } from './expressions'

interface Run {
  /** The card has just been opened. Some conditions leave it as it is then. */
  isFirst?: boolean
  /** What the actions change may be asked for by other conditions. Then all run once more, but never again. */
  mayRunAll?: boolean
}

/** Runs the actions of each condition that holds. What can't be read fails alone. */
export function applyConditions(
  input: CardSchemaInput,
  inputs: readonly CardSchemaInput[],
  model: CardModel,
  { isFirst = false, mayRunAll = false }: Run,
): void {
  const models = Object.fromEntries(model.inputs.map((one) => [one.name, one]))
  const own = models[input.name]
  let hasActed = false
  for (const entry of input.conditions ?? []) {
    const { condition, actions = [], skipOnInit = false } = entry ?? {}
    if (!condition || actions.length === 0 || (isFirst && skipOnInit)) continue
    const holds = attempt(input, condition, () => evaluate(condition, { schema: input, model: own, inputs: models }))
    if (!holds) continue

    const pairs = Object.fromEntries(inputs.map((schema) => [schema.name, { schema, model: models[schema.name] }]))
    const variables = { ...pairs, inputs: pairs, input: { schema: input, model: own }, model: own }
    for (const action of actions.map((one) => one.trim()).filter(Boolean)) {
      hasActed = attempt(input, action, () => (run(action, variables), true)) === true || hasActed
    }
  }
  if (hasActed && mayRunAll) runAllConditions(inputs, model)
}

export const runAllConditions = (inputs: readonly CardSchemaInput[], model: CardModel, options: Run = {}): void =>
  inputs.forEach((input) => applyConditions(input, inputs, model, { isFirst: options.isFirst }))

function attempt(input: CardSchemaInput, text: string, act: () => unknown): unknown {
  try {
    return act()
  } catch (failure) {
    console.warn(`A condition of "${input.name}" can’t be followed: ${text}`, failure)
    return undefined
  }
}
