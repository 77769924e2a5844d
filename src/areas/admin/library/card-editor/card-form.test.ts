import { observable } from 'mobx'
import { expect, it, vi } from 'vitest'
import type { CardModelInput, CardSchemaInput } from '~/data/cards/card'
import { createCardForm } from './card-form'
import { getDefaultName, getImagePrompt } from './texts-of-card'

const text = (name: string, words: string): CardModelInput => ({
  name,
  type: 'richtext',
  value: { text: words, html: words && `<p>${words}</p>` },
})

function open(given: CardSchemaInput[], inputs: CardModelInput[] = []) {
  const asked = given.map((input) => observable(input))
  const panels = [{ type: 'panel' as const, key: '', inputs: asked }]
  const schema = { schema: { inputs: asked }, panels, panelLookup: new Map() }
  return createCardForm({ packageAddress: 'https://cards.example/menu/', schema, model: { inputs } })
}

it('counts only what is missing in sight, once the conditions have had their say', () => {
  const hides = { condition: 'model.value === "no"', actions: ['inputs.price.schema.visible = false'] }
  const choice = { name: 'prices', type: 'dropdown', conditions: [hides] }
  const form = open([choice, { name: 'price', type: 'textbox', validation: { required: true } }])
  expect([...form.errors.keys()]).toEqual(['price'])
  form.onInputChange(choice, { value: 'no' })
  expect(form.isValid).toBe(true)
  form.restore()
  expect(form.isValid).toBe(false)
})

it('takes an emptied text for missing, and measures others with their markup', () => {
  const headline = { name: 'headline', type: 'richtext', validation: { required: true, minlength: 10 } }
  const errorsWith = (html: string) =>
    open([headline], [{ name: 'headline', type: 'richtext', value: { text: '', html } }]).errors.size
  expect(['<p>&nbsp;</p>', '<p>ab</p>', '<p>abc</p>'].map(errorsWith)).toEqual([1, 1, 0])
})

it('lets a condition that reaches too far fail alone, and others wait for the first change', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  const title = {
    name: 'title',
    type: 'textbox',
    conditions: [
      { condition: 'model.constructor', actions: ['input.model.value = "bad"'] },
      { condition: 'true', actions: ['nobody.knows = 1', 'input.model.value = input.model.value + "!"'] },
      { condition: 'true', actions: ['inputs.line.model.value = title.model.value'], skipOnInit: true },
    ],
  }
  const form = open([title, { name: 'line', type: 'textbox' }], [{ name: 'title', type: 'textbox', value: 'Soup' }])
  expect(form.findInput('title')?.value).toBe('Soup!')
  expect(form.findInput('line')?.value).toBeUndefined()
  // What the template has changed itself isn't somebody's change.
  expect(form.isChanged).toBe(false)

  // All run once more after an action, and never a third time.
  form.onInputChange(title, { value: 'Stew' })
  expect(form.findInput('line')?.value).toBe('Stew!!')
  expect(warn).toHaveBeenCalled()
})

it('hands on a new background picture, and finds files in the card’s package', () => {
  const path = 'https://files.example/new.png'
  const file = (stored: string) => ({ id: stored, path: stored })
  const form = open(
    [],
    [
      { name: 'ground', type: 'background', value: { bgFile: file(path), bgImage: 'old.png' } },
      { name: 'pictures', type: 'fileupload', value: [file('a.png'), file(path)] },
    ],
  )
  expect(form.findInput('ground')?.value).toMatchObject({
    bgFile: { contentUrl: 'https://cards.example/menu/old.png' },
  })
  expect(form.findInput('pictures')?.value).toMatchObject([
    { contentUrl: 'https://cards.example/menu/a.png' },
    { contentUrl: path },
  ])
})

it.each<[string | undefined, CardModelInput[]]>([
  ['Summer offers', [text('title', 'Prices'), text('HeadlineText', '\nSummer offers\nAll week')]],
  ['Second', [text('Title', 'First'), text('titleTxt', 'Second')]],
  ['x'.repeat(50), [text('other', `${'x'.repeat(50)}\${model.name}`)]],
  [undefined, [text('headline', '${model.room} is free'), { name: 'title', type: 'textbox', value: 'Words' }]],
])('proposes the name %s', (name, inputs) => {
  expect(getDefaultName({ inputs })).toBe(name)
})

it('asks for a picture of what the card is about, once that says enough', () => {
  const inputs = [text('subtitle', 'Fresh from the wok'), text('topicLine', 'Noodle week')]
  expect(getImagePrompt({ inputs }, 'picture')).toBe('<picture>\nNoodle week. Fresh from the wok')
  expect(getImagePrompt({ inputs: inputs.slice(0, 1) }, 'picture')).toBe('')
})

it('tells files apart that came with the card, and says where they lie', () => {
  const files = [{ path: 'soup.svg' }, { path: 'https://media.example/stew.jpg' }]
  const form = open(
    [{ name: 'pictures', type: 'fileupload' }],
    [{ name: 'pictures', type: 'fileupload', value: files }],
  )
  expect(form.findInput('pictures')?.value).toMatchObject([
    { id: 'soup.svg', contentUrl: 'https://cards.example/menu/soup.svg' },
    { id: 'https://media.example/stew.jpg', contentUrl: 'https://media.example/stew.jpg' },
  ])
  expect(form.isChanged).toBe(false)
  // The page answers with what it knows of them.
  form.updateModelInput({ name: 'pictures', type: 'fileupload', value: files })
  expect(form.isChanged).toBe(false)
})
