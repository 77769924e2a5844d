import { placeholder, readForms } from '../../src/platform/texts/forms.ts'
import type { EnglishText } from './english-texts.ts'
import type { Table } from './tables.ts'

/** What would show wrongly. A text that is missing or outdated shows in English, and is no fault. */
export function findFaults(language: string, table: Table, texts: ReadonlyMap<string, EnglishText>): string[] {
  return Object.entries(table).flatMap(([key, [english, translation]]) => {
    if (!translation) return []
    if (!texts.has(key)) return [`${key}: no such text. "npm run texts -- --write" drops it`]
    const isShown = texts.get(key)!.english === english
    return isShown ? faultsIn(language, english, translation).map((fault) => `${key}: ${fault}`) : []
  })
}

export function faultsIn(language: string, english: string, translation: string): string[] {
  const used = namesIn(translation)
  // What English doesn't write may not matter in other languages: "{{count | one: Author | other: Authors}}".
  const given = namesIn(english).filter((name) => used.includes(name) || !silentNumbersIn(english).includes(name))
  const [tags, usedTags] = [tagsIn(english), tagsIn(translation)]
  const needed = formsOf(language)
  const faults: string[] = []
  if (given.join() !== used.join()) faults.push(`has ${list(used)} in braces instead of ${list(given)}`)
  if (tags.join() !== usedTags.join()) faults.push(`has ${list(usedTags)} instead of ${list(tags)}`)
  const [forms, englishForms] = [numbersIn(translation), numbersIn(english)]
  for (const name of [...englishForms.keys()].filter((name) => given.includes(name))) {
    // Where all numbers are alike, "{{count}}" will do.
    if (!forms.has(name) && needed.length > 1) faults.push(`has no forms for {{${name}}}: ${needed.join(', ')}`)
  }
  for (const [name, written] of forms) {
    // What English has in one form, "{{weekday | other: last}}", counts nothing.
    const isCounted = englishForms.get(name)?.join() !== 'other'
    const lacking = without(isCounted ? needed : ['other'], written)
    const unknown = without(written, allForms).filter((form) => !/^\d+$/.test(form))
    if (lacking.length > 0) faults.push(`lacks a form of {{${name}}}: ${lacking.join(', ')}`)
    if (unknown.length > 0) faults.push(`has forms of {{${name}}} that no language has: ${unknown.join(', ')}`)
  }
  return faults
}

const allForms = ['zero', 'one', 'two', 'few', 'many', 'other']

const knownForms = new Map<string, string[]>()

/** Those that whole numbers take. Some languages have one for millions, which not every browser knows. */
function formsOf(language: string): string[] {
  const known = knownForms.get(language)
  if (known) return known
  const rules = new Intl.PluralRules(language)
  const taken = new Set(Array.from({ length: 1000 }, (_, number) => rules.select(number)).concat('other'))
  const forms = allForms.filter((form) => taken.has(form as Intl.LDMLPluralRule))
  knownForms.set(language, forms)
  return forms
}

// Each form may repeat them.
const namesIn = (text: string) => findAll(text, /(?<={{\s*)\w+/g)
const tagsIn = (text: string) => findAll(text, /<[^<>]+>/g)
const findAll = (text: string, pattern: RegExp) => [...new Set(text.match(pattern))].toSorted()

/** Their names, with those of their forms. */
const numbersIn = (text: string): ReadonlyMap<string, string[]> =>
  new Map(
    [...text.matchAll(placeholder)].flatMap(([, name, forms]) =>
      forms ? [[name!, Object.keys(readForms(forms))]] : [],
    ),
  )

const silentNumbersIn = (text: string) =>
  [...text.matchAll(placeholder)].flatMap(([, name, forms = '#']) => (forms.includes('#') ? [] : name!))

const without = (names: string[], others: string[]) => names.filter((name) => !others.includes(name))
const list = (names: string[]) => names.join(', ') || 'nothing'
