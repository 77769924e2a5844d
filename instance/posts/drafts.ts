import type { EventSettings, PostDraft } from '~/data/posts/post'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { merge, newRecord } from '../core/table'
import { keepUpload } from '../library/keep-upload'
import { post, type Post } from './post'
import { findPost, mayChange, mayPostInAll, showPost } from './posts'
import { plainValues } from '../feeds/settings'

export function createPost(call: Call) {
  const draft = call.body<PostDraft>()
  mayPostInAll(draft.feedIds ?? [], draft.postType ?? 'Text', call)
  const record = newRecord()
  const { accountId, id: author } = call.me
  const shared = { ...record, title: '', authorIds: [author], publishedAt: record.createdAt, accountId }
  return showPost(call.data.posts.add(post({ ...shared, ...read(draft, call) })), call)
}

export function changePost(call: Call<'/:id'>) {
  const post = postToChange(call)
  const draft = call.body<PostDraft>()
  const { postOrigin } = post
  // To feature a post isn't to edit it.
  const isEdited = Object.keys(draft).some((field) => field !== 'id' && field !== 'promotingSchedule')
  if (isEdited && postOrigin?.editingRule === PostOriginEnums.EditingRule.Readonly) throw new Refusal(403)
  const newFeeds = draft.feedIds?.filter((id) => !post.feedIds.includes(id)) ?? []
  if (newFeeds.length > 0) mayPostInAll(newFeeds, draft.postType ?? post.postType, call)
  const changed = call.data.posts.change(post.id, merge(post, read(draft, call)))
  // From now on its connector leaves it alone.
  if (isEdited && postOrigin) {
    const { id: syncStatusUpdatedByUserId, displayName: syncStatusUpdatedBy } = call.me
    const { Overridden: syncStatus } = PostOriginEnums.SyncStatus
    const origin = { ...postOrigin, syncStatus, syncStatusUpdatedBy, syncStatusUpdatedByUserId }
    return showPost(call.data.posts.change(post.id, { postOrigin: origin }), call)
  }
  return showPost(changed, call)
}

export const removePost = (call: Call<'/:id'>): void => call.data.posts.remove(postToChange(call).id)

export function postToChange(call: Call<'/:id'>): Post {
  const post = findPost(call.params.id, call)
  if (!mayChange(post, call)) throw new Refusal(403)
  return post
}

/** What is in the draft, as it is kept. What isn't stays as it was. */
function read(draft: PostDraft, call: Call): Partial<Post> {
  const { postType, title, caption, article, text, tags, feedIds, authors, attachments, configuration } = draft
  const { postSchedule, postSettings, promotingSchedule } = draft
  const body = article ?? text
  return {
    ...(postType && { postType }),
    ...(title !== undefined && { title }),
    ...(caption !== undefined && { caption }),
    ...(body !== undefined && { article: body }),
    ...(tags && { tags }),
    ...(feedIds && { feedIds }),
    ...(authors?.length && { authorIds: authors.map(({ userId }) => userId) }),
    ...(attachments && { attachments: attachments.map((one, index) => readAttachment(one, index, draft, call)) }),
    ...(configuration && { configuration: plainValues(configuration) }),
    ...(postSchedule && { schedule: postSchedule }),
    ...(postSettings && { postSettings: readSettings(postSettings) }),
    ...(promotingSchedule && {
      promotingSchedule,
      promotedAt: promotingSchedule.isEnabled ? new Date().toISOString() : undefined,
    }),
  }
}

/** An event's banner comes first, and isn't said to be shown anywhere. */
function readAttachment(
  { contentId, workspaceUrl, embedType }: NonNullable<PostDraft['attachments']>[number],
  index: number,
  { postType }: PostDraft,
  call: Call,
): Post['attachments'][number] {
  const banner = postType === 'Event' && index === 0 && !embedType ? { key: 'bannerImageUrl' } : {}
  return { contentId: contentId ?? keepUpload(workspaceUrl ?? '', call), embedType: embedType ?? 'Inline', ...banner }
}

/** The time zone comes by either spelling, and whole days are kept as midnight in Greenwich. */
function readSettings({ timezone, ...sent }: EventSettings & { timezone?: string }): EventSettings {
  const settings = { ...(timezone && { timeZone: timezone }), ...sent }
  if (!settings.isAllDay) return settings
  const asDay = (moment = '') => `${moment.slice(0, 10)}T00:00:00.000Z`
  return { ...settings, startAt: asDay(settings.startAt), endAt: asDay(settings.endAt ?? settings.startAt) }
}
