import { rulesOf } from './language-rules'
import { getLanguage, nameless } from './texts'

interface Named {
  firstName?: string | null
  lastName?: string | null
  /** All of it, as the server writes it. */
  name?: string
}

const isFamilyFirst = (name: string | null | undefined) =>
  /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}]/u.test(name ?? '')

/** "Hannah Vogt", but "山田 太郎" and "김민지", which begin with the family's name. */
export function joinName({ firstName, lastName }: Named): string {
  if (!isFamilyFirst(lastName)) return [firstName, lastName].filter(Boolean).join(' ').trim()
  const isOneWord = /\p{Script=Hangul}/u.test(lastName ?? '') || getLanguage() === 'zh-Hans'
  return [lastName, firstName].filter(Boolean).join(isOneWord ? '' : ' ')
}

/** For what servers put together of both names: many put the family's last, whoever it is. */
export const putFamilyFirst = <Person extends Named & { fullName?: string }>(person: Person): Person =>
  isFamilyFirst(person.lastName) && !person.fullName?.startsWith(person.lastName ?? '')
    ? { ...person, fullName: joinName(person) }
    : person

/** What colleagues call somebody: "Hannah", but "山田" in Japan, and Chinese and Korean names in full. */
export function callingName({ firstName, lastName, name }: Named): string {
  const whole = name || joinName({ firstName, lastName })
  const { calledBy } = rulesOf(getLanguage())
  if (!calledBy || !isFamilyFirst(lastName)) return firstName || whole
  return (calledBy === 'family' && lastName) || whole
}

/** Two things for the parts of a name, in the order in which people of the language fill them in. */
export const inNameOrder = <Part>(first: Part, last: Part): [Part, Part] =>
  rulesOf(getLanguage()).calledBy ? [last, first] : [first, last]

/** The same for what a server asks, its questions by their ids. */
export function putInNameOrder<Question extends { id: string }>(questions: readonly Question[]): Question[] {
  const [first, last] = ['firstName', 'lastName'].map((name) => questions.findIndex(({ id }) => id === name))
  const [one, other] = [questions[first ?? -1], questions[last ?? -1]]
  if (!one || !other) return [...questions]
  const [before, after] = inNameOrder(one, other)
  return questions.map((question) => (question === one ? before : question === other ? after : question))
}

/** What people read of a record that may have no name. Sentences with a `{{name}}` do so by themselves. */
export const readableName = (name: string | null | undefined): string => name?.trim() || nameless()
