// @vitest-environment node
import { expect, test } from 'vitest'
import { writeTextIn } from '~/platform/texts/written-texts'
import { createTranslationMemory, writtenText } from './translatable-text'

test('a translation is out of date once its own English words have changed, whoever has written it', () => {
  const clay = { name: 'Clay', variations: [{ languageKey: 'de', name: 'Ton' }] }
  const sound = { name: 'Sound' }
  const listTexts = () => [writtenText('clay', clay, 'name'), writtenText('sound', sound, 'name')]
  const memory = createTranslationMemory()
  const findOutdated = () => listTexts().filter((text) => memory.needsTranslation(text, 'de'))
  memory.note(listTexts(), ['de'])
  writeTextIn(sound, 'name', 'de', 'Ton')
  writeTextIn(clay, 'name', 'en', 'Earth')
  expect(findOutdated()).toMatchObject([{ reference: 'clay' }])

  // Somebody writes it anew, looks at the English words again, and changes those of the other.
  writeTextIn(clay, 'name', 'de', 'Erde')
  memory.note(listTexts(), ['de'])
  writeTextIn(sound, 'name', 'en', 'Noise')
  expect(findOutdated()).toMatchObject([{ reference: 'sound' }])
})
