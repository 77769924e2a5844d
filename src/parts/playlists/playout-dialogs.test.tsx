/*
 * Runs the playout dialogs and the summary as people use them, against an instance that starts
 * anew before each test. The dialog tests draw only the host, open a dialog through modalHelper
 * and compare what its promise answers after Save. The last test draws the summary directly and
 * reads its lines.
 */
import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { content, folder } from '~instance/library/content'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { playlistMapper } from '~/data/playlists/playlist-mapper'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import DialogHost from '~/kit/overlays/dialog-host'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
import { PlayoutSummary } from './playout-popover'

const photos = folder({ name: 'Photos', libraryId: 'house' })

// The one content lies in the folder whose filters are edited below, and the start is awaited so
// that no test draws before the data is there.
beforeEach(async () => {
  vi.spyOn(window, 'scrollTo').mockReturnValue()
  const contents = [content({ name: 'Harbour', libraryId: 'house', folderId: photos.id, tags: ['sea'] })]
  await startInstance({ folders: [photos], contents, as: maya })
})

const draw = (children = <DialogHost />) => drawWithTexts(children)

const muted = { audio: { level: 0, isMuted: true } }
/**
 * Goes through the mapper, so the tests work with items in the shape the mapper gives them. The
 * length of 95,400 is in milliseconds: it shows as 1min 35s, without the rest of a second.
 */
const film = (playoutSchedule: PlayoutProperty, inheritedPlayoutProperties: PlayoutProperty = {}) =>
  playlistMapper.mapPlaylistItem({
    id: 'film',
    name: 'Harbour film',
    type: 'video',
    contentDuration: 95_400,
    playoutSchedule,
    inheritedPlayoutProperties,
  })

test('a film that its folder mutes gets its sound, and can go back to silence', async () => {
  const user = userEvent.setup()
  draw()
  const item = film({}, { ...muted, transition: 'fade' })
  const open = (playoutProperties: PlayoutProperty) =>
    modalHelper.openPlayoutPropertiesModal({
      item,
      showAudio: true,
      playoutProperties,
      inheritedPlayoutProperties: item.inheritedPlayoutProperties,
    })
  // Not awaited yet: the promise answers only after Save, so waiting here would never end.
  const opened = open(item.playoutSchedule)
  const mute = await screen.findByRole('switch', { name: 'Mute' })
  // The film has no audio of its own, so the switch shows what the folder says.
  expect(mute).toHaveProperty('checked', true)
  expect(screen.getByText('Default (1min 35s)')).toBeTruthy()
  // Without a change there is no draft to save.
  expect(screen.getByRole('button', { name: 'Save' })).toHaveProperty('disabled', true)
  await user.click(mute)
  await user.click(screen.getByRole('button', { name: 'Save' }))
  const loud = await opened
  // The folder's level is 0 and no earlier level is known, so unmuting falls through to 100.
  expect(loud.audio).toEqual({ isMuted: false, level: 100 })
  // What is empty still follows the folder.
  expect(loud.transition).toBeFalsy()

  // Opens with the first answer, because the button for the default volume is there only when the
  // item has audio of its own.
  const again = open(loud)
  await user.click(await screen.findByRole('button', { name: 'Use the default volume' }))
  await user.click(screen.getByRole('button', { name: 'Save' }))
  // Undefined, not a copy of the muted audio, so that the folder counts again.
  expect((await again).audio).toBeUndefined()
})

test('a folder’s dialog answers which contents come in, and leaves what it was given as it was', async () => {
  const user = userEvent.setup()
  draw()
  const source = playlistMapper.mapSource({ id: '1', name: 'Photos', type: 'Folder', folderId: photos.id })
  const answer = modalHelper.openFolderFiltersModal({ folder: source })
  await user.click(await screen.findByRole('button', { name: /Shape/ }))
  await user.click(await screen.findByRole('option', { name: 'Portrait' }))
  await user.click(screen.getByRole('button', { name: /Added/ }))
  await user.click(await screen.findByRole('option', { name: 'Last 7 days' }))
  const most = screen.getByRole('textbox', { name: 'At most' })
  await user.clear(most)
  // More than the field allows; the answer below holds the limit of 1000 instead.
  await user.type(most, '1500')
  await user.tab()
  await user.click(screen.getByRole('button', { name: 'Save' }))
  // Keys that nobody touched are there too, with their empty values, although the source began
  // without filters.
  expect((await answer).filters).toEqual({
    contentType: null,
    orientation: 2,
    maxItems: 1000,
    dateRange: '7d',
    tags: [],
  })
  // The dialog has to work on a copy, or an edit would change the source even without Save.
  expect(source.filters).toBeNull()
})

test('a summary says what applies, and what is over', async () => {
  // Both dates lie in the past, so the state is the same whenever the test runs.
  const schedule = { startDate: '2020-01-01T00:00:00', endDate: '2020-02-01T00:00:00' }
  draw(
    <PlayoutSummary
      item={film(
        {
          schedule,
          frequency: { condition: 'none' },
          playoutTagRule: { isDisabled: false, tagRules: [{ valueType: 'None' }] },
        },
        {
          frequency: { condition: 'xloop', playout: 2 },
          playoutTagRule: {
            isDisabled: false,
            tagRules: [{ valueType: 'DeviceTag', operator: 'contain', values: ['kiosk'] }],
          },
        },
      )}
    />,
  )
  await waitFor(() => expect(screen.getByText('Over')).toBeTruthy())
  const terms = screen.getAllByRole('definition').map(({ textContent }) => textContent)
  // The order is that of the labels in the summary. The item's own "none" beats the inherited
  // loops and the inherited kiosk rule, while transition, aspect ratio and volume are set nowhere
  // here and come from the defaults.
  expect(terms).toEqual([
    '1min 35s',
    'Jan 1, 2020 - Feb 1, 2020',
    'Every display',
    'Fade',
    'Uniform Fill',
    'Whenever its turn comes',
    'Volume 100',
  ])
})
