/*
 * Builds the sample connectors, the logs of one of them, and the news that waits outside. Small
 * helpers make the parts: named gives a connector its id and times, output ties it to a channel,
 * and fromFeed or fromLists supplies configuration and source mappings to spread in. The ids come
 * from names, so the name given to these helpers has to be the same for one connector. The
 * constants are evaluated from top to bottom while the module loads, so a helper must stand above
 * its first use.
 */
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import { intranetGroups, type OutsideNews } from '../outside-service/news'
import { intranet, roadworksAccount, sharePoint } from '../passports/pellandry'
import { jonas, zainab } from '../people/pellandry'
import { everyone } from '../user-groups/pellandry'
import { connector, type ConnectorLog, type StoredConnector } from './connector'

const { AccessLevel, ConnectorType, Operator, PayloadType, PostFormat, PostType, Rule, Status } = FeedConnectorEnums
/**
 * The id is worked out from the text alone, so a misspelt name gives the id of no channel and
 * raises no error here.
 */
const channelNamed = (name: string) => idOf(`channel ${name}`)
const gettingHere = channelNamed('Getting here')

/**
 * The status is taken to have changed halfway through the connector's life: 120 days old means 60
 * days ago. The details are spread last, so they can replace any default, even with undefined, as
 * the unfinished connector does with lastSourceEvent.
 */
const named = (
  name: string,
  days: number,
  details: Pick<StoredConnector, 'connectorType'> & Partial<StoredConnector>,
): StoredConnector =>
  connector({
    id: idOf(`connector ${name}`),
    name,
    lastStatusUpdate: fromNow({ days: -days / 2 }),
    lastSourceEvent: fromNow({ minutes: -48 }),
    // The next time is later today. Whoever can't wait finds a button at the pretended services.
    readAt: fromNow({ minutes: -1 }),
    ...madeDaysAgo(days),
    ...details,
  })

/** Into one channel. Its id belongs to the connector's name, so that links stay good. */
const output = (
  name: string,
  feedId: string,
  details: Partial<StoredConnector['outputs'][number]> = {},
): StoredConnector['outputs'][number] => ({
  id: idOf(`output of ${name} into ${feedId}`),
  feedIds: [feedId],
  filters: [],
  ...details,
})

/**
 * Expressions in the form that readField understands. On the sample below, titleFields gives the
 * headline and tagsFields gives 'tram', while the empty email is filtered out and yields no
 * author.
 */
const feedFields = {
  titleFields: ["$['title']"],
  captionFields: ["$['summary']"],
  authorEmailFields: ["$['author']['email']"],
  tagsFields: ["$['tags'][*]"],
  externalIdFields: ["$['id']"],
}
/**
 * The ending on the author's field matches the id that showFields offers, so the editor can find
 * the choice again. When values are read, readField skips that last step.
 */
const sharePointFields = {
  titleFields: ["$['Title']"],
  captionFields: ["$['Description']"],
  authorEmailFields: ["$['Author']['EMail']['..']"],
  referralUrlFields: ["$['FileRef']"],
}
/** The usual two expressions for one property, of which the editor shows the first. */
const intranetFields = {
  titleFields: ["$['title']"],
  captionFields: ["$['message']"],
  articleFields: ["$['bodyMetadata']", "$['body']"],
  tagsFields: ["$['tags'][*]['name']"],
}

const address = 'https://harbour.example/news.json'
/**
 * The items lie in a list inside a record, which itemsIn finds by taking the first list that holds
 * a record.
 */
const sample = JSON.stringify({
  items: [
    { id: '1', title: 'Line 4 runs again', summary: 'Every ten minutes.', author: { email: '' }, tags: ['tram'] },
  ],
})

/**
 * The frequency is in minutes, so 60 reads once an hour and 1440 once a day. The sample is stored
 * both on the connector and in its mapping.
 */
const fromFeed = (name: string, frequencyInMinutes: number) => ({
  configuration: { endpoint: address, payload: sample },
  sourceMappings: [
    {
      id: idOf(`mapping of ${name}`),
      defaultPostType: PostType.UserPost,
      configuration: { triggerUrl: address, payload: sample, payloadType: PayloadType.JSON, frequencyInMinutes },
      mappings: [{ ...feedFields, postType: PostType.UserPost }],
      postTypeMappings: [],
    },
  ],
})

