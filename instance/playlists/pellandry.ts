/*
 * Builds the playlist records of the sample organisation: sources for six channels, rules for
 * where things play, and requests that wait for approval. Contents are looked up by name in the
 * library's own sample data, and ids are made from names with idOf, so records can refer to each
 * other without being loaded. Everything is put together when the module loads, which makes the
 * order of the constants matter.
 */
import type { PlayoutProperty, TagRule } from '~/data/playlists/playout-property'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow } from '../core/times'
import type { Content } from '../library/content'
import { contents } from '../library/pellandry'
import { harbourFilm, meal, photoYears } from '../library/pellandry-playlists'
import { hannah } from '../people/pellandry'
import { deviceTemplates } from './pellandry-templates'
import { contentIn, folderIn, type PlaylistSource, type StoredChange, type StoredRules } from './playlist'

const { ApprovalAction, ChangeSetStatus, ContentType, TagRuleOperator, TagRuleType } = RAZEnums

/**
 * The words have to be the same as where the channel gets its own id, or the sources belong to no
 * channel.
 */
const channelNamed = (name: string) => ({ id: idOf(`channel ${name}`) })
const [welcome, lunch, archive, firstAid, gettingHere, inkAndGlue] = [
  channelNamed('Welcome'),
  channelNamed('Lunch'),
  channelNamed('Archive'),
  channelNamed('First aid'),
  channelNamed('Getting here'),
  channelNamed('Ink and glue'),
]

function contentNamed(wanted: string): Content {
  const content = contents.find(({ name }) => name === wanted)
  // A misspelt name stops the module from loading instead of leaving a gap in a playlist.
  if (!content) throw new Error(`There is no content “${wanted}”.`)
  return content
}

const workdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday']
const during = (startTime: string, endTime: string): PlayoutProperty => ({
  schedule: { daypartings: [{ startTime, endTime, days: workdays }] },
})
const hours = {
  breakfast: during('07:00', '10:30'),
  lunch: during('11:00', '14:30'),
  cake: during('14:30', '17:30'),
}

/**
 * Each meal gets the hours of its time of day, so the channel shows breakfast, lunch or cake on
 * workdays as the clock goes on.
 */
const meals = (['breakfast', 'lunch', 'cake'] as const).flatMap((time) =>
  meal[time].map((name) => contentIn(lunch, contentNamed(name), { playoutProperties: hours[time] })),
)

const portraitRules: TagRule[] = [
  { valueType: TagRuleType.DeviceTag, operator: TagRuleOperator.Equal, values: ['Portrait'] },
]
const atEntrances: StoredRules = {
  id: idOf('rules At the entrances'),
  name: 'At the entrances',
  tagRules: [
    { valueType: TagRuleType.DeviceTag, operator: TagRuleOperator.Contain, values: ['Entrance', 'outdoors'] },
    { valueType: TagRuleType.DeviceTag, operator: TagRuleOperator.NotContain, values: ['Loud place'] },
  ],
  createdAt: fromNow({ days: -50 }),
  updatedAt: fromNow({ days: -9 }),
}
/**
 * Keeps the id of the rule template next to its rules. The list of rules is the same array as in
 * the template, not a copy.
 */
const byTemplate: PlayoutProperty = {
  playoutTagRule: { tagRuleTemplateId: atEntrances.id, tagRules: atEntrances.tagRules },
}

/**
 * The first ten characters are the date, so every period begins at midnight, however late it is
 * now.
 */
const from = (days: number) => `${fromNow({ days }).slice(0, 10)}T00:00:00`

/** One of everything that people have to understand in a list. */
const ways: [name: string, playout: PlayoutProperty][] = [
  ['Tram 4', byTemplate],
  ['View to the harbour', byTemplate],
  ['View to the old town', byTemplate],
  ['Woods', byTemplate],
  ['Meadow', byTemplate],
  ['Rain at the door', { schedule: { startDate: from(-40), endDate: from(-3) } }],
  ['Balloons', { schedule: { startDate: from(31), endDate: from(45) } }],
  ['Sail loft', { schedule: { endDate: from(20) } }],
  ['The city from above', { duration: 20, playoutTagRule: { tagRules: portraitRules } }],
  ['Delivery', { frequency: { condition: 'atmost', playout: 3, unit: 'hour' }, transition: 'none' }],
]

/**
 * This content only serves to find its folder and library, which the channel then plays as a
 * folder source.
 */
const kilns = contentNamed('Kiln 3')
/** Nobody wants to hear them in the lobby. */
const quiet: PlayoutProperty = { audio: { level: 0, isMuted: true }, duration: 6 }

