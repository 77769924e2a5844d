import { useRef, type ReactNode } from 'react'
import { BackButton } from '~/kit/buttons/back-button'
import { tinted } from '~/kit/styles/surfaces.css'
import * as styles from './employee-page.css'
import { usePageMark } from './page-mark'
import { pageName } from './page-name.css'
import { usePageTitle } from './page-title'
import { useScrollPlace } from './use-scroll-place'

interface Props {
  /** The colour of the picture that the page opens with: its ground and its main block take their shades from it. */
  tint?: string
  /** A `BackBar`, for a page that people go back from. */
  bar?: ReactNode
  title?: string
  /** A line of plain words beside the title. */
  lead?: ReactNode
  children: ReactNode
}

/**
 * A page for everybody: cards on a pale ground, whose upper part has the colour of the page's picture.
 *
 *     <EmployeePage tint={post.tint} bar={<BackBar onBack={goBack}>{channel.name}</BackBar>}>
 *       <HeroCard … />
 *       <Card title="Coming up">…</Card>
 *     </EmployeePage>
 */
export function EmployeePage({ tint, bar, title, lead, children }: Props) {
  const content = useRef<HTMLDivElement>(null)
  usePageTitle(title)
  useScrollPlace(content)
  return (
    <div className={`${tinted} ${styles.page}`} style={{ '--tint': tint }}>
      <div className={styles.band} />
      {bar}
      {title && <EmployeePageHeader title={title} lead={lead} />}
      <div ref={content} className={styles.content}>
        {children}
      </div>
    </div>
  )
}

export const EmployeePageHeader = ({ title, lead }: Pick<Props, 'title' | 'lead'>) => (
  <header className={styles.top}>
    <h1 className={pageName}>{title}</h1>
    {lead && <p className={styles.lead}>{lead}</p>}
  </header>
)

interface BarProps {
  backHref?: string
  onBack?(): void
  /** Icon buttons at the end. */
  actions?: ReactNode
  /** What the page belongs to, in the middle. */
  children?: ReactNode
}

/** On a phone it takes the place of the main bar; a desk has that one, so it shows nothing there. */
export function BackBar({ backHref, onBack, actions, children }: BarProps) {
  usePageMark('data-own-bar')
  return (
    <header className={styles.bar}>
      <div className={styles.barEnd}>
        <BackButton href={backHref} onClick={onBack} />
      </div>
      <div className={styles.barMiddle}>{children}</div>
      <div className={`${styles.barEnd} ${styles.barActions}`}>{actions}</div>
    </header>
  )
}
