/*
 * Serves communities with their widgets, members, guests, invitations and tags. A community is a
 * feed: members, owners, moderators and guests are lists on it, while invitations have a table of
 * their own. All joining runs through join, which also clears invitations, and all leaving through
 * leave, which clears every role. Routes that only read find the community with findCommunity;
 * changes to the community itself ask spaceToChange for the permission they need.
 */
import type {
  Community,
  CommunityChanges,
  CommunityInvitation,
  CommunityMember,
  CommunityWidget,
} from '~/data/feeds/community'
import { mayCreate } from '../channels/rights'
import { idOf } from '../core/ids'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import { countEach } from '../posts/reactions'
import { keepPictures, showPictures } from '../theme/pictures'
import { communityLibraryOperations } from './community-libraries'
import { contentFeedConfiguration } from './content-feed-configuration'
import type { Feed } from './feed'
import { isMemberOrInvited, peopleToInvite } from './community-audience'
import { isMember, mayPostIn, ownersOf, permissionIn, roleIn, showFeed, textsOf } from './feeds'
import { accountChoices, settingsOf } from './settings'
import { addSpace, bannerOf, changeSpace, findSpace, removeSpace, spacesFor, spaceToChange } from './space-changes'

/**
 * Adds the table to the shared type, so that data.communityInvitations is known to the compiler.
 * It has no effect at run time.
 */
declare module '../core/data' {
  interface Records {
    communityInvitations: StoredInvitation
  }
}

/** Somebody is asked into a community. */
export interface StoredInvitation extends Stored {
  communityId: string
  personId: string
}

