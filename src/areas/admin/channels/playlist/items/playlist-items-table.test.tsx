/*
 * Draws the playlist table with its dialogs on a pretend instance, presses what people would
 * press, and compares the screen, the toasts and the stored items. Each test starts with a new
 * instance that holds two channels: lunch, sorted by name, and firstAid, where changes need
 * approval. The table gets its channel, playlist and seen answers from contexts that draw sets up.
 * Requests go out as whoever is signed in, so a test that changes person signs in first and draws
 * afterwards.
 */
import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import type { Person } from '~instance/core/person'
import { content, folder } from '~instance/library/content'
import { person } from '~instance/people/person'
import { contentIn, folderIn } from '~instance/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { createOpenChannel, OpenChannelContext } from '../../editor/open-channel'
import '../../dialogs'
import { createSeenAnswers, SeenAnswersContext } from '../seen-answers'
import { PlaylistItemsTable } from './playlist-items-table'

const { ApprovalAction, ContentType, Sorting } = RAZEnums

const lunch = channel({ name: 'Lunch', playlist: { sorting: Sorting.Name } })
/**
 * What an editor changes here becomes a request and has no effect on the displays until somebody
 * approves it.
 */
const firstAid = channel({
  name: 'First aid',
  playlist: { approval: { approvalRequired: true, actions: Object.values(ApprovalAction) } },
})
const meals = ['Apple cake', 'Broth', 'Cheese', 'Dumplings'].map((name) => content({ name }))
const films = folder({ name: 'Films', libraryId: 'house' })
/**
 * Comes into lunch through its folder and not by itself. By name it sorts after the four meals, so
 * tests find it as the last of five rows.
 */
const kilnFilm = content({ name: 'Kiln', type: ContentType.Video, libraryId: 'house', folderId: films.id })
/**
 * Given to the folder's entry in lunch, so Kiln starts out muted without a setting of its own.
 */
const silence = { audio: { level: 0, isMuted: true } }

/**
 * May write to channels, but gets no button to decide on requests; the approval test relies on
 * that difference from maya.
 */
const editor = (firstName: string) => person({ firstName, lastName: 'Berg', rights: ['channels.channel.*.rw'] })
const [ida, oskar] = [editor('Ida'), editor('Oskar')]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  pretendDesk()
  vi.spyOn(window, 'scrollTo').mockReturnValue()
  // Toasts outlive a test. Without this, a message from the test before could satisfy said at
  // once.
  toasts.clear()
  instance = await startInstance({
    people: [maya, ida, oskar],
    channels: [lunch, firstAid],
    folders: [films],
    contents: [...meals, kilnFilm],
    playlistSources: [
      ...meals.map((meal) => contentIn(lunch, meal)),
      folderIn(lunch, { ...films, libraryId: 'house' }, { playoutProperties: silence }),
      ...meals.map((meal) => contentIn(firstAid, meal)),
    ],
    as: maya,
  })
})

/**
 * Reads channel and playlist before it draws, because the context needs a channel that is there.
 * It waits for Broth, which both channels contain, so that callers find a filled list; a channel
 * without Broth would fail here.
 */
async function draw({ id }: { id: string }) {
  const open = createOpenChannel(id)
  await Promise.all([open.channel.read(), open.playlist.read()])
  const { item: shown } = open.channel
  if (!shown) throw new Error('The channel isn’t there.')
  const answers = createSeenAnswers(id)
  const { unmount } = drawWithTexts(
    <>
      <OpenChannelContext value={{ ...open, shown }}>
        <SeenAnswersContext value={answers}>
          <PlaylistItemsTable />
        </SeenAnswersContext>
      </OpenChannelContext>
      <DialogHost />
    </>,
  )
  await screen.findByText('Broth')
  return {
    user: userEvent.setup(),
    /** As the editor does when it hears of a change. */
    readAgain: open.playlist.read,
    // Ends a visit. The table goes first, then the answers it has shown are dismissed, so that the
    // next visit of the same person no longer finds them. It also keeps two tables from being on
    // the screen at once, which would double what the queries find.
    leave: async () => {
      unmount()
      await answers.dismiss()
    },
  }
}
type User = ReturnType<typeof userEvent.setup>

/**
 * Names in the order of the rows. A row without an item, such as the header, gives an empty array,
 * which flatMap drops.
 */
const shownNames = () =>
  screen.getAllByRole('row').flatMap((row) => row.querySelector('[data-item] bdi')?.textContent ?? [])
