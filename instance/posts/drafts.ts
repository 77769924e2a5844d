import type { EventSettings, EventSettingsDraft, PostDraft } from '~/data/posts/post'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { merge, newRecord, pick } from '../core/table'
import { keepFiles, keepUpload } from '../library/keep-upload'
import { releaseRooms, withRooms } from './event-rooms'
import { post, type Post } from './post'
import { findPost, mayChange, mayPostInAll, permissionOf, showPost } from './posts'
import { plainValues } from '../feeds/settings'
import { openMeeting } from '../reservations/request'

export function createPost(call: Call) {
  const draft = call.body<PostDraft>()
  mayPostInAll(draft.feedIds ?? [], draft.postType ?? 'Text', call)
  const record = newRecord()
  const { accountId, id: author } = call.me
  const baseLanguage = call.login.language ?? 'en'
  const shared = { ...record, title: '', authorIds: [author], publishedAt: record.createdAt, accountId, baseLanguage }
  const made = post({ ...shared, ...read(draft, call) })
  return showPost(call.data.posts.add({ ...made, ...withRooms(made, call) }), call)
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
  const changes = read(draft, call)
  // A text and a meeting are replaced whole: what they had before isn't part of them any more.
  const whole = pick<Post>(changes, ['content'])
  const merged = { ...merge(post, changes), ...whole }
  if (merged.postSettings && changes.postSettings && 'conference' in changes.postSettings) {
    merged.postSettings = { ...merged.postSettings, conference: changes.postSettings.conference }
  }
  const changed = call.data.posts.change(post.id, {
    ...merged,
    ...(draft.postSettings && withRooms(merged, call, post.postSettings)),
  })
  // From now on its connector leaves it alone.
  if (isEdited && postOrigin) {
    const { id: syncStatusUpdatedByUserId, displayName: syncStatusUpdatedBy } = call.me
    const { Overridden: syncStatus } = PostOriginEnums.SyncStatus
    const origin = { ...postOrigin, syncStatus, syncStatusUpdatedBy, syncStatusUpdatedByUserId }
    return showPost(call.data.posts.change(post.id, { postOrigin: origin }), call)
  }
  return showPost(changed, call)
}

export function removePost(call: Call<'/:id'>): void {
  const post = findPost(call.params.id, call)
  if (!permissionOf(post, call).includes('d')) throw new Refusal(403)
  releaseRooms(post.postSettings, call)
  call.data.posts.remove(post.id)
}

export function postToChange(call: Call<'/:id'>): Post {
  const post = findPost(call.params.id, call)
  if (!mayChange(post, call)) throw new Refusal(403)
  return post
}

/** What is in the draft, as it is kept. What isn't stays as it was. */
function read(draft: PostDraft, call: Call): Partial<Post> {
  const { postType, title, caption, article, text, tags, feedIds, authors, attachments, configuration } = draft
  const { postSchedule, postSettings, promotingSchedule, captionContent } = draft
  const body = article ?? text
  return {
    ...(postType && { postType }),
    ...(title !== undefined && { title }),
    ...(caption !== undefined && { caption }),
    ...(body !== undefined && { article: body, content: undefined }),
    ...(captionContent && { content: keepFiles(captionContent.content, call), article: undefined }),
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
function readSettings(draft: EventSettingsDraft): EventSettings {
  // Which booking holds the rooms, nobody but the server says.
  const { timezone, capacity, conference, reservation: _, icsContentUrl: __, ...sent } = draft
  const settings = {
    ...(timezone && { timeZone: timezone }),
    ...sent,
    ...(capacity !== undefined && { capacity: capacity ?? undefined }),
    ...(conference !== undefined && { conference: readConference(conference) }),
  }
  if (!settings.isAllDay) return settings
  const asDay = (moment = '') => `${moment.slice(0, 10)}T00:00:00.000Z`
  return { ...settings, startAt: asDay(settings.startAt), endAt: asDay(settings.endAt ?? settings.startAt) }
}

/** Whoever names only a host gets a new meeting there. */
const readConference = (sent: EventSettingsDraft['conference']): EventSettings['conference'] =>
  (sent?.url ? sent : sent?.providerType && openMeeting(sent.providerType)) || undefined
