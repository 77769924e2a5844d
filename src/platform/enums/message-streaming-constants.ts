/** Under which names a person's message stream tells of the jobs that the server does for them. */
export const MessageStreamingConstants = {
  Topics: {
    /** Answers of the AI service, as it writes them. */
    InsightsStream: '{{accountId}}.user.#.contentintelligence.insights',
    NarrationJob: '{{accountId}}.user.#.contentintelligence.narration',
    ImageGenerationJob: '{{accountId}}.user.#.contentintelligence.imagegeneration',
    /** Translations of a page or story. */
    VariationJob: '{{accountId}}.user.#.document.articlevariation',
    /** Results of a global search. */
    SpotlightStream: '{{accountId}}.user.#.universalsearch.spotlightstream',
  },
} as const
