/** "Page · Maya Okafor · 2 d": what a line says about something. What is missing stays out. */
export const joinFacts = (facts: readonly (string | number | false | null | undefined)[]): string =>
  facts.filter(Boolean).join(' · ')
