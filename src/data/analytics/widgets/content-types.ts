import { translateContentType } from '~/data/library/labels'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { createShares, writeFigure } from '../widget-builders'

type SharesOptions = Parameters<typeof createShares>[0]

/** A ring of contents by their type: the usual ones, the two largest others, and the rest. */
export const createContentTypeShares = (options: Pick<SharesOptions, 'title' | 'fullRange' | 'ask' | 'cta'>) =>
  createShares({
    ...options,
    type: 'donut-chart',
    required: ['image', 'video', 'card'],
    most: 5,
    label: (name) => translateContentType(name).label || t('ANALYTICS.LABELS.OTHER', 'Other'),
    writeTotal: writeCount,
  })

/** "3 Cards", "– Cards". */
export const contentCounts = {
  cards: (count: number | null) =>
    t('ANALYTICS.COUNTS.CARDS', '{{count | one: # Card | other: # Cards}}', { count: asWritten(count) }),
  images: (count: number | null) =>
    t('ANALYTICS.COUNTS.IMAGES', '{{count | one: # Image | other: # Images}}', { count: asWritten(count) }),
  videos: (count: number | null) =>
    t('ANALYTICS.COUNTS.VIDEOS', '{{count | one: # Video | other: # Videos}}', { count: asWritten(count) }),
  others: (count: number | null) =>
    t('ANALYTICS.COUNTS.OTHERS', '{{count | one: # Other | other: # Others}}', { count: asWritten(count) }),
}

/** A figure that goes into a text with forms. */
export const asWritten = (count: number | null) => ({ number: count ?? 0, text: writeFigure(count) })
