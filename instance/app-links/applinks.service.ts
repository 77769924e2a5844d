/*
 * Answers the requests about links to other apps and about their categories. Two collections hold
 * the rules for showing, checking and changing records, and the routes that make or change a link
 * hand over to them once withPicture has turned the picture into an address. Whom a link is for is
 * read from the criteria of its first rule, and filters, the caller's own list and the right to
 * change all go by that. Links go out through showAppLink, which fills in the address, picture and
 * category that the record itself may lack.
 */
import { html } from 'hono/html'
import type { AppLink, AppLinkCategory, AppLinkDraft, UrlMetadata } from '~/data/app-links/app-link'
import type { Sent } from '~/data/app-links/app-links-mapper'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { keepEvent } from '../analytics/analytics-event'
import { collection } from '../core/collection'
import type { Data } from '../core/data'
import { pictureOf } from '../core/pictures'
import { defineService, type Call, type OpenCall, withBody } from '../core/service'
import { newRecord } from '../core/table'
import { isFor, isForSomebodyAt, mayChangeWhatIsFor, type Viewer } from '../people/targets'
import { keepUpload } from '../library/keep-upload'
import { hasSomethingToChange } from '../locations/location-tree'
import { outsidePage } from '../hosts/outside-page'
import type { StoredAppLink } from './app-link'
import { findWebPage } from './web-pages'

const links = collection('appLinks', {
  search: ['name', 'description'],
  filters: {
    // With several ids, a link passes as soon as one of them fits.
    locationids: (link, ids, { data }) => ids.some((id) => isForSomebodyAt(criteriaOf(link), id, data)),
    // The group poses as a viewer who has nothing but this membership, so the check made for
    // people serves here too.
    usergroupids: (link, ids, { data }) => ids.some((id) => isShownTo(link, { groupIds: [id] }, data)),
    // An id that finds nobody is tried as a viewer without any details, and the request doesn't
    // fail.
    viewas: (link, ids, { data }) => ids.some((id) => isShownTo(link, data.people.find(id) ?? {}, data)),
  },
  show: showAppLink,
  mayChange: (link, { me, data }) => mayChangeWhatIsFor(criteriaOf(link), me, data),
  faultsIn: ({ name }): Record<string, string> => (name ? {} : { name: 'A link needs a name.' }),
  // What was sent comes last and wins. The empty list is there for links that don't say where they
  // are promoted.
  create: (sent) => ({ ...newRecord(), name: '', promotedTo: [], ...sent }),
})

const categories = collection('appLinkCategories', {
  show: ({ id, name, variations }): Sent<AppLinkCategory> => ({ id, name, variations }),
  // Whoever makes an app may need a new one. All others are everybody's.
  mayChange: ({ id }, { me, data }) =>
    data.appLinkCategories.find(id) ? mayChangeWhatIsFor([], me, data) : hasSomethingToChange(me),
  faultsIn: ({ name }): Record<string, string> => (name ? {} : { name: 'A category needs a name.' }),
  create: (sent) => ({ ...newRecord(), name: '', ...sent }),
})