const list = (...names: string[]) => waitFor(() => expect(shownNames()).toEqual(names))
/**
 * Looks through all toasts that are there, joined into one text, so a message from an earlier step
 * also counts. Steps that follow each other in a test therefore wait for different words.
 */
const said = (text: string | RegExp) => waitFor(() => expect(toasts.map(({ message }) => message).join()).toMatch(text))
const press = async (user: User, name: string | RegExp) => user.click(await screen.findByRole('button', { name }))
async function choose(user: User, menu: string | RegExp, entry: string) {
  await press(user, menu)
  await user.click(await screen.findByRole('menuitem', { name: entry }))
}
const as = async (somebody: Person) => instance.signInAs(somebody)
const stored = async ({ id }: { id: string }, withPending = false) =>
  (await playlistService.getPlaylistItems(id, withPending)).items

test('what is ticked moves to the end in its order, once the playlist lets people choose one', async () => {
  const { user } = await draw(lunch)
  await list('Apple cake', 'Broth', 'Cheese', 'Dumplings', 'Kiln')
  await user.click(screen.getByRole('checkbox', { name: 'Select Cheese' }))
  // Ticked after Cheese on purpose: the rows must arrive as Apple cake, Cheese, in the order of
  // the list and not of the ticks.
  await user.click(screen.getByRole('checkbox', { name: 'Select Apple cake' }))

  // Moving by hand first needs another sorting than by name. When that request fails, the sorting
  // still reads Name and no row has moved.
  instance.network.troubles.push({ request: '/sorting', effect: 'fails' })
  await press(user, 'To bottom')
  await said('have not been saved')
  expect(screen.getByRole('button', { name: 'Name' })).toBeTruthy()
  await list('Apple cake', 'Broth', 'Cheese', 'Dumplings', 'Kiln')

  instance.network.troubles.pop()
  await press(user, 'To bottom')
  await list('Broth', 'Dumplings', 'Kiln', 'Apple cake', 'Cheese')
  // The handle for dragging appears only with custom sorting, so it proves that the switch has
  // happened.
  expect(await screen.findByRole('button', { name: 'Move Broth' })).toBeTruthy()
})

test('with the line down, what was removed or switched off comes back', async () => {
  const { user } = await draw(lunch)
  await user.click(screen.getByRole('checkbox', { name: 'Select Cheese' }))
  await user.click(screen.getByRole('checkbox', { name: 'Select Apple cake' }))
  instance.network.isDown = true
  await press(user, 'Remove')
  await user.click(await within(await screen.findByRole('dialog')).findByRole('button', { name: 'Remove' }))
  await said('Failed to remove')
  await list('Apple cake', 'Broth', 'Cheese', 'Dumplings', 'Kiln')
  // The ticks survive the failure too, so people can try again without selecting anew.
  expect(screen.getByRole('toolbar', { name: '2 selected' })).toBeTruthy()
  await choose(user, 'More for Broth', 'Disable')
  await said('have not been saved')
  expect(screen.queryByText('Doesn’t play')).toBeNull()

  instance.network.isDown = false
  // The instance carries out the change but the table can't know. It must say so and show what is
  // really stored, here that Broth doesn't play.
  instance.network.troubles.push({ request: 'PUT', effect: 'is done, but its answer is lost' })
  await choose(user, 'More for Broth', 'Disable')
  await said('No answer came')
  await screen.findByText('Doesn’t play')
})

test('a change leaves what a colleague has changed meanwhile, and an open menu stays while that comes', async () => {
  const { user, readAgain } = await draw(lunch)
  await press(user, 'More for Apple cake')
  await screen.findByRole('menuitem', { name: 'Disable' })
  const [cake] = await stored(lunch)
  // Goes past the table, as a colleague's change would; the table learns of it with readAgain. The
  // menu was opened before, yet Disable must not write the old schedule back over the 30 seconds.
  await playlistService.updatePlaylistItems(lunch.id, [{ id: cake!.id, playoutSchedule: { duration: 30 } }])
  await readAgain()
  await screen.findByText('30s')
  await user.click(screen.getByRole('menuitem', { name: 'Disable' }))
  await said('saved')
  const [after] = await stored(lunch)
  expect(after).toMatchObject({ disabled: true, playoutSchedule: { duration: 30 } })
})

