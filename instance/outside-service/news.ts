import { setting, type Data } from '../core/data'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { writeXmlText } from '../core/xml'

declare module '../core/data' {
  interface Records {
    outsideNews: OutsideNews
  }
  interface Settings {
    /** The intranets that accounts can read. */
    intranetGroups: IntranetGroup[]
  }
}

/** Something new at a service elsewhere. */
export interface OutsideNews extends Stored {
  title: string
  text: string
  author?: string
  tags: string[]
  /** The list of SharePoint, or the channel or topic of an intranet, in which it stands. Without one, it's in the news feed. */
  place?: string
}

interface IntranetGroup {
  id: string
  displayName: string
  /** Channels have "stories", topics "pages". */
  sources: { id: string; displayName: string; type: 'stories' | 'pages' }[]
}

export const intranetGroups = setting(
  'intranetGroups',
  ['Harbour', 'Old town'].map((displayName) => ({
    id: idOf(`intranet ${displayName}`),
    displayName,
    sources: (['News', 'Boats', 'House rules', 'Opening hours'] as const).map((name, index) => ({
      id: idOf(`intranet ${displayName} ${name}`),
      displayName: name,
      type: index < 2 ? 'stories' : 'pages',
    })),
  })),
)

const newsAt = (place: string | undefined, data: Data) =>
  data.outsideNews
    .all()
    .filter((one) => one.place === place)
    .toReversed()

/** What lies at an address elsewhere. No other address is opened. */
export function readOutside(address: string, data: Data): { payload: string; payloadType: 'JSON' | 'RSS' } | undefined {
  const path = URL.canParse(address) ? new URL(address).pathname : ''
  if (path.endsWith('/news.json')) return { payload: writeJson(data), payloadType: 'JSON' }
  if (path.endsWith('/news.xml')) return { payload: writeRss(data), payloadType: 'RSS' }
  return undefined
}

/** Without a break, as programs write it. */
const writeJson = (data: Data) =>
  JSON.stringify({
    title: 'Harbour news',
    items: newsAt(undefined, data).map(({ id, title, text, author, tags, createdAt }) => ({
      id,
      title,
      summary: text,
      author: { email: author ?? '' },
      tags,
      link: `https://harbour.example/news/${id}`,
      published: createdAt,
    })),
  })

const writeRss = (data: Data) => `<?xml version="1.0" encoding="utf-8"?>
<rss version="2.0"><channel><title>Harbour news</title>${newsAt(undefined, data)
  .map(
    ({ id, title, text, author = '', tags, createdAt }) =>
      `<item><guid>${id}</guid><title>${writeXmlText(title)}</title><description>${writeXmlText(text)}</description><author>${writeXmlText(author)}</author>${tags.map((tag) => `<category>${writeXmlText(tag)}</category>`).join('')}<link>https://harbour.example/news/${id}</link><pubDate>${new Date(createdAt).toUTCString()}</pubDate></item>`,
  )
  .join('')}</channel></rss>`

/** The entries of a list at SharePoint. */
export const readList = (name: string, data: Data): object[] =>
  newsAt(name, data).map(({ id, title, text, author = '', tags, createdAt }) => ({
    ...sharePointItem,
    ID: id,
    Title: title,
    Description: text,
    CanvasContent1: `<p>${text}</p>`,
    Author: { EMail: author },
    Tags: tags,
    FileRef: `https://sharepoint.example/${id}`,
    Created: createdAt,
  }))

/** What each entry has. */
export const sharePointItem = {
  ID: '',
  Title: '',
  Description: '',
  CanvasContent1: '',
  Author: { EMail: '' },
  Tags: [''],
  FileRef: '',
  Created: '',
  EventDate: '',
  EndDate: '',
  Location: '',
}

/** What is in a channel or a topic of an intranet. */
export const readIntranet = (name: string, data: Data): object[] =>
  newsAt(name, data).map(({ id, title, text, author = '', tags, createdAt }) => ({
    ...intranetItem,
    id,
    title,
    message: text,
    body: `<p>${text}</p>`,
    authors: [{ user: { email: author } }],
    tags: tags.map((tag) => ({ name: tag })),
    publishedDate: createdAt,
  }))

export const intranetItem = {
  id: '',
  title: '',
  message: '',
  bodyMetadata: '',
  body: '',
  backgroundImageUrl: '',
  cover: { url: '' },
  authors: [{ user: { email: '' } }],
  relatedItemUrl: '',
  attachments: [{ url: '' }],
  publishedDate: '',
  expirationDate: '',
  tags: [{ name: '' }],
  featured: '',
}
