import type { ReactNode } from 'react'
import { picture } from '~/kit/styles/surfaces.css'
import * as styles from './message-page.css'
import { usePageTitle } from './page-title'

export interface Message {
  title?: string
  desc?: string
  /** The address of a picture. */
  icon?: string
}

/** A page that says one thing, with a way on as its children. */
export function MessagePage({ title, desc, icon, children }: Message & { children?: ReactNode }) {
  usePageTitle(title)
  return (
    <div className={styles.page}>
      <section className={styles.card}>
        {icon && (
          <img
            className={`${picture} ${styles.picture}`}
            src={icon}
            width={352}
            height={240}
            alt=""
            onError={({ currentTarget }) => show(currentTarget, false)}
            onLoad={({ currentTarget }) => show(currentTarget, true)}
          />
        )}
        <div className={styles.words}>
          {title && <h1 className={styles.title}>{title}</h1>}
          {desc && <p className={styles.description}>{desc}</p>}
          {children && <div className={styles.wayOn}>{children}</div>}
        </div>
      </section>
    </div>
  )
}

/** Many of these pages say that there is no line. Then their picture may be missing too, and come later. */
function show({ style }: HTMLImageElement, isThere: boolean): void {
  style.display = isThere ? '' : 'none'
}
