import type { ReactNode } from 'react'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { BackBar, EmployeePage } from '~/kit/layout/employee-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { link } from '~/kit/styles/text.css'
import { goBack } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface Props {
  /** What the figures are about, and where that is. */
  name: string | undefined
  href: string | null
  tint: string | undefined
  /** Authors see figures of their posts, and whoever runs a feed those of what is in it. */
  isAllowed: boolean
  children: ReactNode
}

export function InsightsFrame({ name, href, tint, isAllowed, children }: Props) {
  const title = t('EMPLOYEEAPP.ANALYTICS.TITLE', 'Insights')
  return (
    <EmployeePage
      tint={tint}
      bar={<BackBar onBack={() => void goBack()} />}
      title={title}
      lead={
        name && (
          <MaybeLink href={href} className={link}>
            <bdi>{name}</bdi>
          </MaybeLink>
        )
      }
    >
      {isAllowed ? (
        children
      ) : (
        <EmptyState title={t('EMPLOYEEAPP.ANALYTICS.NOT_ALLOWED', 'You see figures of what you write or run')} />
      )}
    </EmployeePage>
  )
}
