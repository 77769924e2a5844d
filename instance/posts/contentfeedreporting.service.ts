import type { Resolution } from '~/data/post-reports/post-report'
import { isOfSameAccount } from '../core/accounts'
import { pageOf, type Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { reportCategories, type PostReport } from './post-responses'
import { relatedTo, showReport } from './reports'

interface Review {
  resolution: Resolution
  comment: string | null
  applySameResolutionToRelatedReports: boolean
}

/** Moderators look at what people find out of place. */
export const service = defineService({
  operations: {
    'GET /': (call) => {
      const { groupbypost, ...query } = call.query
      const reports = reportsFor(call)
      const firsts = reports.filter(
        (report, index) => reports.findIndex(({ postId }) => postId === report.postId) === index,
      )
      return pageOfReports({ ...call, query }, groupbypost === 'true' ? firsts : reports)
    },
    'GET /categories': ({ query }) => {
      const keyword = query.keyword?.toLowerCase() ?? ''
      return reportCategories.filter(({ name }) => name.toLowerCase().includes(keyword))
    },
    'GET /:id/relatedreports': (call) => pageOfReports(call, relatedTo(toReview(call.params.id, call), call)),
    'POST /:id/review': (call) => {
      const report = toReview(call.params.id, call)
      review([report], call.body<Review>(), call)
      return showReport(call.data.postReports.get(report.id), call)
    },
    'POST /review/batch': (call) => {
      const { reportIds, ...decision } = call.body<Review & { reportIds: string[] }>()
      review(
        reportIds.map((id) => toReview(id, call)),
        decision,
        call,
      )
    },
  },
})

const choice: Choice<ReturnType<typeof showReport>> = {
  search: ['remarks', 'reportedBy', 'categoryName'],
  filters: {
    reportIds: ({ id }, ids) => ids.includes(id),
    postReportIds: ({ id }, ids) => ids.includes(id),
    feedIds: ({ post }, ids) => post?.feeds?.some(({ id = '' }) => ids.includes(id)) ?? false,
  },
}

const pageOfReports = (call: Call, reports: PostReport[]) =>
  pageOf(
    reports.map((report) => showReport(report, call)),
    call,
    choice,
  )

/** Publishers moderate everything, and whoever runs a community moderates that. */
function mayReview(report: PostReport, { me, data }: Call): boolean {
  if (!isOfSameAccount(report, me)) return false
  const feedIds = data.posts.find(report.postId)?.feedIds ?? []
  return hasRight(me, 'channels.channel.any.rwd') || feedIds.some((id) => data.feeds.find(id)?.memberIds[0] === me.id)
}

const reportsFor = (call: Call) =>
  call.data.postReports
    .all()
    .filter((report) => mayReview(report, call))
    .toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))

function toReview(id: string | undefined, call: Call): PostReport {
  const report = call.data.postReports.get(id)
  if (!mayReview(report, call)) throw new Refusal(403)
  return report
}

/** "Undefined" opens the reports again, and the post with them. */
function review(reports: PostReport[], { resolution, comment, ...more }: Review, call: Call): void {
  const { postReports, posts } = call.data
  const related = more.applySameResolutionToRelatedReports ? reports.flatMap((report) => relatedTo(report, call)) : []
  const decision = { resolution, comment, reviewedBy: call.me.displayName, createdAt: new Date().toISOString() }
  for (const { id, history } of new Set([...reports, ...related])) {
    const status = resolution === 'Undefined' ? 'Pending' : 'Closed'
    postReports.change(id, { resolution, status, history: [...history, decision] })
  }
  for (const postId of new Set(reports.map((report) => report.postId))) {
    const post = posts.find(postId)
    if (post) posts.change(postId, { status: resolution === 'BlockPost' ? 'Blocked' : 'Published' })
  }
}
