import { observer } from 'mobx-react-lite'
import type { HomepageFooter } from '~/data/theme/homepage'
import { AuthoredText } from '~/parts/texts/authored-text'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { translatedText } from '~/platform/texts/variations'
import * as styles from './home-footer.css'

/** What the organisation has written below its home page: in its second colour, unless the footer has its own. */
export const BrowseHomeFooter = observer(function BrowseHomeFooter({ footer }: { footer: HomepageFooter }) {
  const { columns, backgroundColor, textColor, hideInMobile = true } = footer
  if (hideInMobile && mobileAppHelper.isApp()) return null
  return (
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
  )
})
