import type { NodeSpec } from 'prosemirror-model'

/** The end of a line within a paragraph. */
export const lineBreakSpec = {
  inline: true,
  group: 'inline',
  selectable: false,
  parseDOM: [{ tag: 'br' }],
  toDOM: () => ['br'],
  leafText: () => '\n',
} satisfies NodeSpec
