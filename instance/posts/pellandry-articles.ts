/*
 * Builds the rich text of sample articles and lists them as rows of kind, title, caption, author,
 * feed and further details. Small helpers make addresses, mentions and table cells, and the
 * documents are put together from them as soon as the module loads. The rows come last because
 * they hold the finished documents: one guide serves two rows, and its German version hangs on the
 * first of them as a variation. Ids are made from texts, so a reference has to spell its text
 * exactly like the place that defines it.
 */
import { idOf } from '../core/ids'
import { block, link, object, richText, says, type Words } from '../core/rich-text'
import { craftTopic, researchTopic, runners } from '../feeds/pellandry'
import { birch } from '../places/pellandry-rooms'
import type { PostRow } from './pellandry-rows'
import { postNamed } from './post'

/**
 * The middle part is the id that a content gets from its name elsewhere too, so the name has to be
 * the same there. The last part is the name once more, encoded because names have spaces: "The old
 * mill" ends as "The%20old%20mill".
 */
const file = (library: string, name: string) =>
  `/contents/${library}/${idOf(`content ${name}`)}/${encodeURIComponent(name)}`
/**
 * Pictures lie in the House library, which is addressed by its id. For what was sent with a post,
 * the helper below passes the plain word "posts" instead, as the displays do for their libraryId.
 */
const picture = (name: string) => file(idOf('library House'), name)
const posted = (name: string) => file('posts', name)

/**
 * The text has the name to show, and the entity says what it stands for. Only resourceId points to
 * the person, page, feed or room; mentionName merely makes the id of the mention itself, so two
 * mentions with the same mentionName share that id, whatever they point to.
 */
const mention = (name: string, type: string, mentionName: string, resourceId: string): Words => ({
  text: `@${name}`,
  entity: {
    type: 'mention',
    mutability: 'SEGMENTED',
    data: { mention: { id: idOf(`mention ${mentionName}`), resource: { id: resourceId, name, type } } },
  },
})

/**
 * The caller has to keep the ids apart. The table in the guide counts its cells through with row *
 * 4 + index, four being the number of its columns: the third cell of the second row gets 1 * 4 + 2
 * = 6. With a fifth column, the id 4 would appear in the first row and again in the second.
 */
const cell = (id: number, text: string) => ({ id: String(id), content: richText(says(text)) })

/**
 * Goes through many kinds of block, so that one page shows how a reader copes with them. The 🏺
 * counts as two in the length of a JavaScript string, which matters to whoever works out where the
 * styles and mentions after it begin. The first image block has one picture and a caption for the
 * block, the second has three pictures with a caption each and the ids weather-0 to weather-2.
 * Both toggles need an id of their own.
 */
