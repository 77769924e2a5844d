/*
 * Turns a login into tokens: an access token that describes the person, their place and their
 * permissions, and token sets that can be renewed. The permissions take the longest way: rights
 * from several sources are gathered for each account, spread over the locations below, and given
 * the account's id in front. A login that has ended can no longer renew its tokens. The list of
 * current logins writes permissions in the same form, but without spreading them.
 */
import type { AccessTokenClaims } from '~/platform/session/authorization-service'
import { sendsBroadcasts } from '../broadcasts/rights'
import { type Account, accountOf, isOfSameAccount } from '../core/accounts'
import { day } from '../core/clocks'
import type { Data } from '../core/data'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { wholePortal, hasRight } from '../core/rights'
import { findAnyChannel } from '../channels/channels'
import { findsDevice } from '../devices/looking'
import type { Location } from '../locations/location'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { rolesOf } from '../people/roles'
import { defineService, type Call } from '../core/service'
import { menuEntriesFor } from '../navigation/menu-entry'
import type { Person } from '../core/person'
import { withSharedRights } from '../core/shared-rights'
import { readToken, signAccessToken, signSessionToken, signTokenSet } from '../core/tokens'
import { permissionIn } from '../feeds/feeds'

/** Says who has signed in, and gives out the tokens that speak for them. */
export const service = defineService({
  operations: {
    'POST /jwt/core': answerAccessToken,
    'GET /jwt/core/me': answerAccessToken,
    'GET /jwt': answerAccessToken,
    'PUT /jwt': ({ data, me, login, body }) => {
      // A field that isn't sent keeps its value, because the present one is written back. The
      // language belongs to the login, the name to the person, so another login may have another
      // language.
      const { displayName = me.displayName, language = login.language } = body<Partial<Record<string, string>>>()
      data.logins.change(login.id, { language })
      data.people.change(me.id, { displayName })
    },
    'GET /userjwts': (call) => {
      // Clients call the column lastaccess, the rows call it lastAccessedAt. What stands around
      // the name in the sort stays as it is.
      const sort = call.query.sort?.replace('lastaccess', 'lastAccessedAt')
      return pageOf(
        showLogins(call),
        { ...call, query: { ...call.query, ...(sort && { sort }) } },
        { search: ['userName'] },
      )
    },
    'POST /token': (call) => {
      const { login, data } = call
      const { subjectId, subjectType, context } = call.body<Record<string, string>>()
      const device = subjectType === 'Device' && data.devices.find(subjectId)
      // Whoever can't find a device themselves gets no token that speaks for it either.
      if (device && !findsDevice(device, call)) throw new Refusal(403)
      if (subjectType === 'Channel') findAnyChannel(subjectId ?? '', call)
      // The subject goes into the claims, so a set renewed by POST /token/refresh still speaks for
      // the same one.
      return signTokenSet({ personId: login.personId, loginId: login.id }, { subjectId, subjectType, context })
    },
    'POST /cloud/token': ({ login }) => signTokenSet({ personId: login.personId, loginId: login.id }),
    'GET /configurations/me': ({ me }) => me.sessionConfiguration ?? {},
    'PUT /configurations/me': ({ data, me, body }) =>
      data.people.change(me.id, { sessionConfiguration: body() }).sessionConfiguration,
  },
  openOperations: {
    'POST /token/refresh': ({ data, body }) => {
      const holder = readToken(body<{ refreshToken?: string }>().refreshToken)
      const isOver = data.logins.find(holder?.loginId)?.hasEnded
      // Refused are a token that can't be read, one whose login has ended, and one without the
      // claim renews, even if it is otherwise good.
      if (!holder || isOver || !('renews' in holder.claims)) throw new Refusal(401)
      // The old renews is left behind, while the other claims, such as the subject, move on to the
      // new set.
      const { renews: _, ...claims } = holder.claims
      return signTokenSet(holder, claims)
    },
  },
})

/**
 * Permissions start from the stored person, whose other accounts are gone through as well. The
 * place and the account come from me and the login, as they are about where somebody works now.
 */
function answerAccessToken({ me, login, data, origin, apiUrl, customDomainUrl }: Call): Response {
  // Only an explicit false is refused, as on the sign-in page. The code in the answer tells the
  // client why.
  if (me.hasAcceptedTerms === false)
    throw new Refusal(403, { message: 'Please accept the terms.', code: 'EulaNotAccepted' })
  const account = accountOf(me, data)
  const home = data.locations.find(me.homeNetworkId)
  const top = data.locations.all().find((location) => !location.parentId && isOfSameAccount(location, me))
  // A network chosen in this login wins, then the place where an administrator starts, then home.
  // If none of them is found, the session below still gets the home id, with an empty name.
  const current = data.locations.find(login.networkId) ?? startOf(me, data) ?? home
  const user: AccessTokenClaims['user'] = {
    DisplayName: me.displayName,
    Username: me.email,
    AccountNumber: account.number,
    CloudAccountGuid: account.id,
    CloudUserGuid: me.id,
    CurrentAccess: {
      UserGuid: me.id,
      UserId: me.id,
      AccountHomeNetwork: top && { Id: top.id, Name: top.name },
      HomeNetworkGuid: me.homeNetworkId,
      InstanceUrl: origin,
      Roles: rolesOf(me).map(({ value }) => value),
      Permissions: permissionsOf(data.people.get(me.id), data),
      Token: signSessionToken(me.id, login.id),
      Extensions: menuEntriesFor(me, data),
      Features: account.features ?? {},
      ApiUrl: apiUrl,
      Memberships: me.groupIds.map((id) => ({ Id: id })),
      CustomDomainUrl: customDomainUrl,
    },
    CurrentSession: {
      CurrentAccountId: account.id,
      AccountName: account.name,
      CurrentNetworkId: current?.id ?? me.homeNetworkId,
      NetworkName: current?.name ?? '',
      CurrentInstanceId: account.id,
      // Whoever signs in on another device takes their language along.
      Language: login.language ?? me.preferences?.defaultLanguage ?? 'en',
    },
  }
  // The sid ties the token to this login. The body of the answer is the bare token, not JSON.
  const token = signAccessToken(me.id, { sid: login.id, user })
  return new Response(token, { headers: { 'Content-Type': 'text/plain' } })
}

