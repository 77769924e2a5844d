/*
 * Draws the schedule editor against a started test instance and checks both what it shows and what
 * it reports. The first test goes all the way round, from a stored playlist item through the
 * editor and back into the playlist; the others read the summaries of the sections and the last
 * call of a spied onChange. Each test starts its instance before it draws, and unfolds a section
 * before it uses the fields inside.
 */
import { cleanup, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content } from '~instance/library/content'
import { contentIn, deviceTemplate } from '~instance/playlists/playlist'
import type { EditedChannel, ScheduleChoice } from '~/data/library/editing/content-editing'
import { contentEditorHelper } from '~/data/library/editing/content-editor-helper'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ClmScheduleEditor } from './schedule-editor'

const draw = (properties: Parameters<typeof ClmScheduleEditor>[0]) =>
  drawWithTexts(<ClmScheduleEditor {...properties} />)
/**
 * Waits for the button, as the editor may still be reading the channel. The name of the button
 * takes in the summary, so a pattern such as /^Scheduling.*20s/ checks that text as well.
 */
const unfold = (name: RegExp) => screen.findByRole('button', { name }).then((button) => userEvent.click(button))
/**
 * The field has to be there already; only the options are waited for, since they appear after the
 * click.
 */
const choose = async (field: string | RegExp, option: string | RegExp) => {
  await userEvent.click(screen.getByRole('button', { name: field }))
  await userEvent.click(await screen.findByRole('option', { name: option }))
}

test('an item that begins later keeps its hours, and still follows its channel', async () => {
  const lunch = channel({ name: 'Lunch', playlist: { defaultPlayout: { duration: 20 } } })
  const soup = content({ name: 'Soup' })
  await startInstance({ channels: [lunch], contents: [soup], playlistSources: [contentIn(lunch, soup)], as: maya })
  const daypartings = [{ days: ['friday'], startTime: '11:30', endTime: '14:00' }]
  // Reads from the service at each call, so that the checks at the end see what is stored and not
  // a copy from before.
  const readItem = async () => {
    const [item] = (await playlistService.getPlaylistItems(lunch.id)).items
    if (!item) throw new Error('The playlist is empty.')
    return item
  }
  const { id } = await readItem()
  // Has dates and hours but no duration, which the item is to take from its channel.
  const schedule = { startDate: '2027-01-04T00:00:00', endDate: '2027-01-08T23:59:59', daypartings }
  await playlistService.updatePlaylistItems(lunch.id, [{ id, playoutSchedule: { schedule } }])

  const playlistItem = {
    id,
    playoutProperties: playlistHelper.convertItemPlayoutProperties((await readItem()).playoutSchedule),
  }
  // Carries no playoutProperties for the channel, so the editor has to read the 20 seconds itself.
  const edited: EditedChannel = { id: lunch.id, name: lunch.name, type: RAZEnums.ChannelType.Playlist, playlistItem }
  let choice: ScheduleChoice | undefined
  draw({ channel: edited, onChange: (next) => (choice = next) })
  // The 20s come from the channel and the days from the item, so both sources have to meet in one
  // summary.
  await unfold(/^Scheduling.*20s.*Plays on specific days/)
  await userEvent.click(screen.getAllByRole('button', { name: 'Show times' })[0]!)
  // The \s also matches a narrow no-break space, which some time formats put before AM.
  await userEvent.click(await screen.findByRole('option', { name: /^8:00\sAM/ }))

  await contentEditorHelper.savePlayoutProperties(edited, choice!)
  const { playoutSchedule } = await readItem()
  // Only the time of the start moves, from 00:00 to 08:00; the end and the hours come back as they
  // were.
  expect(playoutSchedule.schedule).toEqual({ ...schedule, startDate: '2027-01-04T08:00:00' })
  // The inherited 20 must not end up in the item. Missing and 0 are equal here, since both leave
  // the channel's duration in force.
  expect(playoutSchedule.duration || 0).toBe(0)
})

