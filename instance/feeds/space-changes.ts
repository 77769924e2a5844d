import type { CommunityChanges } from '~/data/feeds/community'
import type { TopicChanges } from '~/data/feeds/topic'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord, pick } from '../core/table'
import { forgetRights } from '../channels/rights'
import { feed, type Feed } from './feed'
import { isOfEverybody, mayRead, permissionIn } from './feeds'
import { plainValues } from './settings'
import { findSentFile } from '../workspaces/workspace'

/*
 * Topics and communities are one kind of record, though each has a service of its own.
 */

type SpaceChanges = TopicChanges & CommunityChanges

export function findSpace(subType: Feed['subType'], call: Call): Feed {
  const space = call.data.feeds.get(call.params.id)
  if (space.subType !== subType || !isOfSameAccount(space, call.me)) throw new Refusal(404)
  if (!mayRead(space, call)) throw new Refusal(403)
  return space
}

/** The letter "w" is for those who change it, "d" for those who may do away with it. */
export function spaceToChange(subType: Feed['subType'], call: Call, letter: 'w' | 'd' = 'w'): Feed {
  const space = findSpace(subType, call)
  if (!permissionIn(space, call)?.includes(letter)) throw new Refusal(403)
  return space
}

export const spacesFor = (subType: Feed['subType'], call: Call): Feed[] =>
  call.data.feeds
    .all()
    .filter((space) => space.subType === subType && isOfSameAccount(space, call.me) && mayRead(space, call))

export const bannerOf = (space: Feed, call: Call) =>
  space.picture ? { contentId: space.id, contentUrl: pictureOf(space, call, 'image-mid')?.url } : undefined

/** Whoever makes one runs it. */
export function addSpace(subType: Feed['subType'], call: Call): Feed {
  const { me, data } = call
  const changes = readChanges(call)
  if (!changes.name) throw new Refusal(400, 'It needs a name.')
  const begun = feed(subType, { name: changes.name, accountId: me.accountId, createdByUserId: me.id })
  const networkId = changes.networkId ?? me.homeNetworkId
  const space = data.feeds.add({ ...begun, ...newRecord(), ...changes, networkId, memberIds: [me.id] })
  // Their client hears that they have a new right.
  data.people.change(me.id, {})
  return space
}

export const changeSpace = (space: Feed, call: Call): Feed => call.data.feeds.change(space.id, readChanges(call))

/** What stood only there stays with its authors. */
export function removeSpace(space: Feed, call: Call): void {
  const { posts, feeds } = call.data
  for (const { id, feedIds, status } of posts.all().filter((post) => post.feedIds.includes(space.id))) {
    const others = feedIds.filter((feedId) => feedId !== space.id)
    posts.change(id, { feedIds: others, status: others.length > 0 ? status : 'Draft' })
  }
  forgetRights(space, call)
  feeds.remove(space.id)
}

const settable = [
  'name',
  'description',
  'networkId',
  'privacyType',
  'membershipMode',
  'contentPermission',
  'reporting',
  'widgets',
  'iconColor',
  'thumbnailURL',
  'customThumbnailResourceId',
  'variations',
  'tags',
  'publishingTargets',
] as const satisfies (keyof Feed & keyof SpaceChanges)[]

/** A topic for everybody is a public one. Whoever invites people into a public one doesn't close it. */
function privacyOf(space: Feed | undefined, targets: TopicChanges['publishingTargets']): Partial<Feed> {
  if (!targets) return {}
  if (targets.some(isOfEverybody)) return { privacyType: 'Public' }
  const wasOpen = space?.privacyType === 'Public' && !space.publishingTargets?.some(isOfEverybody)
  return wasOpen ? {} : { privacyType: 'Private' }
}

const findBanner = (banner: CommunityChanges['banner'], { data }: Call): Feed['picture'] =>
  banner?.workspaceUrl ? findSentFile(banner.workspaceUrl, data) : data.contents.find(banner?.contentId)?.picture

function readChanges(call: Call): Partial<Feed> {
  const { categoryId, configuration, subscriptionMode, owners, moderators, banner, ...sent } = call.body<SpaceChanges>()
  const space = call.data.feeds.find(call.params.id)
  const { subscriptionMode: modeBefore, ...before } = space?.configuration ?? {}
  if (owners?.length === 0) throw new Refusal(400, 'A community needs somebody who runs it.')
  const ownerIds = owners?.map(({ id }) => id)
  const moderatorIds = moderators?.map(({ id }) => id)
  return {
    ...privacyOf(space, sent.publishingTargets),
    ...(ownerIds && { ownerIds }),
    ...(moderatorIds && { moderatorIds }),
    ...((ownerIds ?? moderatorIds) && {
      memberIds: [...new Set([...(space?.memberIds ?? []), ...(ownerIds ?? []), ...(moderatorIds ?? [])])],
    }),
    ...(banner !== undefined && { picture: findBanner(banner, call) }),
    ...pick<Feed>(sent as Partial<Feed>, settable),
    ...(categoryId !== undefined && { categoryId: categoryId === RAZEnums.Guid.Empty ? undefined : categoryId }),
    ...((configuration ?? subscriptionMode) && {
      // It is replaced as a whole.
      configuration: {
        ...(configuration ? plainValues(configuration) : before),
        subscriptionMode: subscriptionMode && subscriptionMode !== 'Undefined' ? subscriptionMode : modeBefore,
      },
    }),
  }
}