/** Administrators start at the top of what they look after, everybody else at home. */
function startOf(person: Person, data: Data): Location | undefined {
  const locations = data.locations.all().filter((location) => isOfSameAccount(location, person))
  // Finds the first location that the person administers without administering its parent. With
  // region R and its sites S1 and S2 all administered, but not what lies above R, this gives R:
  // the sites drop out because their parent counts too. Whoever administers nothing gets
  // undefined.
  return locations.find(
    ({ id, parentId }) => administers(person, id, data) && !(parentId && administers(person, parentId, data)),
  )
}

/** In all accounts that somebody works in. */
const permissionsOf = (person: Person, data: Data): string[] =>
  [person, ...(person.otherAccounts ?? []).map((other) => ({ ...person, ...other }))].flatMap((one) =>
    [...withSharedRights(one, data).rights, ...rightsInFeeds(person, data), ...rightsInBroadcasts(one, data)]
      .flatMap((right) => withLocationsBelow(right, data))
      .map((right) => permissionFor(right, accountOf(one, data))),
  )

/**
 * In account a1, networks.n1.rw becomes a1.networks.n1.rw. The right to the whole portal stays
 * bare, as it isn't tied to one account.
 */
const permissionFor = (right: string, { id }: Pick<Account, 'id'>) => (right === wholePortal ? right : `${id}.${right}`)

/** Whoever began a topic or a community, or moderates it, has a right on it. Those on channels stand for themselves. */
const rightsInFeeds = (person: Person, data: Data): string[] =>
  data.feeds
    .all()
    .filter((feed) => isOfSameAccount(feed, person))
    .flatMap((feed) => {
      // With the rights emptied, the answer rests on the person's part in the feed itself. Rights
      // held elsewhere are already in the list by another way.
      const letters = permissionIn(feed, { me: { ...person, rights: [] }, data })
      // Feed f1 of subType Topic with the letters rw gives feeds.topic.f1.rw. Those who may just
      // read, or have no part in it, add nothing, since flatMap drops the empty list.
      return letters?.includes('w') ? `feeds.${feed.subType.toLowerCase()}.${feed.id}.${letters}` : []
    })

/** Whoever may send some finds them in the menu. What exactly they may do, clients ask for at each place. */
const rightsInBroadcasts = (person: Person, data: Data): string[] =>
  sendsBroadcasts(withSharedRights(person, data), data) ? ['broadcasts.broadcast.*.rw'] : []

/** Clients compare ids, so whoever administers a location has a right for each one below it too. */
function withLocationsBelow(right: string, data: Data): string[] {
  // Splits networks.n1.rw into networks, n1 and rw, and takes network in the singular too. The
  // last part may hold further dots.
  const [, start, locationId = '', rest] = /^(networks?)\.([^.]+)\.(.+)$/.exec(right) ?? []
  const below = data.locations
    .all()
    .filter(({ id }) => id !== locationId && withLocationsAbove(id, data).includes(locationId))
  // With n2 below n1, networks.n1.rw yields itself and networks.n2.rw. The location itself is left
  // out of the list below, so its right doesn't come twice.
  return [right, ...below.map(({ id }) => `${start}.${id}.${rest}`)]
}

/** Who is signed in: owners see that of their account, and whoever looks after the whole portal of all. */
function showLogins({ data, me }: Call) {
  // Everybody sees at least their own logins.
  const isSeen = (person: Person) =>
    me.rights.includes(wholePortal) || person.id === me.id || (hasRight(me, '#') && isOfSameAccount(person, me))
  return data.logins.all().flatMap(({ personId, hasEnded, guest, createdAt, updatedAt }) => {
    const person = data.people.find(personId)
    // The time runs from the start of the login, not from its last use: one begun at 08:00 is over
    // at 08:00 the next day, however busy it was.
    const expiredAt = new Date(Date.parse(createdAt) + day).toISOString()
    // A login at the very moment of its end counts as over. Those of guests, and of people who are
    // no longer found, are passed over as well.
    if (!person || hasEnded || guest || Date.parse(expiredAt) <= Date.now() || !isSeen(person)) return []
    const account = accountOf(person, data)
    return {
      accountId: account.id,
      accountName: account.name,
      userId: personId,
      userName: person.displayName,
      permissions: person.rights.map((right) => permissionFor(right, account)),
      lastAccessedAt: updatedAt,
      expiredAt,
    }
  })
}
