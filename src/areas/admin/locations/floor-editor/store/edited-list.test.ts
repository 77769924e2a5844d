import { expect, test, vi } from 'vitest'
import { createEditedList, createNewId, findChangedItems } from './edited-list'

interface Thing {
  id: string
  name: string
}

test('when new records were stored but not read again, the next save gives them their ids and stores nothing twice', async () => {
  const server: Thing[] = [{ id: '1', name: 'Old' }]
  let isDown = false
  const source = {
    read: async () => (isDown ? Promise.reject(new Error('No line')) : structuredClone(server)),
    write: vi.fn(async (change: Parameters<typeof findChangedItems<Thing>>[0]) => {
      const { changed } = findChangedItems(change)
      changed.forEach(({ name }) => server.push({ id: String(server.length + 1), name }))
      isDown = true
    }),
  }
  const onStored = vi.fn()
  const list = createEditedList<Thing>({ keyOf: ({ name }) => name, onStored, onGone: () => {} })
  list.takeOver(await source.read())
  const id = createNewId()
  list.edit([{ id, name: 'New' }, ...list.now])
  await expect(list.save(source)).rejects.toThrow('No line')
  expect(list.isDirty).toBe(true)

  isDown = false
  await list.save(source)
  expect(source.write).toHaveBeenCalledOnce()
  expect(onStored).toHaveBeenCalledWith(new Map([[id, '2']]))
  expect([list.isDirty, list.now]).toEqual([false, server])
})
