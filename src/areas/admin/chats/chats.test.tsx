import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { modalService } from '~/platform/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, zainab } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import './dialogs'
import './routes'

const workspace = (name: string) => ({
  ...newRecord(),
  type: 'slack',
  organizationId: name,
  name,
  config: { permission: 'Publisher' as 'publisher' },
})
const [potters, sailors] = [workspace('Potters'), workspace('Sailors')]
const reply = { ...newRecord(), chatName: 'Tides', text: 'Follow', route: '/collab/subscribe' }
const serviceUrl = 'https://hooks.slack.example/tides'
const chat = {
  ...newRecord(),
  name: 'Tides',
  targetId: 'tides',
  providerType: 'slack',
  providerId: sailors.id,
  channels: [],
  config: { includeTags: ['sea'], serviceUrl },
  accountId: maya.accountId,
}

registerRoutes(definedRoutes)
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  pretendDesk()
  instance = await startInstance({
    locations,
    people: [maya, zainab, jonas],
    chatAccounts: [potters, sailors],
    followers: [chat],
    botReplies: [reply],
    as: zainab,
  })
})

async function followLink(serviceurl: string): Promise<void> {
  const params = { type: 'slack', organizationid: 'Potters', name: 'Tides', targetid: 'tides', replyid: reply.id }
  await act(() => routerService.navigate('clb.subscribe', { ...params, serviceurl }))
  drawScreens()
}
const subscribe = async () => userEvent.click(await screen.findByRole('button', { name: 'Subscribe' }))
const followers = () => instance.data.followers.all()

test('a forged link is refused, and what the bot has written stays', async () => {
  await followLink('https://slack.example.prizes.example/')
  await screen.findByText(/slack\.example\.prizes\.example/)
  await subscribe()
  await screen.findByText('This chat wasn’t added')
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull()
  expect([followers().length, instance.data.botReplies.all().length]).toEqual([1, 1])
})

test('a chat is added beside that of another workspace with the same id, and then its link goes', async () => {
  await followLink(serviceUrl)
  await subscribe()
  await waitFor(() => expect(router.globals.current.name).toBe('clb.chat.edit'))
  const added = followers().find(({ providerId }) => providerId === potters.id)
  expect(added).toMatchObject({ name: 'Tides', config: { serviceUrl } })
  expect(routerService.getParameter('id')).toBe(added?.id)
  await waitFor(() => expect(instance.data.botReplies.all()).toEqual([]))
})

test.each([
  ['http://hooks.slack.example/tides', zainab, 'This link can’t be used'],
  [serviceUrl, jonas, 'You don’t have permission'],
])('%s offers %o nothing', async (url, person, title) => {
  await instance.signInAs(person)
  await followLink(url)
  await screen.findByRole('heading', { name: title })
  expect(screen.queryByRole('button', { name: 'Subscribe' })).toBeNull()
})

test('whoever unlinks an account learns first that its chats go, too', async () => {
  const ask = vi.spyOn(modalService, 'confirm').mockResolvedValue(false)
  await instance.signInAs(maya)
  await act(() => routerService.navigate('clb.home.accounts'))
  drawScreens()
  const questionFor = async (name: string) => {
    const row = await screen.findByRole('row', { name: new RegExp(name) })
    await userEvent.click(within(row).getByRole('button', { name: /More|Actions/ }))
    await userEvent.click(await screen.findByRole('menuitem', { name: 'Unlink' }))
    return ask.mock.lastCall?.[0].content
  }
  expect(await questionFor('Sailors')).toContain('Its chat will be removed')
  expect(await questionFor('Potters')).not.toContain('removed')
  expect(followers()).toHaveLength(1)
})

test('settings that two people change at once all stand, and so does what only the chat tool knows', async () => {
  await act(() => routerService.navigate('clb.chat.edit', { id: chat.id, tab: 'settings' }))
  drawScreens()
  await userEvent.click(await screen.findByRole('checkbox', { name: 'its content changes' }))
  instance.data.followers.change(chat.id, { config: { ...chat.config, includeTags: ['sea', 'wind'] } })
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(instance.data.followers.get(chat.id).config).toMatchObject({
      includeTags: ['sea', 'wind'],
      deleteOnContentUpdate: true,
      deleteOnContentRemove: true,
      serviceUrl,
    }),
  )
})