/** Communities, and who belongs to them. */
export const service = defineService({
  operations: {
    ...communityLibraryOperations,
    'GET /communities/:id/widgets': (call) => pageOf(showWidgets(findCommunity(call), call) ?? [], call),
    'PUT /communities/:id/widgets': (call) => {
      const { id } = spaceToChange('Community', call)
      // Pictures are converted on the way in and again on the way out, so the answer is built from
      // the stored feed and not from the body.
      const widgets = keepPictures(call.body<CommunityWidget[]>(), call)
      return showWidgets(call.data.feeds.change(id, { widgets }), call)
    },
    'GET /communities': (call) =>
      pageOf(
        spacesFor('Community', call).map((community) => showCommunity(community, call)),
        call,
      ),
    'GET /communities/:id': (call) => showCommunity(findCommunity(call), call),
    'POST /communities': (call) => {
      if (!mayBeginCommunity(call)) throw new Refusal(403)
      return showCommunity(addSpace('Community', call), call)
    },
    'PATCH /communities/:id': (call) => {
      // An empty list counts as sent too: clearing the moderators asks for "d" just like naming
      // some.
      const { owners, moderators } = call.body<CommunityChanges>()
      // Only owners decide who runs it.
      const community = spaceToChange('Community', call, owners || moderators ? 'd' : 'w')
      return showCommunity(changeSpace(community, call), call)
    },
    'DELETE /communities/:id': (call) => removeSpace(spaceToChange('Community', call, 'd'), call),

    'GET /communities/:id/members': (call) => {
      const community = findCommunity(call)
      const { id, memberIds, guestNames = [], createdAt, updatedAt } = community
      const invited = call.data.communityInvitations.all().filter(({ communityId }) => communityId === id)
      // No date of joining is kept for each member, so the last change of the community takes its
      // place. Invitations have their own date.
      const members = [
        ...memberIds.map((userId) => ({ userId, status: 'Joined', statusUpdatedAt: updatedAt })),
        ...invited.map(({ personId: userId, createdAt }) => ({
          userId,
          status: 'Invited',
          statusUpdatedAt: createdAt,
        })),
      ].flatMap((member): (CommunityMember & { id: string })[] => {
        const person = call.data.people.find(member.userId)
        const role = roleIn(community, member.userId)
        // Ids without a person behind them are left out of the list.
        return person ? [{ id: member.userId, ...member, role, name: person.displayName, email: person.email }] : []
      })
      // Guests are stored as bare names. Their id is derived from the name, which lets the route
      // for removing members take them out as well.
      const guests = guestNames.map((name) => {
        const userId = idOfGuest(name)
        return {
          id: userId,
          userId,
          name,
          email: undefined,
          role: 'Member',
          status: 'Joined',
          statusUpdatedAt: createdAt,
        }
      })
      return pageOf([...members, ...guests], call, { search: ['name', 'email'] })
    },
    'DELETE /communities/:id/members/:personId': (call) => {
      const { personId } = call.params
      // Whether the person is an owner has to be known before the permission can be chosen:
      // removing an owner takes "d", anybody else "w".
      const isOwner = ownersOf(findCommunity(call)).includes(personId)
      const community = spaceToChange('Community', call, isOwner ? 'd' : 'w')
      const [owner, ...others] = ownersOf(community)
      // Refuses only when this person is the sole owner. With owners A and B either can go; with A
      // alone, A can't, but other members can.
      if (owner === personId && others.length === 0) throw new Refusal(403, 'A community needs somebody who runs it.')
      // This route also withdraws invitations, for somebody who hasn't joined yet.
      call.data.communityInvitations
        .all()
        .filter((one) => one.communityId === community.id && one.personId === personId)
        .forEach(({ id }) => call.data.communityInvitations.remove(id))
      leave(community, personId, call)
    },
    'POST /communities/:id/join': (call) => join(findCommunity(call), call),
    'POST /communities/:id/unjoin': (call) => {
      const community = findCommunity(call)
      // Owners can't leave this way even if there are others; they have to be removed through the
      // members route.
      if (community.membershipMode === 'Mandatory' || ownersOf(community).includes(call.me.id)) throw new Refusal(403)
      leave(community, call.me.id, call)
    },

    'POST /communities/:id/invitations': (call) => {
      const community = findCommunity(call)
      const { id: communityId, privacyType } = community
      const { userIds } = call.body<{ userIds: string[] }>()
      const audience = peopleToInvite(community, call)
      // In a community that isn't public, only those with full permission may invite people from
      // outside the audience.
      const mayInviteAll = privacyType === 'Public' || permissionIn(community, call) === 'rwd'
      // Members and invited people are missing from the audience too, because peopleToInvite
      // leaves them out. Without the second test, asking them again would be refused instead of
      // passed over.
      const isOutside = (personId: string) =>
        !audience.includes(personId) && !isMemberOrInvited(personId, community, call)
      // One person from outside refuses the whole request, before any invitation is stored.
      if (!mayPostIn(community, call) || (!mayInviteAll && userIds.some(isOutside))) throw new Refusal(403)
      const [first] = userIds
        .filter((personId) => !isMemberOrInvited(personId, community, call))
        .map((personId) => call.data.communityInvitations.add({ ...newRecord(), communityId, personId }))
      // Only the first new invitation is returned, however many were made. If everybody already
      // belonged or was invited, the answer is an empty object.
      return first ? showInvitation(first) : {}
    },
    'GET /invitations/me': (call) => {
      const mine = call.data.communityInvitations.all().filter(({ personId }) => personId === call.me.id)
      return pageOf(mine.map(showInvitation), call)
    },
    'POST /invitations/:id/accept': (call) => {
      // The invitation itself isn't removed here, since join does that.
      const { communityId } = findInvitation(call)
      join(call.data.feeds.get(communityId), call)
    },
    'POST /invitations/:id/decline': (call) => call.data.communityInvitations.remove(findInvitation(call).id),

    'GET /tags': (call) => {
      // Tags of all communities that spacesFor yields are strung together before counting, so one
      // used by three communities counts 3. The tag serves as its own id.
      const tags = spacesFor('Community', call).flatMap((community) => community.tags ?? [])
      return pageOf(
        countEach(tags).map(([name, count]) => ({ id: name, name, count })),
        call,
      )
    },
  },
})

