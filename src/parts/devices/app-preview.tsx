import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { previewHelper } from '~/data/devices/preview-helper'
import { Spinner } from '~/kit/feedback/spinner'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useSize } from '~/kit/layout/use-size'
import { LoadFailure } from '~/parts/screens/load-failure'
import { receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import * as styles from './app-preview.css'
import { type DisplayOptions, getDisplaySize, getFrameScale } from './display-size'

interface Props {
  /** The display whose picture is wanted. Without it, the channel's. */
  deviceId?: string
  appId?: string
  /** "portrait" turns the display. */
  orientation?: 'landscape' | 'portrait'
  options?: DisplayOptions
  /** The player shows something. */
  onLoad?(): void
}

/** What a display shows, or what it would show of a channel: the player itself, scaled into the room that there is. */
export const AppPreview = (properties: Props) => (
  <Preview key={`${properties.deviceId} ${properties.appId}`} {...properties} />
)

function Preview(properties: Props) {
  const [round, setRound] = useState(0)
  return <Player key={round} {...properties} onTryAgain={() => setRound(round + 1)} />
}

/** Milliseconds until people hear that the player hasn't answered. */
const patience = 20_000

function Player({ deviceId, appId = '', orientation, options, onLoad, onTryAgain }: Props & { onTryAgain(): void }) {
  const frame = useRef<HTMLIFrameElement>(null)
  const { result: url, hasFailed } = useLoaded(async () =>
    deviceId
      ? previewHelper.getDevicePreviewUrl(deviceId, await authorizationService.createBrenvaleToken(deviceId, 'Device'))
      : previewHelper.getChannelPreviewUrl(appId, await authorizationService.createBrenvaleToken(appId, 'Channel')),
  )
  const state = usePlayerState(frame, onLoad)
  const { ref, size } = useSize()
  const display = getDisplaySize(options, orientation)
  const scale = getFrameScale(display, size)
  const isMissing = hasFailed || state === 'silent'
  return (
    <div ref={ref} className={styles.place}>
      {url && (
        // oxlint-disable-next-line react/iframe-missing-sandbox -- our own player, which gets tokens to sign in with
        <iframe
          ref={frame}
          title={t('DEVICES.PREVIEW.TITLE', 'What a display shows')}
          src={url}
          allow="autoplay"
          className={styles.player}
          style={scale === 0 ? {} : { ...display, transform: `translate(-50%, -50%) scale(${scale})` }}
        />
      )}
      {state !== 'ready' && (
        <div className={styles.cover}>
          {isMissing ? (
            <LoadFailure text={t('DEVICES.PREVIEW.FAILED', 'The preview didn’t load.')} onTryAgain={onTryAgain} />
          ) : (
            <Spinner size="large" a11ytext={t('COMMON.LABELS.LOADING', 'Loading')} />
          )}
        </div>
      )}
    </div>
  )
}

/** The player says so itself when it is there, even if that comes late. */
function usePlayerState(frame: RefObject<HTMLIFrameElement | null>, onLoad: Props['onLoad']) {
  const [state, setState] = useState<'loading' | 'ready' | 'silent'>('loading')
  const start = useEffectEvent(() => {
    setState('ready')
    onLoad?.()
  })
  useEffect(() => {
    const timer = setTimeout(() => setState((now) => (now === 'loading' ? 'silent' : now)), patience)
    const stop = receiveMessages({
      from: (sender) => sender === frame.current?.contentWindow,
      read: (data) => (isRecord(data) && isReady(data.message) ? true : undefined),
      handle: () => start(),
    })
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [frame])
  return state
}

const isReady = (message: unknown) => typeof message === 'string' && message.toLowerCase() === 'orvantiappready'
