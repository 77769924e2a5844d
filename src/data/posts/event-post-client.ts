/*
 * Sends the requests about events and their attendees, and turns the answers into the shapes that
 * the rest of the program uses. Addresses are built on `contentFeed()`, and the methods answer
 * with a `Task`, so mapping is attached with `map` and runs once the answer is there. Posts pass
 * through `postMapper`, while attendees, locations and organizers are handled in place.
 */
import { anyOf, contentFeed, withCriteria } from '~/data/feeds/feed-addresses'
import { address, withQuery } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { mapListPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import { unescapeHtml } from '~/platform/texts/markup'
import type { EventAttendee, AttendeeStatus, FeedPost, PostAuthor, ServerPost } from './post'
import { readPosts, type PostCriteria } from './post-client'
import { postMapper } from './post-mapper'

/** Posts that invite people somewhere, and who comes. */
export const eventPostClient = {
  // The tags are also handed over on their own, put through `anyOf`, next to the criteria they
  // come from.
  getEventPosts: (criteria: PostCriteria = {}): Task<ListPage<FeedPost>> =>
    readPosts(address`${contentFeed()}/posts/events`, criteria, { tags: anyOf(criteria.tags) }),

  // The query is fixed and takes no criteria. The answer is the post itself, without the `result`
  // around it that the lists below have.
  getEventPost: (id: string): Task<FeedPost> =>
    sendHttpRequest<ServerPost>({
      url: withQuery(address`${contentFeed()}/posts/events/${id}`, 'limit=1&pagecount=1'),
    }).map(postMapper.mapPost),

  // Without a type nothing is sent, and the task rejects with a plain string. An empty string
  // counts as a type here, since only null and undefined are checked.
  getEventPostByType: (criteria: Criteria, type: string | null | undefined): Task<ListPage<FeedPost>> =>
    type === null || type === undefined
      ? createTask(({ reject }) => reject('Type is required'))
      : sendHttpRequest<{ result?: ListPage<ServerPost> }>({
          url: withCriteria(address`${contentFeed()}/posts/${type}`, criteria),
        }).map(({ result }) => mapListPage(result, postMapper.mapPost)),

  /** Only those who come. */
  getEventAttendees: (postId: string, criteria: Criteria = {}): Task<ListPage<EventAttendee>> =>
    readPage(
      address`${contentFeed()}/posts/events/${postId}/attendees`,
      criteria,
      ({ displayName, userId }: EventAttendee) => ({ displayName, userId }),
    ),

  /** Answers what the server now has for the person. */
  updateAttendeeStatus: (postId: string, attendeeStatus: AttendeeStatus): Task<{ attendeeStatus: AttendeeStatus }> =>
    sendHttpRequest({
      url: address`${contentFeed()}/posts/events/${postId}/attendees/me`,
      method: 'POST',
      data: { attendeeStatus },
    }),

  /** Where events take place, and who invites people to them. */
  getEventLocations: (criteria?: Criteria): Task<ListPage<{ id: string; name: string }>> =>
    sendHttpRequest<{ result?: ListPage<{ id: string; name?: string }> }>({
      url: withCriteria(address`${contentFeed()}/posts/events/locations`, criteria),
    }).map(({ result }) => mapListPage(result, ({ id, name = '' }) => ({ id, name: unescapeHtml(name) }))),
  // People stay as the server describes them, whereas names of locations are unescaped.
  // `mapListPage` is still needed, because `result` may be absent and callers expect a page.
  getEventOrganizers: (criteria?: Criteria): Task<ListPage<PostAuthor>> =>
    sendHttpRequest<{ result?: ListPage<PostAuthor> }>({
      url: withCriteria(address`${contentFeed()}/posts/events/organizers`, criteria),
    }).map(({ result }) => mapListPage(result, (person) => person)),

  mapPostSettings: postMapper.mapPostSettings,
}
