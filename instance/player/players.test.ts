// @vitest-environment node
import { afterEach, expect, test, vi } from 'vitest'
import { harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { broadcast, onDisplays, rulesFor } from '../broadcasts/broadcast'
import { endRun, startRun } from '../broadcasts/running'
import { channel } from '../channels/channel'
import { newRecord } from '../core/table'
import { signTokenSet } from '../core/tokens'
import { device } from '../devices/device'
import { createInstance } from '../instance'
import { post } from '../posts/post'

// Runs after a failed test too, so a faked clock doesn't reach the next one.
afterEach(() => void vi.useRealTimers())

/**
 * What the tests expect wherever nothing else takes over, both in `millYard` and in
 * `harbourHouse`.
 */
const news = channel({
  name: 'News',
  publishTo: [{ targetId: top.id, targetType: 10, name: 'Pellandry' }],
  networkId: top.id,
})
const kiln = post({ title: 'The kiln is warm', feedIds: [news.id] })

/**
 * Each test gets an instance of its own, so no players or devices carry over. `ask` gives the
 * parsed body when the answer is JSON and the bare status number otherwise.
 */
function start() {
  const { fetch, data } = createInstance({ locations, people: [maya], channels: [news], posts: [kiln] })
  const ask = async (path: string, init?: RequestInit) => {
    const answer = await fetch(new Request(`http://here${path}`, init))
    return answer.headers.get('Content-Type')?.includes('json') ? answer.json() : answer.status
  }
  const report = (status: string) =>
    ask('/app/pwa/players/tab', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ status }),
    })
  return { data, ask, report }
}

test('a player shows a new code after a while, plays once it is registered, and waits again when that ends', async () => {
  // Comes before `start`, so that times in the data are counted from the faked clock. Only these
  // three are faked; promises and the rest run as usual.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  const { data, ask, report } = start()
  // Nobody has added a player called "tab": the first question is enough to get a code.
  const { code } = await ask('/app/pwa/players/tab')
  expect(await ask('/app/pwa/players/tab')).toMatchObject({ code })
  // A code lasts 10 minutes, so 11 are enough to outlive it. This moves the clock only and doesn't
  // fire timers.
  vi.setSystemTime(Date.now() + 11 * 60_000)
  expect((await ask('/app/pwa/players/tab')).code).not.toBe(code)

  const display = data.devices.add(
    device({ name: 'Kiln', networkId: millYard.id, isReporting: true, status: 'Offline' }),
  )
  // Writes straight to the table what a registration would leave behind, so this test doesn't
  // depend on those requests.
  data.players.change('tab', { deviceId: display.id })
  const { name, programme } = await ask('/app/pwa/players/tab')
  expect([name, programme.channels[0].zones[0].items[0].name]).toEqual(['Kiln', 'The kiln is warm'])

  // Without any days these hours never apply, so the display counts as off whenever the test runs.
  const never = [{ days: [], startTime: '09:00', endTime: '17:00' }]
  data.devices.change(display.id, {
    config: { ...display.config, operatingHoursConfiguration: { isEnabled: true, daypartings: never } },
  })
  expect((await ask('/app/pwa/players/tab')).programme).toMatchObject({
    channels: [],
    reason: expect.stringContaining('off at this hour'),
  })

  const status = () => data.devices.get(display.id).status
  await report('Online')
  expect(status()).toBe('Online')
  // The second report comes after 14 seconds and starts the wait again: 28 seconds after the first
  // one the display is still 'Online'. Another 2 make 16 seconds of silence, and the contact
  // counts as lost. So the limit lies between 14 and 16.
  vi.advanceTimersByTime(14_000)
  await report('Online')
  vi.advanceTimersByTime(14_000)
  expect(status()).toBe('Online')
  vi.advanceTimersByTime(2000)
  expect(status()).toBe('LostCommunication')
  // A display that has said that it goes off keeps this status: a minute of silence doesn't turn
  // it into 'LostCommunication'.
  await report('Offline')
  vi.advanceTimersByTime(60_000)
  expect(status()).toBe('Offline')

  // The player still exists, but its device doesn't, so it has to wait with a code again.
  data.devices.remove(display.id)
  expect((await ask('/app/pwa/players/tab')).code).toMatch(/^\w{6}$/)
})