const site = { groupId: idOf('site Workshop'), groupDisplayName: 'Workshop' }
/**
 * Each list becomes a mapping of its own. Its sourceId is the site's id, a slash and the list's
 * name; a filter on Source must use exactly this text, as the one for Glazes does.
 */
const fromLists = (name: string, passportId: string, ...lists: string[]) => ({
  configuration: { passportId },
  sourceMappings: lists.map((list) => ({
    id: idOf(`mapping of ${name} for ${list}`),
    defaultPostType: PostType.UserPost,
    configuration: { ...site, sourceId: `${site.groupId}/${list}`, sourceDisplayName: list, type: 'list' },
    mappings: [{ ...sharePointFields, postType: PostType.UserPost }],
    postTypeMappings: [],
  })),
})

/**
 * Its permission is what lets somebody who isn't an owner pass mayUse. All the sample logs below
 * belong to this connector.
 */
const trams = named('Harbour trams', 120, {
  connectorType: ConnectorType.Poll,
  ...fromFeed('Harbour trams', 60),
  outputs: [
    output('Harbour trams', gettingHere, {
      filters: [{ rule: Rule.Include, property: 'tagsFields', operator: Operator.Contains, values: ['tram'] }],
    }),
  ],
  permissions: [{ targetId: zainab.id, targetType: 'user', accessLevel: AccessLevel.Read }],
  postsCreated: 214,
})

/** Two lists, three rules, an author: whoever saves it must change no more than they have touched. */
const workshopNews = named('Workshop news', 90, {
  connectorType: ConnectorType.SharePoint,
  ...fromLists('Workshop news', sharePoint.id, 'Drawings', 'Glazes'),
  outputs: [
    output('Workshop news', channelNamed('Welcome'), {
      defaultAuthorId: jonas.id,
      filters: [
        { rule: Rule.Include, property: 'Source', operator: Operator.Equals, values: [`${site.groupId}/Glazes`] },
        { rule: Rule.Exclude, property: 'titleFields', operator: Operator.Contains, values: ['draft', 'test'] },
        { rule: Rule.Exclude, property: 'captionFields', operator: Operator.IsEmpty, values: [] },
      ],
    }),
    output('Workshop news', channelNamed('Lunch'), { defaultAuthorId: zainab.id }),
  ],
  permissions: [{ targetId: everyone, targetType: 'user-group', accessLevel: AccessLevel.Read }],
  postsCreated: 61,
})

/**
 * The first group alone is used. It may be undefined for the compiler, hence the fallback to an
 * empty list of sources further down.
 */
const [harbour] = intranetGroups({ settings: {} })

/**
 * Those without a status of their own start as active through connector(), so a lost connection is
 * never stored here but worked out from the passport. The two made in the loop are 40 and 39 days
 * old. The last one drops its name after named has made the id from it, so it has an id but no
 * name.
 */
export const connectors: StoredConnector[] = [
  trams,
  workshopNews,
  ...['Drawings', 'Tools & spares'].map((list, index) =>
    named(`${list} at the workshop`, 40 - index, {
      connectorType: ConnectorType.SharePoint,
      ...fromLists(list, sharePoint.id, list),
      outputs: [output(list, channelNamed('Welcome'))],
    }),
  ),
  // Its account is gone.
  named('Roadworks', 200, {
    connectorType: ConnectorType.SharePoint,
    ...fromLists('Roadworks', roadworksAccount.id, 'Contracts'),
    lastSourceEvent: fromNow({ days: -1 }),
    outputs: [
      output('Roadworks', gettingHere, {
        filters: [
          { rule: Rule.Exclude, property: 'tagsFields', operator: Operator.Contains, values: ['night', 'tunnel'] },
        ],
      }),
    ],
    postsCreated: 1830,
  }),
  named('Harbour intranet', 60, {
    connectorType: ConnectorType.Tovrin,
    configuration: { passportId: intranet.id },
    sourceMappings: (harbour?.sources ?? []).slice(0, 3).map(({ id, displayName, type }) => {
      // Sources of type 'pages' bring pages, and the others stories. The same type goes into the
      // default, the mapping and its format, which have to agree.
      const postType = type === 'pages' ? PostType.Page : PostType.Story
      return {
        id: idOf(`mapping of ${id}`),
        defaultPostType: postType,
        configuration: {
          sourceId: id,
          sourceDisplayName: displayName,
          groupId: harbour?.id,
          groupDisplayName: harbour?.displayName,
          type,
        },
        mappings: [{ ...intranetFields, postType }],
        postTypeMappings: [{ postType, postFormat: PostFormat.RichText, filters: [] }],
      }
    }),
    outputs: [output('Harbour intranet', channelNamed('Welcome'))],
    postEditingRule: 'Readonly',
  }),
  named('Harbour bell', 30, {
    connectorType: ConnectorType.Push,
    configuration: { authType: 'hash', authKey: 'ring-twice', payload: sample },
    sourceMappings: [
      {
        id: idOf('mapping of the bell'),
        defaultPostType: PostType.UserPost,
        configuration: { payloadType: PayloadType.JSON, payload: sample },
        mappings: [{ ...feedFields, postType: PostType.UserPost }],
        postTypeMappings: [],
      },
    ],
    outputs: [output('Harbour bell', gettingHere)],
  }),
  named('Ferry times', 75, {
    connectorType: ConnectorType.Poll,
    status: Status.Paused,
    ...fromFeed('Ferry times', 1440),
    outputs: [output('Ferry times', gettingHere)],
    postsCreated: 12,
  }),
  // Somebody has begun it.
  {
    ...named('begun', 2, { connectorType: ConnectorType.Push, status: Status.Pending, lastSourceEvent: undefined }),
    name: undefined,
    outputs: [output('begun', gettingHere)],
  },
]