const guide = richText(
  block('header-one', 'From clay to cup'),
  says(
    'Every cup begins ',
    { text: 'grey', styles: ['BOLD'] },
    ', ',
    { text: 'soft', styles: ['ITALIC'] },
    ' and ',
    { text: 'square', styles: ['STRIKETHROUGH'] },
    ' round. The ',
    { text: 'red shelf', styles: ['textColor2'] },
    ' is for cups, the ',
    { text: 'marked one', styles: ['highlight3'] },
    ' for everything else 🏺. Ask ',
    mention('Maya Okafor', 'User', 'Maya', idOf('person Maya Okafor')),
    ' or read ',
    mention('How to book a desk', 'Page', 'Desks', postNamed('How to book a desk')),
    '. Others are in ',
    mention('Craft', 'Feed', 'Craft', craftTopic),
    ', the next class is in ',
    mention('Birch', 'Resource', 'Birch', birch),
    ', and some notes are gone: ',
    mention('Fax numbers', 'Page', 'Deleted page', postNamed('Fax numbers')),
    '. ',
    {
      text: '#ceramics',
      entity: { type: '#mention', mutability: 'SEGMENTED', data: { mention: { resource: { name: 'ceramics' } } } },
    },
  ),
  block('header-two', 'What you need'),
  block('unordered-list-item', 'A kilo of stoneware'),
  { ...block('unordered-list-item', 'Or porcelain, if you are patient'), depth: 1 },
  block('unordered-list-item', 'A wheel that turns'),
  block('header-two', 'How it goes'),
  block('ordered-list-item', 'Wedge the clay until it has no air in it'),
  block('ordered-list-item', 'Centre it, and breathe'),
  block('ordered-list-item', 'Open it, pull it up, and stop in time'),
  block('header-three', 'Somebody who knows says'),
  block('blockquote', 'The clay remembers what you did to it.'),
  block('code-block', 'cone 6 = 1222 °C'),
  object('image', {
    images: [{ id: 'mill-1', url: picture('The old mill'), alt: 'The old mill behind the willows' }],
    alignment: 'wide',
    caption: 'The kilns stand where the millstones were.',
  }),
  object('image', {
    images: ['Sunny day', 'Rainy day', 'Roof terrace'].map((name, index) => ({
      id: `weather-${index}`,
      url: picture(name),
      caption: name,
      alt: name,
    })),
    alignment: 'wide',
  }),
  object('video', { url: posted('Kiln opening'), alignment: 'center', caption: 'Eleven hundred degrees.' }),
  object('file', {
    files: [
      {
        id: idOf('content Glaze tests'),
        filename: 'glaze-tests',
        extension: 'pdf',
        size: 18_000,
        url: posted('Glaze tests'),
      },
    ],
  }),
  object('table', {
    id: 'temperatures',
    alignment: 'wide',
    rows: [
      ['Firing', 'From', 'To', 'Takes'],
      ['Biscuit', '20 °C', '1000 °C', '10 hours'],
      ['Glaze', '20 °C', '1222 °C', '13 hours, and a day to cool'],
    ].map((texts, row) => ({ id: String(row), columns: texts.map((text, index) => cell(row * 4 + index, text)) })),
  }),
  object('linkTile', {
    linkTiles: [
      {
        id: 'tile-1',
        title: 'The topic Craft',
        url: `/console/#!/browse/topic/${craftTopic}`,
        image: { url: picture('Sunny day') },
      },
      {
        id: 'tile-2',
        title: 'Clay, elsewhere',
        url: 'https://clay.example/',
        openInNewTab: true,
        image: { url: picture('The old mill') },
      },
    ],
  }),
  object('toggleList', {
    id: 'crack',
    header: 'Why did mine crack?',
    description: richText(says('It dried too fast. ', link('Cover it overnight', 'https://clay.example/drying'), '.')),
  }),
  object('toggleList', {
    id: 'lead',
    header: 'Is there lead in the glaze?',
    description: richText(says('No. Not since 1987.')),
  }),
  object('callout', { description: richText(says('The kiln is hot for longer than it looks.')) }),
  object('embed', { url: 'https://video.example/watch?v=kiln', caption: 'Can’t be shown here, but opened.' }),
  says('That is all. ', link('Book a wheel', '/console/#!/browse/places/workspaces'), ' and begin.'),
)

/**
 * Much shorter than the English guide: no pictures, files or table, and only the first of the two
 * toggles, with the same id "crack". Nobody can match the two versions block by block.
 */
const guideInGerman = richText(
  block('header-one', 'Vom Ton zur Tasse'),
  says('Jede Tasse beginnt ', { text: 'grau', styles: ['BOLD'] }, ' und weich. Das rote Regal ist für Tassen.'),
  block('header-two', 'Was man braucht'),
  block('unordered-list-item', 'Ein Kilo Steinzeug'),
  block('unordered-list-item', 'Eine Scheibe, die sich dreht'),
  object('toggleList', {
    id: 'crack',
    header: 'Warum ist meine gerissen?',
    description: richText(says('Sie ist zu schnell getrocknet.')),
  }),
)

