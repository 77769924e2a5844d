import { determineBaseUrl } from '~/data/posts/post-links'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'

/** Which screen of the employee app shows a record. */
export const recordStates = {
  post: (pid) => ({ state: 'browse.content', params: { pid } }),
  event: (pid) => ({ state: 'browse.events.article', params: { pid } }),
  page: (id) => ({ state: 'browse.page', params: { id } }),
  story: (id) => ({ state: 'browse.story', params: { id } }),
  topic: (id) => ({ state: 'browse.topic', params: { id } }),
  community: (id) => ({ state: 'browse.community', params: { id } }),
  channel: (id) => ({ state: 'browse.channelpage', params: { id } }),
  channelGroup: (cgid) => ({ state: 'browse.group', params: { cgid } }),
  reservation: (eventid) => ({ state: 'browse.reservations', params: { eventid } }),
  visitor: (eventid) => ({ state: 'browse.visitors', params: { eventid } }),
  app: (id) => ({ state: 'browse.applinks.inline', params: { id } }),
  appCategory: (id) => ({ state: 'browse.applinks', params: { id } }),
} satisfies Record<string, (id: string) => StateReference>

/** An address for other people, made of a route: "#!/browse/search". Empty without one. */
export const getShareLink = (href: string | null | undefined): string =>
  href ? `${determineBaseUrl().replace(/\/$/, '')}/console/${href}` : ''

/** The whole address of a screen, since people copy it. Null while there is no such screen. */
export const getRecordHref = (page: StateReference): string | null =>
  getShareLink(routerService.getHrefOf(page)) || null
