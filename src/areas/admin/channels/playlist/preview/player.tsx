import { ChevronLeft, ChevronRight, Maximize, Minimize, Pause, Pencil, Play } from 'lucide-react'
import { useEffect, useState } from 'react'
import { IconButton, type IconButtonProps } from '~/kit/buttons/icon-button'
import { useFullScreen } from '~/kit/layout/full-screen'
import { contentTokenService } from '~/platform/session/content-token-service'
import { t } from '~/platform/texts/texts'
import { useArrowKeys } from './arrow-keys'
import * as styles from './player.css'
import { type PreviewItem, titleOfItem } from './preview-items'
import { describeForTokens, Slide } from './slide'
import { useResting } from './use-resting'

interface Props {
  items: readonly PreviewItem[]
  place: number
  onPlaceChange(place: number): void
  /** Opens the item to be changed. Without it people only look. */
  onEdit?: (item: PreviewItem) => void
}

/** Plays one thing after the other, as a display does, and lets people stop and leaf through them. */
export function Player({ items, place, onPlaceChange, onEdit }: Props) {
  const [isPlaying, setIsPlaying] = useState(true)
  const [turn, setTurn] = useState(0)
  const { place: screen, isFullScreen, enter, leave } = useFullScreen()
  const { isResting, stir } = useResting()
  const step = (by: number) => {
    setTurn(turn + 1)
    onPlaceChange((place + by + items.length) % items.length)
  }
  useArrowKeys(step, screen.ref)
  usePreparation(items[(place + 1) % items.length])
  const item = items[place]
  if (!item) return null

  // A picture that is alone stays. A film begins again.
  const isStill = items.length === 1 && item.word !== 'video'
  const edit = () => {
    // What fills the screen would hide the editor.
    leave()
    setIsPlaying(false)
    onEdit?.(item)
  }
  const look = [
    screen.className,
    styles.player,
    isFullScreen && styles.full,
    isFullScreen && isPlaying && isResting && styles.resting,
  ]
  return (
    <div
      {...screen}
      role="group"
      aria-label={t('PLAYLISTS.PREVIEW.PLAYER', 'Player')}
      className={look.filter(Boolean).join(' ')}
      onPointerMove={stir}
      onPointerDown={stir}
      onFocus={stir}
    >
      <div className={styles.stage}>
        <Slide
          key={`${item.id} ${turn}`}
          item={item}
          isPlaying={isPlaying}
          onEnd={() => {
            if (!isStill) step(1)
          }}
        />
      </div>
      <div className={styles.controls}>
        <Control icon={ChevronLeft} label={t('PLAYLISTS.PREVIEW.PREVIOUS', 'Previous')} onClick={() => step(-1)} />
        <Control
          icon={isPlaying ? Pause : Play}
          label={isPlaying ? t('PLAYLISTS.PREVIEW.PAUSE', 'Pause') : t('PLAYLISTS.PREVIEW.PLAY', 'Play')}
          onClick={() => setIsPlaying(!isPlaying)}
        />
        <Control icon={ChevronRight} label={t('PLAYLISTS.PREVIEW.NEXT', 'Next')} onClick={() => step(1)} />
        <p className={styles.title}>
          <bdi className={styles.name}>{titleOfItem(item)}</bdi>
          <bdi className={styles.count}>
            {t('PLAYLISTS.PREVIEW.PLACE', '{{number}} of {{total}}', { number: place + 1, total: items.length })}
          </bdi>
        </p>
        {onEdit && <Control icon={Pencil} label={t('COMMON.ACTIONS.EDIT', 'Edit')} onClick={edit} />}
        <Control
          icon={isFullScreen ? Minimize : Maximize}
          label={
            isFullScreen
              ? t('PLAYLISTS.PREVIEW.LEAVE_FULL_SCREEN', 'Leave full screen')
              : t('LIBRARY.ACTIONS.FULL_SCREEN', 'Show over the whole screen')
          }
          onClick={isFullScreen ? leave : enter}
        />
      </div>
    </div>
  )
}

const Control = ({ label, ...button }: Pick<IconButtonProps, 'icon' | 'onClick'> & { label: string }) => (
  <IconButton {...button} category="overlay" size="small" iconA11yMessage={label} />
)

/** What comes next begins at once when its turn comes. All of them at the start would keep the first one waiting. */
function usePreparation(next: PreviewItem | undefined): void {
  useEffect(() => {
    if (!next) return
    // It tries again when its turn comes.
    if (next.word === 'card') contentTokenService.generateTokenInfo(describeForTokens(next)).catch(() => {})
    else if (next.pictureUrl) new Image().src = next.pictureUrl
  }, [next])
}
