import { t } from '~/platform/texts/texts'
import * as styles from './skip-link.css'

/** The first thing that the keyboard comes to: it leads past the bar or the menu. Others don't see it. */
export const SkipLink = ({ findContent }: { findContent(): HTMLElement | null }) => (
  <button type="button" className={styles.link} onClick={() => goTo(findContent())}>
    {t('EMPLOYEEAPP.PAGES.SKIP_TO_MAIN_CONTENT', 'Skip to main content')}
  </button>
)

/** Only now can it have the focus: a click on an empty place mustn't give it that. */
function goTo(content: HTMLElement | null): void {
  if (!content) return
  content.tabIndex = -1
  content.addEventListener('blur', () => content.removeAttribute('tabindex'), { once: true })
  content.focus()
}
