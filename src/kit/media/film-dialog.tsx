/*
 * Plays a film in a full-size overlay under a bar with the header and the ways out. The caller
 * holds the state: `show` opens the layer, and leaving it or pressing a button in the bar only
 * calls `onClose`. What happens to the video goes back through optional callbacks, so a caller
 * takes just those it needs.
 */
import { ArrowLeft, Ellipsis, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { OverlayLayer } from '~/kit/overlays/dialog-host'
import { Menu } from '~/kit/overlays/menu'
import type { MenuItems } from '~/kit/overlays/menu-entries'
import { useTranslations } from '~/kit/translations'
import * as styles from './film-dialog.css'
import { sharePlayed } from './share-played'

interface Props {
  show: boolean
  src: string
  /** Stands there until the film begins. */
  poster?: string
  /** What it is, beside the way back. */
  header?: ReactNode
  /**
   * Their presence changes the bar: with them, an arrow back comes before the header and the menu
   * after it; without them, only an X after it.
   */
  menuItems?: MenuItems
  onAction?(value: string): void
  onClose(): void
  /**
   * Called when the first frame is there, not when the whole film has loaded.
   */
  onLoad?(): void
  /** How much of it has played, from 0 to 1. */
  onPlayed?(share: number): void
  /**
   * No message is drawn here when the film fails, so telling people is up to the caller.
   */
  onError?(): void
}

/** A film over the whole screen. It begins by itself. */
export default function VideoPlayerModal({
  show,
  src,
  poster,
  header,
  menuItems,
  onAction = () => {},
  onClose,
  onLoad,
  onPlayed,
  onError,
}: Props) {
  const { translate } = useTranslations()
  return (
    <OverlayLayer isOpen={show} onLeave={onClose} size="full" aria-label={translate('Video')} className={styles.dialog}>
      <div className={styles.top}>
        {menuItems && (
          <IconButton category="overlay" icon={ArrowLeft} iconA11yMessage={translate('Back')} onClick={onClose} />
        )}
        <div className={styles.header} dir="auto">
          {header}
        </div>
        {menuItems ? (
          <Menu items={menuItems} onAction={onAction} align="end">
            <IconButton category="overlay" icon={Ellipsis} iconA11yMessage={translate('More')} />
          </Menu>
        ) : (
          <IconButton category="overlay" icon={X} iconA11yMessage={translate('Close')} onClick={onClose} />
        )}
      </div>
      <video
        className={styles.film}
        src={src}
        poster={poster}
        controls
        autoPlay
        playsInline
        onLoadedData={onLoad}
        onTimeUpdate={(event) => onPlayed?.(sharePlayed(event))}
        onError={onError}
      />
    </OverlayLayer>
  )
}
