const entities = [
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
  ['"', '&quot;'],
  ["'", '&#039;'],
] as const

/** Layers, zones and what lies on layers send and take their names so. The records have them as people typed them. */
export const escapeName = (name: string): string =>
  entities.reduce((text, [character, entity]) => text.replaceAll(character, entity), name)

export const unescapeName = (name: string): string =>
  entities.toReversed().reduce((text, [character, entity]) => text.replaceAll(entity, character), name)
