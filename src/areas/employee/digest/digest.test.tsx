import { cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import { digestClient } from '~/data/posts/digest-client'
import { formatDuration } from '~/parts/media/format-duration'
import { mediaPlayer } from '~/parts/media/media-player'
import { narrationOf } from '~/parts/media/narration'
import { ovQueryClient } from '~/parts/screens/query-client'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import DigestWidget from './digest-widget'
import './screens'

// Nothing can be heard in a test, but elements say what they say in browsers.
beforeEach(() => {
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async function play(this: HTMLMediaElement) {
    this.dispatchEvent(new Event('play'))
  })
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(function pause(this: HTMLMediaElement) {
    this.dispatchEvent(new Event('pause'))
  })
})
afterEach(() => {
  mediaPlayer.close()
  cleanup()
  ovQueryClient.clear()
})

/** The element that was started last. */
const findVoice = () => vi.mocked(HTMLMediaElement.prototype.play).mock.contexts.at(-1) as HTMLMediaElement

async function openDigest() {
  const posts = ['Kiln', 'Roof', 'Choir'].flatMap((title) => post({ title }) ?? [])
  const narrations = posts.map(({ id }) => ({ ...newRecord(), id, state: 'Finished' as const }))
  const instance = await startInstance({ as: jonas, posts, narrations })
  const { items: digest } = await digestClient.getDigest()
  drawWithTexts(<DigestWidget digest={digest} />)
  return { ...instance, digest }
}

const findBar = () => screen.findByRole('region', { name: 'Player' })
const isPlaying = (title: string) =>
  waitFor(() => {
    expect(mediaPlayer.getCurrent()?.title).toBe(title)
    expect(mediaPlayer.getState().state).toBe('playing')
  })

test('the digest plays on to its end, at the speed that somebody likes', async () => {
  const { data, digest } = await openDigest()
  const all = screen.getByRole('button', { name: 'Play all' })
  await userEvent.click(all)
  const bar = await findBar()
  within(bar).getByRole('button', { name: 'Close' }).focus()
  for (const { title = '' } of digest) {
    await isPlaying(title)
    await within(bar).findByText(title)
    await mediaPlayer.setSpeed(1.5)
    const voice = findVoice()
    expect(voice.playbackRate).toBe(1.5)
    voice.dispatchEvent(new Event('ended'))
  }
  await waitFor(() => expect(screen.queryByRole('region', { name: 'Player' })).toBeNull())
  // Whoever held the bar by keyboard goes on from where they began.
  expect(document.activeElement).toBe(all)
  expect(data.people.get(jonas.id).preferences?.additionalProperties?.digest).toEqual({ speed: 1.5 })
})

test('another voice takes its place, and a recording that comes too late stays silent', async () => {
  const { digest } = await openDigest()
  let arrive = (_address: string) => {}
  const slow = new Promise<string>((resolve) => (arrive = resolve))
  mediaPlayer.play([{ id: 'slow', title: 'Slow', feedIds: [], source: () => slow }])
  expect(mediaPlayer.getState().state).toBe('loading')
  const [first] = digest
  mediaPlayer.play([narrationOf({ postId: first?.id ?? '', title: 'An article', feedIds: [] })])
  await isPlaying('An article')
  const voice = findVoice()
  const { src } = voice
  arrive('https://voices.example/slow.wav')
  await slow
  expect(voice.src).toBe(src)

  const film = document.body.appendChild(document.createElement('video'))
  await film.play()
  expect(mediaPlayer.getState().state).toBe('paused')
  film.remove()
})

test('what can’t be read aloud says so, and another try brings it', async () => {
  const { digest, network } = await openDigest()
  network.troubles.push({ request: '/digest', effect: 'fails' })
  const title = digest[1]?.title ?? ''
  await userEvent.click(screen.getByRole('button', { name: `Listen to “${title}”` }))
  const again = await within(await findBar()).findByRole('button', { name: 'Try again' })
  network.troubles.length = 0
  await userEvent.click(again)
  await isPlaying(title)
})

test.each([
  [0, '00:00'],
  [3599, '59:59'],
  [3725.7, '01:02:05'],
])('%d seconds are written %s', (seconds, text) => expect(formatDuration(seconds)).toBe(text))
