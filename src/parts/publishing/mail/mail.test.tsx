import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { userGroup } from '~instance/user-groups/user-group'
import { playlistService } from '~/data/playlists/playlist-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { EditorPage } from '~/parts/editing/editor-page'
import { modalService } from '~/platform/dialogs'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import RazPublishingFormEmail from './email-form'

const menu = content({ name: 'Menu' })
const cooks = userGroup({ name: 'Cooks' })
const lunch = channel({ name: 'Lunch', subscriberIds: [jonas.id, hannah.id] })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  pretendDesk()
  toasts.clear()
  await closeDialogs()
  instance = await startInstance({
    channels: [lunch],
    contents: [menu],
    playlistSources: [contentIn(lunch, menu)],
    people: [{ ...hannah, groupIds: [cooks.id] }, jonas],
    userGroups: [cooks],
    as: maya,
  })
})

const drawSettings = () => {
  drawWithTexts(
    <EditorPage title="Lunch" list="channels.directory.channels">
      <RazPublishingFormEmail source={{ id: lunch.id, sourceObj: lunch }} isReadOnly={false} />
    </EditorPage>,
  )
  return userEvent.setup()
}

test('settings that don’t load can’t be saved over, and a channel without any begins by hand', async () => {
  instance.network.isDown = true
  const user = drawSettings()
  await screen.findByText('The settings for emails didn’t load.')
  expect(screen.queryByRole('radio')).toBeNull()
  instance.network.isDown = false
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  expect((await screen.findByRole<HTMLInputElement>('radio', { name: /By hand/ })).checked).toBe(true)
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()
})

test('a weekly digest has a day, and a time by the clocks of its zone', async () => {
  const { Weekly } = PublishingEnums.EmailFrequency
  const schedule = {
    type: Weekly,
    publishTime: '07:30',
    timeZone: 'Europe/Lisbon',
    recurrence: { pattern: { type: Weekly, daysOfWeek: ['Monday'] } },
  }
  instance.data.channels.change(lunch.id, { mailSettings: { schedule } })
  const user = drawSettings()
  await user.click(await screen.findByRole('button', { name: /Day/ }))
  await user.click(await screen.findByRole('option', { name: 'Friday' }))
  expect(screen.getByPlaceholderText('Lunch this week')).toBeTruthy()
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(instance.data.channels.get(lunch.id).mailSettings?.schedule).toEqual({
      ...schedule,
      recurrence: { pattern: { type: Weekly, daysOfWeek: ['Friday'], firstDayOfWeek: 'Monday' } },
    }),
  )
})

test('what somebody else has settled meanwhile stays', async () => {
  const schedule = { type: PublishingEnums.EmailFrequency.Instant }
  instance.data.channels.change(lunch.id, { mailSettings: { schedule } })
  const user = drawSettings()
  await user.click(await screen.findByRole('checkbox', { name: 'Only featured contents' }))
  instance.data.channels.change(lunch.id, { mailSettings: { schedule, allowedContentWithTags: ['Soup'] } })
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(instance.data.channels.get(lunch.id).mailSettings).toMatchObject({
      schedule: { isFeaturedOnly: true },
      allowedContentWithTags: ['Soup'],
    }),
  )
})

async function openMail() {
  const { items } = await playlistService.getPlaylistItems(lunch.id)
  drawWithTexts(<DialogHost />)
  modalService.open({ component: 'sendEmailModal', resolve: { model: { items, channel: lunch } } })
  await screen.findByTitle('Email')
  return userEvent.setup()
}
const sent = () => instance.data.mails.all().map(({ recipients }) => recipients)

test('a mail goes to followers, and says how many they are', async () => {
  const user = await openMail()
  await screen.findByText('2 followers')
  await user.click(screen.getByRole('button', { name: 'Send' }))
  await waitFor(() => expect(sent()).toEqual([[jonas.email, hannah.email]]))
})

test('nobody can send anything to the followers of a channel that has none', async () => {
  instance.data.channels.change(lunch.id, { subscriberIds: [] })
  await openMail()
  await screen.findByText('Nobody follows this channel yet.')
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Send' }).disabled).toBe(true)
})

test('a half-typed name gets no mail; a group does, and so do a whole name and an address that are only typed', async () => {
  const user = await openMail()
  await user.click(screen.getByRole('radio', { name: 'People whom you choose' }))
  const field = await screen.findByRole('combobox', { name: 'Recipients' })
  const send = () => user.click(screen.getByRole('button', { name: 'Send' }))
  await user.type(field, 'Mar')
  await send()
  await screen.findByText(/write a complete email address/)
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Send' }).disabled).toBe(true)
  await user.click(screen.getByRole('button', { name: 'Remove Mar' }))

  await user.type(field, 'Cooks')
  await user.click(await screen.findByRole('option', { name: /Cooks/ }))
  await user.type(field, `${jonas.displayName};press@pellandry.example`)
  await send()
  await waitFor(() => expect(sent()).toEqual([[hannah.email, jonas.email, 'press@pellandry.example']]))
})

test('after a lost answer people hear that the mail may have gone out', async () => {
  const user = await openMail()
  instance.network.troubles.push({ request: 'notify', effect: 'is done, but its answer is lost' })
  await screen.findByText('2 followers')
  await user.click(screen.getByRole('button', { name: 'Send' }))
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/may have gone out/))
  expect(sent()).toHaveLength(1)
})
