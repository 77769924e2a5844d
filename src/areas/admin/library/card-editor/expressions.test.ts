// @vitest-environment node
import { expect, it } from 'vitest'
import { evaluate, run } from './expressions'

const variables = () => ({
  model: { value: false, style: { color: '#fff' } },
  inputs: { dishes: { value: [{ dish: 'Soup', price: 3 }] }, title: { value: { text: 'Lunch' } } },
})

// A text has `length` as its own field, so `Lunch` gives 5 + 1 = 6, but it inherits `toString`,
// which therefore reads as undefined.
it.each<[string, unknown]>([
  ['model.value === false && !inputs.dishes.value[0].sold', true],
  ['inputs.dishes.value.length > 1 || inputs["title"].value.text == "Lunch"', true],
  ['inputs.title.value.text.length + 1', 6],
  ['inputs.title.missing === undefined ? "none" : "some"', 'none'],
  ['inputs.title.value.text.toString', undefined],
  ['inputs.nobody?.value', undefined],
])('reads %s', (expression, value) => {
  expect(evaluate(expression, variables())).toEqual(value)
})

// The name put together from `"const" + "ructor"` fails like the plain one, because the check
// looks at the finished key.
it.each([
  'model.constructor',
  'model["__proto__"]',
  'inputs["const" + "ructor"]',
  'inputs.title.value.text.trim()',
  'window.location',
  'toString',
  '"dishes" in inputs',
  'inputs.nobody.value',
  'this',
])('refuses %s', (expression) => {
  expect(() => evaluate(expression, variables())).toThrow()
})

it('assigns to fields, and to nothing that all records share', () => {
  const given = variables()
  run('inputs.title.value.text = "Today: " + inputs.dishes.value[0].dish', given)
  expect(given.inputs.title.value.text).toBe('Today: Soup')
  // The list holds one dish, so place 4000000000 lies far past its end; `model = 1` fails because
  // its target is a variable, not a field.
  for (const statement of [
    'model.__proto__.isAdmin = true',
    'model["constructor"].prototype.isAdmin = true',
    'inputs.dishes.value[4000000000] = 1',
    'model = 1',
    'model.value = 1; model.value = 2',
  ]) {
    expect(() => run(statement, given)).toThrow()
  }
  // A fresh record would show `isAdmin` if a statement had reached the prototype that records
  // share.
  expect(Reflect.get({}, 'isAdmin')).toBeUndefined()
})
