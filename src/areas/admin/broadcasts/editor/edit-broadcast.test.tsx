/*
 * Tests the editor as people meet it, through the dialog host, with roles and names as the way to
 * find things. The tests start an instance with a pretended server, open the dialog by `open`, and
 * then press and type. They cover a new broadcast on a network with troubles, narrow rights, a
 * past run that can't be edited, and a broadcast that fails to load.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { broadcast, onDisplays, rulesFor } from '~instance/broadcasts/broadcast'
import { broadcastGrant } from '~instance/broadcasts/grant'
import type { BroadcastContent } from '~/data/broadcasts/broadcast'
import { channel } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { content } from '~instance/library/content'
import DialogHost from '~/kit/overlays/dialog-host'
import { type Dialogs, modalService, openDialogs } from '~/platform/dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import './edit-broadcast'

/**
 * Critical and aimed at displays, so that somebody without the right to send critical ones has
 * something to see but not to change.
 */
const drill = broadcast(
  { title: 'Fire drill', message: '<p>At ten.</p>' },
  {
    run: undefined,
    networkId: millYard.id,
    priority: 'Critical',
    deviceTargetConfiguration: onDisplays(rulesFor('NetworkId', millYard.id)),
    userTargetConfiguration: null,
  },
)

const plan = content({ name: 'Way out' })
const safety = channel({ name: 'Safety first' })
const gate = device({ name: 'Mill gate', networkId: millYard.id })

beforeAll(() => {
  pretendDesk()
  // The test page lays nothing out, so heights would be 0; 200 gives code that measures elements
  // something to work with.
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
  vi.spyOn(console, 'error').mockReturnValue()
  // The text editor wants to know where its cursor stands.
  Range.prototype.getClientRects = () => document.body.getClientRects()
  // The page of the tests has no layout for ranges either, so the body's box stands in for the
  // cursor's.
  Range.prototype.getBoundingClientRect = () => document.body.getBoundingClientRect()
})
// The list of open dialogs is shared by the whole module, so one left open would show up in the
// next test.
beforeEach(() => openDialogs.clear())

/**
 * Not async on purpose: an async function would wait for the dialog's answer, which comes only
 * once it closes.
 */
function open(resolve: Dialogs['editBroadcast']['resolve']) {
  drawWithTexts(<DialogHost />)
  let answer!: Promise<true | undefined>
  // `act` runs this at once, so `answer` is set before it is returned. `void` keeps the promise
  // from `act`, which would otherwise wait for it.
  act(() => void (answer = modalService.ask({ component: 'editBroadcast', resolve })))
  return answer
}
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))

test('a message goes out once, though nobody can count whom it reaches and the first answer gets lost', async () => {
  const { data, network } = await startInstance({ as: maya, locations })
  // Two separate troubles: the request for counting people fails, while the one that creates the
  // broadcast succeeds on the server and merely looks failed to the editor.
  network.troubles = [
    { request: '/rule', effect: 'fails' },
    { request: 'POST /api/v3/broadcasts', effect: 'is done, but its answer is lost' },
  ]
  const answer = open({ options: { location: { id: millYard.id, name: 'Mill Yard' } } })
  await userEvent.type(await screen.findByRole('textbox', { name: /Title/ }), 'Soup is out')
  // A title alone is not enough; the message is still missing.
  expect(screen.getByRole('button', { name: 'Next' })).toHaveProperty('disabled', true)
  // The message is rich text, so it gets the focus first and then keys, as from a keyboard.
  act(() => screen.getByRole('textbox', { name: /Message/ }).focus())
  await userEvent.keyboard('Noodles are left.')
  await press('Next')
  await userEvent.click(screen.getByRole('radio', { name: 'All displays of Mill Yard' }))
  await press('Next')
  await press('Next')
  expect(await screen.findByText(/We couldn’t count/)).toBeTruthy()
  // An unknown count must not appear as 0, which would say that nobody is reached.
  expect(within(screen.getByRole('dialog')).queryByText(/\b0\b/)).toBeNull()
  await press('Send now')
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(await answer).toBe(true)
  // One entry in the list shows that the lost answer led to no second broadcast.
  expect(data.broadcasts.all().map(({ networkId }) => networkId)).toEqual([millYard.id])
})

test('who may target only displays sees the rest as it is, and that it is critical', async () => {
  // Jonas's grant at Mill Yard names `CanTargetDevices` and nothing else, so the right to critical
  // broadcasts is missing there.
  await startInstance({
    as: jonas,
    locations,
    people: [maya],
    broadcasts: [drill],
    broadcastGrants: [
      broadcastGrant({
        locationId: millYard.id,
        permissions: ['CanTargetDevices'],
        targets: [{ id: jonas.id, type: 'User' }],
      }),
    ],
  })
  void open({ model: drill })
  expect(await screen.findByText('Critical')).toBeTruthy()
  // The word is there as text, but not as an option to choose.
  expect(screen.queryByRole('radio', { name: /Critical/ })).toBeNull()
})

test.each<[string, BroadcastContent, string]>([
  ['file', { contentType: 'Media', media: [{ contentId: plan.id }] }, 'Way out'],
  ['channel', { contentType: 'Channel', channelId: safety.id }, 'Safety first'],
])(
  'a run names its %s and whom it reached, though its broadcast is gone, and nothing to change',
  async (_, content, name) => {
    await startInstance({ as: maya, locations, contents: [plan], channels: [safety], devices: [gate], people: [jonas] })
    // The model has a `broadcastId` that is not in the instance, so whatever the dialog shows must
    // come from the run and from looking up the ids in it.
    void open({
      model: {
        id: 'run',
        broadcastId: 'gone',
        title: 'Old words',
        activatedAt: '2024-05-01T09:00:00Z',
        schedule: null,
        content: { message: '<p>Said then.</p>', ...content },
        deviceTargetRules: rulesFor('DeviceId', gate.id),
        enterpriseMessengerPublishingTargets: [],
        userTargetRules: [...rulesFor('NetworkId', harbourHouse.id), ...rulesFor('UserId', jonas.id)],
      },
    })
    expect(await screen.findByText('Said then.')).toBeTruthy()
    const run = screen.getByRole('dialog', { name: 'Old words' })
    // Collects the names that are missing, so a failure lists exactly those.
    expect(
      [name, 'Mill gate', 'Harbour House', 'Jonas Lindqvist'].filter((one) => !run.textContent?.includes(one)),
    ).toEqual([])
    expect(screen.queryByRole('textbox')).toBeNull()
  },
)

test('a broadcast that didn’t load can’t be saved over', async () => {
  const { network } = await startInstance({ as: maya, locations, broadcasts: [drill] })
  // Reading this one broadcast fails, while the rest of the instance still answers.
  network.troubles = [{ request: drill.id, effect: 'fails' }]
  void open({ model: drill })
  expect(await screen.findByText('Failed to retrieve broadcast')).toBeTruthy()
  // Neither button may be there: an empty form that can be saved would replace a broadcast nobody
  // has seen.
  expect(screen.queryByRole('button', { name: /Save|Next/ })).toBeNull()
  // With the trouble gone, trying again in the same dialog has to load the stored title.
  network.troubles = []
  await press('Try again')
  expect(await screen.findByRole('textbox', { name: /Title/ })).toHaveProperty('value', 'Fire drill')
})
