import { anyOf } from '~/data/feeds/feed-addresses'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { PostReport, ReportCategory, Resolution, ServerPostReport } from './post-report'

export interface ReportCriteria extends Criteria {
  feedIds?: string[]
  keyword?: string
  status?: string[]
  reportIds?: string[]
  resolution?: Resolution
  /** One report for each post. */
  groupByPost?: boolean
}

/** People report posts, and moderators decide about them. */
export const contentFeedReportingService = {
  getReportCategories: (keyword?: string): Task<ReportCategory[]> => {
    const url = address`${base()}/categories`
    return sendHttpRequest<ReportCategory[]>({
      url: withQuery(url, criteriaHelper.createQueryParamsURL(keyword ? { keyword } : {})),
    }).map((categories) => (categories || []).map(({ id, name }) => ({ id, name })))
  },

  reportPost: (postId: string, categoryId: string, remarks: string): Task<ServerPostReport> =>
    sendHttpRequest({
      url: address`${configurationService.getContentFeedUrl()}/posts/${postId}/report`,
      method: 'POST',
      data: { categoryId, remarks },
    }),

  /** Rejects without a reason when there is none. */
  getReportedPost: (reportId: string): Task<PostReport> =>
    contentFeedReportingService
      .getReportedPosts({ start: 0, limit: 1, filters: [{ key: 'reportIds', value: reportId }] })
      .map(({ items: [report] }) => report ?? Promise.reject()),

  getReportedPosts: (criteria: ReportCriteria = {}): Task<ListPage<PostReport>> =>
    readPage(
      address`${base()}`,
      criteriaHelper.withFilters(criteria, {
        feedIds: anyOf(criteria.feedIds),
        keyword: criteria.keyword || undefined,
        status: anyOf(criteria.status),
        postReportIds: anyOf(criteria.reportIds),
        resolution: criteria.resolution,
        groupByPost: criteria.groupByPost || undefined,
      }),
      mapReport,
    ),

  /** The other reports of the same post. */
  getRelatedReports: (
    reportId: string,
    criteria: Pick<ReportCriteria, keyof Criteria | 'keyword'> = {},
  ): Task<ListPage<PostReport>> =>
    readPage(
      address`${base()}/${reportId}/relatedreports`,
      criteriaHelper.withFilters(criteria, { keyword: criteria.keyword || undefined }),
      mapReport,
    ),

  reviewReportedPost: (
    reportId: string,
    resolution: Resolution,
    comment: string | null,
    applySameResolutionToRelatedReports: boolean,
  ): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/${reportId}/review`,
      method: 'POST',
      data: { resolution, comment, applySameResolutionToRelatedReports },
    }),

  batchReviewReportedPosts: (
    reportIds: string[],
    resolution: Resolution,
    comment: string | null,
    applySameResolutionToRelatedReports: boolean,
  ): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/review/batch`,
      method: 'POST',
      data: { reportIds, resolution, comment, applySameResolutionToRelatedReports },
    }),

  mapPostReport: (sent: ServerPostReport | null | undefined): PostReport | null =>
    sent && Object.keys(sent).length > 0 ? mapReport(sent) : null,
}

const base = configurationService.getContentFeedReportingUrl

const mapReport = (sent: ServerPostReport): PostReport => ({
  ...sent,
  postId: sent.id,
  relatedReportCount: sent.relatedReportCount ?? 0,
  history: sent.history ?? [],
})
