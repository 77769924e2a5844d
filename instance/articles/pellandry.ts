import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { newRecord } from '../core/table'
import { madeDaysAgo } from '../core/times'
import type { Text, Article } from './article'

const mill: Text = {
  title: 'Moving to the mill',
  caption: 'What changes, and when.',
  language: { languageType: 'Primary', languageKey: 'en', isPrimary: true },
  attachments: [
    { key: 'bannerImageUrl', contentId: idOf('content Roof terrace') },
    { contentId: idOf('content Lunch menu'), embedType: 'Download' },
  ],
  content: {
    blocks: [
      block('unstyled', 'The kilns go first, the kettles last.'),
      block('block-quote', 'If it rattles, leaks or needs a key, it’s mine.'),
    ],
    entityMap: {},
  },
}

export const articles: Article[] = [
  {
    id: idOf('article Moving to the mill'),
    draft: { ...mill, title: 'Moving to the mill, week by week' },
    versions: [
      { id: idOf('version 1'), createdAt: madeDaysAgo(20).createdAt, text: { ...mill, title: 'The mill is ours' } },
      { id: idOf('version 2'), createdAt: madeDaysAgo(9).createdAt, text: mill },
    ],
    ...madeDaysAgo(20),
  },
]

export const records: Organisation = { articles }

function block(type: string, text: string) {
  return { key: newRecord().id.slice(0, 5), type, text, depth: 0, inlineStyleRanges: [], entityRanges: [], data: {} }
}
