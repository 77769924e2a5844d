import { Pause, Play, RotateCcw, SkipForward, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { range } from '~/kit/fields/range-field.css'
import type { IconShape } from '~/kit/icons/icon'
import { handBackFocus } from '~/kit/layout/hand-back-focus'
import { usePageMark } from '~/kit/layout/page-mark'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { formatDuration } from '~/parts/media/format-duration'
import { mediaPlayer, playerSpeeds } from '~/parts/media/media-player'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './media-player-bar.css'

/** What is being read aloud, on every page, for as long as it is. */
export default observer(function MediaPlayer() {
  const current = mediaPlayer.getCurrent()
  const { index, items, speed } = mediaPlayer.getState()
  usePageMark('data-media-player', current !== undefined)
  if (!current) return null
  return (
    <section ref={handBackFocus} className={styles.bar} aria-label={t('EMPLOYEEAPP.PLAYER.NAME', 'Player')}>
      <PlayButton />
      <div className={styles.words}>
        <p className={styles.title} dir="auto">
          {current.title}
        </p>
        <Progress />
      </div>
      {index + 1 < items.length ? (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={SkipForward}
          iconA11yMessage={t('EMPLOYEEAPP.PLAYER.NEXT', 'Next')}
          onClick={() => mediaPlayer.turnTo(index + 1)}
        />
      ) : (
        <span />
      )}
      <LazyMenu
        title={t('EMPLOYEEAPP.PLAYER.SPEED', 'Speed')}
        side="top"
        align="end"
        items={playerSpeeds.map((one) => ({
          value: String(one),
          label: <Speed>{one}</Speed>,
          isSelected: one === speed,
        }))}
        onAction={(chosen) => void mediaPlayer.setSpeed(Number(chosen))}
        renderButton={(trigger) => (
          <Button
            {...trigger}
            category="iconNeutral"
            size="small"
            className={styles.speed}
            aria-label={`${t('EMPLOYEEAPP.PLAYER.SPEED', 'Speed')} ${speed}`}
          >
            <Speed>{speed}</Speed>
          </Button>
        )}
      />
      <IconButton
        category="iconNeutral"
        size="small"
        icon={X}
        iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
        onClick={mediaPlayer.close}
      />
    </section>
  )
})

const PlayButton = observer(function PlayButton() {
  const { state } = mediaPlayer.getState()
  const [icon, name] = describeButton(state)
  return (
    <IconButton
      category="primary"
      size="small"
      icon={icon}
      iconA11yMessage={name}
      loading={state === 'loading'}
      onClick={mediaPlayer.toggle}
    />
  )
})

function describeButton(state: ReturnType<typeof mediaPlayer.getState>['state']): [IconShape, string] {
  if (state === 'playing') return [Pause, t('EMPLOYEEAPP.PLAYER.PAUSE', 'Pause')]
  if (state === 'failed') return [RotateCcw, t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')]
  return [Play, t('EMPLOYEEAPP.PLAYER.PLAY', 'Play')]
}

/** It changes several times a second, and the rest of the bar doesn't. */
const Progress = observer(function Progress() {
  const { state, time, duration } = mediaPlayer.getState()
  if (state === 'loading') return <p className={styles.times}>{t('EMPLOYEEAPP.PLAYER.PREPARING', 'One moment …')}</p>
  if (state === 'failed') return <p className={styles.times}>{t('EMPLOYEEAPP.PLAYER.FAILED', 'This didn’t play')}</p>
  return (
    // Recordings run from left to right in every language, as the signs on the buttons do.
    <div className={styles.times} dir="ltr">
      <span>{formatDuration(time)}</span>
      <input
        type="range"
        className={`${range} ${styles.place}`}
        aria-label={t('EMPLOYEEAPP.PLAYER.PLACE', 'Place in the recording')}
        aria-valuetext={formatDuration(time)}
        min={0}
        max={duration || 1}
        step={1}
        value={time}
        onChange={({ target }) => mediaPlayer.seek(target.valueAsNumber)}
      />
      <span>{formatDuration(duration)}</span>
    </div>
  )
})

const Speed = ({ children: speed }: { children: number }) => <bdi dir="ltr">{writeCount(speed)}×</bdi>
