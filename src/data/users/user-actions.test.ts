import { beforeEach, expect, test, vi } from 'vitest'
import { person } from '~instance/people/person'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, locations, maya, millYard } from '~/testing/people'
import type { User } from './user'
import { userActions } from './user-actions'
import { userEvents } from './user-events'
import { userService } from './user-service'

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })

const bo = person({ firstName: '<b>Bo</b>', lastName: 'Åkesson', homeNetworkId: millYard.id, email: 'bo@a.example' })
const kofi = person({ firstName: 'Kofi', lastName: 'Mensah', homeNetworkId: millYard.id, email: 'kofi@a.example' })
const people = [maya, hannah, bo, kofi]

beforeEach(() => void toasts.splice(0))

const read = async (...all: { id: string }[]): Promise<User[]> =>
  (await userService.getProfilesUsers({ limit: 9, filters: [{ key: 'ids', value: all.map(({ id }) => id).join() }] }))
    .items

/** What the question says that somebody answers with yes or no. */
async function answer(isConfirmed: boolean): Promise<string> {
  const { props } = await vi.waitUntil(() => openDialogs[0])
  const content = String(Reflect.get(props.resolve, 'content'))
  if (isConfirmed) props.close(true)
  else void props.dismiss('cancel')
  return content
}

test('a question names people as text, and nothing happens without a yes', async () => {
  const { data } = await startInstance({ locations, people, as: maya })
  const suspending = userActions.suspendUser(await read(bo))
  const [question] = await Promise.all([answer(false), expect(suspending).rejects.toBeUndefined()])
  expect(question).toBe('You are about to suspend &lt;b&gt;Bo&lt;/b&gt; Åkesson. Do you wish to proceed?')
  expect([data.people.get(bo.id).status, toasts.length]).toEqual(['active', 0])
})

test('of several, those whom the server refuses are named with the reason, and answered', async () => {
  const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist', homeNetworkId: harbourHouse.id })
  const { data } = await startInstance({ locations, people: [...people, jonas], as: hannah })
  const deleting = userActions.deleteUser(await read(kofi, jonas))
  expect(await answer(true)).toContain('the following users: Kofi Mensah and Jonas Lindqvist.')
  expect(await deleting).toEqual([jonas.id])
  expect(toasts).toMatchObject([
    { type: 'error', message: '<b>Jonas Lindqvist</b>: You don’t look after this location.' },
  ])
  expect(data.people.find(kofi.id)).toBeUndefined()
})

test('an invitation counts as taken back once the server has agreed, and its reason takes the place of “try again”', async () => {
  const invited = { ...kofi, status: 'pending' as const }
  const { network } = await startInstance({ locations, people: [maya, invited], as: maya })
  const heard: string[] = []
  const stop = userEvents.subscribe(({ type }) => heard.push(type))
  network.troubles.push({ request: `DELETE /api/v3/users/${kofi.id}`, effect: 'fails' })
  const people = await read(invited)
  const failing = userActions.withdrawInvitations(people)
  const [question] = await Promise.all([answer(true), expect(failing).rejects.toBeDefined()])
  expect(question).toContain('the invitation to kofi@a.example.')
  expect([heard, toasts[0]]).toMatchObject([[], { title: 'Failed to withdraw the invitation to Kofi Mensah' }])

  network.troubles.splice(0)
  const withdrawing = userActions.withdrawInvitations(people)
  await answer(true)
  expect(await withdrawing).toEqual([])
  expect(heard).toEqual(['Users.WithdrawInvitations'])
  stop()

  const refused = userActions.suspendUser(await read(maya))
  await Promise.all([answer(true), expect(refused).rejects.toBeDefined()])
  expect(toasts.at(-1)).toMatchObject({
    title: 'Failed to suspend Maya Okafor',
    message: 'An account needs an owner. Make somebody else one first.',
  })
})

test('one invitation that the server refuses within its answer doesn’t count as sent', async () => {
  const invited = { ...kofi, status: 'pending' as const }
  await startInstance({ locations, people: [maya, invited], as: maya })
  const people = await read(invited)
  const message = 'Somebody else has this address.'
  globalThis.fetch = async () => Response.json({ result: [{ id: invited.id, message }] })
  await expect(userActions.resendInvitations(people, true)).rejects.toBe(message)
  expect(toasts).toMatchObject([{ type: 'error', title: 'Failed to invite Kofi Mensah again', message }])
})
