import { useId, type ReactNode } from 'react'
import type { HomepageWidget } from '~/data/theme/homepage'
import { getWidgetNameByType } from '~/data/theme/widget-labels'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { card } from '~/kit/styles/surfaces.css'
import { link, text } from '~/kit/styles/text.css'
import { linksHelper } from '~/platform/router/links-helper'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import * as styles from './widget-section.css'

export interface WidgetHeaderProps {
  title?: string
  /** There is no link yet, and a placeholder stands where the title isn't known. */
  isLoading?: boolean
  linkText?: string
  /** The screen that the link leads to. There is no link while it isn't there. */
  linkSref?: StateReference | null
  /** An address in place of a state, as somebody typed it. */
  linkUrl?: string | null
  /** `gap` is the room between title and link, in pixels. */
  options?: { title?: { show?: boolean }; gap?: number }
  /** Inside a card the title is smaller, and in line with what stands below it. */
  isOnCard?: boolean
  /** Of the title, for whoever names a section by it. `WidgetSection` does. */
  titleId?: string
}

/** The title of a widget and where there is more of it. */
function BrowseHomeWidgetCommonHeader({
  title,
  isLoading = true,
  linkText,
  linkSref,
  linkUrl,
  options,
  isOnCard = false,
  titleId,
}: WidgetHeaderProps) {
  const target = isLoading || !linkText ? null : targetOf(linkUrl, linkSref)
  if (options?.title?.show === false || (!title && !isLoading && !target)) return null
  return (
    <header className={isOnCard ? styles.onCard : styles.onPage} style={{ gap: options?.title && options.gap }}>
      <h2 id={titleId} className={`${isOnCard ? text.heading5 : text.heading4} ${styles.title}`}>
        {title || (isLoading && <SkeletonText width="8em" />)}
      </h2>
      {target && (
        <a {...target} className={`${link} ${styles.more}`}>
          {linkText}
        </a>
      )}
    </header>
  )
}

interface SectionProps extends Omit<WidgetHeaderProps, 'titleId'> {
  className?: string
  children: ReactNode
}

/** A widget with its header: plain on the page, or a card of its own with `isOnCard`. */
export function WidgetSection({ className = '', children, ...header }: SectionProps) {
  const titleId = useId()
  const hasTitle = header.title && header.options?.title?.show !== false
  return (
    <section
      className={`${header.isOnCard ? card : ''} ${className}`}
      aria-busy={header.isLoading ?? true}
      {...(hasTitle ? { 'aria-labelledby': titleId } : { 'aria-label': header.title || undefined })}
    >
      <BrowseHomeWidgetCommonHeader {...header} titleId={titleId} />
      {children}
    </section>
  )
}

/** Unless its settings say so, a widget goes without a title until somebody has given it one. */
export const isTitleShown = ({ name, type, config }: HomepageWidget): boolean =>
  config.display.title?.show ?? name !== getWidgetNameByType(type)

function targetOf(url: string | null | undefined, sref: StateReference | null | undefined) {
  if (url) return linksHelper.getLinkTarget(url)
  const href = sref && routerService.getHrefOf(sref)
  return href ? { href } : null
}
