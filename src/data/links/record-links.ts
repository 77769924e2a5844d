import { determineBaseUrl } from '~/data/posts/post-links'
import { hasState, routerService, type StateReference } from '~/platform/router/router'

const byId = (state: string) => (id: string) => ({ state, params: { id } })

/** Which screen of the employee app shows a record. */
export const recordStates = {
  post: (pid: string) => ({ state: 'browse.content', params: { pid } }),
  event: (pid: string) => ({ state: 'browse.events.article', params: { pid } }),
  page: byId('browse.page'),
  story: byId('browse.story'),
  topic: byId('browse.topic'),
  community: byId('browse.community'),
  channel: byId('browse.channelpage'),
  channelGroup: (cgid: string) => ({ state: 'browse.group', params: { cgid } }),
  reservation: (eventid: string) => ({ state: 'browse.reservations', params: { eventid } }),
  visitor: (eventid: string) => ({ state: 'browse.visitors', params: { eventid } }),
  app: byId('browse.applinks.inline'),
  appCategory: byId('browse.applinks'),
} satisfies Record<string, (id: string) => StateReference>

/** An address for other people, made of a route: "#!/browse/search". Empty without one. */
export const getShareLink = (href: string | null | undefined): string =>
  href ? `${determineBaseUrl().replace(/\/$/, '')}/console/${href}` : ''

/** The whole address of a screen, since people copy it. Null while there is no such screen. */
export const getRecordHref = ({ state, params }: StateReference): string | null =>
  getShareLink(routerService.getHref(state, params)) || null

/** Does nothing while there is no such screen. */
export const goToRecord = ({ state, params }: StateReference) =>
  hasState(state) ? routerService.navigate(state, params) : undefined
