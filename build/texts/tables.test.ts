// @vitest-environment node
import { expect, it } from 'vitest'
import { findDoubts } from './doubts'
import { type EnglishText, readEnglishTexts } from './english-texts'
import { faultsIn, findFaults } from './faults'
import { type Table, findWork, makeLanguageFile, readTable, translatedLanguages, updateTable } from './tables'

const texts = readEnglishTexts()

it('all translations fit their texts', () => {
  // What is wrong here names its key. "npm run texts" tells what else there is to do.
  expect(translatedLanguages.flatMap((language) => findFaults(language, readTable(language), texts))).toEqual([])
  expect(
    [...texts].flatMap(([key, { english }]) => faultsIn('en', english, english).map((fault) => [key, fault])),
  ).toEqual([])
})

const seats = '{{count | one: # seat | other: # seats}}'

it.each([
  ['de', 'Hello {{name}}', 'Hallo {{ name }}', []],
  ['de', 'Hello {{name}}', 'Hallo {{Name}}', ['has Name in braces instead of name']],
  ['de', '<b>{{name}}</b> goes', '{{name}} geht', ['has nothing instead of </b>, <b>']],
  ['de', seats, '{{count | one: # Platz | other: # Plätze}}', []],
  ['de', seats, '{{count}} Plätze', ['has no forms for {{count}}: one, other']],
  ['de', seats, '{{count | other: # Plätze}}', ['lacks a form of {{count}}: one']],
  [
    'de',
    seats,
    '{{count | one: # Platz | others: # Plätze}}',
    ['lacks a form of {{count}}: other', 'has forms of {{count}} that no language has: others'],
  ],
  ['pl', seats, '{{count | one: # miejsce | few: # miejsca | other: # miejsca}}', ['lacks a form of {{count}}: many']],
  ['fr', seats, '{{count | one: # place | other: # places}}', []],
  ['pl', '{{weekday | other: last}}', '{{weekday | 3: ostatnia | 6: ostatnia | 7: ostatnia | other: ostatni}}', []],
  ['pl', seats, '{{count | 0: Brak miejsc | one: # miejsce}}', ['lacks a form of {{count}}: few, many, other']],
  ['de', '{{count | one: Author | other: Authors}}', 'Von', []],
  ['ja', seats, '{{count}}席', []],
])('in %s, “%s” as “%s”', (language, english, translation, faults) => {
  expect(faultsIn(language, english, translation)).toEqual(faults)
})

const code = (english: Record<string, string>, shownBy = ['src/page.tsx']) =>
  new Map(Object.entries(english).map(([key, text]): [string, EnglishText] => [key, { english: text, shownBy }]))

const german: Table = {
  'A.KEPT': ['Desk', 'Platz'],
  'A.CHANGED': ['Room', 'Raum'],
  'A.GONE': ['Floor', 'Etage'],
}

it('a text that changes is English again, and both its old wordings stay in sight until it is translated', () => {
  const now = code({ 'A.KEPT': 'Desk', 'A.CHANGED': 'Meeting room', 'A.NEW': 'Building' })
  expect(JSON.parse(makeLanguageFile('de', now, () => german))).toEqual({ A: { KEPT: 'Platz', CHANGED: '', NEW: '' } })
  const table = updateTable('de', german, now)
  expect(table).toEqual({
    'A.KEPT': ['Desk', 'Platz'],
    'A.CHANGED': ['Meeting room', '', 'Room', 'Raum'],
    'A.NEW': ['Building', ''],
  })
  expect([updateTable('de', table, now), ...findWork('de', table, now)]).toEqual([
    table,
    ['A.CHANGED', 'outdated'],
    ['A.NEW', 'missing'],
  ])
  table['A.CHANGED']![1] = 'Besprechungsraum'
  expect(updateTable('de', table, now)['A.CHANGED']).toEqual(['Meeting room', 'Besprechungsraum'])
})

it('a language of one country holds only what differs, and the console needs no words', () => {
  const now = code({ 'A.DESK': 'Desk', 'A.ROOM': 'Room' })
  const tables: Record<string, Table> = {
    fr: { 'A.DESK': ['Desk', 'Bureau'], 'A.ROOM': ['Room', 'Salle'] },
    'fr-CA': { 'A.ROOM': ['Room', 'Local'] },
  }
  expect(JSON.parse(makeLanguageFile('fr-CA', now, (language) => tables[language] ?? {}))).toEqual({
    A: { DESK: 'Bureau', ROOM: 'Local' },
  })
  expect([
    ...findWork('fr-CA', tables['fr-CA']!, now),
    ...findWork('de', {}, code({ 'A.DISPLAY': 'Display' }, [])),
  ]).toEqual([])
})

it.each([
  ['de', 'Office hours', 'Office hours', 'the same as the English'],
  ['de', 'Feed', 'Feed', undefined],
  ['ja', 'Saved.', '保存しました', 'another end'],
  ['ja', 'Saved.', '保存しました。', undefined],
  ['th', 'Saved.', 'บันทึกแล้ว', undefined],
  ['pl', 'Open “{{name}}”', 'Otwórz "{{name}}"', 'quotation marks of another language'],
  ['fr', 'Where? <b>{{name}}</b>', 'Où ? <b>{{name}}</b>', 'blanks before punctuation'],
  ['fr', 'Where?', 'Où\u202F?', undefined],
  ['fr', 'Your desk', 'Ton bureau', 'another form of address'],
  ['da', 'They come', 'De kommer', undefined],
  ['es', 'Like', 'Me gusta mucho de verdad', 'more than twice as long'],
])('in %s, somebody looks at “%s” as “%s”', (language, english, translation, oddity) => {
  const doubts = findDoubts(language, { 'A.TEXT': [english, translation] }, code({ 'A.TEXT': english }))
  expect([...doubts].flatMap(([name, lines]) => (lines.length > 0 ? [name] : []))).toEqual(oddity ? [oddity] : [])
})

it('one English text with two translations says where each of them stands', () => {
  const now = new Map([...code({ 'A.ROOM': 'Free' }, ['src/room.tsx', 'src/desk.tsx']), ...code({ 'A.PRICE': 'Free' })])
  const table: Table = { 'A.ROOM': ['Free', 'Frei'], 'A.PRICE': ['Free', 'Kostenlos'] }
  expect([...findDoubts('de', table, now).values()].flat()).toEqual([
    'Free: Frei (room.tsx, 1 more) · Kostenlos (page.tsx)',
  ])
})
