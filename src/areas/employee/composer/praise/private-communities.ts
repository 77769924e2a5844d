import type { Community, CommunityMember } from '~/data/feeds/community'
import { communityClient } from '~/data/feeds/community-client'
import type { PostTarget } from '~/data/posts/writing/written-post'
import type { RowRange } from '~/kit/fields/suggestions'
import type { PickedPerson } from '~/parts/users/person-rows'
import { getUserProfileImage } from '~/platform/requests/media-addresses'

interface Question {
  communities: readonly Pick<PostTarget, 'id' | 'privacyType'>[]
  getCommunity(id: string): PromiseLike<Pick<Community, 'privacyType'>>
}

/**
 * Those in which only members read. One that can't be read counts as such: otherwise somebody could be praised where they
 * never see it.
 */
export async function getPrivateCommunityIds({ communities, getCommunity }: Question): Promise<string[]> {
  const isPrivate = await Promise.all(
    communities.map(async ({ id, privacyType }) => {
      const known =
        privacyType ??
        (await getCommunity(id).then(
          (one) => one.privacyType,
          () => 'Private',
        ))
      return known === 'Private'
    }),
  )
  return communities.filter((_, index) => isPrivate[index]).map(({ id }) => id)
}

/** Who belongs to all of these communities, by name. Of a single one they come page by page. */
export async function findPrivateCommunityMembers(
  ids: readonly string[],
  keywords: string,
  page: RowRange,
): Promise<{ items: PickedPerson[]; size?: number }> {
  const [only, ...more] = ids
  if (only && more.length === 0) {
    const { items, size } = await communityClient.getCommunityMembers(only, { keywords, ...page })
    return { items: items.map(toPerson), size }
  }
  const [first = [], ...others] = await Promise.all(ids.map((id) => readAllMembers(id, keywords)))
  const belongsToAll = ({ userId }: CommunityMember) =>
    others.every((members) => members.some((one) => one.userId === userId))
  return { items: first.filter(belongsToAll).map(toPerson) }
}

/** Those of the people who don't belong to all of these communities, and would never read it there. */
export async function findOutsiders<Person extends { id: string }>(
  ids: readonly string[],
  people: readonly Person[],
): Promise<Person[]> {
  const communities = await Promise.all(ids.map((id) => readAllMembers(id, '')))
  return people.filter(({ id }) => !communities.every((members) => members.some(({ userId }) => userId === id)))
}

async function readAllMembers(id: string, keywords: string): Promise<CommunityMember[]> {
  const members: CommunityMember[] = []
  for (;;) {
    const { items, size } = await communityClient.getCommunityMembers(id, { keywords, start: members.length, limit })
    members.push(...items)
    if (items.length === 0 || members.length >= size) return members
  }
}

const limit = 200

const toPerson = ({ userId: id, name = '', email }: CommunityMember): PickedPerson => ({
  id,
  name,
  ...(email && { email }),
  iconModel: { name, thumbnail: getUserProfileImage(id) ?? null },
})