/**
 * Two of them start with = and +, which spreadsheets take for the start of a formula, and one has
 * a letter outside ASCII.
 */
const headlines = [
  '=HYPERLINK("https://elsewhere.example","Timetable")',
  'Zoë drives line 4',
  'Line 4 ends at the mill',
  '+ 10 minutes on Sundays',
  'New trams, with room for bicycles',
]
const connectorLogs: ConnectorLog[] = Array.from({ length: 2000 }, (_, index) => {
  // The first five logs have the bare headlines. After that they repeat with the index added, so
  // log 5 has the first headline and "(5)", and a search can tell them apart.
  const title = `${headlines[index % headlines.length]}${index < headlines.length ? '' : ` (${index})`}`
  // True for 7, 47, 87 and so on, which makes 50 of the 2000.
  const hasFailed = index % 40 === 7
  // The newest comes first: log 0 is 48 minutes old, as the connector's last event, and log 1 is
  // 118 minutes old. Each further one is 70 minutes older.
  const createdAt = fromNow({ minutes: -48 - index * 70 })
  // A failed try has no postId and no post, so readers must expect null there. Warnings fall on 3,
  // 28, 53 and so on, 80 in all, and never on a failed one: failures end in 7 and warnings in 3 or
  // 8. That leaves 1870 successes.
  return {
    id: idOf(`log ${index}`),
    createdAt,
    updatedAt: createdAt,
    connectorId: trams.id,
    transactionId: idOf(`transaction ${index}`),
    ...(hasFailed
      ? { status: 'Failed', description: 'The item has no title.', feedPost: null }
      : {
          postId: idOf(`post of log ${index}`),
          status: index % 25 === 3 ? 'Warning' : 'Success',
          ...(index % 25 === 3 && { description: 'Nobody here has the address trams@harbour.example.' }),
          feedPost: { title, ...(index % 3 === 0 && { schedule: { endAt: fromNow({ days: 7 }) } }) },
        }),
  }
})

/**
 * The id comes from the title, so titles must differ.
 */
const news = (title: string, text: string, tags: string[], place?: string): OutsideNews => ({
  id: idOf(`news ${title}`),
  title,
  text,
  tags,
  place,
  ...madeDaysAgo(1),
})
/**
 * The first three name no place. The others name one, and of these Glazes and Drawings are also
 * lists that connectors above read, while Boats is not.
 */
const outsideNews: OutsideNews[] = [
  news('Line 4 runs again', 'Every ten minutes until midnight.', ['tram']),
  news('No ferry on Sunday', 'The captain’s daughter marries.', ['ferry']),
  news('Trams wait for the late shift', 'From Monday on, until 23:10.', ['tram', 'night']),
  news('A new blue', 'Fired twice, and it still shines.', ['glaze'], 'Glazes'),
  news('Drawing of the long table', 'With the fold in the middle.', [], 'Drawings'),
  news('The old boat floats', 'Come and see it at high tide.', ['boat'], 'Boats'),
]

export const records: Organisation = { connectors, connectorLogs, outsideNews }
