import type { Resolution } from '~/data/post-reports/post-report'
import { isOfSameAccount } from '../core/accounts'
import { choose, onlyPageOf, pageOf, type Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { describeForManagers, managedChoice } from './managed-posts'
import { reportCategories, type PostReport } from './post-responses'
import { moderates } from './posts'
import { blockPost, relatedTo, showReport } from './reports'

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
      const chosen = choose(
        reportsFor(call).map((report) => describe(report, call)),
        { ...call, query },
        choice,
      )
      const firsts = new Map(chosen.toReversed().map((report) => [report.postId, report]))
      const shown = groupbypost === 'true' ? chosen.filter((report) => firsts.get(report.postId) === report) : chosen
      return pageOf(shown, onlyPageOf(call), {}, ({ id }) => showReport(call.data.postReports.get(id), call))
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

interface DescribedReport extends Pick<PostReport, 'id' | 'postId' | 'status' | 'resolution' | 'remarks'> {
  createdAt: string
  reportedBy: string
  categoryName: string
  title: string
  /** Nothing once it is gone. */
  post: ReturnType<typeof describeForManagers> | undefined
}

function describe(report: PostReport, { data }: Call): DescribedReport {
  const { id, postId, status, resolution, remarks, createdAt, personId, categoryId } = report
  const post = data.posts.find(postId)
  return {
    id,
    postId,
    status,
    resolution,
    remarks,
    createdAt,
    reportedBy: data.people.find(personId)?.displayName ?? '',
    categoryName: reportCategories.find((category) => category.id === categoryId)?.name ?? '',
    title: post?.title ?? '',
    post: post && describeForManagers(post, data),
  }
}

const placeFilters: ReadonlySet<string> = new Set(['locationIds', 'networkId'])

/** Reports are chosen by what is known of them, and by their posts as these are. */
const choice: Choice<DescribedReport> = {
  search: ({ remarks, reportedBy, categoryName, post }) =>
    [remarks, reportedBy, categoryName, post?.title, post?.caption].join(' '),
  filters: {
    reportIds: ({ id }, ids) => ids.includes(id),
    postReportIds: ({ id }, ids) => ids.includes(id),
    ...Object.fromEntries(
      ['postTypes', 'tags', 'authorIds', 'feedIds', ...Object.keys(managedChoice.filters)].map((name) => [
        name,
        ({ post }: DescribedReport, values: string[], call: Call) =>
          post
            ? choose([post], { ...call, query: { [name.toLowerCase()]: values.join() } }, managedChoice).length > 0
            : // What is gone is in no location, and found from each, like all that belongs to none.
              placeFilters.has(name),
      ]),
    ),
  },
}

const pageOfReports = (call: Call, reports: PostReport[]) =>
  pageOf(
    reports.map((report) => describe(report, call)),
    call,
    choice,
    ({ id }) => showReport(call.data.postReports.get(id), call),
  )

const mayReview = (report: PostReport, call: Call): boolean =>
  isOfSameAccount(report, call.me) && moderates(call.data.posts.find(report.postId) ?? { feedIds: [] }, call)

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
    if (post && resolution === 'BlockPost') blockPost(post, call)
    else if (post?.status === 'Blocked') posts.change(postId, { status: post.statusBefore ?? 'Published' })
  }
}
