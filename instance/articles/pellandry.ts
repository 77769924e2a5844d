import { ArticleEnums } from '~/platform/enums/article-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { block, richText, says } from '../core/rich-text'
import { fromNow, madeDaysAgo } from '../core/times'
import { craftTopic } from '../feeds/pellandry'
import { hannah, maya } from '../people/pellandry'
import { post, postNamed, type Post } from '../posts/post'
import { article, type Article, type Text } from './article'

const { ContentIntelligence, User } = ArticleEnums.SyncSource

const daysAgo = (days: number) => fromNow({ days: -days })

/** What came out once, and when. */
const version = (articleId: string, number: number, days: number, text: Text, more: Partial<Article> = {}) => ({
  id: `${articleId}-${number}`,
  createdAt: daysAgo(days),
  createdByUserId: more.writtenBy ?? maya.id,
  syncSource: more.syncSource,
  text,
})

// A page in five languages.

const machine = (title: string, caption: string, ...steps: string[]): Text & { title: string; caption: string } => ({
  title,
  caption,
  content: richText(says(caption), ...steps.map((step) => block('ordered-list-item', step))),
})

const english = machine(
  'How to please the coffee machine',
  'It has been here longer than most of us.',
  'Water first, then beans. Never the other way round.',
  'Press the left button, and wait for the sigh.',
  'Empty the tray on Fridays, also when it says nothing.',
)
const german = machine(
  'Was die Kaffeemaschine glücklich macht',
  'Sie ist schon länger hier als die meisten von uns.',
  'Erst Wasser, dann Bohnen. Nie andersherum.',
  'Linke Taste drücken und auf das Seufzen warten.',
  'Freitags die Schale leeren, auch wenn sie schweigt.',
)
const portuguese = machine(
  'Como agradar à máquina de café',
  'Está cá há mais tempo do que quase todos nós.',
  'Primeiro a água, depois o café.',
  'Carregar no botão da esquerda e esperar pelo suspiro.',
)
const spanish = machine(
  'Cómo tener contenta a la cafetera',
  'Lleva aquí más tiempo que casi todos nosotros.',
  'Primero el agua, luego el café. Nunca al revés.',
  'Pulsar el botón izquierdo y esperar el suspiro.',
  'Vaciar la bandeja los viernes, aunque no diga nada.',
)
const french = machine(
  'Comment plaire à la machine à café',
  'Elle est là depuis plus longtemps que la plupart d’entre nous.',
  'L’eau d’abord, le café ensuite. Jamais l’inverse.',
  'Appuyer à gauche, et attendre le soupir.',
  'Vider le bac le vendredi, même si elle ne dit rien.',
)

const coffee = postNamed(english.title)
const coffeeIn = (languageKey: string) => idOf(`article coffee machine ${languageKey}`)

const language = (languageKey: string, text: Text, syncedDaysAgo: number, more: Partial<Article> = {}): Article => {
  const id = coffeeIn(languageKey)
  const made = { writtenAt: daysAgo(syncedDaysAgo), writtenBy: maya.id, syncSource: ContentIntelligence, ...more }
  return {
    ...article({ postId: coffee, languageKey, draft: text, syncedAt: daysAgo(syncedDaysAgo), ...made }),
    ...madeDaysAgo(60),
    id,
    versions: [version(id, 1, syncedDaysAgo, text, made)],
  }
}

const coffeeArticles: Article[] = [
  {
    ...article({ postId: coffee, draft: english, writtenAt: daysAgo(12), writtenBy: maya.id }),
    ...madeDaysAgo(60),
    id: coffee,
    versions: [
      version(coffee, 1, 60, { ...english, title: 'The coffee machine' }),
      version(coffee, 2, 12, english, { writtenBy: hannah.id }),
    ],
  },
  // Somebody has put right what the translator made of the sigh.
  language('de', german, 11, { writtenAt: daysAgo(9), writtenBy: hannah.id, syncSource: User }),
  // The trays came later.
  language('pt', portuguese, 50),
  language('es', spanish, 11),
  language('fr', french, 11, { isHidden: true }),
]

