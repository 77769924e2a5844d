import { type ReactNode, use } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { useTranslations } from '~/kit/translations'
import { getTextLinkTarget } from './link-target'
import { ViewerContext } from './viewer-context'
import * as styles from './viewer.css'

interface Props {
  url?: string
  openInNewTab?: boolean
  children: ReactNode
}

export function RichTextLink({ url, openInNewTab, children }: Props) {
  const { disableLinks } = use(ViewerContext)
  const { translate } = useTranslations()
  const target = disableLinks ? undefined : getTextLinkTarget(url, openInNewTab)
  if (!target) return children
  return (
    <a {...target} className={styles.link}>
      {children}
      {'target' in target && <VisuallyHidden>{` (${translate('opens new browser tab')})`}</VisuallyHidden>}
    </a>
  )
}
