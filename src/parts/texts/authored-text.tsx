import { type MouseEvent, useMemo } from 'react'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { useLoadedOnce } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { articlesHtmlHelper } from '~/platform/texts/articles-html-helper'
import { markupCleaner } from '~/platform/texts/markup'
import * as styles from './authored-text.css'

interface Props {
  html: string
  className?: string
}

/**
 * A text with the markup that people gave it: a footer, a post, a page, a note. Nothing of it runs or leaves its place,
 * and its links into the app open there. It is set like the text around it; links take the colour `--link`.
 */
export function AuthoredText({ html, className = '' }: Props) {
  const { result: cleaner, hasFailed, reload } = useLoadedOnce(markupCleaner)
  const cleaned = useMemo(() => {
    const linked = articlesHtmlHelper.linkTypedAddresses(html)
    return cleaner?.cleanMarkup(articlesHtmlHelper.resolveInternalLinks(linked))
  }, [cleaner, html])
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  return (
    <div
      ref={letKeyboardScroll}
      dir="auto"
      className={`${styles.text} ${className}`}
      onClick={goToPlace}
      dangerouslySetInnerHTML={cleaned === undefined ? undefined : { __html: cleaned }}
    />
  )
}

/** Follows a link to another place of the same text. The page's address belongs to the router. */
function goToPlace(event: MouseEvent<HTMLElement>): void {
  const link = event.target instanceof Element && event.target.closest('a[href^="#"]:not([href^="#!"])')
  if (!link) return
  event.preventDefault()
  const name = link.getAttribute('href')?.slice(1)
  if (name)
    event.currentTarget.querySelector(`[id="${CSS.escape(name)}"], [name="${CSS.escape(name)}"]`)?.scrollIntoView()
}
