import type { ReactNode } from 'react'
import { text } from '~/kit/styles/text.css'
import * as styles from './hero-card.css'

interface Props {
  /** The colour of its picture; that of the page around it unless given. */
  tint?: string
  imageSrc?: string
  alt?: string
  title: string
  /** "h1" where the card is about the same thing as the page. */
  headingTag?: 'h1' | 'h2'
  lead?: ReactNode
  /** Lies on the picture: a `DateBadge`. */
  badge?: ReactNode
  /** Whom it is about: an `Avatar` of 88 px. */
  portrait?: ReactNode
  /** What to do about it: a `Button` of the category "onDeep", and who else does. */
  children?: ReactNode
}

/** The one deep block of colour on a screen: what matters most there now. */
export const HeroCard = ({
  tint,
  imageSrc,
  alt = '',
  title,
  headingTag: Heading = 'h2',
  lead,
  badge,
  portrait,
  children,
}: Props) => (
  <section className={styles.hero} style={{ '--tint': tint }}>
    {imageSrc && <img className={styles.picture} src={imageSrc} alt={alt} />}
    {badge && <div className={styles.badge}>{badge}</div>}
    <div className={styles.words}>
      {portrait && <div className={styles.portrait}>{portrait}</div>}
      <Heading className={text.heading2}>{title}</Heading>
      {lead && <p dir="auto">{lead}</p>}
      {children && <div className={styles.actions}>{children}</div>}
    </div>
  </section>
)
