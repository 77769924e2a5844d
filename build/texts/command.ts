import { findDoubts } from './doubts.ts'
import { type EnglishText, readEnglishTexts } from './english-texts.ts'
import { findFaults } from './faults.ts'
import { findWork, hasTable, readTable, translatedLanguages, updateTable, writeTable } from './tables.ts'

const help = `npm run texts                 what each language lacks
npm run texts -- de           the same text by text, below the files that show them, and what a person should judge
npm run texts -- de --write   gives each of them a line in languages/de.json, to be translated there
npm run texts -- --write      the same for every language that has a table`

type EnglishTexts = ReadonlyMap<string, EnglishText>

/** "npm run texts" */
export function listTexts(words: string[]): void {
  const languages = words.filter((word) => word !== '--write')
  if (languages.some((language) => !translatedLanguages.includes(language))) return console.log(help)
  const texts = readEnglishTexts()
  if (words.includes('--write')) {
    const chosen = languages.length > 0 ? languages : translatedLanguages.filter(hasTable)
    chosen.forEach((language) => writeTable(language, updateTable(language, readTable(language), texts)))
  }
  if (languages.length === 0 || words.includes('--write')) {
    ;(languages.length > 0 ? languages : translatedLanguages).forEach((language) => countWork(language, texts))
  } else languages.forEach((language) => listWork(language, texts))
}

function countWork(language: string, texts: EnglishTexts): void {
  const table = readTable(language)
  const work = [...findWork(language, table, texts).values()]
  const count = (state: string) => work.filter((one) => one === state).length
  const faults = findFaults(language, table, texts).length
  const counts = { missing: count('missing'), outdated: count('outdated'), 'to mend': faults }
  const told = Object.entries(counts).filter(([, number]) => number > 0)
  console.log(language.padEnd(8), told.map(([state, number]) => `${number} ${state}`).join(', ') || 'complete')
}

function listWork(language: string, texts: EnglishTexts): void {
  const table = readTable(language)
  findFaults(language, table, texts).forEach((fault) => console.log(fault))
  const work = [...findWork(language, table, texts).keys()].map((key) => ({ key, ...texts.get(key)! }))
  const firstFile = ({ shownBy }: EnglishText) => shownBy[0] ?? 'in the console alone'
  let file = ''
  for (const text of work.toSorted((one, other) => firstFile(one).localeCompare(firstFile(other)))) {
    if (firstFile(text) !== file) console.log(`\n${(file = firstFile(text))}`)
    console.log(`  ${text.key}\n    ${text.english}`)
    const [translated, translation, ...old] = table[text.key] ?? []
    const [oldEnglish, oldTranslation] = translation ? [translated, translation] : old
    if (oldTranslation) console.log(`    was: ${oldEnglish}\n    was: ${oldTranslation}`)
  }
  for (const [oddity, lines] of findDoubts(language, table, texts)) {
    if (lines.length > 0) console.log(`\nTo judge: ${oddity}\n  ${lines.join('\n  ')}`)
  }
}
