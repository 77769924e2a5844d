// @vitest-environment node
import { expect, test } from 'vitest'
import { tablesIn } from './core/data'
import { createInstance } from './instance'
import { pellandry } from './pellandry'

const { fetch, data } = createInstance(pellandry)

test('every picture and file of the made-up organisation is there', async () => {
  const pictured = tablesIn(data)
    .flatMap((table) => table.all())
    .filter(({ picture }) => picture)
  const stored = data.contents.all().filter(({ storedFile }) => storedFile)
  const addresses = [
    ...pictured.map(({ id }) => `/app/imagepreview.axd?mid=${id}`),
    ...stored.map(({ id }) => `/contents/${id}`),
  ]
  const answers = await Promise.all(addresses.map((path) => fetch(new Request(`https://pellandry.example${path}`))))
  expect(answers.flatMap(({ status }, index) => (status === 200 ? [] : addresses[index]))).toEqual([])
  expect(pictured.length).toBeGreaterThan(0)
})
