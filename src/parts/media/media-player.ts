import { observable } from 'mobx'
import { postUsage } from '~/data/posts/post-usage'
import { userPreferenceApiService } from '~/data/preferences/user-preference-api-service'
import { loadScreenBundle } from '~/parts/screens/load-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { change, isRecord } from '~/platform/records'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Something that is read aloud. */
export interface NarratedPost {
  /** The post's id. */
  id: string
  /** The id of its version in another language. */
  itemContext?: string
  title: string
  /** Where the post stands, for those who count its listeners. */
  feedIds: readonly string[]
  /** The address of the recording, or what makes one once its turn comes. */
  source: string | (() => PromiseLike<string>)
}

interface State {
  items: readonly NarratedPost[]
  index: number
  /** "loading" while there is no recording yet. */
  state: 'closed' | 'loading' | 'playing' | 'paused' | 'failed'
  /** In seconds. */
  time: number
  duration: number
  speed: number
}

const player = observable<State>({ items: [], index: 0, state: 'closed', time: 0, duration: 0, speed: 1 }, undefined, {
  deep: false,
})

export const playerSpeeds = [0.75, 1, 1.25, 1.5, 2]

/**
 * The app's only player: whatever is played ends what was playing before, and goes on while people change pages. Its bar
 * comes with the first sound. What it does can be watched.
 */
export const mediaPlayer = {
  getState: (): Readonly<State> => player,
  getCurrent: (): NarratedPost | undefined => (player.state === 'closed' ? undefined : player.items[player.index]),
  isAt: (id: string, itemContext?: string): boolean => {
    const current = mediaPlayer.getCurrent()
    return current?.id === id && current.itemContext === itemContext
  },

  /** Plays one after the other. Call it in the tap itself: phones let nothing else begin a sound. */
  play(items: readonly NarratedPost[], index = 0): void {
    unlock()
    change(player, { items })
    void showBar()
    void readSpeed()
    void turnTo(index)
  },
  toggle(): void {
    if (player.state === 'playing') audio().pause()
    else if (player.state === 'paused') sound().catch(fail)
    else if (player.state === 'failed') mediaPlayer.turnTo(player.index)
  },
  /** To another one of those that are being played. */
  turnTo(index: number): void {
    unlock()
    void turnTo(index)
  },
  seek(time: number): void {
    audio().currentTime = time
    change(player, { time })
  },
  close(): void {
    stop()
    change(player, { state: 'closed', items: [] })
  },

  /** Where a screen has read the person's preferences already, nobody asks for them again. */
  takePreferences(preferences: unknown): void {
    if (kept) return
    kept = isRecord(preferences) ? preferences : {}
    if (typeof kept.speed === 'number' && playerSpeeds.includes(kept.speed)) applySpeed(kept.speed)
  },
  /** It holds from now on, on all of the person's devices. */
  async setSpeed(speed: number): Promise<void> {
    kept = { ...kept, speed }
    applySpeed(speed)
    try {
      await userPreferenceApiService.patchMyUserPreference({ additionalProperties: { digest: kept } })
    } catch {
      notificationHelper.showError(
        t('EMPLOYEEAPP.PLAYER.ERRORS.SPEED', 'This speed holds for now, but it wasn’t saved for next time.'),
      )
    }
  },
}

/** What the server keeps for the player. Nothing until it has been read. */
let kept: Record<string, unknown> | undefined

async function readSpeed(): Promise<void> {
  if (kept) return
  const preference = await userPreferenceApiService.getMyUserPreference().catch(() => null)
  if (preference) mediaPlayer.takePreferences(preference.additionalProperties?.digest)
}

function applySpeed(speed: number): void {
  change(player, { speed })
  // A new recording begins with the usual one.
  Object.assign(audio(), { defaultPlaybackRate: speed, playbackRate: speed })
}

let element: HTMLAudioElement | undefined
/** Whether there is a recording in it, and not only the silence that it begins with. */
let hasRecording = false
/** Counts the turns, since a recording may arrive after people have gone on. */
let turn = 0
let stopCounting: (() => void) | undefined

function audio(): HTMLAudioElement {
  element ??= makeAudio()
  return element
}

