/** The texts of pages and stories, one for each language. */
export const ArticleEnums = {
  /** The language in which it was written, or one of those made from it. */
  LanguageType: { Primary: 'Primary', Secondary: 'Secondary' },
  /** Whether a translation says what the first language says. */
  SyncStatus: { InSync: 'InSync', OutOfSync: 'OutOfSync', Error: 'Error' },
  /** Who wrote it: the AI, a person, or a program elsewhere. */
  SyncSource: { ContentIntelligence: 'ContentIntelligence', User: 'User', Connector: 'Connector' },
  VariationVisibility: { Visible: 'Visible', Hidden: 'Hidden', Undefined: 'Undefined' },
  JobItemStatus: { Pending: 'Pending', Error: 'Error', Completed: 'Completed' },
  /** What a job translates. */
  JobItemKind: { Article: 'Article', Summary: 'Summary', Caption: 'Caption' },
} as const
