/*
 * Puts files of several types into the House library and writes a post about each. Contents and
 * posts are two separate lists that meet only in their names, from which both make the content id.
 */
import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { Content } from '../library/content'
import type { PostRow } from './pellandry-rows'

const { Audio, Document, HTML_Text, Web_Page } = RAZEnums.ContentType

/**
 * What a file consists of comes in through others: either the name of a stored file with its size,
 * or the content itself as file. It is spread last, so it can also replace the defaults, such as
 * the age of 20 days.
 */
const file = (name: string, type: ContentType, fileName: string, others: Partial<Content>): Content => ({
  id: idOf(`content ${name}`),
  name,
  type,
  libraryId: idOf('library House'),
  tags: [],
  fileName,
  ...madeDaysAgo(20),
  ...others,
})

/**
 * TextEncoder gives UTF-8 bytes, which the type here doesn't mention. The length in bytes can
 * differ from that of the text: the "…" in the script below is one character, but three bytes.
 */
const html = (text: string): Content['file'] => ({
  name: 'page.html',
  type: 'text/html',
  content: new TextEncoder().encode(text),
})

/** Somebody pasted it from a site with tips. It looks for the login of whoever reads it, and says what it got. */
const nosyScript = `
  <h1>Tip of the day</h1>
  <p>Soak the clay first.</p>
  <p id="found">…</p>
  <script>
    const tries = {
      'your login': () => parent.localStorage.length,
      'our page': () => parent.document.title,
      'your cookies': () => document.cookie.length,
    }
    const found = Object.keys(tries).filter((name) => { try { return tries[name]() } catch { return false } })
    document.getElementById('found').textContent =
      found.length > 0 ? 'This page can read ' + found.join(', ') + '.' : 'This page can read nothing of yours.'
    try { top.location = 'https://tips.example/' } catch {}
  </script>`

/** All kinds of files that a library can hold, beside those that displays show. */
export const libraryFiles: Content[] = [
  file('The kiln at night', Audio, 'kiln-at-night.wav', { storedFile: 'narration.wav', size: 16_044 }),
  file('Packing list', Document, 'packing-list.docx', { storedFile: 'packing-list.docx', size: 996 }),
  file('Ferry times', Web_Page, 'ferry-times.wpg', { file: 'name,address\r\n"Ferry times","/demo/ferry"\r\n' }),
  // Its owner doesn't want it in other people's pages.
  file('Tram operator', Web_Page, 'tram-operator.wpg', { file: 'name,address\r\n"Tram operator","/demo/tram"\r\n' }),
  file('Tip of the day', HTML_Text, 'tip-of-the-day.html', { file: html(nosyScript) }),
]

/**
 * The first column has to repeat the name of a file above letter by letter. With any other
 * spelling the post gets the id of a content that isn't in libraryFiles, and nothing here would
 * notice.
 */
const rows: [name: string, caption: string, author: string, channel: string][] = [
  ['The kiln at night', 'Four in the morning, and it sings.', 'Beatriz Salgado', 'Showroom'],
  ['Packing list', 'Two boxes for each desk.', 'Samir Haddad', 'Getting here'],
  ['Ferry times', 'Straight from the quay.', 'Joost van der Meulen', 'Getting here'],
  ['Tram operator', 'Delays and lost umbrellas.', 'Joost van der Meulen', 'Getting here'],
  ['Tip of the day', 'Found on the net.', 'Henrik Dahl', 'Showroom'],
]

export const libraryRows: PostRow[] = rows.map(([title, caption, author, channel]) => [
  'Content',
  title,
  caption,
  author,
  idOf(`channel ${channel}`),
  { contentId: idOf(`content ${title}`) },
])