/** What somebody would write who wants more than to be read. None of it may run, or reach a login. */
const hostile = richText(
  says(
    'Free mugs! ',
    // oxlint-disable-next-line no-script-url -- readers have to be safe from it
    link('Click here', 'javascript:document.title="Gotcha"'),
    ', or ',
    link('here', 'data:text/html,<script>alert(1)</script>'),
    '. ',
    mention('<img src=x onerror=alert(1)>', 'User', 'Maya', idOf('person Maya Okafor')),
  ),
  says('<script>document.title = "Gotcha"</script><b onclick="alert(1)">Not bold</b>'),
  object('image', {
    images: [{ id: 'x-1', url: 'https://evil.example/pixel.gif" onerror="alert(1)', alt: '"><svg onload=alert(1)>' }],
  }),
  object('video', {
    url: 'https://evil.example/film',
    embed: {
      html: '<iframe src="https://evil.example/login" onload="top.document.title=1"></iframe><script>alert(1)</script>',
    },
  }),
  object('embed', { url: 'https://pellandry.example.evil.example/contents/posts/1/index.html' }),
  // oxlint-disable-next-line no-script-url -- as above
  object('linkTile', { linkTiles: [{ id: 'x-2', title: '<i>Win</i>', url: 'javascript:alert(1)', image: null }] }),
)

/**
 * The author is given by full name, the feed by its id. The id of a variation is made from its
 * language and the title of the post, so a new title has to be repeated there. A baseLanguage is
 * set only for the post about the ladder, which is written in German and has English as its
 * variation. Titles are plain text, also the one that looks like markup. Where the caption is
 * empty, the content has the whole text; the last row does it the other way round and has a
 * caption, an origin and no content.
 */
export const articleRows: PostRow[] = [
  [
    'Story',
    'From clay to cup',
    'All that a cup goes through.',
    'Tomás Ferreira',
    craftTopic,
    {
      content: guide,
      summary: 'Wedge, centre, pull, dry slowly, fire twice.',
      tags: ['Ceramics', 'Craft'],
      attachments: [{ contentId: idOf('content The old mill'), embedType: 'Inline' }],
      variations: [
        {
          id: idOf('variation de From clay to cup'),
          languageKey: 'de',
          title: 'Vom Ton zur Tasse',
          caption: 'Was eine Tasse alles erlebt.',
          content: guideInGerman,
        },
      ],
    },
  ],
  [
    'Page',
    'Glazes that we use',
    'Eight of them, and what they cost.',
    'Ana Ilić',
    researchTopic,
    { content: guide, tags: ['Ceramics'] },
  ],
  [
    'Story',
    'Free mugs <img src=x onerror=alert(1)>',
    'Somebody used Chidi’s password again.',
    'Chidi Eze',
    idOf('channel Welcome'),
    { content: hostile },
  ],
  [
    'Text',
    'New route past the lighthouse',
    '',
    'Thandi Dlamini',
    runners,
    {
      content: richText(
        says(
          'Seven kilometres, and the wind is behind us on the way home. ',
          { text: 'Bring a lamp', styles: ['BOLD'] },
          '.',
        ),
        says('Questions to ', mention('Jonas Lindqvist', 'User', 'Jonas', idOf('person Jonas Lindqvist')), '.'),
      ),
      variations: [
        {
          id: idOf('variation de New route past the lighthouse'),
          languageKey: 'de',
          title: 'Neue Strecke am Leuchtturm vorbei',
          caption: '',
          content: richText(says('Sieben Kilometer, und auf dem Heimweg schiebt der Wind. Nehmt eine Lampe mit.')),
        },
      ],
    },
  ],
  [
    'Text',
    'Wer hat die lange Leiter?',
    '',
    'Hannah Vogt',
    runners,
    {
      baseLanguage: 'de',
      content: richText(
        says('Das Zielbanner hängt noch. Die Leiter stand zuletzt ', { text: 'im Bootshaus', styles: ['BOLD'] }, '.'),
      ),
      variations: [
        {
          id: idOf('variation en Wer hat die lange Leiter?'),
          languageKey: 'en',
          title: 'Who has the long ladder?',
          caption: '',
          content: richText(
            says(
              'The finish banner is still up. The ladder was last seen ',
              { text: 'in the boathouse', styles: ['BOLD'] },
              '.',
            ),
          ),
        },
      ],
    },
  ],
  [
    'Text',
    'Bridge closed on Sunday',
    'The city repairs the railing. The ferry takes bicycles.',
    'Joost van der Meulen',
    idOf('channel Getting here'),
    { postOrigin: { name: 'City news', status: 'Active', editingRule: 'Readonly' } },
  ],
]
