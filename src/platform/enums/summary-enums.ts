/** Who made a post's summary. */
export const SummarySource = {
  /** The server's AI. */
  insight: 'Insight',
  user: 'User',
  system: 'System',
  translation: 'Translation',
} as const
