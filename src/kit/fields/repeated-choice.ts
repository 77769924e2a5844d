interface Choice {
  value: string
}

/** Nobody could tell it from the one before. */
export const findRepeatedChoice = <One extends Choice>(choices: readonly One[]): One | undefined =>
  choices.find(({ value }, index) => value && choices.findIndex((one) => one.value === value) < index)
