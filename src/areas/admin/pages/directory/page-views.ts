import { PagesEnums } from '~/platform/enums/pages-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { t } from '~/platform/texts/texts'

/** Which pages the directory shows. */
export type PageStateView = 'all' | 'published' | 'unpublished' | 'scheduled' | 'expired'

interface ViewOfPages {
  title(): string
  publishStatus?: ValueOf<typeof PagesEnums.PublishStatus>
  /** Said where there are none. */
  noneText(): string
}

const { Published, NotPublished, Scheduled, Expired } = PagesEnums.PublishStatus

export const pageViews: Readonly<Record<PageStateView, ViewOfPages>> = {
  all: {
    title: () => t('PAGES.VIEWS.ALL_PAGES', 'All Pages'),
    noneText: () => t('PAGES.EMPTY.ALL', 'You have no pages'),
  },
  published: {
    title: () => t('PAGES.VIEWS.PUBLISHED_PAGES', 'Published Pages'),
    publishStatus: Published,
    noneText: () => t('PAGES.EMPTY.PUBLISHED', 'You have no published pages'),
  },
  unpublished: {
    title: () => t('PAGES.VIEWS.UNPUBLISHED_PAGES', 'Unpublished Pages'),
    publishStatus: NotPublished,
    noneText: () => t('PAGES.EMPTY.UNPUBLISHED', 'You have no unpublished pages'),
  },
  scheduled: {
    title: () => t('PAGES.VIEWS.SCHEDULED_PAGES', 'Scheduled Pages'),
    publishStatus: Scheduled,
    noneText: () => t('PAGES.EMPTY.SCHEDULED', 'You have no scheduled pages'),
  },
  expired: {
    title: () => t('PAGES.VIEWS.EXPIRED_PAGES', 'Expired Pages'),
    publishStatus: Expired,
    noneText: () => t('PAGES.EMPTY.EXPIRED', 'You have no expired pages'),
  },
}

/** The view in an address, in any case. Every other word stands for all pages. */
export const findPageView = (word: string | undefined): PageStateView => {
  const view = word?.toLowerCase() ?? ''
  return view in pageViews ? (view as PageStateView) : 'all'
}
