import type { ServerPostReport } from '~/data/post-reports/post-report'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { contentFeedConfiguration } from '../feeds/content-feed-configuration'
import type { Post } from './post'
import { reportCategories, type PostReport } from './post-responses'
import { findPost, showPost } from './posts'

export function reportPost(call: Call<'/:id'>): ServerPostReport {
  const post = findPost(call.params.id, call)
  const { id: postId } = post
  const { categoryId, remarks } = call.body<{ categoryId: string; remarks: string }>()
  const report: PostReport = {
    ...newRecord(),
    postId,
    personId: call.me.id,
    categoryId,
    remarks,
    status: 'Pending',
    resolution: 'Undefined',
    history: [],
    ...(call.me.accountId && { accountId: call.me.accountId }),
  }
  const added = call.data.postReports.add(report)
  const pending = [added, ...relatedTo(added, call)].filter(({ status }) => status === 'Pending')
  if (pending.length >= mostReports(post, call)) blockPost(post, call)
  return showReport(added, call)
}

/** After so many, a post goes by itself. A community can have a rule of its own. */
function mostReports({ feedIds }: Post, { data }: Call): number {
  const [own] = feedIds.flatMap((id) => data.feeds.find(id)?.reporting ?? [])
  const { postReportWorkflow, postReportThreshold } = own ?? contentFeedConfiguration(data).reportedPost ?? {}
  if (postReportWorkflow === 'BlockPost') return 1
  return postReportWorkflow === 'ThresholdRemove' ? (postReportThreshold ?? 1) : Infinity
}

/** Only moderators find it from now on. They can put it back as it was. */
export function blockPost({ id, status }: Post, { data }: Call): void {
  if (status !== 'Blocked') data.posts.change(id, { status: 'Blocked', statusBefore: status })
}

/** The other reports of the same post. */
export const relatedTo = ({ id, postId }: PostReport, { data }: Call): PostReport[] =>
  data.postReports.all().filter((other) => other.postId === postId && other.id !== id)

export function showReport(report: PostReport, call: Call): ServerPostReport {
  const { id, postId, personId, categoryId, remarks, status, resolution, history, createdAt, updatedAt } = report
  const post = call.data.posts.find(postId)
  return {
    id,
    categoryId,
    categoryName: reportCategories.find((category) => category.id === categoryId)?.name ?? '',
    remarks,
    status,
    resolution,
    history,
    createdAt,
    updatedAt,
    ...(post && { post: showPost(post, call) }),
    relatedReportCount: relatedTo(report, call).length,
    reportedBy: call.data.people.find(personId)?.displayName ?? '',
    reportedByUserId: personId,
  }
}
