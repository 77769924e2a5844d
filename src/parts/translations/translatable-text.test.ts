// @vitest-environment node
import { expect, test } from 'vitest'
import { writeTextIn } from '~/platform/texts/written-texts'
import { createTranslationMemory, writtenText } from './translatable-text'

test('only the translation of changed words is out of date, also where people have written the same for another text', () => {
  const clay = { name: 'Clay', variations: [{ languageKey: 'de', name: 'Ton' }] }
  const sound = { name: 'Sound' }
  const listTexts = () => [writtenText('clay', clay, 'name'), writtenText('sound', sound, 'name')]
  const memory = createTranslationMemory()
  memory.note(listTexts(), ['de'])
  writeTextIn(sound, 'name', 'de', 'Ton')
  writeTextIn(clay, 'name', 'en', 'Earth')
  expect(listTexts().map((text) => memory.needsTranslation(text, 'de'))).toEqual([true, false])
})