/** Links to other apps. */
export const service = defineService({
  collections: { '/apps': links, '/categories': categories },
  operations: {
    'POST /apps': (call) => links.operations['POST /']?.(withPicture(call)),
    'PATCH /apps/:id': (call) => links.operations['PATCH /:id']?.(withPicture(call)),
    'GET /apps/me': (call) =>
      links.page(
        call,
        call.data.appLinks.all().filter((link) => link.isEnabled !== false && isShownTo(link, call.me, call.data)),
      ),
    'POST /apps/:id/usage': (call) => {
      const link = call.data.appLinks.get(call.params.id)
      keepEvent(call, { eventName: AnalyticsEnum.ConnectEvent.AppLinkOpen, appLinkId: link.id })
      return showAppLink(link, call)
    },
    'GET /apps/:id/launchurl': (call) => {
      const { url, queryParameters } = showAppLink(call.data.appLinks.get(call.params.id), call)
      // The empty string only satisfies the type, since showAppLink puts the address of our own
      // page where a link has none. new URL('') would throw.
      const target = new URL(url ?? '')
      for (const { key, name } of queryParameters ?? []) {
        // The key names a field of the caller, the name a parameter in the address. Payslips has
        // email for both, so its address ends in ?email= and the caller's email. A field they lack
        // gives an empty value, and set replaces a parameter that is already there.
        target.searchParams.set(name, String(Reflect.get(call.me, key) ?? ''))
      }
      return { url: target.href }
    },
    'POST /metadata': (call): UrlMetadata => {
      const { url } = call.body<{ url: string }>()
      const page = findWebPage(url)
      // A page that is missing below the demo address is answered here too, with isValid false,
      // and is not looked for among the links.
      if (page) return page
      // Links are compared as they are shown, so the address of a page that stands in for an app
      // is known as well. It has to match to the letter.
      const known = call.data.appLinks
        .all()
        .map((link) => showAppLink(link, call))
        .find((link) => link.url === url)
      return {
        title: known?.name ?? '',
        description: known?.description ?? '',
        iconUrl: known?.thumbnailUrl ?? '',
        isValid: Boolean(known),
        isEmbeddable: Boolean(known),
      }
    },
    'POST /categories/cleanup': ({ data }) => {
      // Links without a category add undefined here, which is no category's id.
      const used = data.appLinks.all().map(({ categoryId }) => categoryId)
      const unused = data.appLinkCategories.all().filter(({ id }) => !used.includes(id))
      unused.forEach(({ id }) => data.appLinkCategories.remove(id))
      return { removed: unused.length }
    },
  },
  openOperations: { 'GET /pages/:id': showOtherApp },
})

/** A picture comes as a content, or as a file that was just uploaded, and goes out as an address. */
function withPicture(call: Call): Call {
  const { thumbnailContentId, thumbnailWorkspaceUrl, ...sent } = call.body<AppLinkDraft>()
  // If both come, the upload wins over the content.
  const id = thumbnailWorkspaceUrl ? keepUpload(thumbnailWorkspaceUrl, call) : thumbnailContentId
  const content = call.data.contents.find(id)
  // The address is added only if a content was found, so a change of the name alone brings no
  // empty picture along.
  return withBody(call, { ...sent, ...(content && { thumbnailUrl: pictureOf(content, call)?.url }) })
}

const criteriaOf = ({ rules }: Pick<Sent<AppLink>, 'rules'>) => rules?.[0]?.criterias

function isShownTo(link: Pick<Sent<AppLink>, 'rules'>, viewer: Viewer, data: Data): boolean {
  return isFor(criteriaOf(link), viewer, data)
}

/**
 * This has to stay a function declaration: the collection above takes it while the module loads,
 * when a const down here could not be read yet.
 */
export function showAppLink({ categoryId, ...link }: StoredAppLink, call: Call): Sent<AppLink> {
  const category = call.data.appLinkCategories.find(categoryId)
  return {
    ...link,
    url: link.url ?? `${call.apiUrl}applinks/pages/${link.id}`,
    thumbnailUrl: link.thumbnailUrl ?? pictureOf(link, call)?.url,
    ...(category && { category: { id: category.id, name: category.name } }),
  }
}

/** Stands in for the app that a link leads to. */
async function showOtherApp({ data, params, request }: OpenCall<'GET /pages/:id'>): Promise<Response> {
  const { name, description } = data.appLinks.get(params.id)
  // It is there if the launch address carried it. Otherwise it is null, and html leaves the
  // sentence about it out.
  const email = new URL(request.url).searchParams.get('email')
  const page = await outsidePage(
    name,
    html`
      <p>${description}</p>
      <p>This page stands in for an app outside Pellandry’s own.</p>
      ${email && html`<p>It knows you as ${email}.</p>`}
    `,
  )
  return new Response(String(page), { headers: { 'Content-Type': 'text/html; charset=utf-8' } })
}
