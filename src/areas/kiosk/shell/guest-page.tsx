import type { ReactNode } from 'react'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { EmployeePage } from '~/kit/layout/employee-page'
import { usePageTitle } from '~/kit/layout/page-title'
import { text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './guest-page.css'

interface Props {
  title: string
  lead?: ReactNode
  /** What to do now: one large `Button` of the category "onDeep", and what else there is. */
  actions?: ReactNode
  /** Whose guests they are. */
  logo?: ReactNode
  /** Cards below it, or, on a desk, beside it. */
  children?: ReactNode
}

/** A page that guests open on their own phones, with one thing to do. */
export function GuestPage({ title, lead, actions, logo, children }: Props) {
  usePageTitle(title)
  return (
    <GuestFrame logo={logo}>
      <section className={styles.main}>
        <h1 className={text.heading2} dir="auto">
          {title}
        </h1>
        {lead && <div>{lead}</div>}
        {actions && <div className={styles.actions}>{actions}</div>}
      </section>
      {children && <div className={styles.rest}>{children}</div>}
    </GuestFrame>
  )
}

/** The ground of such a page, with one or two columns. */
export const GuestFrame = ({ logo, children }: Pick<Props, 'logo' | 'children'>) => (
  <EmployeePage>
    {logo && <div className={styles.logo}>{logo}</div>}
    <div className={styles.columns}>{children}</div>
  </EmployeePage>
)

/** Lies beside the large button. */
export const OtherWay = (button: ButtonProps) => (
  <Button category="overlay" fullWidth className={styles.otherWay} {...button} />
)

export const GuestPageLoading = () => (
  <EmployeePage>
    <div className={styles.columns} role="status" aria-label={t('COMMON.LABELS.LOADING', 'Loading')}>
      <Skeleton width="100%" height={260} borderRadius={28} />
    </div>
  </EmployeePage>
)
