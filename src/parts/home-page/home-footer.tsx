import { observer } from 'mobx-react-lite'
import { Suspense, use } from 'react'
import type { HomepageFooter } from '~/data/theme/homepage'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { LoadFailure } from '~/parts/screens/load-failure'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { articlesHtmlHelper } from '~/platform/texts/articles-html-helper'
import { loadMarkupCleaner } from '~/platform/texts/markup'
import { translatedText } from '~/platform/texts/variations'
import * as styles from './home-footer.css'

/** What the organisation has written below its home page: in its second colour, unless the footer has its own. */
export const BrowseHomeFooter = observer(function BrowseHomeFooter({ footer }: { footer: HomepageFooter }) {
  const { columns, backgroundColor, textColor, hideInMobile = true } = footer
  if (hideInMobile && mobileAppHelper.isApp()) return null
  return (
    <ErrorBoundary Fallback={LoadFailure}>
      <Suspense>
        <footer
          className={styles.footer}
          style={{ '--ground': backgroundColor || undefined, '--text': textColor || undefined }}
        >
          <div className={styles.columns}>
            {columns.map((column, index) => (
              <AuthoredText key={index} html={translatedText(column, 'content')} />
            ))}
          </div>
        </footer>
      </Suspense>
    </ErrorBoundary>
  )
})

/** Cleaned here, where it becomes part of the page. */
function AuthoredText({ html }: { html: string }) {
  const { cleanMarkup } = use(loadMarkupCleaner())
  const cleaned = cleanMarkup(articlesHtmlHelper.resolveInternalLinks(html))
  return <div className={styles.content} dangerouslySetInnerHTML={{ __html: cleaned }} />
}
