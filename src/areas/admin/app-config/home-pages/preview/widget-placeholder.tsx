import type { HomepageWidget } from '~/data/theme/homepage'
import { getWidgetNameByType, getWidgetSign } from '~/data/theme/widget-labels'
import { Icon } from '~/kit/icons/icon'
import { expectedHeight } from '~/parts/home-page/layout/expected-height'
import type { WidgetSize } from '~/parts/home-page/widget-contract'
import { translatedText } from '~/platform/texts/variations'
import * as styles from './preview.css'

/** A widget by its sign and name, about as high as it will be. */
export const WidgetPlaceholder = ({ widget, size }: { widget: HomepageWidget; size: WidgetSize }) => (
  <div className={styles.placeholder} style={{ minHeight: Math.min(Math.max(expectedHeight(widget, size), 96), 420) }}>
    <Icon path={getWidgetSign(widget.type)} size={32} />
    <span>{translatedText(widget, 'name') || getWidgetNameByType(widget.type)}</span>
  </div>
)