test('a zone’s defaults stand before those of its channel, and a folder’s before both', async () => {
  const { Playlist, Content } = RAZEnums.ZoneType
  const template = deviceTemplate({
    name: 'Two parts',
    zones: [
      { zoneId: 'main', name: 'Main', type: Playlist, isDefault: true },
      { zoneId: 'side', name: 'Side', type: Playlist, settings: { defaultPlayoutProperties: { duration: 45 } } },
      { zoneId: 'sign', name: 'Sign', type: Content, settings: { maxItems: 1 } },
    ],
  })
  // Of the zones only Side has defaults, and those name just a duration: its 45 should replace the
  // 20 from here, while the fade stays.
  const hall = channel({
    name: 'Hall',
    deviceTemplate: { ...template, templateId: template.id },
    playlist: { defaultPlayout: { duration: 20, transition: 'fade' } },
  })
  await startInstance({ channels: [hall], deviceTemplates: [template], as: maya })
  const onChange = vi.fn()
  draw({ channel: { id: hall.id, name: hall.name }, onChange })
  // Nobody has chosen a zone yet, so the default one, Main, counts. It has no defaults, and the
  // channel's 20 shows.
  await screen.findByRole('button', { name: /^Scheduling.*20s/ })
  // Drawing and loading alone report nothing.
  expect(onChange).not.toHaveBeenCalled()

  await choose(/Zone/, 'Side')
  await screen.findByRole('button', { name: /^Scheduling.*45s/ })
  screen.getByRole('button', { name: /^Display properties.*Fade/ })
  // The inherited 45 and fade stay out of the report: null says that nothing is set for this
  // content itself.
  expect(onChange).toHaveBeenLastCalledWith({
    channel: { id: hall.id, name: 'Hall' },
    zoneId: 'side',
    displayProperties: null,
    schedule: null,
  })

  // It shows one content all the time.
  await choose(/Zone/, 'Sign')
  expect(screen.queryByRole('button', { name: /^Scheduling/ })).toBeNull()

  // Takes the first editor off the page, so that the query below can find only the second one.
  cleanup()
  const playoutProperties = { schedule: { duration: 30 } }
  // The zone is Side again, but what comes along with a playlist item counts before its 45, hence
  // the 30s below.
  const inFolder = { id: hall.id, deviceTemplate: template, zoneId: 'side', playlistItem: { id: 'item' } }
  draw({ channel: { ...inFolder, playoutProperties }, onChange })
  await screen.findByRole('button', { name: /^Scheduling.*30s/ })
})

test('choices name what is inherited, keep what is no longer offered, and lead back', async () => {
  await startInstance({ as: maya })
  const onChange = vi.fn()
  // The item sets only its transition; the fade and the frequency are inherited. As these come
  // along, the editor has no need to read the channel, whose id exists nowhere in the instance.
  const hall: EditedChannel = {
    id: 'hall',
    playoutProperties: {
      displayProperties: { transition: 'fade', frequency: { condition: 'atmost', playout: 3, unit: 'day' } },
    },
    playlistItem: { id: 'item', playoutProperties: { displayProperties: { transition: 'slideleft' } } },
  }
  draw({ channel: hall, onChange })
  await unfold(/^Display properties.*Slide left/)
  // A function, so that each check sees the latest call and not the one from when this was set up.
  const last = () => onChange.mock.lastCall?.[0].displayProperties

  await userEvent.click(screen.getByRole('button', { name: /Transition/ }))
  const list = await screen.findByRole('listbox')
  // Slide left is there because the item has it, and the first option leads back to what is
  // inherited.
  expect(
    within(list)
      .getAllByRole('option')
      .map(({ textContent }) => textContent),
  ).toEqual(['Fade (default)', 'None', 'Fade', 'Slide left'])
  await userEvent.click(within(list).getByRole('option', { name: 'Fade (default)' }))
  // Going back to the default doesn't copy the fade into the item, which thus follows its channel
  // again.
  expect(last()).toEqual({ transition: '' })

  expect(screen.getAllByText('Play at most 3 times a day')).toHaveLength(2)
  await choose(/How often/, 'Exactly')
  // A newly chosen condition begins at once an hour and takes over neither the 3 nor the day that
  // are inherited.
  expect(last()).toMatchObject({ frequency: { condition: 'exactly', playout: 1, unit: 'hour' } })
  await choose(/How often/, 'At most (default)')
  expect(last()).toMatchObject({ frequency: { condition: '' } })

  await userEvent.click(screen.getByRole('switch', { name: 'Mute' }))
  expect(last()).toMatchObject({ audio: { isMuted: true, level: 0 } })
  await userEvent.click(screen.getByRole('switch', { name: 'Mute' }))
  // Muting has set the level to 0, so unmuting has to name one again: 100 here, where none was set
  // before.
  expect(last()).toMatchObject({ audio: { isMuted: false, level: 100 } })
})