/** What the owner has settled: everybody, publishers, or owners alone, and whoever is named. */
function mayBeginCommunity(call: Call): boolean {
  const { me, data } = call
  // Without a setting, publishers may begin one: those who may create a channel at their home
  // location. Any one of the conditions below is enough, and a named entry can be a group as well
  // as a person.
  const { minimumRole = 'Publisher', users = [] } = contentFeedConfiguration(data).community?.createPermission ?? {}
  return (
    hasRight(me, '#') ||
    minimumRole === 'None' ||
    (minimumRole === 'Publisher' && mayCreate('channel', me.homeNetworkId, call)) ||
    users.some((named) => named && [me.id, ...me.groupIds].includes(named.id))
  )
}

/** Whoever was invited needs no invitation any more. */
function join({ id, memberIds }: Feed, { data, me }: Call): void {
  // Joining twice doesn't list somebody twice, and invitations are cleared even for those who
  // already belong.
  if (!memberIds.includes(me.id)) data.feeds.change(id, { memberIds: [...memberIds, me.id] })
  data.communityInvitations
    .all()
    .filter(({ communityId, personId }) => communityId === id && personId === me.id)
    .forEach((invitation) => data.communityInvitations.remove(invitation.id))
}

/**
 * Takes a person or guest out of every list at once. Left among the owners or moderators, somebody
 * would keep that role without being a member.
 */
function leave(community: Feed, personId: string, { data }: Call): void {
  const without = (ids: readonly string[]) => ids.filter((id) => id !== personId)
  data.feeds.change(community.id, {
    memberIds: without(community.memberIds),
    ownerIds: without(ownersOf(community)),
    moderatorIds: without(community.moderatorIds ?? []),
    guestNames: community.guestNames?.filter((name) => idOfGuest(name) !== personId),
  })
}

/**
 * Guests of the same name share an id, so removing one removes both.
 */
const idOfGuest = (name: string) => idOf(`guest ${name}`)

function findInvitation({ data, me, params }: Call<'/:id'>): StoredInvitation {
  const invitation = data.communityInvitations.get(params.id)
  // Somebody else's invitation answers as if it didn't exist.
  if (invitation.personId !== me.id) throw new Refusal(404)
  return invitation
}

/**
 * No status is stored: an invitation is pending as long as it exists, and accepting or declining
 * removes it.
 */
const showInvitation = ({ id, communityId }: StoredInvitation): CommunityInvitation => ({
  id,
  communityId,
  status: 'Pending',
})

function showCommunity(community: Feed, call: Call): Community {
  // Only the membership status is taken from the feed's view; the rest is put together here.
  const { membershipStatus } = showFeed(community, call)
  const { id, variations, networkId, configuration, contentPermission, reporting } = community
  const { privacyType, membershipMode = 'OptIn' } = community
  const { iconColor, thumbnailURL, customThumbnailResourceId, createdAt, updatedAt } = community
  // Owners and moderators without a person record are skipped, so these lists can be shorter than
  // the stored ones.
  const describe = (ids: readonly string[]) =>
    ids.flatMap((personId) => {
      const person = call.data.people.find(personId)
      return person ? [{ id: personId, name: person.displayName }] : []
    })
  // The role is given to members only. Whoever has no permission of their own is shown "r", as
  // they could find the community.
  return {
    id,
    ...textsOf(community, call),
    variations,
    networkId,
    owners: describe(ownersOf(community)),
    moderators: describe(community.moderatorIds ?? []),
    banner: bannerOf(community, call),
    privacyType,
    membershipMode,
    membershipRole: isMember(community, call.me.id) ? roleIn(community, call.me.id) : undefined,
    membershipStatus,
    configuration: settingsOf(configuration, accountChoices(call.data)),
    contentPermission,
    reporting,
    widgets: showWidgets(community, call),
    iconColor,
    thumbnailURL,
    customThumbnailResourceId,
    permission: permissionIn(community, call) ?? 'r',
    createdAt,
    updatedAt,
  }
}

/** With what clients need to draw their pictures. */
const showWidgets = ({ widgets }: Feed, call: Call) => widgets && showPictures(widgets, call)

const findCommunity = (call: Call<'/:id'>): Feed => findSpace('Community', call)