// A story that was changed week after week.

const lighthouse = postNamed('A lighthouse for the mill')
const weeks = [
  'Somebody has drawn a lighthouse on the back of a menu.',
  'It would stand on the roof of the mill, forty kilometres from the sea.',
  'Joost has measured the roof. It would hold.',
  'The lamp comes from a ferry that nobody misses.',
  'The neighbours have asked whether it will turn.',
  'It will turn.',
]
const afterWeek = (week: number): Text & { title: string; caption: string } => ({
  title: week < 4 ? 'A drawing on a menu' : 'A lighthouse for the mill',
  caption: `Week ${week + 1}: ${weeks[week % weeks.length]}`,
  content: richText(
    ...Array.from({ length: week + 1 }, (_, index) => says(`Week ${index + 1}. ${weeks[index % weeks.length]}`)),
  ),
})
const lastWeek = 29
const lighthouseArticle: Article = {
  ...article({ postId: lighthouse, draft: afterWeek(lastWeek), writtenAt: daysAgo(2), writtenBy: hannah.id }),
  ...madeDaysAgo(210),
  id: lighthouse,
  versions: Array.from({ length: lastWeek + 1 }, (_, week) =>
    version(lighthouse, week + 1, (lastWeek - week) * 7 + 2, afterWeek(week), {
      writtenBy: week % 3 === 0 ? maya.id : hannah.id,
      ...(week === 10 && { syncSource: ContentIntelligence }),
    }),
  ),
}

// A page as long as they get.

const things = (
  'Aprons, Bicycles, Candles, Deliveries, Extension leads, Ferries, Gloves, Hooks, Ice, Jugs, Keys, Ladders, Mugs, ' +
  'Nails, Ovens, Paint, Quilts, Ropes, Stamps, Tea towels, Umbrellas, Vases, Wheelbarrows, Yarn, Zips'
).split(', ')
const places = ['behind the kilns', 'in the blue cupboard', 'under the stairs', 'beside the pump', 'on the third shelf']
const keepers = ['Joost', 'Esther', 'Tomás', 'Inês', 'Kofi', 'Hannah', 'Aylin']
const houseBook = richText(
  ...things.flatMap((thing, index) => [
    block('header-two', thing),
    ...Array.from({ length: 11 }, (_, line) => {
      const place = places[(index + line) % places.length]
      const keeper = keepers[(index * 3 + line) % keepers.length]
      return line % 4 === 3
        ? block('unordered-list-item', `Ask ${keeper} when there are none left.`)
        : says(
            `Number ${line + 1} is ${place}. ${keeper} looks after it, and would like it back by the evening, clean and in one piece.`,
          )
    }),
  ]),
)

const written = (postType: 'Page' | 'Story', title: string, caption: string, days: number, more: Partial<Post>): Post =>
  post({
    postType,
    title,
    caption,
    authorIds: [maya.id, hannah.id],
    feedIds: [craftTopic],
    publishedAt: daysAgo(days),
    impressionCount: 140,
    ...more,
  })

/** Pages and stories with a past. */
export const writtenPosts: Post[] = [
  written('Page', english.title, english.caption, 60, {
    content: english.content,
    variations: [german, portuguese, spanish].map((text, index) => {
      const languageKey = ['de', 'pt', 'es'][index] ?? ''
      return { ...text, id: coffeeIn(languageKey), languageKey }
    }),
  }),
  written('Story', 'A lighthouse for the mill', afterWeek(lastWeek).caption, 210, {
    feedIds: [idOf('channel Welcome')],
    content: afterWeek(lastWeek).content,
  }),
  written('Page', 'Where everything is, from A to Z', 'Three hundred lines. Search, don’t scroll.', 80, {
    content: houseBook,
  }),
]

export const records: Organisation = { articles: [...coffeeArticles, lighthouseArticle] }
