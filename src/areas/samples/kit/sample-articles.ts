/*
 * Builds sample texts in the form that rich text is stored in: a list of blocks, and a map of
 * entities that the blocks point to by key. The articles are written as short parts, which write
 * turns into blocks while it collects links, mentions and media in the map. Texts inside a text,
 * such as table cells and the answers of toggle lists, go through write on their own and carry
 * their own map. All articles are built as the module loads, so the constant helpers have to stand
 * above them.
 */
import type { EntityData, RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'
import { pictureOf, sampleFilm } from './sample-pictures'

/** Words of a text by what they are: a style's name, or an entity. */
type Marks = Record<string, string | RichTextEntity>
/**
 * An array is a block of text, an object a block that consists of one entity, such as a picture;
 * write tells them apart by that. Leading spaces in the type set how deep a list item is nested.
 */
type Part = [type: string, text: string, marks?: Marks] | EntityPart
type EntityPart = RichTextEntity & { data: EntityData }

/**
 * Turns each part into exactly one block, in the given order. The map belongs to this one call, so
 * the keys begin at 0 in each text and mean nothing in another.
 */
function write(...parts: Part[]): RichTextContent {
  const entityMap: Record<string, RichTextEntity> = {}
  const keep = (entity: RichTextEntity) => {
    // The number of entities so far is the next free key, which holds because none is ever
    // removed. In article the mention gets 0, the timetable link 1 and the first picture 2.
    const key = Object.keys(entityMap).length
    entityMap[key] = entity
    return key
  }
  const blocks = parts.map((part): RichTextBlock => {
    if (!Array.isArray(part)) {
      // An entity needs a stretch of text to hang on, so the block holds a single space and the
      // range covers just that.
      return { type: 'atomic', text: ' ', entityRanges: [{ offset: 0, length: 1, key: keep(part) }] }
    }
    // The default also serves says, which passes undefined as the third element when it is called
    // without marks.
    const [type, text, marks = {}] = part
    // The position of the first character that isn't a space is the depth: ' unordered-list-item'
    // gives 1 and 'unordered-list-item' gives 0. The type itself is stored without the spaces.
    const block = { type: type.trimStart(), depth: type.search(/\S/), text }
    const inlineStyleRanges: RichTextBlock['inlineStyleRanges'] = []
    const entityRanges: RichTextBlock['entityRanges'] = []
    for (const [words, mark] of Object.entries(marks)) {
      // Finds the first occurrence, so words that come twice need a longer piece to be told apart,
      // and they have to be spelled exactly as in the text, or the offset is -1. In 'The bridge is
      // slippery after rain.' the word slippery gets offset 14 and length 8. Both count UTF-16
      // units, so the 🌾 in article moves what follows by two.
      const range = { offset: text.indexOf(words), length: words.length }
      // A string is the name of a style and goes straight into the range. An entity is put into
      // the map, and its range holds the key alone.
      if (typeof mark === 'string') inlineStyleRanges.push({ ...range, style: mark })
      else entityRanges.push({ ...range, key: keep(mark) })
    }
    // Both lists are there even when nothing is marked; they are then empty.
    return { ...block, inlineStyleRanges, entityRanges }
  })
  return { blocks, entityMap }
}

/**
 * The URL is taken as it is given, without checking or changing it.
 */
const link = (url: string): RichTextEntity => ({ type: 'LINK', data: { url } })
/**
 * A whole text of one paragraph. Its link has a key from its own map: 'the map' in the parking
 * answer gets 0, however many entities the article around it has.
 */
const says = (text: string, marks?: Marks): RichTextContent => write(['unstyled', text, marks])
/**
 * Makes each cell a full text, so a cell could hold marks as well, though plain strings are all
 * that goes in here. The first row is built like the others, and short rows aren't filled up, so
 * each row needs the same number of texts.
 */
const tableOf = (rows: string[][]): EntityData['rows'] =>
  rows.map((texts) => ({ columns: texts.map((text) => ({ content: says(text) })) }))

/** With each kind of block that a text can have. */
export const article = write(
  ['header-one', 'A day at Mill Yard'],
  [
    'unstyled',
    'The mill opens at seven 🌾, the canteen at half past. Take the blue door, not the red one. @Maya Okafor has the keys, and the timetable is on the wall and at www.ferry.example.',
    {
      seven: 'BOLD',
      'half past': 'ITALIC',
      'red one': 'STRIKETHROUGH',
      'blue door': 'textColor3',
      'the keys': 'highlight1',
      '@Maya Okafor': { type: 'mention', data: { mention: { resource: { name: 'Maya Okafor', type: 'User' } } } },
      timetable: link('https://ferry.example/times'),
    },
  ],
  ['header-two', 'Bring with you'],
  ['unordered-list-item', 'Your badge'],
  [' unordered-list-item', 'the new one, with the picture'],
  ['unordered-list-item', 'A cup'],
  ['header-three', 'Then'],
  ['ordered-list-item', 'Say hello at the reception'],
  ['ordered-list-item', 'Choose a desk'],
  ['blockquote', 'I came for the view, and stayed for the soup.'],
  ['code-block', 'wifi: millyard\nname: your address'],
  {
    type: 'image',
    data: {
      images: [{ url: pictureOf('Mill Yard'), alt: 'Mill Yard' }],
      alignment: 'right',
      caption: 'The yard in spring',
    },
  },
  [
    'unstyled',
    'A picture can stand beside the text. On a phone it is as wide as the text, so that nobody has to read lines of three words. The wheel still turns on Fridays, when somebody remembers to open the sluice.',
  ],
  {
    type: 'image',
    data: {
      images: (['Terrace', 'Harbour House', 'Old Town', 'Porto'] as const).map((name) => ({
        url: pictureOf(name),
        caption: name,
      })),
      caption: 'Our other houses',
    },
  },
  { type: 'video', data: { url: sampleFilm(), caption: 'The kiln opens' } },
  {
    type: 'file',
    data: {
      files: [{ filename: 'house-rules', extension: 'pdf', size: 182_000, url: '/contents/1/2/house-rules.pdf' }],
    },
  },
  {
    type: 'table',
    data: {
      caption: 'When the kitchen is open',
      rows: tableOf([
        ['Day', 'Breakfast', 'Lunch', 'Soup of the day', 'Cake'],
        ['Monday', '7:30', '12:00', 'Leek', 'Plum'],
        ['Friday', '8:00', '11:45', 'Whatever is left', 'None'],
      ]),
    },
  },
  {
    type: 'linkTile',
    data: {
      linkTiles: [
        { id: '1', title: 'Book a desk', url: '/console/#!/browse/home', image: { url: pictureOf('Terrace') } },
        {
          id: '2',
          title: 'Ferry',
          url: 'https://ferry.example',
          openInNewTab: true,
          image: { url: pictureOf('Porto') },
        },
      ],
    },
  },
  { type: 'toggleList', data: { header: 'May I bring my dog?', description: says('Yes, but not into the kitchen.') } },
  {
    type: 'toggleList',
    data: {
      header: 'Where do I park?',
      description: says('Behind the mill. See the map.', { 'the map': link('https://map.example') }),
    },
  },
  { type: 'callout', data: { description: says('The bridge is slippery after rain.', { slippery: 'BOLD' }) } },
  { type: 'embed', data: { url: 'https://ferry.example/live', caption: 'A page that can’t be shown in a text' } },
)

/**
 * A text that runs from right to left, with a Latin name, digits and an emoji in it to mix the
 * directions. Offsets follow the stored order of the characters and not the way they are
 * displayed, so write needs nothing special. The linked word for timetable is found inside a
 * longer one that starts with the Arabic for 'and', and that first letter stays outside the link.
 */
export const arabicArticle = write(
  ['header-one', 'يوم في ساحة الطاحونة'],
  [
    'unstyled',
    'تفتح الطاحونة في السابعة صباحًا 🌾، والمقصف بعد نصف ساعة. المفاتيح لدى Maya Okafor، والجدول معلّق على الحائط.',
    { السابعة: 'BOLD', المفاتيح: 'highlight1', الجدول: link('https://ferry.example/times') },
  ],
  ['header-two', 'أحضر معك'],
  ['unordered-list-item', 'بطاقتك'],
  [' unordered-list-item', 'الجديدة، مع الصورة'],
  ['ordered-list-item', 'سلّم على الاستقبال'],
  ['ordered-list-item', 'اختر مكتبًا'],
  ['blockquote', 'جئت من أجل المنظر، وبقيت من أجل الحساء.'],
  {
    type: 'image',
    data: { images: [{ url: pictureOf('Mill Yard'), alt: 'ساحة الطاحونة' }], caption: 'الساحة في الربيع' },
  },
  {
    type: 'file',
    data: { files: [{ filename: 'قواعد-البيت', extension: 'pdf', size: 182_000, url: '/contents/1/2/rules.pdf' }] },
  },
  {
    type: 'table',
    data: {
      rows: tableOf([
        ['اليوم', 'الفطور', 'الغداء'],
        ['الاثنين', '7:30', '12:00'],
      ]),
    },
  },
  { type: 'toggleList', data: { header: 'هل يمكنني إحضار كلبي؟', description: says('نعم، ولكن ليس إلى المطبخ.') } },
  { type: 'callout', data: { description: says('الجسر زلق بعد المطر.') } },
)

/**
 * The first id is that of the mention itself, resourceId that of the thing it points to, and type
 * says what kind of thing that is. They differ in each use below and mustn't be swapped. No name
 * is passed, unlike in article, so the words to show stand in the text alone.
 */
const mention = (id: string, type: string, resourceId: string): RichTextEntity => ({
  type: 'mention',
  data: { mention: { id, resource: { id: resourceId, type } } },
})

/** Each leads somewhere in the demo organisation, whose ids never change; the last two don't. */
export const mentioning = says(
  'Ask @Maya Okafor, join @Harbour runners or read @How to book a desk. Come to @Summer starts on the roof, and before that to @Birch. @Fax numbers is gone, and @Minutes of March is not for everybody.',
  {
    '@Maya Okafor': mention('c34c6382-9a7f-413d-8e08-4c34758911b2', 'User', 'eb6abf5a-7c41-4f12-849f-bb172fa1ab1b'),
    '@Harbour runners': mention('69037976-383f-40e0-8cfa-bc476fbc64db', 'Feed', '6d139507-1d13-4616-85ac-1046a71034f8'),
    '@How to book a desk': mention(
      '7ad00a65-d696-4c07-80a7-1db7fb431226',
      'Page',
      '34732247-43cf-4a67-8e90-f251a324f460',
    ),
    '@Summer starts on the roof': mention(
      '509e2e5c-89d4-494c-82af-4d22877c3c09',
      'Event',
      '7d3fdbc7-cac8-4f64-891a-9aa9272c02c7',
    ),
    '@Birch': mention('1580313a-f3b7-49d0-801a-4b9128661c54', 'Resource', 'c6562190-edfb-400d-8dd3-d4aca90510be'),
    '@Fax numbers': mention('f9de507e-7ac6-4a91-8ce1-1089358b9884', 'Page', '2e093531-c419-4850-8d05-1cba118a618b'),
    '@Minutes of March': mention(
      'ddb9b60a-7f0a-4154-8374-49b80cba6942',
      'Page',
      '24082721-70d0-482c-8ce9-afb103115659',
    ),
  },
)

/* oxlint-disable no-script-url -- readers have to be safe from it */

/** What somebody would write who wants more than to be read. */
export const hostileArticle = write(
  [
    'unstyled',
    'Click here for free mugs, or there. <img src=x onerror=alert(1)>',
    { here: link('javascript:alert(1)'), there: link('java\nscript:alert(1)') },
  ],
  {
    type: 'image',
    data: { images: [{ url: 'data:text/html,<script>alert(1)</script>', alt: '"><svg onload=alert(1)>' }] },
  },
  {
    type: 'video',
    data: { embed: { html: '<iframe src="javascript:alert(1)" onload="alert(1)"></iframe><script>alert(1)</script>' } },
  },
  { type: 'linkTile', data: { linkTiles: [{ title: '<i>Win</i>', url: 'data:text/html,<script>alert(1)</script>' }] } },
  { type: 'file', data: { files: [{ filename: 'mugs', extension: 'exe', url: 'javascript:alert(1)' }] } },
  { type: 'nobody-knows', data: {} },
  ['unstyled', 'Nothing of this did anything.'],
)
