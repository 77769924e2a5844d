import { use, useId, useRef, type ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { BackButton } from '~/kit/buttons/back-button'
import { IconButton } from '~/kit/buttons/icon-button'
import type { PressableProps } from '~/kit/buttons/pressable'
import { SavedTogether } from '~/kit/fields/saved-together'
import type { IconShape } from '~/kit/icons/icon'
import { text } from '~/kit/styles/text.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { readableName } from '~/platform/texts/names'
import * as styles from './admin-page.css'
import { letKeyboardScroll } from './focusable'
import { countLongestWord } from './longest-word'
import { MenuButtonContext } from './menu-button'
import { usePageMark } from './page-mark'
import { usePageTitle } from './page-title'
import { useMediaQuery } from './use-media-query'
import { useScrollPlace } from './use-scroll-place'

interface Props {
  title: string
  /** How many there are, beside the name of a list. */
  count?: ReactNode
  /** A `Badge` with the state of the thing that the page is about. */
  status?: ReactNode
  /** Where the page came from: an address or a handler gives it an arrow back. */
  backHref?: string
  onBack?(): void
  /** The one thing to do here: a `PageAction`. */
  action?: ReactNode
  /** A `SaveBar`, for pages that are saved. */
  saveBar?: ReactNode
  children: ReactNode
}

/**
 * A page for administrators. On a desk it is a white sheet that scrolls; on a phone it lies on the ground itself.
 *
 *     <AdminPage title="Displays" count={64} action={<PageAction icon={Plus} onClick={add}>Add display</PageAction>}>
 *       <ItemTable … />
 *     </AdminPage>
 *
 * What it holds: a list fills it; a form consists of `PageSection`s, with what belongs beside them in `PageColumns`.
 */
export function AdminPage({ title, count, status, backHref, onBack, action, saveBar, children }: Props) {
  usePageTitle(readableName(title))
  usePageMark('data-own-bar')
  const menuButton = use(MenuButtonContext)
  const titleId = useId()
  const content = useRef<HTMLDivElement>(null)
  useScrollPlace(content)
  const hasWayBack = backHref !== undefined || onBack !== undefined
  return (
    <section ref={letKeyboardScroll} className={styles.page} aria-labelledby={titleId}>
      <header className={styles.top}>
        {hasWayBack ? <BackButton href={backHref} onClick={onBack} /> : menuButton}
        <h1
          id={titleId}
          className={`${text.heading2} ${styles.title}`}
          style={{ '--letters': countLongestWord(readableName(title)) }}
        >
          <bdi className={styles.name}>{readableName(title)}</bdi>
          {count !== undefined && <span className={styles.count}>{count}</span>}
        </h1>
        {status}
        {action && <div className={styles.action}>{action}</div>}
      </header>
      <SavedTogether>
        <div ref={content} className={styles.content}>
          {children}
        </div>
        {saveBar}
      </SavedTogether>
    </section>
  )
}

interface ActionProps extends PressableProps {
  icon: IconShape
  /** Its words, which a phone has no room for. */
  children: string
  /** "secondary" for one beside the main one. */
  category?: 'primary' | 'secondary'
}

/** The main button of an `AdminPage`: with its words on a desk, round on a phone. */
export function PageAction({ icon, children, category = 'primary', ...properties }: ActionProps) {
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  if (!hasRoom)
    return <IconButton {...properties} category={category} size="small" icon={icon} iconA11yMessage={children} />
  return (
    <Button {...properties} category={category} icon={icon}>
      {children}
    </Button>
  )
}
