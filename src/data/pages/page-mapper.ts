import { languagesHelper } from '~/platform/texts/languages-helper'
import type { Page, PostVariations, PublishedArticle, StoredPage, Variation, VariationJob } from './page'

export const mapPage = ({ variations, ...sent }: StoredPage): Page => ({
  ...sent,
  // Where nobody says it, everything is offered, and the server refuses what isn't allowed.
  permission: sent.permission ?? 'rwd',
  // Nobody may have written its article yet.
  title: sent.title || sent.name,
  tags: sent.tags ?? [],
  authors: sent.authors ?? [],
  topics: sent.topics ?? [],
  feeds: sent.feeds ?? [],
  ...(variations && { variations: variationsMapper.mapPostVariations(variations) }),
})

/** The server writes "block-quote" for what editors and readers know as "blockquote". */
export function mapPublished({ variations, ...published }: PublishedArticle): PublishedArticle {
  for (const block of published.article?.content?.blocks ?? []) {
    if (block.type === 'block-quote') block.type = 'blockquote'
  }
  return { ...published, ...(variations && { variations: variationsMapper.mapPostVariations(variations) }) }
}

export const variationsMapper = {
  mapVariation: (sent: Variation): Variation => ({
    ...sent,
    languageKey: languagesHelper.mapLanguageCode(sent.languageKey),
  }),

  mapPostVariations({ primaryVariation, items }: Partial<PostVariations>): PostVariations {
    const variations = (items ?? []).map(variationsMapper.mapVariation)
    return {
      ...(primaryVariation && { primaryVariation: variationsMapper.mapVariation(primaryVariation) }),
      // By their characters, so that the order is the same in every language.
      items: variations.toSorted((one, two) => (one.languageKey < two.languageKey ? -1 : 1)),
    }
  },

  mapVariationJob: ({ jobId, progress, items }: VariationJob): VariationJob => ({
    jobId,
    progress,
    items: (items ?? []).map((entry) => ({
      ...entry,
      languageKey: languagesHelper.mapLanguageCode(entry.languageKey),
    })),
  }),
}
