import { ChevronRight } from 'lucide-react'
import { useId, type ReactNode } from 'react'
import { Pressable, type PressableProps } from '~/kit/buttons/pressable'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { card, flatCard } from '~/kit/styles/surfaces.css'
import { text } from '~/kit/styles/text.css'
import * as styles from './card.css'

interface CardProps {
  title?: string
  /** At the end of the title's line: a `Badge`, a link, a small button. */
  action?: ReactNode
  /** For the white sheet of an `AdminPage`. */
  isFlat?: boolean
  className?: string
  children?: ReactNode
}

/**
 * White sheet with a title and what belongs together.
 *
 *     <Card title="Coming up">
 *       <ul>
 *         <CardRow picture={<Thumbnail … />} title="Desk at Mill Yard" subtitle="Mon 18 May, all day" href={…} />
 *       </ul>
 *     </Card>
 */
export function Card({ title, action, isFlat = false, className = '', children }: CardProps) {
  const titleId = useId()
  return (
    <section className={`${isFlat ? flatCard : card} ${className}`} aria-labelledby={title && titleId}>
      {title && (
        <header className={styles.top}>
          <h2 id={titleId} className={text.heading5}>
            {title}
          </h2>
          {action}
        </header>
      )}
      {children}
    </section>
  )
}

interface RowProps extends Pick<PressableProps, 'href' | 'onClick'> {
  /** A `Thumbnail` or an `Avatar`. */
  picture?: ReactNode
  title: ReactNode
  subtitle?: ReactNode
  /** What stands at the end: a time, a `Badge`, or, in a row that doesn't lead anywhere itself, a button. */
  children?: ReactNode
}

/** One of a list on a card. With an address or a handler the whole row can be tapped. */
export function CardRow({ picture, title, subtitle, children, href, onClick }: RowProps) {
  const isPressable = href !== undefined || onClick !== undefined
  const content = (
    <>
      {picture}
      <span className={styles.words}>
        <b className={styles.title} dir="auto">
          {title}
        </b>
        {subtitle && <span className={styles.subtitle}>{subtitle}</span>}
      </span>
      {children && <span className={styles.end}>{children}</span>}
      {isPressable && <Icon path={ChevronRight} className={styles.arrow} />}
    </>
  )
  return (
    <li className={styles.row}>
      {isPressable ? (
        <Pressable href={href} onClick={onClick} className={styles.pressable}>
          {content}
        </Pressable>
      ) : (
        <div className={styles.content}>{content}</div>
      )}
    </li>
  )
}

export const CardRowSkeleton = () => (
  <CardRow
    picture={<Skeleton width={48} height={48} borderRadius={12} />}
    title={<SkeletonText width="80%" />}
    subtitle={<SkeletonText width="50%" />}
  />
)

interface FactsProps {
  /** Beside each other as far as there is room, each below its name. */
  inColumns?: boolean
  children: ReactNode
}

/** What is known about a thing, name by name: <Facts><Fact name="Floor">2</Fact></Facts> */
export const Facts = ({ inColumns = false, children }: FactsProps) => (
  <dl className={inColumns ? styles.factsInColumns : styles.facts}>{children}</dl>
)

interface FactProps {
  name: string
  /** Has a row of columns to itself, for an address or the like. */
  isWide?: boolean
  children: ReactNode
}

export const Fact = ({ name, isWide = false, children }: FactProps) => (
  <div className={`${styles.fact} ${isWide ? styles.wideFact : ''}`}>
    <dt className={styles.factName}>{name}</dt>
    <dd className={styles.factValue}>{children}</dd>
  </div>
)
