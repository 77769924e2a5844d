/** What the writing assistant can be asked for, and how it should answer. */
export const InsightEnums = {
  PromptType: {
    Undefined: 'Undefined',
    Summary: 'Summary',
    Caption: 'Caption',
    Sentiment: 'Sentiment',
    Categories: 'Categories',
    Shorten: 'Shorten',
    Lengthen: 'Lengthen',
    Title: 'Title',
    Custom: 'Custom',
    Slugs: 'Slugs',
    UserPrompt: 'UserPrompt',
    Tone: 'Tone',
    Simplify: 'Simplify',
    Spellcheck: 'FixIssue',
    Explain: 'Explain',
  },
  ResponseLength: {
    Undefined: 'Undefined',
    VeryShort: 'VeryShort',
    Short: 'Short',
    Medium: 'Medium',
    Long: 'Long',
    VeryLong: 'VeryLong',
  },
  ResponseRandomness: {
    Undefined: 'Undefined',
    None: 'None',
    Low: 'Low',
    Medium: 'Medium',
    High: 'High',
    Max: 'Max',
  },
} as const

/**
 * Member names are in small letters but the values start with a capital: `InsightResultType.array`
 * is `'Array'`, so a comparison with the literal `'array'` fails. Compare through the member
 * instead.
 */
export const InsightResultType = { text: 'Text', array: 'Array', record: 'Record' } as const

/** What can be done to a text without another word. */
export const TextOption = {
  lengthen: 'lengthen',
  shorten: 'shorten',
  simplify: 'simplify',
  explain: 'explain',
  spellCheck: 'spellCheck',
} as const

/**
 * Here each value repeats its member's name, unlike in `InsightResultType`, so renaming a member
 * alone breaks that match. Only `large` has portrait and landscape variants; `small` and `medium`
 * have no such choice.
 */
export const ImageGenerationSize = {
  small: 'small',
  medium: 'medium',
  large: 'large',
  largePortrait: 'largePortrait',
  largeLandscape: 'largeLandscape',
} as const