/**
 * contentIn supplies the usual fields, and then the link to the library is cleared. With content
 * on the source itself, itemsOf treats it as a local text.
 */
const textIn = (name: string, description: string): PlaylistSource => ({
  ...contentIn(welcome, { id: idOf(`text ${name}`), name }, { zoneId: 'trams', contentId: undefined }),
  content: { name, description, type: 'html_text' },
})

/**
 * The folder is found through one image known to lie in it.
 */
const firstAidContents = contents
  .filter(({ type, folderId }) => type === ContentType.Image && folderId === contentNamed('Helmets on').folderId)
  .slice(0, 44)
/**
 * The sources from index 38 on still wait for approval. With the full 44 images, those are the
 * last six.
 */
const firstAidSources = firstAidContents.map((one, index) =>
  contentIn(firstAid, one, { createdAt: fromNow({ days: -40 + index }), isWaiting: index >= 38 }),
)

/**
 * The photo folders ask for up to 1000 contents, because a folder without maxItems stops at 100.
 */
export const playlistSources: PlaylistSource[] = [
  ...meals,
  contentIn(lunch, contentNamed('Lunch menu')),
  contentIn(welcome, contentNamed('Roof terrace'), { zoneId: 'picture' }),
  ...['Noodle week', 'Harbour tides', 'The old mill', 'Welcome'].map((name) =>
    contentIn(welcome, contentNamed(name), { zoneId: 'notices' }),
  ),
  textIn('Tram 4 is late', 'Tram 4 comes every 20 minutes today: they are mending the bridge.'),
  textIn('Ferry', 'The last ferry leaves at 21:40.'),
  ...photoYears.map((folder) => folderIn(archive, folder, { filter: { maxItems: 1000 } })),
  ...ways.map(([name, playoutProperties]) => contentIn(gettingHere, contentNamed(name), { playoutProperties })),
  contentIn(gettingHere, harbourFilm),
  folderIn(
    gettingHere,
    { id: kilns.folderId ?? '', name: 'R&D', libraryId: kilns.libraryId },
    { filter: { contentType: ContentType.Video, maxItems: 4 }, playoutProperties: quiet },
  ),
  ...firstAidSources,
  contentIn(inkAndGlue, contentNamed('Book swap')),
]

/**
 * This has to stand above the requests: change can be called before its definition, but it reads
 * this constant when it runs.
 */
const anneli = idOf('person Anneli Tamm')

const longer = { action: ApprovalAction.Update, changes: { playoutSchedule: { duration: 15 } } }
const switchedOff = { action: ApprovalAction.Disable, changes: { disabled: true } }

/** Forty requests of two people: six new contents, and what they want of the others. */
const waiting = firstAidSources.slice(-40).map(({ id, isWaiting }, index) => {
  // With 44 sources the last 40 are used. The six that wait get an Add, and of the other 34 every
  // third is to be switched off, which makes 12, while 22 are to stay longer.
  const wish = isWaiting ? { action: ApprovalAction.Add } : index % 3 === 0 ? switchedOff : longer
  return change({ ...wish, targetId: id }, index)
})

function change(
  wish: Pick<StoredChange, 'action' | 'changes' | 'targetId'>,
  index: number,
  answer: Partial<StoredChange> = {},
): StoredChange {
  // Even indexes go to one person and odd ones to the other, so 40 requests give 20 each.
  const createdByUserId = index % 2 === 0 ? anneli : hannah.id
  // The requests lie half an hour apart: index 0 was made 30 minutes ago, index 39 was made 20
  // hours ago.
  const createdAt = fromNow({ minutes: -30 * (index + 1) })
  // The answer is spread last, so it can replace the pending status and the person who updated it.
  // The id is made of target and action, so a second change with the same pair would get the same
  // id.
  return {
    id: idOf(`change ${wish.targetId} ${wish.action}`),
    channelId: firstAid.id,
    status: ChangeSetStatus.Pending,
    createdByUserId,
    updatedByUserId: createdByUserId,
    createdAt,
    updatedAt: createdAt,
    ...wish,
    ...answer,
  }
}

/**
 * The declined request is the one Delete among them, so its id does not clash with a waiting one.
 */
export const changeSets: StoredChange[] = [
  ...waiting,
  change({ targetId: firstAidSources[0]?.id ?? '', action: ApprovalAction.Delete }, 0, {
    status: ChangeSetStatus.Declined,
    comments: 'This one stays until the new boxes hang.',
    updatedByUserId: idOf('person Zainab Sesay'),
  }),
]

export const records: Organisation = {
  playlistSources,
  changeSets,
  deviceTemplates,
  tagRuleTemplates: [atEntrances],
}
