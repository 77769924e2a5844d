import { expect, test } from 'vitest'
import { account } from '~instance/accounts/account'
import { content } from '~instance/library/content'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { workplaceServices } from './workplace-services'

const [menu, tides, keys] = ['Lunch menu', 'Tides', 'Keys'].map((name) => content({ name })) as [
  ReturnType<typeof content>,
  ReturnType<typeof content>,
  ReturnType<typeof content>,
]

const start = (ids: string[]) =>
  startInstance({
    accounts: [account({ name: 'Pellandry', properties: [{ key: 'workplace.services', value: ids }] })],
    contents: [menu, tides, keys],
    people: [jonas],
    as: maya,
  })
const readNames = async () => (await workplaceServices.read()).map(({ name }) => name)

test('everybody sees the services in their order, without those that are gone', async () => {
  const { signInAs } = await start([menu.id, 'gone', keys.id])
  expect(await readNames()).toEqual(['Lunch menu', 'Keys'])
  await signInAs(jonas)
  expect(await readNames()).toEqual(['Lunch menu', 'Keys'])
  await expect(workplaceServices.remove(menu.id)).rejects.toMatchObject({ error: { status: 403 } })
})

test('a change keeps what others have changed meanwhile, and passes what nobody sees', async () => {
  const { data } = await start([menu.id, 'gone', keys.id])
  const stored = () => data.accounts.all()[0]?.properties?.[0]?.value
  await workplaceServices.movePast(keys.id, menu.id)
  expect(stored()).toEqual([keys.id, menu.id, 'gone'])
  await workplaceServices.movePast(keys.id, menu.id)
  expect(stored()).toEqual([menu.id, keys.id, 'gone'])
  await workplaceServices.add([tides.id, menu.id])
  await workplaceServices.remove(keys.id)
  expect(stored()).toEqual([menu.id, 'gone', tides.id])
})
