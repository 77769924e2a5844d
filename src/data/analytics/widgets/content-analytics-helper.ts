import { libraryService } from '~/data/library/library-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { type ContentType, RAZEnums } from '~/platform/enums/raz-enums'
import { type Criteria, criteriaHelper, type Filters } from '~/platform/requests/criteria'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { readGroupCount } from '../analytics-helper'
import type { AnalyticsField, WidgetFilterOptions } from '../analytics-query'
import { createLog, selectEvents } from '../event-queries'
import {
  addUp,
  countEvents,
  countListedEvents,
  countLists,
  createRanking,
  createSeries,
  createTrend,
  createWidget,
  writeFigure,
} from '../widget-builders'
import { contentCounts, createContentTypeShares } from './content-types'

type FullRange = DashboardDateRange['fullRange']

const { Card, Image, Video } = RAZEnums.ContentType
const { ContentCreate } = AnalyticsEnum.LibraryEvent
const { FieldName } = AnalyticsEnum

/** What comes into the libraries, and who brings it. */
export const contentAnalyticsHelper = {
  getContentContributorsTrend: (fullRange: FullRange) =>
    createTrend({
      fullRange,
      ask: countEvents(selectCreations(FieldName.SourceId)),
      read: readGroupCount,
      label: (people) =>
        t('ANALYTICS.CONTENT.AUTHORS', '{{count | one: Active Author | other: Active Authors}}', {
          count: people ?? 0,
        }),
    }),

  getContentCreationTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countListedEvents(ContentCreate, { channelId: options?.filterBy?.channelId as Filters[string] }),
      label: () => t('ANALYTICS.CONTENT.ADDED', 'Content Added'),
    }),

  getMostActiveAuthorWidget(fullRange: FullRange) {
    const query = selectCreations(FieldName.SourceId)
    return createRanking({
      title: t('ANALYTICS.CONTENT.MOST_ACTIVE_AUTHORS', 'Most Active Authors'),
      fullRange,
      ask: countEvents(query),
      resource: 'user',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_AUTHOR', 'Unknown Author'),
      cta: {
        icon: 'images/smcta/no-users.svg',
        text: t('ANALYTICS.CONTENT.NO_AUTHORS', 'No users have created content during this period'),
      },
      log: createLog(t('ANALYTICS.CONTENT.AUTHORS_LOG', 'Author Logs'), query, fullRange),
    })
  },

  getContentCreationByPeriodWidget: (groupRange: DateRangeBuckets) =>
    createSeries({
      type: 'bar-chart',
      title: t('ANALYTICS.CONTENT.ADDED_BY_PERIOD', 'Content Added by Period'),
      groupRange,
      ask: countEvents(selectCreations()),
      cta: { icon: 'images/smcta/no-content.svg', text: writeNoContent() },
    }),

  getContentCreationByTypeWidget: (fullRange: FullRange) =>
    createContentTypeShares({
      title: t('ANALYTICS.CONTENT.ADDED_BY_TYPE', 'Content Added by Type'),
      fullRange,
      ask: countEvents(selectCreations(FieldName.ContentType)),
      cta: { icon: 'images/smcta/no-content-by-type.svg', text: writeNoContent() },
    }),

  getCardCreationByTemplateWidget: (fullRange: FullRange) =>
    createRanking({
      title: t('ANALYTICS.CONTENT.CARDS_BY_TEMPLATE', 'Cards Created by Template'),
      fullRange,
      ask: countEvents(selectCreations(FieldName.Template, cardsOnly)),
      resource: 'card-template',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_TEMPLATE', 'Unknown Template'),
      cta: noCards(),
    }),

  getCardCreationByTemplateTypeWidget: (fullRange: FullRange) =>
    createRanking({
      title: t('ANALYTICS.CONTENT.CARDS_BY_TEMPLATE_TYPE', 'Cards Created by Template Type'),
      fullRange,
      ask: countEvents(selectCreations(FieldName.TemplateType, cardsOnly)),
      resource: 'card-template-type',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_TEMPLATE_TYPE', 'Unknown Template Type'),
      cta: noCards(),
    }),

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
        const { all, cards, images, videos, others } = await countContents()
        return {
          mainFact: { value: writeFigure(all), label: writeTotalContents() },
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

  getContentSummary: () =>
    createWidget('summary1', {}, async () => {
      const { all, ...counts } = await countContents()
      return {
        main: { value: writeFigure(all), label: writeTotalContents() },
        facts: [
          contentCounts.cards(counts.cards),
          contentCounts.images(counts.images),
          contentCounts.videos(counts.videos),
          contentCounts.others(counts.others),
        ],
      }
    }),

  getLibrarySummary: () =>
    createWidget('summary1', {}, async () => {
      const { size } = await libraryService.getLibraries({ maxResults: 0 })
      return { main: { value: writeCount(size), label: t('ANALYTICS.CONTENT.LIBRARIES', 'Libraries') }, facts: [] }
    }),
}

async function countContents() {
  const counts = await countLists({
    all: libraryService.getContents,
    cards: contentsOf(Card),
    images: contentsOf(Image),
    videos: contentsOf(Video),
  })
  const known = addUp(counts.cards, counts.images, counts.videos)
  return { ...counts, others: counts.all === null || known === null ? null : counts.all - known }
}

const contentsOf = (type: ContentType) => (criteria: Criteria) =>
  libraryService.getContents(criteriaHelper.withFilters(criteria, { type }))

const writeTotalContents = () => t('ANALYTICS.CONTENT.TOTAL', 'Total Content Items')

const selectCreations = (fieldName?: AnalyticsField, options?: WidgetFilterOptions) =>
  selectEvents([ContentCreate], { fieldName, options })

const cardsOnly = { filterBy: { contentType: Card } }

const writeNoContent = () => t('ANALYTICS.CONTENT.NONE', 'No content has been created during this period')

const noCards = () => ({
  icon: 'images/smcta/no-templates.svg',
  text: t('ANALYTICS.CONTENT.NO_CARDS', 'No cards have been created during this period'),
})