function makeAudio(): HTMLAudioElement {
  const made = new Audio()
  const follow = (event: string, react: () => void) => made.addEventListener(event, () => hasRecording && react())
  follow('play', () => change(player, { state: 'playing' }))
  follow('pause', () => change(player, { state: 'paused' }))
  follow('timeupdate', () => change(player, { time: made.currentTime }))
  follow('durationchange', () => change(player, { duration: Number.isFinite(made.duration) ? made.duration : 0 }))
  follow('ended', goOn)
  follow('error', fail)
  // Whoever starts a film wants to hear that.
  document.addEventListener('play', ({ target }) => void (isHeard(target) && made.pause()), true)
  return made
}

function goOn(): void {
  const next = player.index + 1
  if (next === player.items.length) return mediaPlayer.close()
  stop()
  void turnTo(next)
}

/** iPhones play only an element that was started in a tap, and a recording may take seconds: silence keeps the place. */
function unlock(): void {
  stop()
  audio().src = silence
  audio()
    .play()
    .catch(() => {})
}
const silence = `data:audio/wav;base64,UklGRnQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YVAAAACA${'gICA'.repeat(26)}gA==`

function stop(): void {
  turn++
  hasRecording = false
  stopCounting?.()
  stopCounting = undefined
  audio().pause()
}

async function turnTo(index: number): Promise<void> {
  const item = player.items[index]
  if (!item) return
  const own = turn
  change(player, { index, state: 'loading', time: 0, duration: 0 })
  try {
    const address = await ovQueryClient.fetchQuery(playlistSource(item))
    if (own !== turn) return
    hasRecording = true
    audio().src = address
    stopCounting = countListening(item)
    await sound()
  } catch {
    if (own === turn) fail()
  }
}

/** Each recording is asked for once. */
const playlistSource = ({ id, itemContext, source }: NarratedPost) => ({
  queryKey: ['playlistSource', id, itemContext, source],
  queryFn: async () => {
    const address = typeof source === 'function' ? await source() : source
    if (!isAllowedAddress(address, 'frame')) throw new Error('There is no recording.')
    return address
  },
  staleTime: Infinity,
  retry: false,
})

async function sound(): Promise<void> {
  for (const other of document.querySelectorAll<HTMLMediaElement>('audio, video')) if (isHeard(other)) other.pause()
  try {
    await audio().play()
  } catch (failure) {
    const name = failure instanceof Error ? failure.name : ''
    // Somebody has paused it, or gone on, before it began.
    if (name === 'AbortError') return
    // The phone wants another tap.
    if (name === 'NotAllowedError') change(player, { state: 'paused' })
    else throw failure
  }
}

const isHeard = (other: unknown): boolean => other instanceof HTMLMediaElement && other !== element && !other.muted

function fail(): void {
  const item = mediaPlayer.getCurrent()
  // Its address may have run out.
  if (item) ovQueryClient.removeQueries({ queryKey: ['playlistSource', item.id, item.itemContext] })
  stop()
  change(player, { state: 'failed' })
  notificationHelper.showError(
    t('EMPLOYEEAPP.PAGES.ERRORS.NARRATION', 'It can’t be read aloud at the moment. Please try again later.'),
  )
}

/** Follows how much of it people hear, from 0 to 1. */
function countListening({ id: postId, feedIds }: NarratedPost): () => void {
  let heard = 0
  return postUsage.followListening({ postId, feedIds: [...feedIds] }, () => {
    heard = Math.max(heard, player.time / (player.duration || Infinity))
    return heard
  })
}

/** Beside all pages, since none of them owns it. */
async function showBar(): Promise<void> {
  if (bar) return
  bar = document.createElement('div')
  // An open dialog makes everything else dead.
  bar.dataset.reactAriaTopLayer = 'true'
  document.body.append(bar)
  if (await loadScreenBundle('mediaPlayer', bar)) return
  bar.remove()
  bar = undefined
  // Nobody could stop it.
  mediaPlayer.close()
  notificationHelper.showError(t('EMPLOYEEAPP.PLAYER.ERRORS.LOAD', 'The player didn’t load. Please try again.'))
}
let bar: HTMLElement | undefined