test('who changes what a colleague has removed is told so', async () => {
  const { user } = await draw(lunch)
  await press(user, 'More for Broth')
  const [, broth] = await stored(lunch)
  // The table isn't told, so its open menu still offers Disable for an item that no longer exists.
  // The refused change is what makes Broth leave the list.
  await playlistService.deletePlaylistItems(lunch.id, [{ id: broth!.id }])
  await user.click(await screen.findByRole('menuitem', { name: 'Disable' }))
  await said('Somebody has taken this out')
  await list('Apple cake', 'Cheese', 'Dumplings', 'Kiln')
})

test('a film that its folder mutes gets its sound, and folders tick what they have brought', async () => {
  const { user } = await draw(lunch)
  await choose(user, 'More for Kiln', 'Unmute')
  // Unmuting sets the level to 100, since the 0 from the folder would leave the film silent even
  // with isMuted false.
  await waitFor(async () =>
    expect((await stored(lunch)).at(-1)?.playoutSchedule.audio).toEqual({ level: 100, isMuted: false }),
  )
  await choose(user, 'More for Kiln', 'Mute')
  await waitFor(async () => expect((await stored(lunch)).at(-1)?.playoutSchedule.audio?.isMuted).toBe(true))

  await user.click(screen.getByRole('checkbox', { name: 'Select Broth' }))
  // The folder replaces the tick on Broth instead of adding to it: Kiln alone makes 1, where both
  // would make 2.
  await press(user, 'Films')
  expect(screen.getByRole('toolbar', { name: '1 selected' })).toBeTruthy()
  // What comes from a folder goes only with it.
  expect(screen.queryByRole('button', { name: 'Remove' })).toBeNull()
  // A second chip adds to the first: the four meals and Kiln make 5.
  await press(user, 'Added directly')
  expect(screen.getByRole('toolbar', { name: '5 selected' })).toBeTruthy()
})

test('what editors change waits for a yes, and each finds the answers to their own requests', async () => {
  await as(ida)
  const { user, leave } = await draw(firstAid)
  await choose(user, 'More for Broth', 'Disable')
  await said('waits for a publisher')
  expect(await screen.findByText('Pending')).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Decide on all' })).toBeNull()
  // Switches to what is approved. There Broth has neither a mark nor the change, because the
  // request is still open.
  await press(user, 'On displays now')
  await waitFor(() => expect(screen.queryByText('Pending')).toBeNull())
  expect(screen.queryByText('Doesn’t play')).toBeNull()
  await leave()

  await as(oskar)
  const oskars = await draw(firstAid)
  await choose(oskars.user, 'More for Cheese', 'Disable')
  // Ida's request for Broth and Oskar's for Cheese. Broth stands higher in the list, so the first
  // mark is hers.
  await waitFor(() => expect(screen.getAllByText('Pending')).toHaveLength(2))
  // Nobody takes back what a colleague wants.
  await oskars.user.click(screen.getAllByText('Pending')[0]!)
  expect(await screen.findByText(/'Broth' has been disabled and it requires approval/)).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Take it back' })).toBeNull()
  await oskars.user.keyboard('{Escape}')
  await oskars.leave()

  await as(maya)
  const mayas = await draw(firstAid)
  await mayas.user.click((await screen.findAllByText('Pending'))[0]!)
  // The first press asks for a comment, the second one below sends the decision.
  await press(mayas.user, 'Decline')
  await mayas.user.type(await screen.findByRole('textbox', { name: 'Additional Comments' }), 'People like it.')
  await press(mayas.user, 'Decline')
  await waitFor(() => expect(screen.getAllByText('Pending')).toHaveLength(1))
  await choose(mayas.user, 'Decide on all', 'Approve all')
  // Two requests less the declined one for Broth leaves just Cheese to approve.
  expect(await screen.findByText('1 request')).toBeTruthy()
  await press(mayas.user, 'Approve All')
  await waitFor(() => expect(screen.queryByText('Pending')).toBeNull())
  await mayas.leave()

  // Whoever looks first leaves the answers to others alone.
  await as(oskar)
  // Oskar's visit dismisses his own answer when he leaves. Ida's must still be there afterwards,
  // with Maya's comment.
  const second = await draw(firstAid)
  expect(await screen.findByText('Approved')).toBeTruthy()
  await second.leave()
  await as(ida)
  const third = await draw(firstAid)
  await third.user.click(await screen.findByText('Declined'))
  expect(await screen.findByText(/Comments: People like it\./)).toBeTruthy()
  await third.leave()
  // Ida has left once since she saw the answer, so it doesn't come back.
  await draw(firstAid)
  await waitFor(() => expect(screen.queryByText('Declined')).toBeNull())
})
