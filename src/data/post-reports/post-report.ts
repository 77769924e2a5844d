import type { ServerPost } from '~/data/posts/post'

/** That somebody finds a post out of place, and what a moderator made of it. */
export interface PostReport extends ReportDetails {
  /** The report's own id. The post's is `post.id`. */
  postId: string
  /** How many others there are of the same post. */
  relatedReportCount: number
  history: ReportReview[]
}

export interface ServerPostReport extends ReportDetails {
  relatedReportCount?: number
  history?: ReportReview[]
}

interface ReportDetails {
  id: string
  categoryId: string
  categoryName: string
  /** Missing once the post is gone. */
  post?: ServerPost
  remarks: string
  reportedBy: string
  reportedByUserId: string
  /** "Closed" once reviewed; everything else is pending. */
  status: string
  resolution: Resolution
  createdAt: string
  updatedAt: string
}

export interface ReportReview {
  resolution: string
  comment: string | null
  reviewedBy: string
  createdAt: string
}

/** The post stays, it is taken out of the lists, or the report is open again. */
export type Resolution = 'AllowPost' | 'BlockPost' | 'Undefined'

export interface ReportCategory {
  id: string
  name: string
}
