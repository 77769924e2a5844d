import type { ContentFeedChanges } from '~/data/feeds/feed-configuration'
import type { ServerPost, SocialChoices } from '~/data/posts/post'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { merge, newRecord } from '../core/table'
import { keepEvent } from '../analytics/analytics-event'
import { describeContent } from '../library/happenings'
import { commentOperations } from './comments'
import { changePost, createPost, removePost, postToChange } from './drafts'
import { showCustomPraises } from './custom-praise'
import { calendarFile } from './calendar-file'
import { postEventOperations } from './events'
import { feedOperations } from '../feeds/feed-operations'
import { countAudience, findFeed, follows } from '../feeds/feeds'
import { pageOfManagedPosts } from './managed-posts'
import { digestOperations } from './narration'
import { socialSettingsOf, findPost, newestPosts, posts, showPost } from './posts'
import { reportPost } from './reports'
import { translationOperations } from './translations'
import { plainValue, plainValues, showSetting } from '../feeds/settings'
import { contentFeedConfiguration } from '../feeds/content-feed-configuration'
import { joinPostTemplates, showPostTemplates } from '../feeds/post-templates'
import { administersEverything } from '../locations/location-tree'

/** Figures need to know all subjects, and most people read posts without any. */
const loadInsights = () => import('../analytics/insights')

/** What people read, and what they do with it. */
export const service = defineService({
  collections: {
    '/': {
      operations: {
        ...feedOperations,
        ...postEventOperations,
        ...commentOperations,
        ...translationOperations,
        ...digestOperations,
      },
    },
  },
  openOperations: { 'GET /posts/events/:id/calendar': calendarFile },
  operations: {
    /** Whoever asks for a state looks after posts. Everybody else reads the news. */
    'GET /posts': (call) => (call.query.status ? pageOfManagedPosts(call) : posts.page(call, newestPosts(call))),
    'GET /posts/cursor': (call) => posts.cursorPage(call, 'nextPageCursor', newestPosts(call)),
    'GET /posts/me/subscriptions': (call) => posts.page(call, followed(call)),
    'GET /posts/me/subscriptions/cursor': (call) => posts.cursorPage(call, 'nextPageCursor', followed(call)),
    'GET /posts/me/promoted': (call) => posts.page(call, promoted(call)),
    'GET /posts/me/promoted/cursor': (call) => posts.cursorPage(call, 'nextPageCursor', promoted(call)),
    'GET /posts/:id': (call) => {
      const type = Object.values(FeedEnums.PostType).find((word) => word.toLowerCase() === call.params.id.toLowerCase())
      if (!type) return withAudiences(showPost(findPost(call.params.id, call), call), call.data)
      return {
        result: posts.page(
          call,
          newestPosts(call).filter(({ postType }) => postType === type),
        ),
      }
    },
    'POST /posts': createPost,
    'PATCH /posts/:id': changePost,
    'DELETE /posts/:id': removePost,

    'GET /posts/:id/configuration': (call) => socialSettingsOf(findPost(call.params.id, call), call.data),
    'PATCH /posts/:id/configuration': changeConfiguration,
    'PATCH /posts/:id/configurations': changeConfiguration,

    'POST /posts/:id/bookmark': (call) => {
      const { id: postId } = findPost(call.params.id, call)
      if (!findBookmark(call)) call.data.bookmarks.add({ ...newRecord(), postId, personId: call.me.id })
    },
    'DELETE /posts/:id/bookmark': (call) => {
      const bookmark = findBookmark(call)
      if (bookmark) call.data.bookmarks.remove(bookmark.id)
    },
    'POST /posts/:id/report': reportPost,

    'GET /configurations': showConfiguration,
    'PATCH /configurations': (call) => {
      const { me, data } = call
      if (!hasRight(me, 'contentfeed.rw') && !administersEverything(me, data)) throw new Refusal(403)
      const { defaultPostTypeConfigurations: templates, ...sent } = call.body<ContentFeedChanges>()
      const changes = Object.entries(sent).map(([name, value]) => [
        name,
        settings.has(name) ? showSetting(plainValue(value)) : value,
      ])
      const kept = contentFeedConfiguration(data)
      Object.assign(kept, merge(kept, Object.fromEntries(changes)), {
        defaultPostTypeConfigurations: joinPostTemplates(kept.defaultPostTypeConfigurations, templates),
      })
      return showConfiguration(call)
    },
    'POST /analytics/events': (call) =>
      call.body<{ eventName: string; postId?: string }[]>().forEach((event) => {
        keepEvent(call, event)
        if (event.eventName === AnalyticsEnum.ContentFeedEvent.PostView) noteContentView(event.postId, call)
      }),
    'POST /analytics/pivotreports': async (call) => (await loadInsights()).countReaders(call),
    'POST /analytics/events/search': async (call) => (await loadInsights()).listReaders(call),
  },
})

/** Only a post that is read alone says for how many people each of its feeds is. */
const withAudiences = ({ feeds = [], ...post }: ServerPost, data: Data): ServerPost => ({
  ...post,
  feeds: feeds.map((feed) => ({ ...feed, additionalInfo: countAudience(findFeed(feed.id, data), data) })),
})

/** Whoever reads a post that was made of a content has seen that. */
function noteContentView(postId: string | undefined, call: Call): void {
  const content = call.data.contents.find(call.data.posts.find(postId)?.contentId)
  if (!content) return
  keepEvent(call, { eventName: AnalyticsEnum.ConnectEvent.ViewContent, ...describeContent(content, call.data) })
}

function showConfiguration(call: Call) {
  return { ...contentFeedConfiguration(call.data), ...showPostTemplates(call), ...showCustomPraises(call) }
}

const settings = new Set(['reaction', 'share', 'comment', 'insight', 'narration', 'generativeAI'])

/** Those in channels, topics and communities that somebody follows or belongs to. */
function followed(call: Call) {
  const { data, me } = call
  const feeds = [...data.feeds.all(), ...data.channels.all(), ...data.channelGroups.all()].filter(
    (feed) => follows(me, feed, data) || ('memberIds' in feed && feed.memberIds.includes(me.id)),
  )
  const ids = new Set(feeds.flatMap((feed) => ('channelIds' in feed ? feed.channelIds : [feed.id])))
  return newestPosts(call).filter(({ feedIds }) => feedIds.some((id) => ids.has(id)))
}

const promoted = (call: Call) => newestPosts(call).filter(({ promotingSchedule }) => promotingSchedule?.isEnabled)

const findBookmark = ({ data, me, params }: Call<'/:id'>) =>
  data.bookmarks.all().find(({ postId, personId }) => postId === params.id && personId === me.id)

function changeConfiguration(call: Call<'/:id'>) {
  const { id, configuration } = postToChange(call)
  const sent = plainValues(call.body<SocialChoices>())
  const changed = call.data.posts.change(id, { configuration: { ...configuration, ...sent } })
  return socialSettingsOf(changed, call.data)
}
