import { libraryService } from '~/data/library/library-service'
import { type ContentType, RAZEnums } from '~/platform/enums/raz-enums'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { addUp, countLists, createWidget, writeFigure } from '../widget-builders'

const { Card, Image, Video } = RAZEnums.ContentType

export const contentAnalyticsHelper = {
  /** How much there is in all libraries. */
  getContentOverviewWidget: () =>
    createWidget(
      'facts-chart',
      {
        title: t('ANALYTICS.CONTENT.TITLE', 'Content'),
        showMoreLink: {
          label: t('ANALYTICS.CONTENT.MORE', 'Go to Content Analytics'),
          sref: 'analytics.analytics.content',
        },
      },
      async () => {
        const { all, cards, images, videos } = await countLists({
          all: libraryService.getContents,
          cards: contentsOf(Card),
          images: contentsOf(Image),
          videos: contentsOf(Video),
        })
        const known = addUp(cards, images, videos)
        const others = all === null || known === null ? null : all - known
        return {
          mainFact: { value: writeFigure(all), label: t('ANALYTICS.CONTENT.TOTAL', 'Total Content Items') },
          secondaryFacts: [
            {
              value: writeFigure(cards),
              label: t('ANALYTICS.CONTENT.CARDS', '{{count | one: Card | other: Cards}}', { count: cards ?? 0 }),
            },
            {
              value: writeFigure(images),
              label: t('ANALYTICS.CONTENT.IMAGES', '{{count | one: Image | other: Images}}', { count: images ?? 0 }),
            },
            {
              value: writeFigure(videos),
              label: t('ANALYTICS.CONTENT.VIDEOS', '{{count | one: Video | other: Videos}}', { count: videos ?? 0 }),
            },
            { value: writeFigure(others), label: t('ANALYTICS.LABELS.OTHER', 'Other') },
          ],
        }
      },
    ),
}

const contentsOf = (type: ContentType) => (criteria: Criteria) =>
  libraryService.getContents(criteriaHelper.withFilters(criteria, { type }))
