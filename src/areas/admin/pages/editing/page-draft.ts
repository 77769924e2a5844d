import { parseDate, parseTime, toCalendarDateTime } from '@internationalized/date'
import type { NewPage, Page, PageChanges } from '~/data/pages/page'
import { pageApiService } from '~/data/pages/page-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { byField, byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { PostEnums } from '~/platform/enums/post-enums'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'

/** What there is to settle of a page besides its article. */
export interface PageDraft {
  name: string
  caption: string
  /** A content, or one that has just gone up into a workspace. */
  cover: { contentId?: string; workspaceUrl?: string }
  tags: string[]
  /** Topics and communities. */
  feedIds: string[]
  authors: PageAuthor[]
  publication: Publication
}

/** Nobody is called so when there is no `id`. */
export interface PageAuthor {
  id?: string
  name: string
}

export interface Publication {
  choice: 'none' | 'now' | 'scheduled'
  /** By the clock of this device: "2027-01-12T09:00", or empty parts as long as they are missing. */
  start: DayAndTime
  end: DayAndTime
}

export interface DayAndTime {
  day: string
  time: string
}

const never: DayAndTime = { day: '', time: '' }

export const createPageDraft = (author: PageAuthor, topicId?: string): PageDraft => ({
  name: '',
  caption: '',
  cover: {},
  tags: [],
  feedIds: topicId ? [topicId] : [],
  authors: [author],
  publication: { choice: 'none', start: never, end: never },
})

export function readPageDraft({
  name,
  title,
  caption,
  coverImage,
  tags,
  feeds,
  authors,
  status,
  schedule,
}: Page): PageDraft {
  const { startAt, endAt } = schedule ?? {}
  const isPlanned = Boolean(startAt || endAt)
  return {
    name: name || title || '',
    caption: caption ?? '',
    cover: coverImage?.contentId ? { contentId: coverImage.contentId } : {},
    tags,
    feedIds: feeds.map(({ feedId }) => feedId),
    authors: authors.map(({ userId, displayName }) => ({ id: userId, name: displayName })),
    publication: {
      choice: status !== PostEnums.Status.Published ? 'none' : isPlanned ? 'scheduled' : 'now',
      start: readMoment(startAt),
      end: readMoment(endAt),
    },
  }
}

function readMoment(moment: string | null | undefined): DayAndTime {
  if (!moment) return never
  const [day = '', time = ''] = toWallClock(moment).toString().split('T')
  return { day, time: time.slice(0, 5) }
}

/** Nothing where the day is missing, or a part of it. */
export const momentOf = ({ day, time }: DayAndTime): Date | undefined =>
  day && time ? toInstant(toCalendarDateTime(parseDate(day), parseTime(time))) : undefined

/** What is missing or wrong with the window of a planned page. */
export function findWindowProblem({ choice, start, end }: Publication): 'start' | 'end' | undefined {
  if (choice !== 'scheduled') return undefined
  const [opens, closes] = [momentOf(start), momentOf(end)]
  if (!opens) return 'start'
  const isHalf = Boolean(end.day) !== Boolean(end.time)
  return isHalf || (closes && closes <= opens) ? 'end' : undefined
}

/** Whether it can be saved as it is. */
export const isPageComplete = ({ name, authors, feedIds, publication }: PageDraft): boolean =>
  name.trim() !== '' &&
  authors.length > 0 &&
  authors.every(({ id }) => id) &&
  (publication.choice === 'none' || feedIds.length > 0) &&
  !findWindowProblem(publication)

export async function createPage(draft: PageDraft): Promise<Page> {
  const page = await pageApiService.createPage(writeChanges(draft) satisfies NewPage)
  tell(ConsoleEventEnums.Pages.PageCreate, page)
  return page
}

/** Sends only what somebody has changed, so that all else stays, also what colleagues have changed meanwhile. */
export async function changePage(id: string, change: Change<PageDraft>): Promise<Page> {
  const page = await pageApiService.getPage(id)
  const current = readPageDraft(page)
  const wanted = repeatChange(
    current,
    change,
    byField({
      tags: byItem((tag) => tag),
      feedIds: byItem((feedId) => feedId),
      authors: byItem(({ id: own = '' }) => own),
    }),
  )
  const changes = writeChanges(findChangedFields(current, wanted))
  // The answer to an earlier try may have been lost.
  const changed = Object.keys(changes).length > 0 ? await pageApiService.patchPage(id, changes) : page
  tell(ConsoleEventEnums.Pages.PageUpdate, changed)
  return changed
}

const tell = (type: 'Pages.PageCreate' | 'Pages.PageUpdate', { id }: Page): void =>
  pagesHelper.fireEvent({ type, state: 'success', items: [{ id }] })

const writeChanges = ({
  name,
  caption,
  tags,
  feedIds,
  cover,
  authors,
  publication,
}: Partial<PageDraft>): PageChanges => ({
  ...(name !== undefined && { name: name.trim() }),
  ...(caption !== undefined && { caption }),
  ...(tags && { tags }),
  ...(feedIds && { feedIds }),
  ...(cover && { attachments: cover.workspaceUrl ? [{ workspaceUrl: cover.workspaceUrl }] : [] }),
  ...(authors && { authors: authors.flatMap(({ id }) => (id ? [{ userId: id }] : [])) }),
  ...(publication && writePublication(publication)),
})

function writePublication({ choice, start, end }: Publication): PageChanges {
  if (choice === 'none') return { status: PostEnums.Status.Draft }
  const window = { startAt: momentOf(start)?.toISOString(), endAt: momentOf(end)?.toISOString() ?? null }
  // An old window would still hold.
  return { status: PostEnums.Status.Published, schedule: choice === 'scheduled' ? window : null }
}
