/** Numbers that browsers fix. */
export const Constants = {
  KeyboardKeyCode: { Tab: 9, Escape: 27 },
} as const
