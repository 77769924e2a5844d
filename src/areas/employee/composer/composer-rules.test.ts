/*
 * Checks two sets of rules for writing posts: who counts as a member or an outsider of private
 * communities, and which choices for reactions a post gets from the settings of its feeds.
 */
import { beforeEach, expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import type { FeedConfiguration, SettingValue } from '~/data/feeds/feed-configuration'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { findOutsiders, findPrivateCommunityMembers, getPrivateCommunityIds } from './praise/private-communities'
import { buildSocialFeatureOptions } from './settings/social-feature-options'

/**
 * `maya` belongs here but not to the council, which tells "in all of them" apart from "in one of
 * them".
 */
const crew = community({ name: 'Crew', privacyType: 'Private', memberIds: [jonas.id, maya.id, hannah.id] })
const council = community({ name: 'Council', privacyType: 'Private', memberIds: [jonas.id, hannah.id] })

beforeEach(() => startInstance({ feeds: [crew, council], people: [maya, hannah], as: jonas }))

test('a community that can’t be read counts as private', async () => {
  // Only "a" states its type. Looked up, "b" is private, "c" is public and "d" fails, which leaves
  // "b" and "d".
  const communities = [{ id: 'a', privacyType: 'Public' }, { id: 'b' }, { id: 'c' }, { id: 'd' }]
  const getCommunity = async (id: string) => {
    if (id === 'd') throw new Error('gone')
    return { privacyType: id === 'b' ? 'Private' : 'Public' }
  }
  expect(await getPrivateCommunityIds({ communities, getCommunity })).toEqual(['b', 'd'])
})

test('of several private communities, only people who belong to all can be praised', async () => {
  // Sorted on both sides, so the order of the answer doesn't matter.
  const find = async (...ids: string[]) =>
    (await findPrivateCommunityMembers(ids, '', { start: 0, limit: 40 })).items.map(({ id }) => id).toSorted()
  expect(await find(crew.id)).toEqual([jonas.id, maya.id, hannah.id].toSorted())
  expect(await find(crew.id, council.id)).toEqual([jonas.id, hannah.id].toSorted())
  expect(await findOutsiders([crew.id, council.id], [maya, hannah])).toEqual([maya])
  // Without private communities nobody is left out.
  expect(await findOutsiders([], [maya])).toEqual([])
})

// An "Always" setting decides what is usual, even beside an "Off". On and Off remain on offer as
// long as one feed leaves the choice open; if none does, a single entry is left, and for an event
// it carries the setting itself instead of "Undefined".
test.each<[SettingValue[], boolean, string[]]>([
  [['On'], false, ['Undefined As usual there: on', 'On On', 'Off Off']],
  [['Off', 'AlwaysOn'], false, ['Undefined As usual there: on', 'On On', 'Off Off']],
  [['Off', 'AlwaysOff'], false, ['Undefined As usual there: off', 'On On', 'Off Off']],
  [['AlwaysOn'], false, ['Undefined As usual there: on']],
  [['AlwaysOn'], true, ['AlwaysOn As usual there: on']],
  [['AlwaysOff'], true, ['AlwaysOff As usual there: off']],
  [[], false, []],
])('where feeds say %j, a post (event: %s) may choose %j', (values, isEvent, expected) => {
  // Only the reaction is filled in, hence the cast.
  const feeds = values.map((currentValue) => ({ reaction: { currentValue } }) as FeedConfiguration)
  const { reaction } = buildSocialFeatureOptions(feeds, isEvent)
  expect(reaction.map(({ value, label }) => `${value} ${label}`)).toEqual(expected)
})