test('a link registers whichever display opens it, where its maker is in charge', async () => {
  const { data, ask } = start()
  const made = { networkId: millYard.id, deviceGroupId: null, deviceTags: ['Room'], madeBy: maya.id }
  const { id } = data.registrationLinks.add({ ...newRecord(), ...made })
  // One request with the link is enough: the answer has a programme already, and the device has
  // the network and tags of the link.
  expect(await ask(`/app/pwa/players/tab?link=${id}`)).toMatchObject({ programme: { channels: [{ name: 'News' }] } })
  expect(data.devices.all()).toMatchObject([{ networkId: millYard.id, tags: ['Room'] }])
  // An unknown link is no error. The display waits with a code like any other.
  expect(await ask('/app/pwa/players/other?link=unknown')).toMatchObject({ code: expect.any(String) })
})

test('a display has what is sent to its place: over what plays, or in its stead, and a critical one alone', async () => {
  const { data, ask } = start()
  const here = rulesFor('NetworkId', millYard.id)
  // `more` is spread last, so it can replace what the broadcast has by default. The type of `mode`
  // follows the second parameter of `onDisplays`.
  const add = (title: string, ...[mode, more]: [Parameters<typeof onDisplays>[1], object?]) =>
    data.broadcasts.add(broadcast({ title }, { deviceTargetConfiguration: onDisplays(here, mode), ...more }))
  for (const [id, networkId] of Object.entries({ tab: millYard.id, elsewhere: harbourHouse.id })) {
    // Has to come first, because the question creates the player that the next line changes.
    await ask(`/app/pwa/players/${id}`)
    data.players.change(id, { deviceId: data.devices.add(device({ name: id, networkId })).id })
  }
  // Gives two lists of names: the channels that play and the notices over them.
  const shown = async (id = 'tab') => {
    const { programme } = await ask(`/app/pwa/players/${id}`)
    return [programme.channels, programme.notices].map((list) =>
      list.map((one: { name?: string; title?: string }) => one.name ?? one.title),
    )
  }
  add('The lift rests', 'Notification')
  const film = add('Film at noon', 'ScreenTakeover')
  // Without a run it isn't on yet, so the first check still finds the film with the notice over
  // it.
  const alarm = add('Leave the building', 'ScreenTakeover', { run: undefined, priority: 'Critical' })
  expect(await shown()).toEqual([['Film at noon'], ['The lift rests']])

  startRun(alarm.id, data)
  // The critical one drives out the notice as well as the film, and only in its own place: the
  // display elsewhere goes on with the news.
  expect(await shown()).toEqual([['Leave the building'], []])
  expect(await shown('elsewhere')).toEqual([['News'], []])
  endRun(alarm.id, data)
  endRun(film.id, data)
  // The notice was never ended, only held back, so it returns together with the channel.
  expect(await shown()).toEqual([['News'], ['The lift rests']])
})

test('the token of a preview reads what its channel plays, and nothing else', async () => {
  const { ask } = start()
  const claims = { subjectType: 'Channel', subjectId: news.id }
  // The claims tie this token to one channel. The checks go both ways: it opens the programme but
  // not the API for people, and the person's own token, made without claims, doesn't open the
  // programme.
  const { accessToken: token } = signTokenSet({ personId: maya.id }, claims)
  const headers = { token }
  expect(await ask('/app/pwa/programme', { headers })).toMatchObject({ channels: [{ name: 'News' }] })
  expect(await ask('/api/v3/users/me', { headers })).toMatchObject({ code: 'Unauthorized' })
  const { accessToken: own } = signTokenSet({ personId: maya.id })
  expect(await ask('/app/pwa/programme', { headers: { token: own } })).toMatchObject({ code: 'Unauthorized' })
})
